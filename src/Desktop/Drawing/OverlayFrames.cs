/*
 * Adds panels and buttons to the quads of its base sheet, cutting a sprite into nine parts at its
 * borders, so that one Flush yields them all for a single draw from the atlas page.
 */
using Fieldora.Scenes;
using Kivo;

namespace Fieldora.Desktop;

/// <summary>Draws the menus' panels and buttons for the overlay.</summary>
internal sealed class OverlayFrames(UIAtlas atlas) : OverlaySheet(Materials.Overlay(Colour.White, BakedArt.Page(atlas.Name)))
{
    /// <summary>
    /// The part has no size, so all four corners take the same point of the white sprite and the
    /// colour alone shows.
    /// </summary>
    public void Fill(Rect area, Colour colour) =>
        Add(area, new Rect(Locate(atlas.GetSpriteIndex("White")).Centre, Vector2.Zero), colour);

    /// <summary>Stretches a sprite over an area; a border, which must be as wide all round, keeps its size.</summary>
    public void Draw(string sprite, Rect area, Colour tint)
    {
        int index = atlas.GetSpriteIndex(sprite);
        Rect part = Locate(index);
        UIAtlas.SpriteInfo info = atlas.sprites[index];
        // The border is a share of the sprite's width: 0.25 of a source width of 64 gives an edge
        // of 16 pixels. It serves all four sides, so such an area must be at least 32 pixels each
        // way.
        float edge = info.borderLeft * atlas.lodInfoSD.spriteUVs[index].sourceWidth;
        var inset = new Vector2(info.borderLeft * part.Width, info.borderTop * part.Height);
        ReadOnlySpan<float> x = [area.XMin, area.XMin + edge, area.XMax - edge, area.XMax];
        // Runs from the top down, to go with v, which counts from the picture's top while screen y
        // grows upwards.
        ReadOnlySpan<float> y = [area.YMax, area.YMax - edge, area.YMin + edge, area.YMin];
        ReadOnlySpan<float> u = [part.XMin, part.XMin + inset.X, part.XMax - inset.X, part.XMax];
        ReadOnlySpan<float> v = [part.YMin, part.YMin + inset.Y, part.YMax - inset.Y, part.YMax];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                Add(Rect.FromEdges(x[column], y[row + 1], x[column + 1], y[row]),
                    Rect.FromEdges(u[column], v[row], u[column + 1], v[row + 1]), tint);
            }
        }
    }

    private Rect Locate(int index)
    {
        UIAtlas.SpriteUVs uvs = atlas.lodInfoSD.spriteUVs[index];
        return Rect.FromEdges(uvs.left, uvs.top, uvs.right, uvs.bottom);
    }
}
