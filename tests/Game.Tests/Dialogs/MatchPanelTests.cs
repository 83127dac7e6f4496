/*
 * Plays matches up to their award panels and checks coins, stars and button behaviour, then does
 * the same for the video banner and several smaller panels. Tests on one game use Sandbox.Play,
 * while the objectives test runs one sandbox twice to see what was saved. InstantAdverts stands in
 * for the video service where a video must end inside the call that shows it.
 */
using Fieldora.Playtest;
using static Fieldora.Challenge.eObjectiveType;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.LadderPlay;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>The panels before and after a match, and what they pay.</summary>
public sealed class MatchPanelTests
{
    [Fact]
    public void ObjectivesPayOnceHoweverThePanelIsLeft()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.ReachQuietLadder();
            // The three objectives are met one match at a time: no goal at all, then a goal by
            // player 9, then one by player 2.
            Author((DoNotSlideTackle, 0, 0), (ScoreXGoals, 1, 0), (ScoreAGoalWithADefender, 0, 0));
            game.Launch(TestHash);
            game.PlayToTheAward();
            game.Tap("Button:Retry");
            Assert.Equal((1u, 1u), (Coins, Stars));

            game.WaitUntil(Dlg_StartMatch.IsActive);
            game.Score(User.players[9]);
            game.PlayToTheAward();
            // Picks the layout directly, since the panel would otherwise choose its own offer and
            // the Spend button might not be there.
            Dlg_ChallengeAward.Instance!.enableConfig(Dlg_AwardBase.Config.Earn_Spend);
            game.Tap("UI Button:Spend");
            game.WaitForMenu(FEManager.CardPackMenuName);
            // The second objective adds 10 coins to the 1 already held. The first is met again in
            // this match but is not paid again.
            Assert.Equal((11u, 2u, ChallengeManager.MenuName), (Coins, Stars, GameMenuGacha2.exitMenuName));

