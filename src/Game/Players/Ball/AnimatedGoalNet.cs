/*
 * Takes a hit on the net, from the live ball or a replay, and plays it through shader values on
 * one material shared by the net's renderers. ReplayNetCollision only stores the hit and sets Hit;
 * the next OnFrame starts the bulge, later frames advance its time, and InitialiseNet sets the
 * amplitude to 0 and returns to Idle once the time is past maxNetTime.
 */
namespace Fieldora;

/// <summary>Tells the net's shader where the ball hit, and runs the time of its bulge.</summary>
public class AnimatedGoalNet : Behaviour
{
    private const string NetShader = "Kivo/GoalNets";
    private const float NetTimeRate = 5;
    private const float MinImpulse = 1;
    private const float MaxImpulse = 1.5f;
    private const float GentleHitSpeed = 20;
    private const float FierceHitSpeed = 50;

    private Material? netMat;
    private netAnimState netState;
    private float netTime;
    private Vector3 ballPos;
    private Vector3 ballDir;
    private float ballImp;
    private float maxNetTime;

    public enum netAnimState { Idle, Initial, Hit, Playing }

    /// <summary>Which goal this is, for the replay.</summary>
    public int Index { get; set; }

    public void BallNetCollision()
    {
        MyRigidBody body = Globals.ball.rb;
        // Speeds from 20 to 50 map to impulses from 1 to 1.5, so a ball at 35 gives a force of 0.5
        // and an impulse of 1.25.
        float force = Maths.InverseLerp(GentleHitSpeed, FierceHitSpeed, body.velocity.Length());
        ReplayNetCollision(body.position, body.velocity.Normalised, Maths.Lerp(MinImpulse, MaxImpulse, force));
        // Recorded here and not in ReplayNetCollision, so that playing back a hit does not add
        // another snapshot.
        ReplayManager.AddNetSnapshot(Index, ballPos, ballDir, ballImp);
    }

    public void ReplayNetCollision(Vector3 pos, Vector3 dir, float impulse)
    {
        ballPos = pos;
        ballDir = dir;
        ballImp = impulse;
        netState = netAnimState.Hit;
    }

    protected override void OnCreate()
    {
        foreach (Renderer renderer in GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            if (renderer.SharedMaterial?.Shader.Name == NetShader)
            {
                // Only the first match supplies the material; the others are given the same one,
                // so one set of values moves them all.
                netMat ??= renderer.Material;
                renderer.SharedMaterial = netMat;
            }
        }

        if (netMat == null)
        {
            Log.Error("Animated net - No material found!");
            Destroy();
            return;
        }

        InitialiseNet(netMat);
    }

    protected override void OnFrame()
    {
        if (netState != netAnimState.Idle && netMat != null)
        {
            animateNet(netMat);
        }
    }

    protected override void OnDestroy() => netMat?.Destroy();

    private void InitialiseNet(Material net)
    {
        StartBulge(net, 0, Vector3.Zero, Vector3.Zero);
        net.SetFloat("_dt", 0);
        netState = netAnimState.Idle;
        maxNetTime = net.GetFloat("_tA") + net.GetFloat("_tD");
    }

    private void StartBulge(Material net, float amplitude, Vector3 position, Vector3 direction)
    {
        netTime = 0;
        net.SetFloat("_Amp", amplitude);
        net.SetVector("_BallPos", new Vector4(position, 1));
        net.SetVector("_BallDir", new Vector4(direction, 1));
    }

    private void animateNet(Material net)
    {
        if (netState == netAnimState.Hit)
        {
            StartBulge(net, ballImp, ballPos, ballDir);
            netState = netAnimState.Playing;
            return;
        }

        // Time runs at five units a second, so a maxNetTime of 2 lasts about 0.4 s.
        netTime += Clock.DeltaTime * NetTimeRate;
        net.SetFloat("_dt", netTime);
        if (netTime > maxNetTime)
        {
            InitialiseNet(net);
        }
    }
}
