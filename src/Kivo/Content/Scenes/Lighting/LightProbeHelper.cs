namespace Kivo;

/// <summary>Installs a scene's light probes, and takes all baked lighting away with it when it goes.</summary>
public sealed class LightProbeHelper : Component
{
    public EngineObject? probeAsset;
    public string probeAssetPath = "";

    public void Assign()
    {
        if (probeAsset is LightProbes { IsDestroyed: false } probes)
        {
            BakedLighting.Probes = probes;
        }
    }

    protected override void OnDestroy() => BakedLighting.Clear();
}
