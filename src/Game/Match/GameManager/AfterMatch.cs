/*
 * Runs the dialogs that follow a match as coroutines that wait for the user. checkAskFeedback asks
 * whether the user likes the game, then offers a review page or a text prompt depending on the
 * reply. Its questions go through Ask, which leaves the reply in the shared feedbackAnswer, so one
 * question must be finished before the next is asked.
 */
using System.Collections;

namespace Fieldora;

// What the user is shown and asked after a match: the coin bonus and, once in a while, what he thinks of the game.
public sealed partial class GameManager
{
    private const string FeedbackTitle = "TXT_Dlg_[YOUR FEEDBACK MATTERS]";
    private const int MatchesUntilAskedAgain = 10;

    private bool? feedbackAnswer;

    public IEnumerator checkShowMatchCompleteBonus()
    {
        matchCompleteExitMenuName = null;
        Dlg_CoinAward.Show(true);
        // Gives the dialog a frame to become active; were it still inactive, the wait below would
        // end at once.
        yield return null;
        yield return WaitWhile(() => Dlg_CoinAward.IsActive);
    }

    public IEnumerator checkAskFeedback()
    {
        // Despite its name, AskFeedbackWinRating is compared with the number of matches played,
        // and only an exact match asks.
        if (GameOptions.TotalMatchesPlayed != GameOptions.AskFeedbackWinRating)
        {
            yield break;
        }

        yield return Ask(
            Dlg.ID.Feedback_Query,
            Dlg.Type.LoveIt_HateIt,
            "TXT_Dlg_[Do you love Fieldora? It would be great to know your thoughts on what you've played so far!]");
        // Kept aside because the next Ask clears feedbackAnswer.
        bool lovesIt = feedbackAnswer == true;
        yield return lovesIt
            ? Ask(
                Dlg.ID.Feedback_LoveIt,
                Dlg.Type.NoProblem_NotNow,
                "TXT_Dlg_[Fantastic! If you could spare a few seconds, it would be great if you could rate Fieldora?]")
            : Ask(
                Dlg.ID.Feedback_HateIt,
                Dlg.Type.LeaveFeedback_NotNow,
                "TXT_Dlg_[We're sorry to hear you're not enjoying it. If you can spare a moment to let us know why we'll try to make it better!]");
        if (feedbackAnswer == false)
        {
            PostponeFeedback();
            yield break;
        }

        if (lovesIt)
        {
            PlatformServices.Native.OpenReviewPage();
        }
        else
        {
            PlatformServices.Native.AlertTheme = NativeDialog.HoloLightTheme;
            // Removing the handler first keeps it attached just once, however often this runs.
            PlatformServices.Native.PromptFinished -= GetFeedbackText;
            PlatformServices.Native.PromptFinished += GetFeedbackText;
            PlatformServices.Native.ShowAlertPrompt(
                _Global.TextMsg("TXT_Dlg_[Feedback]"), "", "", "",
                _Global.TextMsg("TXT_Offline_[OK]"), _Global.TextMsg("TXT_Offline_[CANCEL]"));
        }

        yield return showFeedbackThanks();
    }

    public IEnumerator showFeedbackThanks()
    {
        yield return Wait.Seconds(1);
        yield return Ask(Dlg.ID.Feedback_Thanks, Dlg.Type.Continue, "TXT_Dlg_[Thanks for the feeback.]");
    }

    /// <summary>Receives what the user typed into the feedback prompt; there is nowhere to send it.</summary>
    public void GetFeedbackText(string? text)
    {
    }

    private static void PostponeFeedback()
    {
        bool hasPurchased = AdManager.GetUserCategory() == AdManager.UserCategory.VIP;
        // For a VIP, a threshold of 10 moves to 20; for anybody else int.MaxValue puts the
        // question off for good.
        GameOptions.AskFeedbackWinRating = hasPurchased ? GameOptions.AskFeedbackWinRating + MatchesUntilAskedAgain : int.MaxValue;
        _Global.StoreOptions();
    }

    /// <summary>Shows a question and waits for its answer; only the right-hand button says no.</summary>
    private IEnumerator Ask(Dlg.ID id, Dlg.Type buttons, string question)
    {
        // Ask is no iterator, so this clearing and the enqueueing happen at the call itself.
        // Without the clearing, the wait would end on the previous answer.
        feedbackAnswer = null;
        _Global.GetDlg(Dlg.ID.None).Enqueue(id, buttons, FeedbackTitle, question, Yes, Yes, No, false, true);
        return WaitWhile(() => feedbackAnswer == null);

        void Yes() => feedbackAnswer = true;

        void No() => feedbackAnswer = false;
    }
}
