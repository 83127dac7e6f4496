namespace Fieldora;

/// <summary>The base of the competitions: teams in groups, their fixtures, and the matches made from those in play order.</summary>
[Shared]
public partial class Tournament
{
    /// <summary>Values of <see cref="eliminationDlgStatus"/>.</summary>
    public const int NoticeNotDue = 0, NoticeDue = 1, NoticeDealtWith = -1;

    public bool returningFromGame;
    public bool returnedFromFinishedGame;
    public int eliminationDlgStatus;
    public List<TournyTeam> teams = [];
    public List<Group> groups = [];
    public List<Match.Fixture> fixtures = [];
    public List<Match> matches = [];
    public Round round = Round.None;

    /// <summary>-1 before the first advance, and the number of matches after the last.</summary>
    public int matchIndex = -1;

    public TournyTeam userTeam = null!;
    public Match? lastMatch;
    public bool shownRoundComplete;
    public string name = "Tournament";
    public Type type = Type.None;

    /// <summary>The teams that the bracket shows as through to a round that is not made yet.</summary>
    public List<TournyTeam?> nextKnockoutRoundTeams = [];

    public bool continueIfUserEliminated;
    public bool completionPrizesAwarded;

    private protected static Countries.CountryData UserCountry => Countries.GetData(_Global.Instance.gameOptions.teamIndex);

    public static void Save() => GameManager.tournament?.SaveNS();

    /// <summary>Forgets the current tournament once it has nothing left for the user. Its record stays.</summary>
    public static void KillIfOver()
    {
        if (GameManager.tournament is { } current
            && ((current.round == Round.Final && current.CurrentMatch() is null or { played: true }) || current.IsUserOutForGood()))
        {
            GameManager.tournament = null;
        }
    }

    /// <summary>The menu scene that shows this tournament.</summary>
    public virtual string FrontendLevel(bool fromGame) => FEManager.MainMenuName;

    public virtual bool CmpFrontendLevel(bool fromGame, string level) => FrontendLevel(fromGame) == level;

    /// <summary>Makes whatever follows a completed round, and answers whether the tournament goes on.</summary>
    public virtual bool OnRoundEnd(Round rnd) => false;

    /// <summary>The chest, if any, that the user has earned by the match he has just played.</summary>
    public virtual Gacha2? ChestForLatestResult() => null;

    public virtual string RoundName(Round rnd) => rnd.ToString();

    public void SaveNS()
    {
        switch (type)
        {
            case Type.WorldCup:
                WorldCup.Save();
                break;
            case Type.WorldLeague:
                WorldLeague.Save();
                break;
        }
    }

    /// <summary>Makes a fresh tournament of the same kind current.</summary>
    public Tournament? RestartNS(bool save) => type switch
    {
        Type.WorldCup => WorldCup.Restart(save),
        Type.WorldLeague => WorldLeague.Restart(save),
        _ => null,
    };

    public TournyTeam AddTeam(Countries.CountryData cd)
    {
        teams.Add(new TournyTeam(cd));
        return teams[^1];
    }

    public void GenerateMatchesForRound(Round rnd)
    {
        fixtures = [.. fixtures.OrderBy(fixture => fixture.dayIndex)];
        foreach (Match.Fixture fixture in fixtures.Where(fixture => fixture.round == rnd))
        {
            GenerateMatch(fixture);
        }

        shownRoundComplete = false;
    }

    public Match GenerateMatch(Match.Fixture fix)
    {
        matches.Add(new Match { index = matches.Count, fixture = fix, teams = FixtureTeams(fix)!, scores = [0, 0], points = [0, 0] });
        return matches[^1];
    }

    public Match? AdvanceToNextMatch()
    {
        lastMatch = CurrentMatch();
        if (lastMatch != null || matchIndex == -1)
        {
            matchIndex++;
        }
        else
        {
            Log.Error($"Tournament.AdvanceToNextMatch: Last match is null, index is {matchIndex}");
        }

        return CurrentMatch();
    }

    private protected Group AddGroup(Round rnd, IEnumerable<TournyTeam> slots)
    {
        groups.Add(new Group { index = groups.Count, round = rnd, teams = [.. slots] });
        return groups[^1];
    }

    /// <summary>Finds the user's team among the entrants, or puts it in the place of one of them.</summary>
    private protected void EnterUserTeam(int placeToTake) =>
        userTeam = GetTeam(UserCountry) ?? (teams[placeToTake] = new TournyTeam(UserCountry));
}
