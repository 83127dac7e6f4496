/*
 * Builds a frame's mesh in two stages. PlaceLines first pairs positions with texture coordinates
 * for the vertical and horizontal grid lines; AddGrid or AddClippedCells then walks their
 * crossings. The two line lists are scratch state that PositionAt, UVAt and IsDrawn read, so they
 * must be filled before a cell is added, and one drawer can build just one frame at a time. A
 * clipped frame is emitted as separate quads, an unclipped one as a grid with shared vertices.
 */
namespace Kivo;

/// <summary>Turns the description of a frame into geometry: a grid of three cells each way, or four across a mirror line.</summary>
public sealed partial class UIBorderDrawer
{
    /// <summary>How fast a material frame's second texture coordinates grow, per layout unit.</summary>
    private const float MaterialUV2Rate = 0.001f;

    private readonly List<GridLine> columns = [];
    private readonly List<GridLine> rows = [];

    /// <summary>Refills <paramref name="dataOUT"/>. It comes back empty when there is nothing to draw.</summary>
    public void BuildMesh(UIElement element, UIClipper.ClipStatus clipStatus, DataIN dataIN, ref DataOUT dataOUT)
    {
        // Begin runs ahead of the early return, which relies on it for leaving the output empty.
        dataOUT.Begin(element, clipStatus);
        if (clipStatus == UIClipper.ClipStatus.Total || SliceTexture(dataIN) is not { } slices)
        {
            return;
        }

        var (outer, border) = (dataIN.outer, dataIN.border);
        float scale = UIFrame.BorderScaleOf(element);
        PlaceLines(columns, outer.X, outer.Width, border.Left * scale, border.Right * scale, slices.Across, slices.IsMirrored);
        PlaceLines(rows, outer.Y, outer.Height, border.Top * scale, border.Bottom * scale, slices.Down, slices.IsMirrored);

        if (dataOUT.IsClipped)
        {
            AddClippedCells(dataIN, dataOUT);
        }
        else
        {
            AddGrid(dataIN, dataOUT);
        }

        if (dataIN.type != UIBorder.BorderType.Solid)
        {
            dataOUT.ApplySkew(element);
        }
    }

    /// <summary>
    /// With a start of -50, a length of 100 and borders of 10, the lines fall at -50, -40, 40 and
    /// 50, with 0 added for the middle. They must go in this order, as IsDrawn tells border cells
    /// by index.
    /// </summary>
    private static void PlaceLines(
        List<GridLine> lines, float start, float length, float startBorder, float endBorder, AxisSlices texture, bool withMiddle)
    {
        float innerStart = start + startBorder;
        float innerEnd = start + length - endBorder;
        lines.Clear();
        lines.AddRange(new GridLine(start, texture.Start), new GridLine(innerStart, texture.InnerStart));
        if (withMiddle)
        {
            lines.Add(new GridLine((innerStart + innerEnd) / 2, texture.Middle));
        }

        lines.AddRange(new GridLine(innerEnd, texture.InnerEnd), new GridLine(start + length, texture.End));
    }

    private static Vector2 SecondUV(DataIN frame, Vector2 position)
    {
        // A material's coordinates grow with distance, so 200 pixels at a scalar of 2 reach 0.1;
        // others run from 0 to 1 over the frame, before FlipV. The floor of one keeps an empty
        // frame from dividing by zero.
        var fromCorner = position - new Vector2(frame.outer.X, frame.outer.Y);
        return Quad.FlipV(frame.type == UIBorder.BorderType.Material
            ? fromCorner * (MaterialUV2Rate / UIManager.DefinitionScalar)
            : fromCorner / Vector2.Max(new Vector2(frame.outer.Width, frame.outer.Height), Vector2.One));
    }

    private void AddGrid(DataIN frame, DataOUT output)
    {
        for (int row = 0; row < rows.Count; row++)
        {
            for (int column = 0; column < columns.Count; column++)
            {
                // Crossings get a vertex even where no cell is drawn; skipping one would shift the
                // indices that neighbouring cells compute.
                int topLeft = output.meshVertices.Count;
                output.AddVertex(Quad.ToMeshSpace(PositionAt(column, row)), Quad.FlipV(UVAt(column, row)), frame.colour);
                if (frame.generateUV2 && frame.type != UIBorder.BorderType.Solid)
                {
                    output.meshUV2s.Add(SecondUV(frame, PositionAt(column, row)));
                }

                if (IsDrawn(frame, column, row))
                {
                    // The row below is not added yet, but IsDrawn rejects the last row, so its
                    // vertices will exist. With four columns, cell (1, 0) uses vertices 1, 2, 5
                    // and 6.
                    int bottomLeft = topLeft + columns.Count;
                    output.meshTriangles.AddRange(topLeft, topLeft + 1, bottomLeft, bottomLeft + 1, bottomLeft, topLeft + 1);
                }
            }
        }
    }

    private void AddClippedCells(DataIN frame, DataOUT output)
    {
        for (int row = 0; row < rows.Count; row++)
        {
            for (int column = 0; column < columns.Count; column++)
            {
                if (IsDrawn(frame, column, row))
                {
                    output.AddQuad(
                        Quad.Between(PositionAt(column, row), PositionAt(column + 1, row + 1)),
                        Quad.Between(UVAt(column, row), UVAt(column + 1, row + 1)),
                        frame.colour);
                }
            }
        }
    }

    /// <summary>Whether a cell that is drawn has its top left corner at a crossing of the grid.</summary>
    private bool IsDrawn(DataIN frame, int column, int row)
    {
        // Four lines bound three cells, so the last cell has index 2 and the last line starts
        // none. An unfilled, unmirrored frame thus draws eight cells, leaving out (1, 1).
        var (lastColumn, lastRow) = (columns.Count - 2, rows.Count - 2);
        bool isBorder = column == 0 || row == 0 || column == lastColumn || row == lastRow;
        return column <= lastColumn && row <= lastRow && (isBorder || frame.fill);
    }

    private Vector2 PositionAt(int column, int row) => new(columns[column].Position, rows[row].Position);

    private Vector2 UVAt(int column, int row) => new(columns[column].Texture, rows[row].Texture);

    private readonly record struct GridLine(float Position, float Texture);

    /// <summary>A frame to be built. Lengths are in device pixels from the element's pivot, y down.</summary>
    public sealed class DataIN
    {
        public UIBorder.BorderType type;
        public Rect outer;
        public Inset border = new();
        public bool fill;
        public Colour colour;
        public UIAtlas? atlas;
        public string atlasSprite = "";
        public Material? material;
        public UISkin.UIStyle? style;
        public bool generateUV2;
    }

    /// <summary>The geometry of the frame built last.</summary>
    public sealed class DataOUT : UIMeshData;
}
