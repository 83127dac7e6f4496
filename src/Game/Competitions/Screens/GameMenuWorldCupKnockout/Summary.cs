/*
 * Words the message shown when a knockout round is over, from the user's place in their tie of
 * that round. A semi-final sends both sides on to another match, so it has its own wording, as do
 * the play-off and the final.
 */
using Round = Fieldora.Tournament.Round;

namespace Fieldora;

public sealed partial class GameMenuWorldCupKnockout
{
    /// <summary>What became of the user's team in a finished round.</summary>
    private string Summary(Round finished)
    {
        string team = tourny.userTeam.countryData.DisplayName;
        Tournament.Group? tie = tourny.GetGroup(tourny.userTeam, finished);
        // Position 0 is the winner; without a tie, as for a finalist during the play-off, won is
        // false.
        bool won = tie != null && tourny.PositionInGroup(tourny.userTeam, tie) == 0;
        return finished switch
        {
            Round.SemiFinals => _Global.TextMsg(
                "TXT_WorldCup_[{0} COMPLETED. {1} REACHED THE {2}!]",
                tourny.RoundName(finished), team, tourny.RoundName(won ? Round.Final : Round.ThirdPlace)),
            Round.ThirdPlace when tie == null => "",
            Round.ThirdPlace => _Global.TextMsg(
                "TXT_WorldCup_[{0} HAS COME {1}]", team, _Global.TextMsg(won ? "TXT_WorldCup_[3RD!]" : "TXT_WorldCup_[4TH!]")),
            Round.Final => _Global.TextMsg(
                won ? "TXT_WorldCup_[CONGRATULATIONS! {0} HAS WON THE {1}]" : "TXT_WorldCup_[UNLUCKY! {0} HAS LOST THE {1} FINAL!]",
                team, tourny.name),
            _ => _Global.TextMsg("TXT_WorldCup_[{0} COMPLETED. {1} {2}]", tourny.RoundName(finished), team, Fate(won)),
        };
    }

    /// <summary>
    /// By now tourny.round is the round that the winner has reached, no longer the finished one.
    /// </summary>
    private string Fate(bool won) => won
        ? _Global.TextMsg("TXT_WorldCup_[REACHED THE {0}!]", tourny.RoundName(tourny.round))
        : _Global.TextMsg("TXT_WorldCup_[IS ELIMINATED!]");
}
