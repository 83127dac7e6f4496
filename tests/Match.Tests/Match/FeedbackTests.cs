/*
 * Plays a fifth match to a 1-0 win, answers the feedback questions and checks the coins and the
 * match count stored for the next question. AnswerBothQuestions takes a test to the point where
 * the answers part ways, and FinishMatch must follow before the results are read.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>The question after the fifth match, and where each answer leads.</summary>
public sealed class FeedbackTests
{
    private const int FirstAsked = 5;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFanIsThankedAtOnceAndACriticAfterWriting(bool lovesIt) => Sandbox.Play(game =>
    {
        AnswerBothQuestions(game, lovesIt, agrees: true);
        // A critic first gets a system dialog with a text entry, and the thanks come only after it
        // is answered.
        if (!lovesIt)
        {
            game.WaitUntil(() => SystemDialogs.Current is { Entry: not null }, 2);
            game.AnswerSystemDialog("OK");
        }

        game.Step(2);
        Assert.Null(SystemDialogs.Current);
        game.Answer(Dlg.ID.Feedback_Thanks, Box.btnMid);
        game.FinishMatch();
        Assert.Equal((30u, FirstAsked), (Coins, GameOptions.AskFeedbackWinRating));
    });

    /// <summary>
    /// A buyer's next question moves from match 5 to 15. The other user gets int.MaxValue, a count
    /// no one reaches.
    /// </summary>
    [Theory]
    [InlineData(true, true, FirstAsked + 10)]
    [InlineData(false, false, int.MaxValue)]
    public void AfterNotNowOnlyABuyerIsAskedAgain(bool lovesIt, bool hasPurchased, int nextAsked) => Sandbox.Play(game =>
    {
        AnswerBothQuestions(game, lovesIt, agrees: false, hasPurchased);
        game.FinishMatch();
        Assert.Equal((30u, nextAsked), (Coins, GameOptions.AskFeedbackWinRating));
    });

    private static void AnswerBothQuestions(Driver game, bool lovesIt, bool agrees, bool hasPurchased = false)
    {
        // The match must not be endless, since the clock is run out twice, once per half. The
        // score of 1 avoids a draw, which would lead to sudden death before the questions.
        game.ReachOpenPlay(endless: false);
        (GameOptions.TotalMatchesPlayed, GameOptions.HasPurchased, User.score) = (FirstAsked, hasPurchased, 1);
        game.RunOutClock();
        game.RunOutClock();
        game.Answer(Dlg.ID.Feedback_Query, lovesIt ? Box.btnLeft : Box.btnRight);
        game.Answer(lovesIt ? Dlg.ID.Feedback_LoveIt : Dlg.ID.Feedback_HateIt, agrees ? Box.btnLeft : Box.btnRight);
    }
}
