/*
 * Finds sprites by name and turns their stored fractions into pixels of the active texture. A name
 * passes through GetSpriteIndex to an index that serves both the shared SpriteInfo and the active
 * level's SpriteUVs. Material calls go to the level that UIManager.Definition selects at that
 * moment, so a change of definition redirects them. Measuring a sprite may itself load the
 * material, because the texture's size is needed.
 */
namespace Kivo;

/// <summary>A sheet of named sprites, with one level of detail for each screen definition.</summary>
public sealed partial class UIAtlas : EngineObject
{
    public bool autoRebuildOnChange = true;
    public bool ensureAtlasIsSquare = true;
    public DeployType assetDeployType;

    /// <summary>Parallel to the <see cref="UILOD.spriteUVs"/> of both levels.</summary>
    public List<SpriteInfo> sprites = [];
    public UILOD lodInfoSD = new();
    public UILOD lodInfoHD = new();

    private readonly Dictionary<string, int> lookupNameToIndex = new(StringComparer.Ordinal);

    public enum DeployType
    {
        Resource,
        AssetBundle,
    }

    /// <summary>
    /// Any definition other than SD, Invalid included, selects HD.
    /// </summary>
    public UILOD GetActiveLOD() => UIManager.Definition == UIDefinition.SD ? lodInfoSD : lodInfoHD;

    public UILOD GetLODInfoSD() => lodInfoSD;

    public UILOD GetLODInfoHD() => lodInfoHD;

    /// <summary>
    /// With panicLoad a missing material is loaded on the spot, unless the level is locked; without
    /// it, only what is already loaded comes back.
    /// </summary>
    public Material? GetActiveMaterial(bool panicLoad = true) => GetActiveLOD().GetMaterial(this, panicLoad);

    public void LoadMaterial() => GetActiveLOD().LoadMaterial(this);

    public void ForceLoadMaterial() => GetActiveLOD().ForceLoadMaterial(this);

    /// <summary>
    /// Passes true to lock the level, so that the next GetActiveMaterial does not load it straight
    /// back.
    /// </summary>
    public void ForceUnloadMaterial() => GetActiveLOD().ForceUnloadMaterial(assetDeployType, true);

    public void DestroyMaterial() => GetActiveLOD().DestroyMaterial();

    /// <summary>The index of a sprite, or -1. Of several with one name the last is found.</summary>
    public int GetSpriteIndex(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return -1;
        }

        // Adding or deleting shows as a differing count. Duplicate names share one key, so with
        // them the counts stay apart and the table is rebuilt at each look-up.
        if (lookupNameToIndex.Count != sprites.Count)
        {
            ClearNameLookup();
            for (int i = 0; i < sprites.Count; i++)
            {
                lookupNameToIndex[sprites[i].name] = i;
            }
        }

        return lookupNameToIndex.GetValueOrDefault(name, -1);
    }

    /// <summary>
    /// Null for an index out of range, including the -1 of a failed look-up.
    /// </summary>
    public SpriteInfo? GetSpriteInfo(int index) => sprites.ElementAtOrDefault(index);

    public SpriteInfo? GetNamedSpriteInfo(string? name) => GetSpriteInfo(GetSpriteIndex(name));

    public SpriteUVs? GetSpriteUVs(int index) => GetActiveLOD().spriteUVs.ElementAtOrDefault(index);

    public SpriteUVs? GetNamedSpriteUVs(string? name) => GetSpriteUVs(GetSpriteIndex(name));

    public Size GetSizeInPixels(SpriteUVs uvs)
    {
        var texels = MeasureTexels(uvs);
        return new Size(MathF.Round(texels.X), MathF.Round(texels.Y));
    }

    /// <summary>
    /// Borders are fractions of the whole picture, so the mirrored size counts: 40 packed texels,
    /// mirrored horizontally, make 80, and a borderLeft of 0.25 gives 20 pixels.
    /// </summary>
    public Inset GetBorderSizeInPixels(SpriteInfo info, SpriteUVs uvs) => FractionsToPixels(
        MeasureTexels(uvs) * info.MirrorFactor, info.borderLeft, info.borderRight, info.borderTop, info.borderBottom);

    /// <summary>
    /// Margins refer to the packed part alone: 0.25 of the same 40 texels gives 10 pixels.
    /// </summary>
    public Inset GetInnerMarginSizeInPixels(SpriteInfo info, SpriteUVs uvs) => FractionsToPixels(
        MeasureTexels(uvs), info.innerMarginLeft, info.innerMarginRight, info.innerMarginTop, info.innerMarginBottom);

    /// <summary>Notes that something on screen asks for a sprite which the atlas lacks.</summary>
    internal void ReportIfMissing(string? name)
    {
        if (!string.IsNullOrEmpty(name) && GetSpriteIndex(name) < 0)
        {
            Log.Missing("sprite", name);
        }
    }

    /// <summary>The packed size of a sprite in the active texture; zero without one.</summary>
    internal Vector2 MeasureTexels(SpriteUVs uvs) =>
        GetActiveMaterial()?.MainTexture is { } texture ? new(uvs.width * texture.Width, uvs.height * texture.Height) : default;

    private static Inset FractionsToPixels(Vector2 size, float left, float right, float top, float bottom) => new(
        Maths.RoundToInt(size.X * left), Maths.RoundToInt(size.X * right),
        Maths.RoundToInt(size.Y * top), Maths.RoundToInt(size.Y * bottom));
}
