namespace Fieldora;

/// <summary>
/// One cube of a busy ring: it takes its place on the circle and shrinks over and over, out of step with the others.
/// </summary>
public sealed class HUD_CubeScalar : Behaviour
{
    private const float Radius = 2.5f;
    private const float CubesPerCycle = 10;
    private const float ShrinkPerFrame = 0.05f;

    public float scalar = 1;
    public float distance = 1;
    public float angle;
    public float angle2;
    public float index;
    public bool scaleall = true;

    protected override void OnStart()
    {
        Transform.LocalPosition = Quaternion.AngleAxis(-angle, Vector3.UnitZ) * Vector3.Up * Radius * distance;
        Transform.LocalRotation = Quaternion.AngleAxis(-angle2, Vector3.UnitZ);
        scalar = scaleall ? index / CubesPerCycle : scalar;
    }

    protected override void OnFrame()
    {
        if (scaleall)
        {
            scalar -= ShrinkPerFrame;
            scalar += scalar < 0 ? 1 : 0;
            Transform.LocalScale = new Vector3(scalar <= 1 ? scalar : 0);
        }
    }
}
