namespace Fieldora;

/// <summary>A blob on the ground under its caster, for devices that draw no real shadows.</summary>
public sealed class ShadowPlane : Behaviour
{
    private const float Height = 0.05f;

    public float size = 1;
    public Transform? casterTransform;

    protected override void OnStart()
    {
        if (!DeviceSettings.PerfIsLessThan(ProjectGlobals.minShadowPerf))
        {
            GetComponent<MeshHolder>()?.Mesh = null;
        }

        Transform.LocalScale = new Vector3(size);
    }

    protected override void OnLateFrame()
    {
        if (casterTransform != null)
        {
            Transform.Position = casterTransform.Position.WithY(Height);
        }
    }
}
