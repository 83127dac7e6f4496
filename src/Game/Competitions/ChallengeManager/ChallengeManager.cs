namespace Fieldora;

/// <summary>Keeps the ladder of challenges, the player's progress on it, and the objectives of the match being played.</summary>
public sealed partial class ChallengeManager : Behaviour
{
    public const string MenuName = "Menus_Challenge";

    public Challenge[] challenges = [];
    public DifficultyAdjust reccommendedDifficultyAdjust = new();
    public DifficultyAdjust requiredDifficultyAdjust = new();

    public static ChallengeManager Instance { get; private set; } = null!;

    /// <summary>The challenge being played or last played, until the player leaves the ladder.</summary>
    public static Challenge? ActiveChallenge { get; set; }

    public static Tournament.LaunchOpts LaunchOpts { get; set; } = new();

    /// <summary>Set while a challenge is held before its opening restart.</summary>
    public static bool Paused { get; set; }

    public static int ActiveWinRating { get; set; }

    public static int ActiveRankModifier { get; set; }

    /// <summary>The furthest progress that has been reported to analytics in this run.</summary>
    public static int HighestCompletedHash { get; set; }

    public static int NumChallenges => Ladder.Length;

    public GameManager gm { get; private set; } = null!;

    public InputManager im { get; private set; } = null!;

    public Team userTeam { get; set; } = null!;

    public Team cpuTeam { get; set; } = null!;

    private static Challenge[] Ladder => Instance != null ? Instance.challenges : [];

    public static Challenge? GetChallenge(int index) => Ladder.ElementAtOrDefault(index);

    public static Challenge? GetChallengeFromHash(int hash) => GetChallenge(ChallengeIndexFromHash(hash));

    public static int ChallengeIndexFromHash(int hash) => hash - 1;

    /// <summary>A challenge is open once the one before it has a star and the player has the stars that it asks for.</summary>
    public static Challenge? CalcHighestUnlockedChallenge()
    {
        uint stars = Currency.Balance(Currency.Denom.Star);
        return Ladder
            .TakeWhile((chal, index) => (index == 0 || IsSavedAnyObjectiveCompleted(chal.Hash - 1)) && stars >= chal.StarsRequired)
            .LastOrDefault();
    }

    public static Challenge? CalcLowestUncompletedChallenge() => Array.Find(Ladder, chal => !IsSavedAnyObjectiveCompleted(chal.Hash));

    public static Challenge? CalcHighestCompletedChallenge()
    {
        Challenge? highest = Array.FindLast(Ladder, chal => IsSavedAnyObjectiveCompleted(chal.Hash));
        if (highest?.Hash > HighestCompletedHash)
        {
            HighestCompletedHash = highest.Hash;
            Anal.Post(Anal.Event.Challenge_HighestCompleted, "Hash", highest.Hash.Digits());
        }

        return highest;
    }

    public static Team CalcTeam(Challenge chal, string teamName)
    {
        if (TeamsStore.GetTeamByTeamName(teamName, userTeamNotCustom: true) is { } team)
        {
            return team;
        }

        Log.Error("ChallengeManager.CalcTeam: Couldn't find team with name " + teamName);
        return TeamsStore.GetTeam(0)!;
    }

    public static Team CalcUserTeam(Challenge chal) => CalcTeam(chal, chal.UserTeamName);

    public static Team CalcCpuTeam(Challenge chal) => CalcTeam(chal, chal.CpuTeamName);

    /// <summary>Opens the chest of a challenge that has just been beaten for the first time.</summary>
    public static void CheckGiveReward() => LaunchOpts.RevealWonChest(enqueue: false);

    public void InitGacha2Rewards()
    {
        foreach (Challenge chal in challenges.Where(chal => ShopStore.FindChallengeRewardGacha2(chal.Hash) != null))
        {
            chal.SetReward(Challenge.eReward.Gacha);
        }
    }

    /// <summary>Makes a challenge the active one for the match that is about to start.</summary>
    public Challenge? SetupChallenge(int hash)
    {
        (gm, im) = (GameManager.Instance, InputManager.Instance);
        if (GetChallengeFromHash(hash) is not { } chal || chal.Hash != hash)
        {
            Log.Error($"ChallengeManager: Error finding challenge #{hash}");
            return null;
        }

        ActiveChallenge = chal;
        ResetObjectiveTracker();
        SetActiveObjectivesPriorCompletion();
        for (int star = 0; star < Challenge.NumObjectives; star++)
        {
            Globals.hud.SetChallengeStarState(
                star, ActiveObjectiveCompleted(star) ? StarStates.Achieved : StarStates.NotAchieved, true);
        }

        gm.kickOffTeam = KickOffSide(chal);
        return chal;
    }

    protected override void OnStart()
    {
        if (Instance != null && Instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        Instance = this;
        Init();
    }

    protected override void OnDestroy() => Instance = Instance == this ? null! : Instance;

    private static int KickOffSide(Challenge chal) => chal.StartState switch
    {
        Challenge.eStartState.KickOffCPU => 1 - chal.UserTeamSide_index,
        Challenge.eStartState.KickOffRandom => chal.Hash & 1,
        >= Challenge.eStartState.KickOffUser and <= Challenge.eStartState.FreeKick => chal.UserTeamSide_index,
        _ => 0,
    };

    /// <summary>Eases a hard challenge for a team rated above it; each range holds its lower and its upper end.</summary>
    public sealed class DifficultyAdjust
    {
        public int minChalRating = 81;
        public uint[] overRatingRange = [0, 1];
        public int[] winRatingRange = [-2, -2];
        public int[] rankModRange = [-2, -2];
    }
}
