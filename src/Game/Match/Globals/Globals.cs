namespace Fieldora;

/// <summary>The match world. It is refilled for every match; between matches its references are dead.</summary>
public static partial class Globals
{
    public static SceneObject pitchGo = null!;
    public static float pitchTexW = 1;
    public static float pitchTexH = 1;

    public static SceneObject radarGo = null!;
    public static Radar radar = null!;
    public static SceneObject hudGo = null!;
    public static Hud hud = null!;
    public static SceneObject uiGrid = null!;
    public static GameMenu gameMenu = null!;

    public static SceneObject ballGo = null!;
    public static Ball ball = null!;
    public static SceneObject ballColGo = null!;
    public static BallCol ballCol = null!;
    public static float ballColRadius;
    public static float plrColRadius;
    public static readonly AnimatedGoalNet[] goalNets = new AnimatedGoalNet[2];

    public static SceneObject setPieceMarkerGo = null!;
    public static SceneObject spBallTrail0 = null!;
    public static SceneObject spBallTrail1 = null!;
    public static SceneObject passMarkerGo = null!;

    /// <summary>The sides by play index. Both slots are empty until the match is set up, and during a restart.</summary>
    public static Team[] teams = new Team[2];
    public static SceneObject[] teamGos = new SceneObject[2];
    public static Team userTeam = null!;
    public static Team cpuTeam = null!;

    public static int[] animHashStates = [];
    public static int[] animHashVars = [];
    public static string[] animStateNames = [];

    public static bool exitingToMenus;

    public static int CustomTeamBaseRank => 45;
}
