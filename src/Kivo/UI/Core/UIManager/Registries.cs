/*
 * Holds two lookups by name: skins, static and counted by use, and atlases, which belong to the
 * manager instance. Each RegisterSkin needs a matching ReleaseSkin, or the skin stays listed.
 */
namespace Kivo;

public sealed partial class UIManager
{
    private static readonly Dictionary<string, UISkin> Skins = [];

    private readonly OrderedDictionary<string, UIAtlasRef> registeredAtlasAssets = new(StringComparer.Ordinal);

    public static void RegisterSkin(UISkin? skin)
    {
        // The first skin under a name stays registered; a later one with that name only raises the
        // first one's count.
        if (skin is not null && !Skins.TryAdd(skin.name, skin))
        {
            Skins[skin.name].refCount++;
        }
    }

    public static void ReleaseSkin(UISkin? skin)
    {
        if (skin is null || !Skins.TryGetValue(skin.name, out var registered))
        {
            return;
        }

        // Textures are released on every call, not just when the count runs out.
        foreach (var style in skin.styles)
        {
            RemoteContentManager.Instance?.ReleaseRemoteTexture(skin.ContentID(style), false);
        }

        if (--registered.refCount <= 0)
        {
            Skins.Remove(skin.name);
        }
    }

    public static UISkin? GetSkin(string? skinName) => skinName is null ? null : Skins.GetValueOrDefault(skinName);

    /// <summary>The skin of the nearest root at or above the element.</summary>
    public static UISkin? GetSkin(UIElement element) => GetSkin(element.FindSelfOrAncestor<UIRoot>()?.Skin);

    /// <summary>
    /// Registering a name again replaces its atlas and level but keeps its place in the search
    /// order.
    /// </summary>
    public void RegisterAtlasAsset(UIAtlas atlas, UIAtlas.UILOD lod) =>
        registeredAtlasAssets[atlas.Name] = new UIAtlasRef(atlas, lod);

    public void UnloadAllRegisteredAtlasAssets()
    {
        foreach (var (atlas, lod) in registeredAtlasAssets.Values)
        {
            lod.ForceUnloadMaterial(atlas.assetDeployType, false);
        }
    }

    /// <summary>The first loaded atlas that has the sprite.</summary>
    public UIAtlas? FindAltlasContainingSprite(string atlasSprite, out int index)
    {
        foreach (var (atlas, _) in registeredAtlasAssets.Values)
        {
            // Atlases are searched in the order they were registered, so the earliest wins when
            // several have the sprite. The index is set inside the condition, and -1 means that
            // the atlas lacks it.
            if (atlas != null && (index = atlas.GetSpriteIndex(atlasSprite)) != -1)
            {
                return atlas;
            }
        }

        index = -1;
        return null;
    }

    /// <summary>An atlas and the level of it that is loaded.</summary>
    public sealed record UIAtlasRef(UIAtlas Atlas, UIAtlas.UILOD Lod);
}
