/*
 * Holds the scene objects, materials and numbers that the match code reads, as public fields so
 * that the scene can set them. There is no logic here and no range check, so a value takes effect
 * just as it was assigned. Object references have to be assigned before the match code uses them,
 * while most numbers start with a usable value.
 */
namespace Fieldora;

// What the match scene provides and may tune.
public sealed partial class GameManager
{
    /// <summary>
    /// The null! only quiets the compiler; the field really is null until the scene assigns it.
    /// </summary>
    public Camera gameCamera = null!;
    /// <summary>
    /// May stay null, unlike the references around it, so test it before use.
    /// </summary>
    public Light? disableLightForSkerrow;
    public TutorialManager tutorialManager = null!;
    public SceneObject offsideLineGo = null!;
    /// <summary>
    /// TintArc needs two children on this object and on the held-ball arc, each with a
    /// MeshRenderer: the arc first, its shadow second.
    /// </summary>
    public SceneObject newSpBallTrail = null!;
    public SceneObject newSpHeldBallTrail = null!;
    public SceneObject currentPlayerMarkerPrefab = null!;
    /// <summary>
    /// Starts empty rather than null, so looping over it before it is assigned does nothing.
    /// </summary>
    public Material[] pitchMaterials = [];
    public Material[] pitchGoalShadowMaterials = [];

    public SceneObject cardIndicatorGo = null!;
    public Material cardIndicatorYellowMat = null!;
    public Material cardIndicatorRedMat = null!;
    public SceneObject tackleIndicatorGo = null!;
    public Vector3 tackleIndicatorPos = new(0, 2.35f, 0);
    public Vector3 tackleIndicatorRot = new(0, 45, 0);
    public Vector3 tackleIndicatorScl = Vector3.One;
    public float tackleIndicatorFetchRadius = 25;

    // Fallbacks only: MatchScene.Tune sets these, so change them there.
    public float slideTackleMaxPlrStickySpeed = 1;
    public float slideTackleMaxSpeedScale = 1;
    /// <summary>
    /// A squared distance going by its name: 101 corresponds to a little over 10 units. Square a
    /// new distance before entering it.
    /// </summary>
    public float TackleAIA_maxDistSq = 101;
    public float TackleAIA_minSlideDist = 8;
    public float tackleAIWarnDuration = 2;
    /// <summary>
    /// This field and the three after it have no starting value, so they are 0 until set.
    /// </summary>
    public float maxPassAng;
    public float minPassDist;
    public float minLongPassDist;
    /// <summary>
    /// At 1 the streak covers the path in the ball's flight time, and at 2 in half of it. At 0 it
    /// would stand still.
    /// </summary>
    public float spBallTrailAnimSpeed;
    public bool setPieceWipeUser;
    public bool setPieceWipeOpposition;

    public float gameCameraOrthoSize = 13.7f;
    public float gameCameraOrthoLerp = 0.2f;
    public float ownGoalOrthoSize = 5;
    public float goalCelebrOrthoSize = 7.5f;
    public float goalCelebrOrthoSizeDelay = 2;

    public float maxNotInPlayPlrSpeed = 12;
    public float plrMaxHumanSpeedScale = 0.8f;
    public float humanAccel = 0.05f;
    public float humanDecel = 0.35f;
    public float humanTurnRate = 800;
    public float humanExtraTurnRate = 2000;
    public float cpuAccel = 20;
    public float cpuDecel = 10;
    public float cpuTurnRate = 200;
    public float cpuExtraTurnRate = 300;

    public float plrMaxHeadRot = 90;
    public float plrMaxBodyRot = 90;
    public float plrBodyRotHeadMin = 45;
    public float plrHeadRotInterp = 0.4f;
    public float plrBodyRotInterp = 0.3f;

    public float slideTackleDist = 4;
    public float slideTackleMinSpeedScale = 1;
    public float slideTackleCollRadius = 1;
    public float slideTackleDuration = 0.4f;
    /// <summary>
    /// Also named as a square, about 2 units, whereas the 10.1 below is named as a plain distance.
    /// </summary>
    public float TackleAIA_maxOppBallDistSq = 4.1f;
    public float TackleAIA_maxOppDist = 10.1f;
    public float goalieDiveColRadiusScale = 1;
    public float userFetchUnattachedBallDelay = 1;

    public float maxPassDist = 30;
    public float maxLongPassDist = 60;

    public bool noFoulCard;
    public int tackleNoFoulChance = 10;
    public int minPlayersBeforeForfeit = 7;
    public int maxSubstitutions = 3;
    public float offsideInterferingRadius = 10;
    public float minOffsideInterferingBallSpeed = 5;

    public int difficultyMinCPUAttrTotal = 99;
    public int difficultyMaxCPUAttrTotal = 600;
    public float difficultyMinAdjMult = 0.5f;
    public float difficultyMaxAdjMult = 2;

    /// <summary>
    /// Makes SetupGame use float.MaxValue instead of the chosen or the challenge's half length.
    /// </summary>
    public bool debug_longHalf;
    public bool debug_endlessHalfs;
    public bool debug_noOutOfPlay;
    /// <summary>
    /// ShowOffsideLine returns at once when this is set, so the line is neither moved nor switched.
    /// </summary>
    public bool debug_noOffside;
    public bool debugDisableFoul;
    public bool debugDisableFoulConsequences;
    public bool disallowDefendState_usr;
    public bool disallowGoalKeeperState_usr;
    public bool disallowKickBallState_usr;
    public bool disallowMidfielderState_usr;
    public bool disallowOffensiveState_usr;
    public bool disallowDefendState_opp;
    public bool disallowGoalKeeperState_opp;
    public bool disallowKickBallState_opp;
    public bool disallowMidfielderState_opp;
    public bool disallowOffensiveState_opp;
}
