/*
 * Runs the end of a tournament on screen. OfferNextStep calls showTournyCompleted with true once
 * nothing is left to play, and OnActivateMenu calls it with false to clear the panel away. Showing
 * it works out the user's position, awards prizes under a saved flag, then writes verdict, place
 * and trophy from that same position. The award has to come before ShowOutcome, because the
 * verdict reads completionPrizesAwarded.
 */
namespace Fieldora;

// The panel at a tournament's end, which is what hands out its prizes. Positions count from 0.
public abstract partial class WorldCupMenuBase
{
    private const int CupPrizePlaces = 3;
    private const int CupRankedPlaces = 4;
    private const int LeaguePrizePlaces = 5;
    private const int WellDonePlaces = 10;

    private void showTournyCompleted(bool visible)
    {
        // Without the panel nothing below runs, so no prizes are awarded here either.
        if (elTournyCompleted == null)
        {
            return;
        }

        elTournyCompleted.SetVisible(visible);
        ShowTrophy(false);
        if (!visible)
        {
            return;
        }

        int position = tourny is WorldCup cup
            ? cup.CalcTeamPos(cup.userTeam)
            : tourny.PositionInGroup(tourny.userTeam, tourny.groups[0]);
        if (!tourny.completionPrizesAwarded)
        {
            CloudPrefs.SaveTogether(() =>
            {
                // Set before Tournament.Save so that the save carries it. Once true it blocks a
                // second award; while false, this block runs again at the next showing.
                tourny.completionPrizesAwarded = AwardPrizes(position);
                Tournament.Save();
            });
        }

        ShowOutcome(position);
    }

    private bool AwardPrizes(int position)
    {
        if (position == 0)
        {
            (string name, Gacha2.Reward.Types trophy) =
                IsLeague ? ("League:Win", Gacha2.Reward.Types.LeagueCup) : ("Trophy:Win", Gacha2.Reward.Types.WorldTrophy);
            Gacha2ChestOpen.Show(Gacha2.GenerateTrophyWin(name, trophy, tourny.userTeam.team), true);
        }

        // Only a prize place reaches the shop, which is given places counted from 1. In a cup,
        // position 2 passes 2 < 3 and asks for place 3, while position 3 gives false without
        // asking.
        return position < (IsLeague ? LeaguePrizePlaces : CupPrizePlaces)
            && ShopStore.ShowTournamentRewardGacha2(tourny, (position + 1).Digits());
    }

    private void ShowOutcome(int position)
    {
        // The award outranks the position; without it, position 9 still reads as well done and 10
        // as a good try.
        string verdict = tourny.completionPrizesAwarded ? "TXT_Tournament_Completed_[CONGRATULATIONS]"
            : position < WellDonePlaces ? "TXT_Tournament_Completed_[WELL DONE]"
            : "TXT_Tournament_Completed_[GOOD TRY]";
        UIHelp.SetTextMgrMsg(Part<UITextBlock>("TextBlock:TECongratulations"), verdict);
        UIHelp.SetTextMgrMsg(Part<UITextBlock>("TextBlock:TECompleted"), tourny.type switch
        {
            Tournament.Type.WorldLeague => "TXT_Tournament_Completed_[LEAGUE COMPLETED]",
            Tournament.Type.WorldCup => "TXT_Tournament_Completed_[TROPHY COMPLETED]",
            _ => "TXT_[TOURNAMENT COMPLETED]",
        });
        UIHelp.SetTextWithCurrency(Part<UITextBlock>("TextBlock:TEReward"), "");
        ShowPlace(position);
        Part<UIElement>("Grid:TEWon").SetVisible(position == 0);
        Part<UIElement>("Grid:TELost").SetVisible(position != 0);
        if (position == 0)
        {
            ShowTrophy(true);
            AudioEvents.Post("UI/Trophy");
        }
    }

    /// <summary>A cup plays out its first four places only; the rest are told how far they came.</summary>
    private void ShowPlace(int position)
    {
        (string label, string place) = tourny is WorldCup cup && position >= CupRankedPlaces
            ? ("TXT_Tournament_Completed_[KNOCKED OUT IN]", cup.RoundName(cup.FurthestGroup(cup.userTeam)!.round))
            : ("TXT_Tournament_Completed_[YOU FINISHED]", UIHelp.GetPosStr(position));
        UIHelp.SetTextMgrMsg(Part<UITextBlock>("TextBlock:TEFinished"), label);
        UIHelp.SetText(Part<UITextBlock>("TextBlock:TERanked"), place);
    }

    private void ShowTrophy(bool visible)
    {
        TimelineController timeline = Part<TimelineController>("Timeline Controller:Trophy");
        // Both cups are set before the timeline is switched on, so only the one that fits the
        // tournament appears with it.
        timeline.Part<Renderer>("TrophyCup").SceneObject.SetActive(visible && !IsLeague);
        timeline.Part<Renderer>("TrophyLeague").SceneObject.SetActive(visible && IsLeague);
        timeline.SceneObject.SetActive(visible);
    }
}
