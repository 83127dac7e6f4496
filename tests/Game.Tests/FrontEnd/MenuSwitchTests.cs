/*
 * Checks what must hold while one menu gives way to another: input is refused, figures do not
 * overlap, offers wait for chests and wipes stay until released. The end state alone would not
 * reveal most of this, so the tests look in mid-switch, by waiting for a FEManager status, by
 * hooking game.Stepped, or through the callback given to ClickThroughChest. They all begin with
 * StartQuietly and then trigger the switch themselves.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Transitions and wipes between menus.</summary>
public sealed class MenuSwitchTests
{
    [Fact]
    public void ARequestDuringATransitionIsDroppedAndInputWaitsForItsEnd() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        FEMenu.GotoMenu(GameMenuOptions_New.SceneName);
        foreach (FEManager.Status phase in new[] { FEManager.Status.Transitioning_Out, FEManager.Status.Transitioning_In })
        {
            game.WaitUntil(() => FEManager.CurrentStatus == phase);
            Assert.False(FEManager.IsInputAllowed(null));
            // This request is made once in each phase and must be dropped, not queued. Two seconds
            // later the options menu is still current, with the main menu as its predecessor.
            FEMenu.GotoMenu(GameMenuLinks.SceneName);
        }

        game.Wait(2f);
        Assert.Equal(
            (GameMenuOptions_New.SceneName, FEManager.MainMenuName), (FEManager.CurrentSceneName, FEManager.PreviousSceneName));
        Assert.True(FEManager.IsInputAllowed(null));
        Assert.Single(SceneObject.FindComponents<FEScene>(false));
    });

    [Theory]
    [InlineData("Button:Customise", GameMenuCustomiseClub.SceneName)]
    [InlineData("Button:Squad", GameMenuSquad.SceneName)]
    public void FootballersAndTheirNamesComeIntoViewSideBySide(string button, string menu) => Sandbox.Play(game =>
    {
        game.StartQuietly();
        SquadJourneys.GiveCard(0);
        SquadJourneys.GiveCard(1);
        // The hook is added before the menu opens, so every step of the transition is checked and
        // an overlap lasting one frame fails the test.
        game.Stepped += () =>
        {
            IEnumerable<Vector3> figures = SceneObject.FindComponents<FEPlayer>(false)
                .Select(figure => figure.Transform.Position).Where(place => MathF.Abs(place.X) < 100);
            IEnumerable<Vector3> names = Driver.Shown<UITextBlock>()
                .Where(text => text.Name == "TextBlock:Name").Select(text => new Vector3(Driver.PointOf(text), 0));
            Vector3[] places = [.. figures, .. names];
            // Distinct keeps the first of each value in order, so the sequences are equal only
            // without duplicates: [a, b, a] would shrink to [a, b] and fail.
            Assert.Equal(places.Distinct(), places);
        };
        game.Open(button, menu);
    });

    [Fact]
    public void TheWelcomeOfferDoesNotOpenUnderAChest() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.Open("Button:Play", GameMenuMatchTypes.SceneName);
        // These stars bring a chest on entering the ladder. The welcome offer must stay hidden
        // through all its clicks and appear on the way back.
        Currency.Credit(Currency.Denom.Star, (uint)Currency.StarsCost.WorldTrophy, "test", false);
        GameOptions.TotalMatchesPlayed = 6;

        game.Tap("Button:Ladder");
        game.ClickThroughChest(() => Assert.False(Dlg_Offer.IsVisible));
        game.Open("Button:Back", GameMenuMatchTypes.SceneName);
        Assert.True(Dlg_Offer.IsVisible);
    });

    [Fact]
    public void EveryWipeHoldsUntilReleasedAndRandomOnesNeverRepeat() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        for (ScreenWiper.Type type = 0; type < ScreenWiper.Type._Max_; type++)
        {
            Assert.True(ScreenWiper.StartWipe(type, pauseOnObscured: true));
            game.Wait(2f);
            // A paused wipe counts as in progress only when the argument is true, so callers of
            // IsWipeInProgress must choose which question they are asking.
            Assert.True(ScreenWiper.IsPaused && ScreenWiper.IsWipeInProgress(true) && !ScreenWiper.IsWipeInProgress(false));
            Assert.False(FEManager.IsInputAllowed(null));
            ScreenWiper.PauseWipe(false);
            game.WaitUntil(() => ScreenWiper.CheckLastEvent() == ScreenWipeEvent.Type.Finished, 1f);
        }

        SceneObject? last = null;
        for (int i = 0; i < 10; i++)
        {
            ScreenWiper.StartWipe(ScreenWiper.Type.RandomFast, false);
            // Exactly one wipe object may be active, so a new start has to switch off the one it
            // interrupts. Comparing with the last one rules out immediate repeats, not later ones.
            SceneObject? playing = Assert.Single(SceneObject.FindComponent<ScreenWiper>(false)!.wipeGos, wipe => wipe!.ActiveSelf);
            Assert.NotSame(last, playing);
            last = playing;
        }
    });
}
