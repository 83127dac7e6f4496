namespace Fieldora;

/// <summary>The tactics of every team that does not author its own; see <see cref="TeamSetup"/> for their meanings.</summary>
public class TeamSetupDefaults : Component
{
    public Vector3 blockActionCoeff = new(0f, 0.5f, 1f);
    public Vector3 blockPassActionCoeff = new(0f, 0.5f, 1f);
    public Vector3 guardActionCoeff = new(0f, 0.5f, 1f);
    public Vector3 guardAreaActionCoeff = new(0f, 0.5f, 1f);
    public Vector3 clearActionCoeff = new(0f, 0.5f, 1f);
    public Vector3 passRiskCoeff = new(0f, 0.5f, 1f);
    public Vector3 shootCloseRiskCoeff = new(0f, 0.5f, 1f);
    public Vector3 tackleActionCoeff = new(0f, 0.5f, 1f);
    public Vector3 shootActionCoeff = new(0f, 0.5f, 1f);
    public Vector3 attackDepthScale = Vector3.One;
    public Vector3 areaZOffsScale = Vector3.Zero;
    public Vector3 minKeepBallScale = new(5f, 1f, 0.5f);
    public Vector3 maxKeepBallScale = new(5f, 1f, 0.5f);

    public float dribbleActionCoeff = 1f;
    public float passActionCoeff = 1f;
    public float longPassActionCoeff = 1f;
    public float fetchBallActionCoeff = 1f;
    public float pauseActionCoeff = 1f;
    public float areaXMultCoeff = 1f;
    public float areaWMultCoeff = 1f;
    public float areaZMultCoeff = 1f;

    public int maxFetchers = 1;
    public float minFetchTime = 3f;
    public int maxTacklers = 1;
    public float minTackleTime = 3f;
    public int maxBlockers = 4;
    public float minBlockTime = 3f;
    public int maxPassBlockers = 1;
    public float minPassBlockTime = 3f;
    public int maxWingMen = 3;
    public float initialTempo = 0.5f;
    public int slideTackleCooldown = 10;
    public float minSafeSlideAttr = 0.25f;
}
