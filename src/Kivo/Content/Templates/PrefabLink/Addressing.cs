namespace Kivo;

public sealed partial class PrefabLink
{
    private static readonly Dictionary<int, PrefabLinkAssemblyType> globalAssemblyTypePool = [];

    /// <summary>Null when the name is in no string pool. A name that is no component class stays unresolved for good.</summary>
    public PrefabLinkAssemblyType? GetAssemblyType(int typeReference)
    {
        if (!globalAssemblyTypePool.TryGetValue(typeReference, out PrefabLinkAssemblyType? known)
            && GetStringFromStringPool(typeReference) is { } name)
        {
            globalAssemblyTypePool[typeReference] = known = new PrefabLinkAssemblyType(name, ComponentClasses.Find(name));
        }

        return known;
    }

    /// <summary>The component with the file id or, without one, the transform of the object with the name.</summary>
    public Component? GetComponentFromPrefabInfo(PrefabReferenceInfo info, NameCache names)
    {
        if (info.fileID == 0)
        {
            return GetPrefabModelTransform(info.prefabLinkHash, info.prefabGuid, names);
        }

        if (prefabLinkDictionary is null)
        {
            throw new InvalidOperationException($"The link {Name} has released its file ids.");
        }

        return InstanceUnder(info.prefabLinkHash)?.GetComponent<PrefabRoot>()?.FindComponent(info.fileID);
    }

    /// <summary>Finds or adds the recorded component, and keeps it in the record.</summary>
    public Component? GetComponentFromPrefabInfo(PrefabComponentInfo info, NameCache names) =>
        info.component != null ? info.component : info.component = FindOrAddComponent(info, names);

    public SceneObject? GetGameObjectFromPrefabInfo(PrefabReferenceInfo info, NameCache names) =>
        GetComponentFromPrefabInfo(info, names)?.SceneObject;

    /// <summary>Of objects with equal names, the last in hierarchy order.</summary>
    public Transform? GetPrefabModelTransform(int linkKey, int nameHash, NameCache names)
    {
        if (InstanceUnder(linkKey) is not { } instance)
        {
            return null;
        }

        if (!names.ContainsKey((linkKey, nameHash)))
        {
            foreach (SceneObject each in instance.Tree())
            {
                names[(linkKey, each.Name.GetHashCodeMonoMethod())] = each.Transform;
            }
        }

        return names.GetValueOrDefault((linkKey, nameHash));
    }

    private SceneObject? InstanceUnder(int linkKey) =>
        prefabLinkDictionary?.GetValueOrDefault(linkKey)?.PrefabInstance is { IsDestroyed: false } instance ? instance : null;

    private Component? FindOrAddComponent(PrefabComponentInfo info, NameCache names)
    {
        Component? addressed = GetComponentFromPrefabInfo((PrefabReferenceInfo)info, names);
        if (info is { fileID: not 0, create: false })
        {
            return addressed;
        }

        if (addressed == null || GetAssemblyType(info.typeReference)?.assemblyType is not { } type)
        {
            return null;
        }

        return info.create ? addressed.SceneObject.AddComponent(type) : addressed.SceneObject.GetComponent(type);
    }

    /// <summary>The objects met so far in one build, by link key and name hash.</summary>
    public sealed class NameCache : Dictionary<(int LinkKey, int NameHash), Transform>;
}
