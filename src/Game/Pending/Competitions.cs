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

[Shared]
public sealed partial class Challenge
{
    public int Hash { get; init; }
    public eMatchType MatchType { get; init; } = eMatchType.None;
    public string UserTeamName { get; init; } = "";
    public eKitOverride UserKitOverride { get; init; }
    public string CpuTeamName { get; init; } = "";
    public eKitOverride CpuKitOverride { get; init; }
    public int UserStartScore { get; init; }
    public int CpuStartScore { get; init; }
    public eInitialKickDirection KickDirection { get; init; }
    public int HalfLengthSecs { get; init; }
    public ePlayingFrom PlayingFrom { get; init; }
    public int PlayingFromX { get; init; }
    public eStartState StartState { get; init; }
    public int StartStateX { get; init; }
    public int StartStateY { get; init; }
    public eUserSide UserTeamSide { get; init; }
    public int WinRating { get; init; }
    public int RankModifier { get; init; }
    public eDrawHandling DrawHandling { get; init; }
    public int RecommendedRating { get; init; }
    public Objective[] Objectives { get; init; } = [];
    public Objective Objective1 => Objectives[0];
    public Objective Objective2 => Objectives[1];
    public Objective Objective3 => Objectives[2];
    public int UserTeamSide_index => UserTeamSide == eUserSide.Random ? Hash & 1 : (int)UserTeamSide;
    public int HashIndex => Hash - 1;
    public bool IsTutorial => Hash < 4;

    public Objective GetObjective(int i) => Objectives[i];

    public sealed partial record Objective(eObjectiveType ObjectiveType, int X, int Y, int Coins);
}

public sealed partial class ChallengeManager : Behaviour
{
    public enum StarStates { NotAchieved, Achieved, Failed }

    public const string MenuName = "Menus_Challenge";

    public DifficultyAdjust reccommendedDifficultyAdjust = new();
    public DifficultyAdjust requiredDifficultyAdjust = new();

    public static ChallengeManager Instance { get; private set; } = null!;
    public static Challenge? ActiveChallenge { get; set; }
    public static Tournament.LaunchOpts LaunchOpts { get; set; } = new();
    public static bool Paused { get; set; }
    public static int ActiveWinRating { get; set; }
    public static int ActiveRankModifier { get; set; }
    public GameManager gm { get; private set; } = null!;
    public InputManager im { get; private set; } = null!;
    public Team userTeam { get; set; } = null!;
    public Team cpuTeam { get; set; } = null!;

    public static Challenge? GetChallenge(int index) => null;
    public static Team CalcTeam(Challenge chal, string teamName) => null!;
    public static Team CalcUserTeam(Challenge chal) => null!;
    public static Team CalcCpuTeam(Challenge chal) => null!;
    public static void ResetObjectiveTracker() { }
    public static int IncrObjectiveTracker(Challenge.eObjectiveType objectiveType, int incr, int plrIndex) => 0;
    public static int ObjectiveTracker(Challenge.eObjectiveType objectiveType, int plrIndex) => 0;
    public static bool ObjectiveCompleted(Challenge.eObjectiveType objectiveType) => false;
    public static bool ActiveObjectiveCompleted(int objInd) => false;
    public static bool WasActiveObjectiveAlreadyCompleted(int objInd) => false;
    public static bool IsActiveObjective(Challenge.eObjectiveType objectiveType) => false;
    public static int ObjectiveX(Challenge.eObjectiveType objectiveType) => -1;
    public static int ObjectiveY(Challenge.eObjectiveType objectiveType) => -1;
    public static void SetObjectiveCompleted(Challenge.eObjectiveType objectiveType, bool completed) { }
    public static void SetObjectiveCompleted_IfTrackerGEThanX(Challenge.eObjectiveType objectiveType, int plrIndex, bool completed) { }
    public static void SetObjectiveCompleted_IfTrackerGThanX(Challenge.eObjectiveType objectiveType, int plrIndex, bool completed) { }
    public static void SetObjectiveCompleted_IfTrackerLEThanX(Challenge.eObjectiveType objectiveType, int plrIndex, bool completed) { }
    public static void OnMatchCompleted() { }
    public static void IncrementOutcomeCount(int chalHash, bool success) { }
    public static bool IsSavedAnyObjectiveCompleted(int chalHash) => false;
    public static int SuccessCount(int chalHash) => 0;
    public static int FailCount(int chalHash) => 0;
    public static void Save() { }
    public static void OnNewCloudValues() { }
    public Challenge? SetupChallenge(int hash) => null;
    public void InitGacha2Rewards() { }

    protected override void OnStart() => Instance = this;

    public sealed partial class DifficultyAdjust
    {
        public int minChalRating = 81;
        public uint[] overRatingRange = [0, 1];
        public int[] winRatingRange = [-2, -2];
        public int[] rankModRange = [-2, -2];
    }
}
