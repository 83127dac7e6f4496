/*
 * Plays short matches on one test rung to check how each objective is judged, shown, paid and
 * saved. Author replaces the rung's objectives and clears its saved bits, so it comes before each
 * Expect, which launches the match, runs the given play and compares the three HUD stars with a
 * string. In that string g is achieved, r is broken and w is simply not achieved. HudStars tests
 * blue before green, because white contains both. Goals and ExpectOfBot supply the play, by staged
 * goals or by a bot.
 */
using Fieldora.Playtest;
using static Fieldora.Challenge.eObjectiveType;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.LadderPlay;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Every kind of objective, from the event in the match to the HUD's star, the payment and the saved record.</summary>
public sealed class ObjectiveTests
{
    /// <summary>One letter a star: gold, red or white.</summary>
    private static string HudStars => string.Concat(Enumerable.Range(0, 3).Select(index =>
        SceneObject.Find(FEManager.MatchRootName)!.Part<UITextBlock>($"Star:{index}").FontColour switch
        {
            { B: > 0.5f } => 'w',
            { G: > 0.5f } => 'g',
            _ => 'r',
        }));

    [Fact]
    public void GoalsAndResultsAreJudged() => Sandbox.Play(game =>
    {
        game.ReachQuietLadder();
        Author((ScoreXGoals, 2, 0), (ScoreXGoalsWithTheSamePlayer, 2, 0), (ScoreWithXDifferentPlayers, 2, 0));
        // Two goals by one player meet the first two objectives but not the one for two different
        // scorers.
        Expect(game, "ggw", () => Goals(game, 9, 9));
        Author((ScoreXGoalsWithTheSamePlayer, 2, 0), (ScoreWithXDifferentPlayers, 2, 0), (ScoreXGoalsWithShirtNumberY, 1, 9));
        // Two scorers reverse that result, and one of them wears shirt 9.
        Expect(game, "wgg", () => Goals(game, 8, 10));
        Author((ScoreAGoalWithADefender, 0, 0), (ScoreAGoalWithAMidfielder, 0, 0), (ScoreAGoalWithAStriker, 0, 0));
        Expect(game, "ggg", () => Goals(game, 2, 5, 10));
        Author((WinTheMatchWithScoreOfXY, 1, 0), (DoNotConcedeAGoal, 0, 0), (ScoreInUnderXSeconds, 5, 0));
        Expect(game, "ggg", () => Goals(game, 9));
        Author((WinTheMatch, 0, 0), (ConcedeLessThanXGoals, 1, 0), (ScoreAGoalWithADefender, 0, 0));
        // No defender scored, which leaves that star white: an unmet aim is not a broken one.
        Expect(game, "ggw", () => Goals(game, 9));
        Author((DoNotConcedeAGoal, 0, 0), (ConcedeLessThanXGoals, 1, 0), (WinTheMatchWithScoreOfXY, 1, 0));
        // One goal against breaks both limits and puts a 1-0 win out of reach, so all three turn
        // red during play.
        Expect(game, "rrr", () => game.Score(Cpu.players[9]));
    });

    [Fact]
    public void WhatThePlayerDoesWithThePointerIsCounted() => Sandbox.Play(game =>
    {
        game.ReachQuietLadder();
        Author((ShootXTimes, 2, 0), (GetXShotsOnTarget, 1, 0), (CompleteXPasses, 2, 0));
        ExpectOfBot(game, "ggg");
        Author((CompleteXTackles, 1, 0), (CompleteXThroughBalls, 1, 0), (UseXThroughBallsOrLess, 0, 0));
        // The through ball that earns the second star also breaks the limit of none in the third.
        ExpectOfBot(game, "ggr");
        Author((UseXPassesOrLess, 1, 0), (DoNotSlideTackle, 0, 0), (ScoreInUnderXSeconds, 1, 0));
        // The second pass, a slide and the passing of one second each break an objective.
        ExpectOfBot(game, "rrr");
    });

    [Fact]
    public void RestraintAndCardsAreJudged() => Sandbox.Play(game =>
    {
        game.ReachQuietLadder();
        Author((UseXPassesOrLess, 1, 0), (UseXThroughBallsOrLess, 0, 0), (DoNotSlideTackle, 0, 0));
        // A slide by the player in slot 0 does not count against DoNotSlideTackle, and the unused
        // limits turn gold at the end.
        Expect(game, "ggg", () => User.players[0].StartSlidingTackle(noFoul: true));
        Author((DoNotFoulAnyPlayer, 0, 0), (DoNotReceiveACard, 0, 0), (ReceiveXCardsOrLess, 0, 0));
        Expect(game, "ggg", () => { });
        Author((DoNotFoulAnyPlayer, 0, 0), (DoNotReceiveACard, 0, 0), (ReceiveXCardsOrLess, 0, 0));
        // A single foul with a yellow card breaks all three, as the card limit is 0.
        Expect(game, "rrr", () =>
        {
            Foul(User.players[5], new Vector3(10, 0, 20), HUD_TackleBar.Card.Yellow);
            game.WaitUntil(() => !Driver.InPlay);
        });
        Author((UseXOrMoreStickers, 1, 0), (UseXOrLessStickers, 0, 0), (WinTheMatch, 0, 0));
        Expect(game, "wgw", () => { });

        // Upgrading him has used up every copy.
        Stickers.IncrementRank(5, 9, 0, false);
        // The sticker is placed in slot 9 of the team and must count as used even with no copies
        // left.
        Stickers.RecruitUserSticker(5, 9, 9, false);
        Author((UseXOrMoreStickers, 1, 0), (UseXOrLessStickers, 0, 0), (WinTheMatch, 0, 0));
        // A limit already exceeded at kick-off shows white, not red.
        Expect(game, "gww", () => { });
    });

    /// <summary>
    /// The numbers are slots in User.players, not shirt numbers; goals are scored one after
    /// another.
    /// </summary>
    private static void Goals(Driver game, params int[] scorers) => Array.ForEach(scorers, slot => game.Score(User.players[slot]));

    private static void ExpectOfBot(Driver game, string stars) => Expect(game, stars, () =>
    {
        var bot = new Bot(game, 1);
        // The bot stops as soon as the stars match. The cap of 3000 moves makes a missing event
        // fail in Expect and not loop forever.
        for (int move = 0; move < 3000 && HudStars != stars; move++)
        {
            bot.Act();
        }
    });

    /// <summary>Plays the test challenge, and checks that exactly its gold stars are paid and saved.</summary>
    private static void Expect(Driver game, string stars, Action play)
    {
        (uint coins, uint starsHeld) = (Coins, Stars);
        game.Launch(TestHash);
        game.WaitForPlay();
        play();
        game.PlayToTheAward();
        game.Wait(1f);
        Assert.Equal(stars, HudStars);
        game.FinishMatch();
        game.WaitForMenu(ChallengeManager.MenuName);

        int[] won = [.. Enumerable.Range(0, 3).Where(index => stars[index] == 'g')];
        // Objectives pay 1, 10 and 100, so the sum shows which were paid: "ggw" must give 11 coins
        // and 2 stars.
        Assert.Equal((won.Sum(index => (int)Math.Pow(10, index)), won.Length), ((int)(Coins - coins), (int)(Stars - starsHeld)));
        // Memory is cleared without saving and then reloaded, so the bits checked below can only
        // come from the stored record.
        ChallengeManager.Restart(save: false);
        Assert.True(ChallengeManager.load(CloudPrefs.ChallengesData));
        Assert.Equal(won, Enumerable.Range(0, 3).Where(index => ChallengeManager.IsSavedObjectiveCompleted(TestHash, index)));
    }
}
