namespace Kivo;

/// <summary>Gives the components of a template the file ids by which change records address them.</summary>
[PrefabLink.NonSerialized]
public sealed class PrefabRoot : Component
{
    public int[] fileIDs = [];
    public Component?[] fileComponents = [];
    public int prefabGuid;

    private Dictionary<int, int>? componentToFileIDDictionary;

    public int PrefabGuid => prefabGuid;

    public Component? FindComponent(int fileID) => fileComponents.ElementAtOrDefault(Array.IndexOf(fileIDs, fileID));

    /// <summary>0 for a component that has none.</summary>
    public int FindFileID(Component component)
    {
        if (fileComponents.Length == 0)
        {
            return 0;
        }

        if (componentToFileIDDictionary is null)
        {
            return BuildComponentToFileIDDictionary(component.InstanceId);
        }

        // The map of a copied root still holds the instance ids of the original's components.
        return componentToFileIDDictionary.TryGetValue(component.InstanceId, out int fileID)
            ? fileID
            : fileIDs.ElementAtOrDefault(Array.IndexOf(fileComponents, component));
    }

    /// <summary>Gives the file id of the component with that instance id, or 0.</summary>
    public int BuildComponentToFileIDDictionary(int instanceId)
    {
        componentToFileIDDictionary = [];
        foreach ((Component? component, int fileID) in fileComponents.Zip(fileIDs))
        {
            if (component != null)
            {
                componentToFileIDDictionary[component.InstanceId] = fileID;
            }
        }

        return componentToFileIDDictionary.GetValueOrDefault(instanceId);
    }

    public void ReleaseObjectReferences() => (fileIDs, fileComponents) = ([], []);

    protected override void OnDestroy() => ReleaseObjectReferences();
}
