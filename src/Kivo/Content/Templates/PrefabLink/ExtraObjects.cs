/*
 * Places a link's extra objects inside its built instance. CreatePrefab calls
 * RepositionGameObjects last, once recorded changes are applied, unless told to skip extras.
 */
namespace Kivo;

public sealed partial class PrefabLink
{
    /// <summary>Attaches a copy of each extra object inside the instance, and drops the records whose object is gone.</summary>
    public void RepositionGameObjects()
    {
        NameCache names = [];
        // Walks a reversed sequence and leaves the array itself in order. A record whose host is
        // not found is kept, but nothing is attached.
        foreach (PrefabGameObjectInfo extra in Enumerable.Reverse(prefabGameObjectInfo))
        {
            if (extra.gameObject == null)
            {
                extra.activeGameObject?.Destroy();
            }
            else if (GetGameObjectFromPrefabInfo(extra, names) is { } host)
            {
                Attach(extra, extra.gameObject, host.Transform);
            }
        }

        prefabGameObjectInfo = Array.FindAll(prefabGameObjectInfo, extra => extra.gameObject != null);
    }

    /// <summary>
    /// Compares with the attached copies, not the authored objects.
    /// </summary>
    public bool ContainsGameObject(SceneObject candidate) =>
        Array.Exists(prefabGameObjectInfo, extra => extra.activeGameObject == candidate);

    private static void Attach(PrefabGameObjectInfo extra, SceneObject authored, Transform attachPoint)
    {
        if (extra.activeGameObject == null)
        {
            extra.activeGameObject = authored.Instantiate(attachPoint);
            extra.activeGameObject.Name = authored.Name;
        }

        // Runs for an existing copy too, so a repeated pass returns a moved copy to its authored
        // local pose.
        Transform copy = extra.activeGameObject.Transform;
        copy.SetParentLocal(attachPoint);
        copy.SetLocalPose(authored.Transform.LocalPosition, authored.Transform.LocalRotation);
        copy.LocalScale = authored.Transform.LocalScale;
    }
}
