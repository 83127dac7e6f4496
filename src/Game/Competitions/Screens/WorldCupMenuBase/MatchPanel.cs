/*
 * Draws the panel of the match at hand and decides what the player may do next. RefreshCommonNew
 * first stores showingResult and currMatchUser, which ShowSide and OfferNextStep read, then writes
 * both sides, offers a button panel or the end panel, and last of all ends a completed round. It
 * relies on the screen's own refresh having set roundCompleted beforehand. ShowPlayedMatchResult
 * is a lighter path that OnActivateMenu takes after a finished game, ahead of the full refresh.
 */
namespace Fieldora;

public abstract partial class WorldCupMenuBase
{
    /// <summary>League positions mean nothing until every team has played.</summary>
    private const int MatchesBeforePositions = WorldLeague.numTeams / 2;

    private const float SummaryScale = 0.2f;
    private const int FormLength = 5;

    /// <summary>Shows a team's latest results as dots, oldest first.</summary>
    protected void UpdateFormDisp(UIGrid formGrid, Tournament.TournyTeam team)
    {
        // Stops at the first unplayed match and keeps the last five before it, so the matches must
        // come in playing order. After seven matches the dots show the third to the seventh; after
        // two, Dot0 and Dot1 are used and the rest hidden.
        int[] form = [.. tourny.MatchesInRound(tourny.round, team)
            .TakeWhile(match => match.played).TakeLast(FormLength).Select(match => match.GoalDifference(team))];
        formGrid.SetVisible(form.Length > 0);
        for (int i = 0; i < FormLength; i++)
        {
            UIImage dot = formGrid.Part<UIImage>($"Dot{i}");
            dot.SetVisible(i < form.Length);
            if (i < form.Length)
            {
                dot.AtlasSprite = form[i] > 0 ? "GreenDot" : form[i] < 0 ? "RedDot" : "WhiteDot";
            }
        }
    }

    /// <summary>The share of every refresh that all three screens have in common.</summary>
    protected void RefreshCommonNew(bool updateScrollPos)
    {
        // With no current match the last in the list stands in, so the list must not be empty.
        Tournament.Match match = tourny.CurrentMatch() ?? tourny.matches[^1];
        (showingResult, currMatchUser) = (match.played, tourny.IsUserMatch(match));
        hideBetGrids();
        currMatchLine2Txt.SetVisible(false);
        // Days are stored from 0, so dayIndex 0 reads as day 1.
        string day = _Global.TextMsg("TXT_WorldCup_[DAY {0}]", match.fixture.dayIndex + 1);
        UIHelp.SetText(Part<UITextBlock>("TextBlock:Day"), IsTournamentsOwnScreen ? day : "");
        WriteNextMatchLine();
        buttonFastForward.Enable(IsTournamentsOwnScreen && !showingResult && CanFastForward());
        ShowSide(match, 0);
        ShowSide(match, 1);
        OfferNextStep(match);

        // Comes after OfferNextStep, which judges by tourny.round whether the tournament is over.
        // If EndRound answers that it does not go on, the flag is kept for a later tap;
        // OnActivateMenu clears it.
        if (roundCompleted && !EndRound())
        {
            nextTapForwardExit = true;
        }

        if (updateScrollPos)
        {
            // Uses the match picked at the top, so the view goes to the one on show even if ending
            // the round has moved the tournament on.
            ScrollTo(match.fixture.groupIndex);
        }
    }

    protected void WriteRoundSummary(string summary)
    {
        nextMatchTxt.FontScale = SummaryScale;
        SetTextAndColor(nextMatchTxt, summary, TournamentInk.Plain);
    }

    protected void MarkResultsShown() => tourny.matches.ForEach(match => match.dirty = false);

    protected Colour NameColour(Tournament.TournyTeam team) => team == tourny.userTeam ? TournamentInk.User : TournamentInk.Plain;

    /// <summary>
    /// The winner is either NoWinner or the index of the winning side, which is why it can be
    /// passed to TeamName.
    /// </summary>
    private static string ResultText(Tournament.Match match) => match.winner == Tournament.Match.NoWinner
        ? _Global.TextMsg("TXT_[IT'S A DRAW]")
        : _Global.TextMsg("TXT_[TEAM WINS THE MATCH]", match.TeamName(match.winner));

    private bool ShowPlayedMatchResult()
    {
        if (tourny.CurrentMatch() is not { } match)
        {
            return false;
        }

        ShowButtons(null);
        ShowSimDialog(false);
        ShowHeading(ResultText(match), TournamentInk.Plain);
        return true;
    }

