namespace Kivo;

/// <summary>The address of a component, or of an object, somewhere in a link's nested instance.</summary>
public class PrefabReferenceInfo
{
    /// <summary>The key of the link whose instance holds the target.</summary>
    public int prefabLinkHash;

    /// <summary>The hash of the target's name when there is no file id.</summary>
    public int prefabGuid;

    public int fileID;
}
