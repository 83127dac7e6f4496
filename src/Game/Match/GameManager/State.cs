namespace Fieldora;

// The running state of a match. The static members carry the launch request in and the exit reason out.
public sealed partial class GameManager
{
    public static Tournament.LaunchOpts? launchOpts;
    public static Tournament? tournament;
    public static bool fromFrontend;
    public static ExitReason lastExitReason = ExitReason.None;
    public static string? matchCompleteExitMenuName;
    public static float restoreGameCamOrthoSize = -1;
    public static SceneObject? pitchGo;

    public ChallengeManager? challengeManager;
    public ExitReason pendingExitReason = ExitReason.None;
    public Stickers.Rarity exitAwardSticker = Stickers.Rarity.None;
    public bool userWinsWC;
    public bool pauseLocked;
    public float pauseCameraOrthoSize;

    public float gameTime;
    public bool gameTimeEnabled;
    public float gameTimeEnd;
    public float gameTimeTotal;
    public float gameTimeExtra;
    public float deltaTime;
    public float fixedDeltaTime;
    public float totalUpdateTime;
    public float totalFixedTime;

    /// <summary>True while a stoppage runs, the wait for a kick-off included.</summary>
    public bool inCoroutineExt;
    public bool isInPlay;
    public int kickOffTeam;
    public bool kickOffFlag;
    public Player? lastOutOfPlayBallPlr;
    public Routine? tutorialAndChallengePlayGameCorout;

    /// <summary>True while a tap would skip what the match is waiting for.</summary>
    public bool waitForSecondsSkippableOrCheckSkip;
    public bool waitForSecondsSkipped;
    public bool skipToNextHalf;

    public readonly List<Tournament.Match.Goal> goals = [];
    public readonly List<int> userScorers = new(5);
    public readonly List<int> cpuScorers = new(5);

    public Player? plrDidFoul;
    public Player? plrGotFoul;
    public Vector3 foulPos;

    /// <summary>A <see cref="HUD_TackleBar.Card"/> value, or -1 for a staged free kick that needs no ceremony.</summary>
    public int foulType;
    public readonly int[] foulCounts = new int[2];
    public Team? matchForfeitTeam;

    public bool offside;
    public readonly List<Player> offsidePlayersAtKick = new(10);
    public Player? offsideOffender;
    public Player? offsideKicker;
    public Vector3 offsidePos;
    public float offsideKickTTime = -1;
    public float offsideTTime = -1;
    public float offsideTrapZAtKick = -999;

    /// <summary>Why a match is left or begun again.</summary>
    public enum ExitReason
    {
        None = -1,
        Restart,
        Quit,
        MatchFinished,
    }

    public static bool PendingExit { get; set; }

    public static int UserTackleSwipes { get; set; }

    public static int UserInterceptSwipes { get; set; }

    public static int UserChaseSwipes { get; set; }

    public static int UserPasses { get; set; }

    public MatchState matchState { get; set; }

    /// <summary>The current <see cref="MatchHalf"/>, as a number because it counts up half by half.</summary>
    public int gameHalf { get; set; } = (int)MatchHalf.None;

    public bool SuddenDeathAllowed { get; set; }

    public bool SuddenDeathActive { get; private set; }

    public float TimeScale { get; set; } = 1;

    public int UpdateCount { get; private set; }

    public int FixedUpdateCount { get; private set; }

    /// <summary>True until the start banner of a challenge has released its first restart.</summary>
    public bool ChallengeFirstCorout { get; set; }

    public int ChallengeRetries { get; set; }

    public float ChallengeStartGameTime { get; set; }

    public bool ChalllengeTunnel { get; set; }

    public float RawTimeScale => TimeScale;

    public float DeltaTime => deltaTime;

    public float UpdateDeltaTime => deltaTime;

    public float FixedDeltaTime => fixedDeltaTime;

    public float GameTimeRunningTotal => gameTimeTotal + gameTime;

    public int gameTimeExtraRounded => Maths.CeilToInt(gameTimeExtra / 60) * 60;

    public bool IsMatchStateInPlayOrTutorial => matchState is MatchState.InPlay or MatchState.Tutorial;

    public int GetMatchHalf() => gameHalf;

    /// <summary>Whether one of the regular periods is running; sudden death is not one of them.</summary>
    public bool IsPlaying() => IsPlaying(gameHalf);

    public bool IsPlaying(int half) => half is >= (int)MatchHalf.FirstHalf and <= (int)MatchHalf.PenaltyShootout;
}
