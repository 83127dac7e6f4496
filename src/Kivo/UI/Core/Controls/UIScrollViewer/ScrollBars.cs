/*
 * Sizes the scroll bars and adds them to the viewer's mesh. A change of atlas, sprite or
 * adjustment leads to RecalculateScrollBarSizes, which stores the thicknesses that layout takes
 * from the content. When the mesh is built, the method for each shown bar turns scroll position
 * and content size into shares of the slider's run, then adds the track and the slider through
 * AddPiece. Its static Piece and builtPiece are shared by all viewers, so meshes must be built one
 * at a time.
 */
using System.Runtime.InteropServices;

namespace Kivo;

// A bar is a track and a slider, both nine-slice sprites. The adjustments are in device pixels.
public sealed partial class UIScrollViewer
{
    private static readonly UIBorderDrawer BorderDrawer = new();
    private static readonly UIBorderDrawer.DataIN Piece =
        new() { type = UIBorder.BorderType.NineSlice, fill = true, colour = Colour.White };
    private static UIBorderDrawer.DataOUT builtPiece = new();

    private float verticalScrollBarWidth;
    private float horizontalScrollBarHeight;

    public ScrollBarLocationType HorizontalScrollBarLocation { get; set => Set(ref field, value); } = ScrollBarLocationType.Top;

    public string VerticalBackground { get; set => Set(ref field, value); } = "";

    /// <summary>How far the track stays from the viewer's ends.</summary>
    public float VerticalBackgroundAdjust { get; set => Set(ref field, value); }

    public string VerticalSlider { get; set => Set(ref field, value); } = "";

    /// <summary>How far the slider may pass beyond the track's inner edges.</summary>
    public float VerticalSliderAdjust { get; set => Set(ref field, value); }

    public string HorizontalBackground { get; set => Set(ref field, value); } = "";

    public float HorizontalBackgroundAdjust { get; set => Set(ref field, value); }

    public string HorizontalSlider { get; set => Set(ref field, value); } = "";

    public float HorizontalSliderAdjust { get; set => Set(ref field, value); }

    public void RecalculateScrollBarSizes()
    {
        // The thicker of track and slider decides, and a sprite that is not found counts as zero,
        // so a bar without sprites takes no room.
        verticalScrollBarWidth = MathF.Max(SpriteSize(VerticalBackground).Width, SpriteSize(VerticalSlider).Width);
        horizontalScrollBarHeight = MathF.Max(SpriteSize(HorizontalBackground).Height, SpriteSize(HorizontalSlider).Height);
        Invalidate(InvalidateFlags.Measure | InvalidateFlags.Render | InvalidateFlags.Mesh);
    }

    private Size SpriteSize(string sprite) => Atlas?.GetNamedSpriteUVs(sprite) is { } uvs ? Atlas.GetSizeInPixels(uvs) : Size.Zero;

    private Inset SpriteBorder(string sprite) =>
        Atlas?.GetNamedSpriteInfo(sprite) is { } info && Atlas.GetNamedSpriteUVs(sprite) is { } uvs
            ? Atlas.GetBorderSizeInPixels(info, uvs)
            : new Inset();

    private void AddHorizontalBar(UIMeshData output, Size content, UIClipper.ClipStatus clipStatus)
    {
        float room = RenderSize.Width - BarSpace.Width;
        var ends = SpriteBorder(HorizontalBackground);
        float inset = HorizontalBackgroundAdjust - HorizontalSliderAdjust;
        // Each end loses the track's border and the inset. With room 400, borders of 10, a track
        // adjustment of 4 and a slider adjustment of 1, the inset is 3 and the run 400 - 20 - 6 =
        // 374.
        float run = room - ends.Horizontal - (2 * inset);
        // The cap of content minus room holds the slider at its end while the content is pulled
        // past its own.
        var (start, length) = SliderShares(room, content.Width, MathF.Min(content.Width - room, ScrollPosition.X));
        Add(HorizontalBackground, HorizontalBackgroundAdjust, room - (2 * HorizontalBackgroundAdjust));
        Add(HorizontalSlider, inset + ends.Left + (start * run), length * run);

        void Add(string sprite, float x, float width)
        {
            float height = SpriteSize(sprite).Height;
            // Both pieces lie against the outer edge: at the bottom of a viewer 300 high, a track
            // of 12 starts at 288 and a slider of 8 at 292.
            float y = HorizontalScrollBarLocation == ScrollBarLocationType.Top ? 0 : RenderSize.Height - height;
            AddPiece(output, sprite, new Rect(x, y, width, height), clipStatus);
        }
    }

    private void AddVerticalBar(UIMeshData output, Size content, UIClipper.ClipStatus clipStatus)
    {
        float room = RenderSize.Height - BarSpace.Height;
        var ends = SpriteBorder(VerticalBackground);
        float inset = VerticalBackgroundAdjust - VerticalSliderAdjust;
        float run = room - ends.Vertical - (2 * inset);
        // With an extent override in HD the cap also loses the run and is halved: content 1000,
        // room 400 and run 374 give 113 instead of 600.
        float farthest = ExtentSizeOverrideValid && UIManager.Definition == UIDefinition.HD
            ? (content.Height - room - run) / 2
            : content.Height - room;
        var (start, length) = SliderShares(room, content.Height, MathF.Min(farthest, -ScrollPosition.Y));
        Add(VerticalBackground, VerticalBackgroundAdjust, room - (2 * VerticalBackgroundAdjust));
        Add(VerticalSlider, inset + ends.Top + (start * run), length * run);

        void Add(string sprite, float y, float height)
        {
            float width = SpriteSize(sprite).Width;
            AddPiece(output, sprite, new Rect(RenderSize.Width - width, y, width, height), clipStatus);
        }
    }

    /// <summary>Where the slider starts and how long it is, as shares of its run.</summary>
    private (float Start, float Length) SliderShares(float room, float content, float scrolled)
    {
        // Short content fills the run, and the 1 prevents division by zero. Without an override,
        // room 400, content 1000 and 300 scrolled give start 0.3 and length 0.4; at 600 scrolled
        // the two add up to 1, so the slider meets the end of its run.
        float scale = (ExtentSizeOverrideValid ? UIManager.DefinitionScalar : 1) / MathF.Max(1, MathF.Max(room, content));
        return (MathF.Max(0, scrolled) * scale, room * scale);
    }

    /// <summary>Builds a piece, given from the viewer's top-left corner, and copies it out before the next replaces it.</summary>
    private void AddPiece(UIMeshData output, string sprite, Rect area, UIClipper.ClipStatus clipStatus)
    {
        // An unknown sprite drops only its own piece, so a track can be drawn without a slider.
        if (Atlas?.GetNamedSpriteUVs(sprite) is null)
        {
            return;
        }

        (Piece.atlas, Piece.atlasSprite, Piece.border) = (Atlas, sprite, SpriteBorder(sprite));
        Piece.outer = area with { Position = area.Position - PivotPoint };
        BorderDrawer.BuildMesh(this, clipStatus, Piece, ref builtPiece);
        output.AddMesh(
            CollectionsMarshal.AsSpan(builtPiece.meshVertices),
            CollectionsMarshal.AsSpan(builtPiece.meshUVs),
            CollectionsMarshal.AsSpan(builtPiece.meshTriangles),
            Piece.colour);
    }
}
