/*
 * Holds what a tournament carries between the menus and its matches: the round, the type, the
 * user's team and the flags for coming back from a game. The queries here answer with constants
 * (no current match, no winner, no elimination) and OnMatchEnd changes nothing. A Match pairs two
 * team slots with a Fixture, and its Goal records are the list handed to the two result methods.
 */
namespace Fieldora;

[Shared]
public partial class Tournament
{
    public bool returningFromGame;
    public bool returnedFromFinishedGame;
    public bool continueIfUserEliminated;
    public Round round = Round.None;
    public Type type = Type.None;
    public TournyTeam? userTeam;

    public virtual string FrontendLevel(bool fromGame) => "Menus";
    public static void KillIfOver() { }
    public Match? CurrentMatch() => null;
    /// <summary>
    /// The -1 stands for no team of the user's in the match, so test for it before indexing
    /// match.teams.
    /// </summary>
    public int UserTeamIndex(Match match) => -1;
    public bool IsUserTeamTournyWinner() => false;
    public bool CheckIfResultEliminatesUser(int forfeitTeamInd, IReadOnlyList<Match.Goal> goals) => false;
    public void OnMatchEnd(int forfeitTeamInd, IReadOnlyList<Match.Goal> goals) { }
    public Tournament? RestartNS(bool save) => null;

    public sealed partial class Match
    {
        public int index = -1;
        public Fixture fixture = new();
        public TournyTeam[] teams = new TournyTeam[2];

        public sealed partial class Fixture
        {
            public Round round;
        }

        public sealed partial class Goal
        {
            public int teamIndex;
            public int playerIndex;
            public int time;
            public string playerName = "";
            public bool ownGoal;
        }
    }
}

public sealed partial class WorldCup : Tournament
{
    /// <summary>
    /// Builds a new object on each call and does not read countryTeamIndex, so two calls share no
    /// progress.
    /// </summary>
    public static WorldCup StartOrContinue(int countryTeamIndex) => new();
    public static void Save() { }
    public static void OnNewCloudValues() { }
}

public sealed partial class WorldLeague : Tournament
{
    public static WorldLeague StartOrContinue(int countryTeamIndex) => new();
    public static void Save() { }
    public static void OnNewCloudValues() { }
}

public partial class WorldCupMenuBase : FEMenu
{
    public static bool SimulateInProgress => false;
}

public sealed partial class WorldLeagueFixtures : Component;
