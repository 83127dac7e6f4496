namespace Fieldora;

/// <summary>Turns its object about its own z axis.</summary>
public sealed class HUD_StarGlowRotate : Behaviour
{
    /// <summary>Degrees per second.</summary>
    public float RotVal;

    protected override void OnFrame() => Transform.LocalRotation *= Quaternion.AngleAxis(RotVal * Clock.DeltaTime, Vector3.UnitZ);
}