    /// <summary>
    /// No next match fails the pattern and gives false, as does any knockout round.
    /// </summary>
    private bool CanFastForward() =>
        tourny.NextUnplayedMatch() is { fixture.round: Tournament.Round.Group or Tournament.Round.League } next
        && !tourny.IsUserMatch(next)
        && !tourny.IsTeamEliminated(tourny.userTeam);

    private void WriteNextMatchLine()
    {
        nextMatchTxt.SetVisible(false);
        if (tourny.NextUnplayedMatch() is not { played: false } next)
        {
            UIHelp.SetText(nextMatchTxt, "");
            return;
        }

        string line = _Global.TextMsg(
            "TXT_WorldCup_[NEXT MATCH: {0} ({1}) VS ({2}) {3}]",
            next.TeamName(0), next.TeamRank(0, true), next.TeamRank(1, true), next.TeamName(1));
        SetTextAndColor(nextMatchTxt, line.ToUpperInvariant(), tourny.IsUserMatch(next) ? TournamentInk.User : TournamentInk.Plain);
    }

    private void ShowSide(Tournament.Match match, int side)
    {
        Tournament.TournyTeam team = match.teams[side];
        // The name is then left untouched, text and all, because rewriting it would also replace
        // its colour.
        bool keepsBetColour = match.played && HasBet;
        if (!keepsBetColour)
        {
            SetTextAndColor(currTeamTxts[side], match.TeamName(side), match.played ? NameColour(team) : TournamentInk.Plain);
        }

        SetTextAndColor(currRankTxts[side], RankText(match, side), NameColour(team));
        // Before play, the user's own match leaves the score blank and any other shows NoScore.
        UIHelp.SetText(currScoreTxts[side], showingResult ? match.scores[side].Digits() : currMatchUser ? "" : NoScore);
        currFlags[side].AtlasSprite = match.TeamFlagName(side);
        if (IsLeague && currFormGrids[side] is { } form)
        {
            UpdateFormDisp(form, team);
        }
    }

    private string RankText(Tournament.Match match, int side) =>
        !IsLeague ? $"({_Global.TextMsg("TXT_Team_[Rank {0}]", match.TeamRank(side, true))})"
        : tourny.matchIndex < MatchesBeforePositions ? ""
        : $"({UIHelp.GetPosStr(tourny.PositionInGroup(match.teams[side], tourny.groups[0]))})";

    private void OfferNextStep(Tournament.Match match)
    {
        if (showingResult || roundCompleted)
        {
            // A league is over after any completed round, a cup only in Exit or Final. A completed
            // RoundOf16 therefore gives false and offers the Next panel. Passing true on also
            // triggers the prizes.
            bool over = elTournyCompleted != null && roundCompleted
                && (IsLeague || tourny.round is Tournament.Round.Exit or Tournament.Round.Final);
            ShowHeading(ResultText(match), TournamentInk.Plain);
            ShowButtons(over ? null : elShowingResults);
            showTournyCompleted(over);
        }
        else if (currMatchUser)
        {
            // The search includes inactive objects, since the button's panel may still be hidden
            // until ShowButtons below.
            UITextBlock caption = Part<XUIButton>("Button:Play").GetComponentInChildren<UITextBlock>(true)!;
            // An eliminated user can still have a match here, but is offered a simulation of it
            // instead of play.
            bool isOut = tourny.IsTeamEliminated(tourny.userTeam);
            UIHelp.SetTextMgrMsg(caption, isOut ? "TXT_SimDialog_[SIM]" : "TXT_SimDialog_[PLAY]");
            ShowHeading(_Global.TextMsg(isOut ? "TXT_SimDialog_[CURRENT MATCH]" : "TXT_Dlg_[PLAY GAME]"), TournamentInk.Plain);
            ShowButtons(elUserMatch);
        }
        else
        {
            ShowHeading(_Global.TextMsg("TXT_BET_[PREDICT THE WINNER]"), TournamentInk.Plain);
            SetTextAndColor(currMatchLine2Txt, _Global.TextMsg("TXT_BET_[TAP ON A TEAM TO BET]"), TournamentInk.Gold);
            // RefreshCommonNew hid this line earlier in the same pass, so it has to be shown
            // again.
            currMatchLine2Txt.SetVisible(true);
            ShowButtons(elNonUserMatch);
        }
    }
}
