/*
 * Keeps the two team borders and names, the score and the clock in step with the match.
 * FindScoreboard looks up the elements and has to run before UpdateScoreboard, which reads teams
 * and match afresh at each call. Text is rewritten only when it differs from what namedTeams,
 * shownScore or shownClock remember, while border colours are set each time. The clock value comes
 * from SecondsPlayed, or is a marker in sudden death, and ShowClock turns it into text.
 */
using System.Globalization;

namespace Fieldora;

// Team names, score and clock. Texts are made only when what they show changes.
public sealed partial class Hud
{
    private const int RegulationSeconds = 90;
    private const int SuddenDeathClock = -1;

    private readonly UIBorder[] teamBorders = new UIBorder[2];
    private readonly UITextBlock[] teamNames = new UITextBlock[2];
    private readonly Team?[] namedTeams = new Team[2];

    private UITextBlock textBlockScore = null!;
    private UITextBlock textBlockTime = null!;
    private MatchHalf lastShownMatchHalf = MatchHalf.None;
    /// <summary>
    /// Null until the first update, so that even 0 - 0 counts as a change and gets written.
    /// </summary>
    private (int Home, int Away)? shownScore;
    private int? shownClock;

    private void FindScoreboard()
    {
        (teamBorders[0], teamNames[0]) = (Part<UIBorder>("BorderTeam01"), Part<UITextBlock>("Team01"));
        (teamBorders[1], teamNames[1]) = (Part<UIBorder>("BorderTeam02"), Part<UITextBlock>("Team02"));
        (textBlockScore, textBlockTime) = (Part<UITextBlock>("Score"), Part<UITextBlock>("Time"));
        Part<UIBorder>("BorderTime").Colour = Colour.Black;
        Part<UIBorder>("BorderExtraTime").Visibility = UIElement.VisibilityType.Collapsed;
        Part<UIBorder>("BorderExtraTimeUnits").Visibility = UIElement.VisibilityType.Collapsed;
    }

    private void UpdateScoreboard()
    {
        for (int side = 0; side < teamNames.Length; side++)
        {
            Team team = Globals.teams[side];
            Countries.CountryData kit = Countries.GetData(team.kitIndex);
            teamBorders[side].Colour = (team.useHomeStrip ? kit.coloursHome : kit.coloursAway).stripA;
            if (namedTeams[side] != team)
            {
                namedTeams[side] = team;
                teamNames[side].ForceText = team.DisplayShortTeamName;
            }
        }

        (int Home, int Away) score = (Globals.teams[0].score, Globals.teams[1].score);
        if (score != shownScore)
        {
            shownScore = score;
            textBlockScore.ForceText = string.Create(CultureInfo.InvariantCulture, $"{score.Home} - {score.Away}");
        }

        ShowClock((MatchHalf)Match.gameHalf == MatchHalf.SuddenDeath ? SuddenDeathClock : SecondsPlayed());
    }

    private void ShowClock(int seconds)
    {
        if (seconds == shownClock)
        {
            return;
        }

        shownClock = seconds;
        if (seconds == SuddenDeathClock)
        {
            textBlockTime.TextManagerMessage = "TXT_HUD_[SUDDEN DEATH ABBREV]";
        }
        else
        {
            // Padded to three places, so 7 becomes two spaces and a 7, while 105 fills the width.
            textBlockTime.ForceText = string.Create(CultureInfo.InvariantCulture, $"{seconds,3:D}");
        }
    }

    private int SecondsPlayed()
    {
        // None and Finished leave the last timed half in place, so the clock keeps its offset once
        // the match is over.
        if ((MatchHalf)Match.gameHalf is not (MatchHalf.None or MatchHalf.Finished) and var half)
        {
            lastShownMatchHalf = half;
        }

        int halfLength = Maths.RoundToInt(Match.gameTimeEnd);
        bool startedInExtraTime =
            Match.IsChallenge && ChallengeManager.ActiveChallenge!.PlayingFrom == Challenge.ePlayingFrom.ExtraTime;
        // With halves of 45, a time of 10.7 in the second half shows as 10 + 45 = 55, and extra
        // time counts on from 90. A challenge that starts in extra time takes the fixed 90 instead
        // of doubling halfLength: with halves of 15, its second extra half starts at 90 + 15 =
        // 105.
        int regulation = startedInExtraTime ? RegulationSeconds : 2 * halfLength;
        return (int)Match.gameTime + lastShownMatchHalf switch
        {
            MatchHalf.SecondHalf => halfLength,
            MatchHalf.ExtraTimeFirstHalf => regulation,
            MatchHalf.ExtraTimeSecondHalf => regulation + halfLength,
            _ => 0,
        };
    }
}
