/*
 * Resolves what a nine-slice frame is cut from, and derives its thickness and its child's margin
 * from that sprite or style. FindSprite is the common gate: it yields an atlas, sprite data and
 * texture coordinates together, or null, so SetBorderFromAtlasSprite and
 * SetInnerMarginFromAtlasSprite leave the present values alone when a piece is missing. A style
 * has no atlas here; it is looked up in the skin and supplies its border directly.
 */
namespace Kivo;

public partial class UIBorder
{
    private UIAtlas? ResolvedAtlas => SpriteType switch
    {
        BorderSpriteType.Atlas => Atlas,
        BorderSpriteType.Sprite => Sprite?.atlas,
        _ => null,
    };

    private string ResolvedAtlasSprite => SpriteType == BorderSpriteType.Sprite ? Sprite?.spriteName ?? "" : AtlasSprite;

    private UISkin.UIStyle? ResolvedStyle => Type == BorderType.NineSlice && SpriteType == BorderSpriteType.Style ? GetStyle() : null;

    /// <summary>
    /// AtlasSprite doubles as the style's name; without a skin the result is null.
    /// </summary>
    public UISkin.UIStyle? GetStyle() => UIManager.GetSkin(this)?.GetStyle(AtlasSprite);

    public virtual void ReleaseAtlasReferences()
    {
        if (Type == BorderType.NineSlice)
        {
            Surface.CleanUp();
        }
    }

    /// <summary>Makes the border as thick as the sprite's or the style's.</summary>
    public void SetBorderFromAtlasSprite()
    {
        if (ResolvedStyle?.border is { } styleBorder)
        {
            Border = Shrink(styleBorder, 1);
        }
        else if (FindSprite() is var (atlas, info, uvs))
        {
            Border = Shrink(atlas.GetBorderSizeInPixels(info, uvs), UIManager.DefinitionScalar);
        }
    }

    /// <summary>Gives the child the sprite's inner margin, if <see cref="SetInnerMarginFromSprite"/> asks for that.</summary>
    public void SetInnerMarginFromAtlasSprite()
    {
        if (SetInnerMarginFromSprite && Child != null && FindSprite() is var (atlas, info, uvs))
        {
            Child.Margin = Shrink(atlas.GetInnerMarginSizeInPixels(info, uvs), UIManager.DefinitionScalar);
        }
    }

    /// <summary>
    /// The casts drop fractions, so a 5 pixel border at a scale of 2 becomes 2 units.
    /// </summary>
    private static Inset Shrink(Inset inset, float scale) =>
        new((int)(inset.Left / scale), (int)(inset.Right / scale), (int)(inset.Top / scale), (int)(inset.Bottom / scale));

    private (UIAtlas, UIAtlas.SpriteInfo, UIAtlas.SpriteUVs)? FindSprite() =>
        Type == BorderType.NineSlice
        && ResolvedAtlas is { } atlas
        && atlas.GetNamedSpriteInfo(ResolvedAtlasSprite) is { } info
        && atlas.GetNamedSpriteUVs(ResolvedAtlasSprite) is { } uvs
            ? (atlas, info, uvs)
            : null;
}
