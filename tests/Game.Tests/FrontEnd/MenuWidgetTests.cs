/*
 * Tests two things that appear in the menus: the coin counter, with its short forms, count-up and
 * plus button, and the footballers with their idle animations. Several tests read the widget
 * objects directly, because the interesting state, such as a pending animation or a half-finished
 * count, lies between two screens. Hiding an object and showing it again is the usual way of
 * interrupting it.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>The coin counter and the footballers who stand in the menus.</summary>
public sealed class MenuWidgetTests
{
    [Fact]
    public void OnlyTheMainMenuWritesLargeAmountsInFull() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        // The two rows differ at 10,000 and 999,999, which shorten to 10k and 999k away from the
        // main menu. The latter is cut, not rounded up, and a million is shortened on both.
        Assert.Equal(["9999", "10000", "999999", "1.0m"], Shown(FEManager.MainMenuName));
        Assert.Equal(["9999", "10k", "999k", "1.0m"], Shown(GameMenuMatchTypes.SceneName));

        static string[] Shown(string menu) => Array.ConvertAll<uint, string>([9_999, 10_000, 999_999, 1_000_000], amount =>
        {
            CoinDisplay counter = Currency.MenuCoinDisplay(FEManager.GetMenu(menu)!)!;
            counter.SetAmount(amount, 0, false);
            return counter.amountTxtBl.Text;
        });
    });

    [Fact]
    public void AnInterruptedCountFinishesWithOneSoundAndThePlusLeadsToTheShop() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        game.Open("Button:Play", GameMenuMatchTypes.SceneName);
        CoinDisplay counter = Currency.MenuCoinDisplay(FEManager.CurrentMenu!)!;
        int jingles = 0;
        AudioEvents.Posted += (name, _) => jingles += name == "UI/Coins" ? 1 : 0;

        Currency.Credit(Currency.Denom.Coin, 30, "test", false);
        game.Wait(0.3f);
        // The counter is hidden 0.3 seconds into its count. After two more seconds the coin is
        // still enlarged, which proves the count was caught midway; showing it again must finish
        // the number, reset the text's scale and play a single sound.
        counter.SceneObject.SetActive(false);
        game.Wait(2);
        Assert.True(counter.coinEl.Scale.X > 1.5f);
        counter.SceneObject.SetActive(true);
        game.Wait(1);
        Assert.Equal(("30", 1, Vector2.One), (counter.amountTxtBl.Text, jingles, counter.amountTxtBl.Scale));

        game.Open("Button:Plus", GameMenuGacha.SceneName);
        Assert.Equal(GameMenuMatchTypes.SceneName, GameMenuGacha.exitMenuName);
    });

    [Fact]
    public void FootballersNeverRepeatAnIdleAndRememberWhatWasAskedWhileHidden() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        FEPlayer[] models = [.. FEManager.CurrentScene!.GetComponentsInChildren<FEPlayer>(false)];
        string[] picks = [.. Enumerable.Range(0, 100).Select(turn => models[turn % 2].PlayRandomIdle(0, false, false))];
        // Two models take turns, so the two picks before any turn are the other model's latest and
        // this model's own last. Neither may come up again.
        Assert.All(Enumerable.Range(2, picks.Length - 2), turn => Assert.DoesNotContain(picks[turn], picks[(turn - 2)..turn]));

        FEPlayer model = models[0];
        model.GetComponent<ClubFootballer>()!.Enabled = false;
        model.SceneObject.SetActive(false);
        // A request made to a hidden model cannot play yet and is held as pending. Three steps
        // after the model is shown, the animator must be in that state.
        model.PlayAnim("Select_Dangle", 0, false);
        Assert.True(model.isUnactivatedAnimPending);
        model.SceneObject.SetActive(true);
        game.Step(3);
        Assert.Equal(Animator.Hash("Select_Dangle"), model.GetAnimator!.CurrentState.ShortNameHash);
    });

    [Fact]
    public void AFootballerWhoWasLeftBreathingStirsByHimself() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        game.OpenFriendly();
        Animator animator = SceneObject.Find("Modal:Player2")!.GetComponent<Animator>()!;
        // No input is sent during this wait, so the change away from the breathing animation has
        // to come from the footballer.
        game.WaitUntil(() => animator.CurrentState.ShortNameHash != Animator.Hash(FEPlayer.BreatheAnim), 30);
    });
}
