/*
 * Picks the guide's speeches for a challenge and the UI elements his finger points at. When a
 * challenge opens, Fill calls AdviseOn for a match outside the training camp, and Open then calls
 * QueueTip. A tap on play goes through RemindToPickTeam first, which can hold the match back. The
 * advice rests on the rating fields that FillRatings sets, so those must be up to date before it
 * is asked for.
 */
using static Fieldora.Skerrow;

namespace Fieldora;

// What the guide has to say about a challenge, and where he points.
public sealed partial class Dlg_Challenge
{
    private const int LastTrainingIndex = 2;
    private const int FirstMatchHash = 4;
    /// <summary>
    /// The comparison is strict: a team rated 59 gets the reminder, one rated 60 goes straight on.
    /// </summary>
    private const int FirstMatchRating = 60;
    private const int PackAdviceHash = 5;

    public UIElement? UIElementForFinger_MyTeam => myTeamBtn.TintHandlerBorderOrButton;

    public UIElement? UIElementForFinger_GetCards => getCardsBtn.TintHandlerBorderOrButton;

    public UIElement? UIElementForFinger_TrainingMyTeam => trainingMyTeamBtn.TintHandlerBorderOrButton;

    public UIElement? UIElementForFinger_TrainingGetCards => trainingGetCardsBtn.TintHandlerBorderOrButton;

    public UIElement? UIElementForFinger_Spend => UIElementForFinger_GetCards;

    /// <summary>
    /// Index 2 still gives the training panel's button, 3 the normal one.
    /// </summary>
    public UIElement? UIElementForFinger_Play(int chalHashInd) =>
        Helper.FindInChildren<UIBorder>(chalHashInd > LastTrainingIndex ? playBtn : trainingPlayBtn, "Border:Unlocked");

    /// <summary>
    /// Queue's result matters to RemindToPickTeam, which returns it and so decides whether play is
    /// held back.
    /// </summary>
    private static bool Say(Speeches speech, UIElement? finger) => Queue(speech, null, finger, null);

    private void AdviseOn(Challenge chal)
    {
        // A rating that is too low outranks the other advice, so at most one of these speeches is
        // queued per call.
        if (teamRatingTooLow)
        {
            Say(playBtnLocked ? Speeches.cond_RequiredRatingTutorial : Speeches.cond_RecommendedRatingAdvice,
                UIElementForFinger_MyTeam);
        }
        else if (chal.MatchType == Challenge.eMatchType.ClassicMatch)
        {
            Say(Speeches.cond_ClassicMatchTeamSelection, null);
        }
        else if (chal.Hash == PackAdviceHash)
        {
            Say(Speeches.new_GachaPackPurcase, UIElementForFinger_GetCards);
        }
    }

    private void QueueTip(int hash)
    {
        (Speeches speech, UIElement? finger) = hash switch
        {
            2 => (Speeches.new_SquadAssignment, UIElementForFinger_TrainingMyTeam),
            3 => (Speeches.new_YellowAndRedCards, null),
            7 => (Speeches.new_AfterTouch, null),
            10 => (Speeches.cond_FreeCardPackReminder, UIElementForFinger_GetCards),
            11 => (Speeches.new_QuickMatch, null),
            13 => (Speeches.new_CustomiseTeam, null),
            _ => (Speeches.None, null),
        };
        // Most challenges have no tip, and None must not reach the queue.
        if (speech != Speeches.None)
        {
            Say(speech, finger);
        }
    }

    /// <summary>True when the guide steps in, because the first real match is about to be played without cards.</summary>
    private bool RemindToPickTeam(Challenge chal) =>
        chal.Hash == FirstMatchHash && teamRating < FirstMatchRating
            && Say(Speeches.new_PlayerAssignReminder, UIElementForFinger_MyTeam);
}
