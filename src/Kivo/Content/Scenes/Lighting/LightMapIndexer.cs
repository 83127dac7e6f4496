namespace Kivo;

/// <summary>
/// Records where each renderer lies in the light maps, and restores that after the scene has loaded beside others.
/// </summary>
public sealed class LightMapIndexer : Component, ISceneRoot
{
    private const int NoLightMap = -1;

    public List<LightMapRendererData> lightMapData = [];

    /// <summary>Template instances are left out: their links' change records place them.</summary>
    public void OnWillSaveScene() => lightMapData =
    [
        .. GetComponentsInChildren<Renderer>(includeInactive: true)
            .Where(each => each.LightmapIndex != NoLightMap && each.GetComponentInParent<PrefabRoot>(includeInactive: true) == null)
            .Select(each => new LightMapRendererData(each, each.LightmapIndex, each.LightmapScaleOffset)),
    ];

    public void OnSceneLoaded() => ApplyLightMapData();

    public void ApplyLightMapData() => lightMapData.ForEach(entry => entry.TryAssign());

    /// <summary>One renderer's placement.</summary>
    public sealed record LightMapRendererData(Renderer? r, int idx, Vector4 tilingOffset)
    {
        public void TryAssign()
        {
            if (r != null && r.StaticBatchRoot == null)
            {
                (r.LightmapIndex, r.LightmapScaleOffset) = (idx, tilingOffset);
            }
        }
    }
}
