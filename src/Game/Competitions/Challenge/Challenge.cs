namespace Fieldora;

/// <summary>One rung of the ladder: an authored match with three objectives.</summary>
[Shared]
public sealed partial class Challenge
{
    public const int NumObjectives = 3;

    private const int FirstMatchHash = 4;

    private int starsRequired = -1;

    /// <summary>The place on the ladder, counted from 1. Saved progress and reward chests go by it.</summary>
    public int Hash { get; init; }

    public eMatchType MatchType { get; init; } = eMatchType.None;

    /// <summary>Day, month and year joined by hyphens, or empty.</summary>
    public string Date { get; init; } = "";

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

    /// <summary>With <see cref="StartStateY"/>, the place of an opening set piece, from -100 to 100.</summary>
    public int StartStateX { get; init; }

    public int StartStateY { get; init; }

    public eUserSide UserTeamSide { get; init; }

    /// <summary>The least difficulty that the match is played at.</summary>
    public int WinRating { get; init; }

    public int RankModifier { get; init; }

    public eReward Reward { get; private set; }

    /// <summary>Negative when no stars are needed.</summary>
    public int StarsRequired { get => starsRequired; init => starsRequired = value; }

    public eDrawHandling DrawHandling { get; init; }

    /// <summary>A team rating that is advised when negative and required when positive.</summary>
    public int RecommendedRating { get; init; }

    public Objective[] Objectives { get; init; } = [];

    public LadderChallengeIcon? LadderIcon { get; set; }

    public Objective Objective1 => Objectives[0];

    public Objective Objective2 => Objectives[1];

    public Objective Objective3 => Objectives[2];

    public int UserTeamSide_index => UserTeamSide == eUserSide.Random ? Hash & 1 : (int)UserTeamSide;

    public int HashIndex => Hash - 1;

    public bool IsTutorial => Hash < FirstMatchHash;

    public string Name_Str => FormattableString.Invariant($"{Hash}. {_Global.TextMsg($"TXT_Challenge_[NAME {Hash}]")}");

    public string PlayingFrom_Str =>
        (UserStartScore != 0 || CpuStartScore != 0 ? FormattableString.Invariant($": {UserStartScore}-{CpuStartScore}, ") : "")
        + _Global.TextMsg($"TXT_Menu_Challenges_[{PlayingFrom}]", PlayingFromX);

    /// <summary>The one task that a training challenge shows in place of its objectives.</summary>
    public string TrainingObjective_Str =>
        _Global.TextMsg($"TXT_Menu_Challenges_[CHALLENGE OBJECTIVE {Hash}]", TutorialManager.ChallengePracticeGoalsRequired(Hash));

    public Objective GetObjective(int i) => Objectives[i];

    public int CalcObjectivesCompleted() =>
        Enumerable.Range(0, NumObjectives).Count(index => ChallengeManager.IsSavedObjectiveCompleted(Hash, index));

    public void SetReward(eReward val) => Reward = val;

    public void FixUp_StarsRequired(int val) => starsRequired = val;

    /// <summary>A task with its two numbers, and the coins paid when it is first met.</summary>
    public sealed record Objective(eObjectiveType ObjectiveType, int X, int Y, int Coins)
    {
        public string ObjectiveType_Str => _Global.TextMsg($"TXT_Menu_Challenges_[{ObjectiveType}]", X, Y);
    }
}
