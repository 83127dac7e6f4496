namespace Fieldora;

public partial class Tournament
{
    /// <summary>How many teams of a group reach the knockout rounds.</summary>
    public const int QualifiersPerGroup = 2;

    /// <summary>Judges the team and marks it; once out, it stays out.</summary>
    public bool IsTeamEliminated(TournyTeam team) => team.eliminated = type != Type.WorldLeague && (team.eliminated || IsOut(team));

    public bool CheckUserTeamEliminated() => userTeam.eliminated || IsTeamEliminated(userTeam);

    public bool IsUserTeamTournyWinner() => IsTeamTournyWinner(userTeam);

    /// <summary>Whether the team has won the final, or leads the final that is being played.</summary>
    public bool IsTeamTournyWinner(TournyTeam team)
    {
        if (IsTeamEliminated(team) || MatchesInRound(Round.Final, team) is not [Match final, ..])
        {
            return false;
        }

        return !final.played && final == CurrentMatch() && GameManager.ValidInstance()
            ? SupposingRunningScore(final, [.. GameManager.Instance.goals], HasWon)
            : HasWon();

        bool HasWon() => final.GoalDifference(team) > 0;
    }

    /// <summary>Whether the running match's score would put the user out. Nothing is recorded.</summary>
    public bool CheckIfResultEliminatesUser(int forfeitTeamInd, Match.Goal[] goals)
    {
        bool wasEliminated = userTeam.eliminated;
        bool eliminates = CurrentMatch() is { } match && SupposingRunningScore(match, goals, () => IsTeamEliminated(userTeam));
        userTeam.eliminated = wasEliminated;
        return eliminates;
    }

    /// <summary>Records the match that the user has just played.</summary>
    public void OnMatchEnd(int forfeitTeamInd, Match.Goal[] goals)
    {
        if (CurrentMatch() is not { } match)
        {
            return;
        }

        RecordRunningScore(match, goals);
        SaveNS();
        Anal.Post(Anal.Event.Tournament_MatchCompleted, new Dictionary<string, string>
        {
            ["Eliminated"] = NoteUserElimination().ToString(),
            ["UserForfeit"] = (forfeitTeamInd == Globals.userTeam?.playIndex).ToString(),
            ["CpuForfeit"] = (forfeitTeamInd == Globals.cpuTeam?.playIndex).ToString(),
        });
    }

    private protected bool IsUserOutForGood() => IsTeamEliminated(userTeam) && !continueIfUserEliminated;

    private static void RecordRunningScore(Match match, Match.Goal[] goals) =>
        match.Record(Globals.teams[0].score, Globals.teams[1].score, goals);

    private static bool SupposingRunningScore(Match match, Match.Goal[] goals, Func<bool> question)
    {
        RecordRunningScore(match, goals);
        bool answer = question();
        match.WithdrawResult();
        return answer;
    }

    /// <summary>Makes the eliminated notice due if the latest result has put the user out.</summary>
    private bool NoteUserElimination()
    {
        bool eliminated = CheckUserTeamEliminated();
        if (eliminated && eliminationDlgStatus == NoticeNotDue)
        {
            eliminationDlgStatus = NoticeDue;
        }

        return eliminated;
    }

    private bool IsOut(TournyTeam team)
    {
        if (GetGroup(team, round) is not { } group)
        {
            bool awaitsFinal = round == Round.ThirdPlace && GetGroup(team, Round.Final) != null;
            return !awaitsFinal;
        }

        return round switch
        {
            Round.Group => CannotQualify(team, group),

            // The loser still plays for third place.
            Round.SemiFinals => false,
            _ => IsRoundCompleted(round, team) && PositionInGroup(team, group) > 0,
        };
    }

    /// <summary>Whether enough rivals are certain to finish above the team, however the remaining matches end.</summary>
    private bool CannotQualify(TournyTeam team, Group group)
    {
        List<RoundStats> table = CalcGroupStats(group.index, sort: true);
        int position = CalcTeamIndex(team, table);
        RoundStats own = table[position];
        int mostPoints = own.pts + Match.PointsForWin * MatchesLeft(own);
        return table.Take(position).Count(rival => rival.pts > mostPoints || MatchesLeft(rival) + MatchesLeft(own) == 0)
            >= QualifiersPerGroup;

        int MatchesLeft(RoundStats row) => table.Count - 1 - row.pld;
    }
}
