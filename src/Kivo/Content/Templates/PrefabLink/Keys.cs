namespace Kivo;

// A key names a link inside another's instance by the chain of template positions between the two.
public sealed partial class PrefabLink
{
    public const uint prefabLinkHashSeed = 0x561CCD1B;

    private const int FirstVersionWithPlainOwnKey = 6;

    private Dictionary<int, PrefabLink>? prefabLinkDictionary;

    public void BuildPrefabLinkDictionary()
    {
        prefabLinkDictionary = [];
        foreach (PrefabLink link in LinksInInstance.Prepend(this))
        {
            int key = prefabLinkVersion >= serializedVersionConst
                ? BuildPrefabLinkHash(link, this)
                : BuildPrefabLinkHash_Deprecated(link, this);
            if (key != 0)
            {
                prefabLinkDictionary[key] = link;
            }
        }
    }

    /// <summary>0 for a link that has no instance.</summary>
    public int BuildPrefabLinkHash(PrefabLink link, PrefabLink outer) =>
        link.PrefabInstance == null ? 0 : HashPositions(Chain(link, outer).TakeWhile(each => each != outer));

    /// <summary>Older data counts the outer link's own position too.</summary>
    public int BuildPrefabLinkHash_Deprecated(PrefabLink link, PrefabLink outer)
    {
        bool plainOwnKey = link == outer && prefabLinkVersion >= FirstVersionWithPlainOwnKey;
        return link.PrefabInstance == null ? 0 : HashPositions(plainOwnKey ? [] : Chain(link, outer));
    }

    /// <summary>From a link outwards to the outer one: by who built whom, and where that ends by the hierarchy.</summary>
    private static IEnumerable<PrefabLink> Chain(PrefabLink link, PrefabLink outer)
    {
        yield return link;
        while (link != outer && link.parentPrefabLink != null)
        {
            yield return link = link.parentPrefabLink;
        }

        for (Transform current = link.Transform; current != outer.Transform && current.Parent is { } parent; current = parent)
        {
            if (Array.Find(parent.GetComponents<PrefabLink>(), each => each.PrefabInstance == current.SceneObject) is { } owner)
            {
                yield return owner;
            }
        }
    }

    private static int HashPositions(IEnumerable<PrefabLink> links)
    {
        uint[] words = [.. links.SelectMany(link => link.PositionInTemplate())];
        return (int)Helper.GenerateHash32(words, words.Length, prefabLinkHashSeed);
    }

    private uint[] PositionInTemplate() =>
        prefabRoot == null ? [] : [(uint)prefabRoot.FindFileID(this), (uint)prefabRoot.PrefabGuid];
}
