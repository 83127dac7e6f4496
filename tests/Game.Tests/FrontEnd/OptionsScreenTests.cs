/*
 * Changes settings on the options screen and checks them in the running game, on the screen and
 * after a restart, then checks the sign-in button. The restart test runs the same sandbox twice,
 * so what the first run saved is what the second one loads. The setting values are read from the
 * audio groups and the game options, not from the labels, so a label that changes without effect
 * fails.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Changing settings and signing in.</summary>
public sealed class OptionsScreenTests
{
    private const string Options = GameMenuOptions_New.SceneName;

    /// <summary>
    /// When the flag is true the first run ends with the options screen still open, so the settings
    /// must have been saved without leaving it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SettingsActAtOnceAndOutliveARestart(bool closeOnTheScreen)
    {
        using var sandbox = new Sandbox();
        bool swipeCurve = false;
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            // The starting value is noted rather than assumed, as one step on a two-way choice is
            // checked simply by its being different in the second run.
            swipeCurve = GameOptions.ShotModeSwipeCurve;
            game.Open("Button:Options", Options);
            game.Choose("Grid:MusicVol", -3);
            game.Choose("Grid:SfxVol", 1);
            game.Choose("Grid:Language", 3);
            game.Choose("Grid:ShotMode", 1);

            // Backwards, round the end of the six lengths.
            game.Choose("Grid:GameLength", -4);
            Assert.Contains("OPTIONEN", Driver.ShownTexts);
            Assert.Equal("75 SEKUNDEN", game.ChoiceOf("Grid:GameLength"));
            AssertSettings();
            if (!closeOnTheScreen)
            {
                game.Open("Button:Back", FEManager.MainMenuName);
                game.Kill();
            }
        });
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            AssertSettings();
            Assert.NotEqual(swipeCurve, GameOptions.ShotModeSwipeCurve);
            game.Open("Button:Options", Options);
            Assert.Equal(("70%", "DEUTSCH"), (game.ChoiceOf("Grid:MusicVol"), game.ChoiceOf("Grid:Language")));
            game.Open("Button:Back", FEManager.MainMenuName);
            game.StartFriendly();
            // Despite its name, gameMinutes receives 75 for the length shown as 75 seconds.
            Assert.Equal(75f, GameManager.launchOpts!.gameMinutes);
        });

        static void AssertSettings() => Assert.Equal(
            (0.7f, 1f, GameOptions.GameTime.s75, "de"),
            (AudioEvents.GetGroupVolume("_Group_Music"), AudioEvents.GetGroupVolume("_Group_SfxALL"),
                _Global.Instance.gameOptions.gameTime, GameOptions.lang));
    }

    [Fact]
    public void ALanguageSetElsewhereIsNotSwitchedBack() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        // The language is set behind the screen's back. Opening the screen must take it over, not
        // write its own choice back.
        GameOptions.lang = "nl";
        game.Open("Button:Options", Options);
        Assert.Equal(("nl", "NEDERLANDS"), (GameOptions.lang, game.ChoiceOf("Grid:Language")));
    });

    [Fact]
    public void SigningInLocksTheButtonsUntilTheServiceAnswers() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        PlatformServices.Cloud.SignOut();
        game.Open("Button:Options", Options);
        var menu = (GameMenuOptions_New)FEManager.CurrentMenu!;
        Assert.False(menu.leaderboardsBtn.IsHandlerEnabled);

        bool wasLocked = false;
        // The lock may last just a few steps, so it is latched here on every step; the end state
        // could not show that it happened.
        game.Stepped += () => wasLocked |= !menu.gpgConnectBtn.IsHandlerEnabled;
        game.Tap("Button:SignIn");
        game.WaitUntil(() => menu.leaderboardsBtn.IsHandlerEnabled);
        Assert.Equal((true, false), (wasLocked, Driver.Shows("Button:SignIn")));
    });
}