            Currency.Credit(Currency.Denom.CoinDoubler, 1, "Test", true);
            game.Launch(TestHash);
            game.Score(User.players[2]);
            game.PlayToTheAward();
            // 211 is 11 plus the third objective's 100 coins doubled; the two earlier objectives
            // add nothing.
            Assert.Equal((211u, 3u), (Coins, Stars));
        });
        // A second run on the same sandbox reads the saved state. The first run ended with the
        // award panel still open, so the last payment cannot depend on closing it.
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            Assert.Equal((211u, 3u, 3), (Coins, Stars, ChallengeManager.GetChallengeFromHash(TestHash)!.CalcObjectivesCompleted()));
        });
    }

    [Fact]
    public void AFriendlyEndsOnItsCoinsAndEarnNeedsAVideo() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Score(User.players[9]);
        game.RunOutClock();
        game.PlayToTheAward();
        Assert.Equal((30u, "YOU WIN!"), (Coins, game.TextOf("TextBlock:Result")));

        Dlg_CoinAward panel = Dlg_CoinAward.Instance!;
        // The cast holds only while the sandbox supplies its local advert client, whose state the
        // test sets by hand.
        var adverts = (LocalAdClient)PlatformServices.Adverts;
        adverts.State = KivoPlacementState.NotAvailable;
        panel.enableConfig(Dlg_AwardBase.Config.Earn_Spend);
        game.Step();
        Assert.False(panel.earnBtn.IsHandlerEnabled);

        adverts.State = KivoPlacementState.Ready;
        game.Tap("UI Button:Earn");
        game.WaitUntil(() => SystemDialogs.Current != null);
        // Escape breaks off the video, which must lead to the "no video" box and leave the coins
        // at 30.
        game.PressKey(Key.Escape);
        game.WaitUntil(() => Box.IsActiveID(Dlg.ID.ClaimPrize_NoVideoAvailable));
        game.Tap("Button:Mid");
        Assert.Equal(30u, Coins);

        // The panel takes no input for a while after the box closes, so a tap made at once would
        // be lost.
        game.WaitUntil(() => panel.isInputAllowed);
        game.Tap("UI Button:Earn");
        game.ClickThroughChest();
        game.Wait(1.5f);
        // A finished video adds 30 to the 30 from the win. The display is read before the panel is
        // left, the account afterwards.
        Assert.Equal("60", panel.totalCoinDisplay.amountTxtBl.Text);
        panel.enableConfig(Dlg_AwardBase.Config.GetCoins);
        game.Tap("UI Button:GetCoins");
        game.WaitForMenu(GameMenuGacha.SceneName);
        Assert.Equal(60u, Coins);
    });

    [Fact]
    public void TheBannerPaysForAVideoAndOneThatEndsAtOnceLeavesTheSoundOn() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        game.Tap("Button:WatchVideo");
        game.ClickThroughChest();
        game.Wait(1.5f);
        Assert.Equal(30u, Coins);

        List<AudioAction> actions = [];
        // Subscribed after the first video, so only the music actions of the instant one are
        // recorded.
        AudioEvents.Posted += (name, action) => actions.AddRange(name == "_Group_Music" ? [action] : []);
        PlatformServices.Adverts = new InstantAdverts();
        Dialog_ClaimPrize.Instance!.WatchVideoForCoins();
        game.Wait(2f);
        // A pause posted after the unpause would leave the music silent, so exactly one action is
        // allowed.
        Assert.Equal([AudioAction.Unpause], actions);
        Assert.False(Dialog_ClaimPrize.HasFocus);
    });

    [Fact]
    public void PanelsTakeClicksOnlyWhileFullyShown() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Dlg_TutorialSlide.Show(true, new Texture(2, 2), "Run", "Then shoot");
        // This tap comes straight after Show and must be ignored, or the panel would be gone a
        // second later.
        game.TapAt(Screen.Size / 2);
        game.Wait(1f);
        Assert.Equal((true, "THEN SHOOT"), (Dlg_TutorialSlide.IsActive(), game.TextOf("TextBlock:Bottom")));
        game.TapAt(Screen.Size / 2);
        // The accepted tap starts the closing, so the panel is still active here and has half a
        // second to go.
        Assert.True(Dlg_TutorialSlide.IsActive());
        game.WaitUntil(() => !Dlg_TutorialSlide.IsActive(), 0.5f);

        Dlg_RecordReplay.Show(true, null, null, null);
        game.Step(2);
        // Hides the panel soon after it was shown, then shows it again, to prove that an
        // interrupted opening leaves its buttons working.
        Dlg_RecordReplay.Show(false, null, null, null);
        Assert.False(Dlg_RecordReplay.IsActive());
        Dlg_RecordReplay.Show(true, null, null, null);
        game.Tap("Button:Record");
        Assert.Equal((true, false), (Dlg_RecordReplay.IsRecording, Dlg_RecordReplay.IsSkipped));

        Dlg_Eliminated.Show(true);
        game.Wait(0.6f);
        game.Tap("Button:RestartTournament");
        // Declining the question must leave nothing chosen; confirming the next one sets the
        // choice.
        game.AnswerBox(left: false);
        Assert.Equal(Dlg_Eliminated.Choice.None, Dlg_Eliminated.Chosen);
        game.Tap("Button:ExitTournament");
        game.AnswerBox(left: true);
        game.WaitUntil(() => !Dlg_Eliminated.IsActive, 1);
        Assert.Equal(Dlg_Eliminated.Choice.ExitTournament, Dlg_Eliminated.Chosen);
    });

    private sealed class InstantAdverts : IVideoAdClient
    {
        public bool DebugMode { get; set; }

        public void Initialize(string gameId)
        {
        }

        public KivoPlacementState GetPlacementState(string placement) => KivoPlacementState.Ready;

        /// <summary>
        /// Calls back before Show returns, so the caller learns of the end before it can run any
        /// code placed after the call.
        /// </summary>
        public void Show(string placement, string? gamerId, Action<IVideoAdClient.ShowResult> done) =>
            done(IVideoAdClient.ShowResult.Skipped);

        public void SetMetaData(string category, string key, string value)
        {
        }
    }
}
