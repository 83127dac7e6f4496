/*
 * Follows the game from its first frame to the main menu, and checks what can stop or delay it on
 * the way. Locale and device are set before the boot code reads them, through the session options
 * or at the top of the test. The last test goes on from the menu and moves the host's clock while
 * the game is out of focus, to tell time that passed from a clock that was changed.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>The way from the logo to the main menu.</summary>
public sealed class BootTests
{
    /// <summary>
    /// A region is dropped where only the language is known (de-AT gives de) and kept where it has
    /// a text of its own (pt-br). Locales without a translation, such as ja-JP and C, fall back to
    /// English.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "de")]
    [InlineData("pt-BR", "pt-br")]
    [InlineData("ja-JP", "en")]
    [InlineData("C", "en")]
    public void TheGameGoesLogoIntroMainMenuInTheSystemLanguage(string locale, string language) => Sandbox.Play(
        game =>
        {
            game.Wait(1f);
            Assert.NotNull(SceneObject.Find(Boot.LogoResource + "(Clone)"));
            game.WaitUntil(() => Intro.IsActive);
            Assert.Null(SceneObject.Find(Boot.LogoResource + "(Clone)"));
            game.SettleOn(FEManager.MainMenuName);

            Assert.Equal((language, language), (GameOptions.lang, TextManager.GetLanguage()));
            Assert.Empty(FEManager.ScenesNotReady());
            // Reflection covers the public fields of _Global, so a reference added later and left
            // unassigned fails here, with its name as the message.
            Assert.All(
                typeof(_Global).GetFields(), reference => Assert.True(reference.GetValue(_Global.Instance) != null, reference.Name));
            Assert.True(UIManager.Instance.Enabled);
            Assert.False(DeviceSettings.PerfIsLessThan(ProjectGlobals.minShadowPerf));
        },
        new SessionOptions { Locale = locale });

    [Fact]
    public void AnOldDeviceIsTurnedAwayInItsOwnLanguage() => Sandbox.Play(
        game =>
        {
            Device.Model = "iPad2";
            game.Wait(3f);
            Assert.Equal("Gerät nicht unterstützt", SystemDialogs.Current?.Title);
            // The absent _Global shows that the boot stopped at the dialog. The game must not quit
            // until the player has pressed the button.
            Assert.True(_Global.Instance == null && !App.QuitRequested);

            game.AnswerSystemDialog("Beenden");
            game.WaitUntil(() => App.QuitRequested, 1f);
        },
        new SessionOptions { Locale = "de-DE" });

    [Fact]
    public void ALongWaitIsNamedInTheLogOnce() => Sandbox.Play(game =>
    {
        List<string> log = Session.WatchLog();
        game.WaitUntil(() => _Global.Instance != null);
        // With this object switched off the boot cannot finish. Nothing is reported after 9
        // seconds; by 24 there must be exactly one line, and it names what is being waited for.
        SceneObject.FindComponent<CloudPrefs>(false)!.SceneObject.SetActive(false);
        game.Wait(9f);
        Assert.DoesNotContain(log, line => line.Contains("has waited"));

        game.Wait(15f);
        Assert.Contains("the card collection", Assert.Single(log, line => line.Contains("has waited")));
    });

    [Fact]
    public void OnlyAClockPutForwardByHandCountsAsAJump() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
        game.BuyPack(Gacha2.Types.FreePack);
        game.ClickThroughChest();

        (string? Screen, bool IsNextPackFree) After(Action whileAway)
        {
            // The clock is changed only while the focus is lost, and the game judges the absence
            // when the focus returns. A detected jump shows as a return to the main menu.
            App.SetFocus(false);
            game.Step(5);
            whileAway();
            App.SetFocus(true);
            game.Wait(1f);
            return (FEManager.CurrentSceneName, GameMenuGacha2.IsFreePackAvailable(true));
        }

        // Moving StartTime counts as time that really passed, unlike SetClockForward, which stands
        // for a change by hand.
        void Pass(int hours) => game.Host.StartTime += TimeSpan.FromHours(hours);

        void SwitchOffOvernight()
        {
            Pass(hours: 12);
            game.Host.Reboot();
            Pass(hours: 1);
        }

        // The next free pack takes four hours, and a jump starts them again.
        Assert.Equal((FEManager.CardPackMenuName, false), After(() => Pass(hours: 3)));
        // The 3 hours before and these 61 minutes make 4:01, yet the pack is not free: the jump
        // has started the four hours again. The 59 minutes further down are tolerated, so the
        // limit lies between the two.
        Assert.Equal((FEManager.MainMenuName, false), After(() => game.Host.SetClockForward(TimeSpan.FromMinutes(61))));
        game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
        Assert.Equal((FEManager.CardPackMenuName, false), After(() => game.Host.SetClockForward(TimeSpan.FromMinutes(59))));
        Assert.Equal((FEManager.CardPackMenuName, false), After(game.Host.Reboot));
        // The 12 hours, the restart and 1 hour more make 13 hours of real time, well over four,
        // and the restart in between must not turn them into a jump.
        Assert.Equal((FEManager.CardPackMenuName, true), After(SwitchOffOvernight));
    });
}
