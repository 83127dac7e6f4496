namespace Kivo;

/// <summary>Lets an authoring tool note which link an instance came from.</summary>
[PrefabLink.NonSerialized]
public sealed class PrefabInstanceID : Component
{
    public PrefabLink? prefabLink;

    public void ReleaseObjectReferences() => prefabLink = null;

    protected override void OnDestroy() => ReleaseObjectReferences();
}
