namespace Kivo;

/// <summary>The persistent holders under which run-time objects are parked.</summary>
public enum PartitionID
{
    WarmUpPool,
    SceneGroups,
    Enemy,
    Item,
    Misc,
    VFX,
    HUD,
    Allies,
    TempWarmUp,
    ScrollSections,
}
