/*
 * Places pictures, text and grids inside clip windows, steps a frame and compares the box, area or
 * vertex count of the meshes that result. Further tests call the geometry beneath directly, namely
 * PointInPolygon and Triangulator. The last one scrolls nested windows to check that clipping
 * allocates no memory once it is warmed up.
 */
using static Kivo.UIClipper;

namespace Kivo.Tests;

/// <summary>Cutting meshes to clip areas.</summary>
public class ClippingTests : DrawingTest
{
    [Theory]
    [InlineData(ClipMethod.Simple)]
    [InlineData(ClipMethod.Complex)]
    public void APictureIsCutAtTheEdgeVanishesBeyondItAndComesBack(ClipMethod method)
    {
        var image = AddImage(image => image.OffsetX = 160, AddWindow(200, 200, method));
        AssertBox(image, 0, 0, 40, 100);
        // The sprite spans 0.25 to 0.5 across the texture, and 40 of its 100 remain visible, so
        // the cut falls at 0.25 + 0.4 * 0.25 = 0.35.
        Assert.Equal(0.35f, MeshOf(image).Uv.ToArray().Max(uv => uv.X), 0.001f);

        image.OffsetX = 300;
        FrameLoop.Step();
        Assert.Equal((ClipStatus.Total, 0), (image.PreviousClipStatus, MeshOf(image).VertexCount));

        image.OffsetX = 50;
        FrameLoop.Step();
        Assert.Equal(ClipStatus.None, image.PreviousClipStatus);
        AssertBox(image, 0, 0, 100, 100);
        Assert.NotNull(MaterialOf(image));
    }

    [Fact]
    public void NestedAreasShowOnlyWhatTheyShare()
    {
        var inner = AddWindow(200, 30, parent: AddWindow(60, 200));

        AssertBox(AddImage(parent: inner), 0, 0, 60, 30);
        // The ten letters are cut at the outer width of 60. The lower edge stays at 25, so the
        // second line adds nothing inside the 30 that are left.
        AssertBox(AddText("ABCDEFGHIJ\nK", parent: inner), 0, 5, 60, 25);
    }

    [Fact]
    public void ATurnedPictureIsCutToAPolygon()
    {
        var image = AddImage(image => image.Angle = 45, AddWindow(100, 100, ClipMethod.Complex));

        Assert.Equal(8, MeshOf(image).VertexCount);
        // Two squares of side 100, one turned by 45 degrees, share a regular octagon of area 20000
        // * (√2 - 1), about 8284.
        Assert.Equal(20000 * (MathF.Sqrt(2) - 1), AreaOf(image), 30f);
    }

    [Fact]
    public void APieThatTheEdgeSplitsInTwoKeepsBothPieces()
    {
        var image = AddImage(
            image => (image.FillType, image.FillAmount) = (UIElement.FillDirectionType.Radial, 0.9f), AddWindow(100, 25));

        // The missing tenth is a wedge of 36 degrees beside the top centre. Within the strip it is
        // 25 high and 37.5 * tan 36° wide on average, so it parts the strip of 2500 into two
        // pieces.
        Assert.Equal(2500 - 25 * 37.5f * MathF.Tan(0.2f * MathF.PI), AreaOf(image), 10f);
    }

    /// <summary>
    /// Corners count as inside, and infinite or extreme coordinates must give false.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(5, 5, true)]
    [InlineData(10.5f, 5, false)]
    [InlineData(float.PositiveInfinity, float.MinValue, false)]
    public void TheBoundaryCountsAsInside(float x, float y, bool inside) =>
        Assert.Equal(inside, PointInPolygon(new Vector2(x, y), [new(0, 0), new(10, 0), new(10, 10), new(0, 10)]));

    [Fact]
    public void TriangulationCoversSimplePolygonsAndEndsOnOthers()
    {
        var triangulator = new Triangulator();

        Assert.Equal([3, 0, 1, 1, 2, 3], triangulator.Triangulate([new(0, 0), new(1, 0), new(1, 1), new(0, 1)]));
        // Five corners give 5 - 2 = 3 triangles, so 9 indices. This polygon has a dent at (1, 1)
        // and winds the opposite way to the square; points on one line or no points give an empty
        // result.
        Assert.Equal(9, triangulator.Triangulate([new(0, 0), new(0, 2), new(1, 1), new(2, 2), new(2, 0.5f)]).Length);
        Assert.Empty(triangulator.Triangulate([new(0, 0), new(1, 1), new(2, 2)]));
        Assert.Empty(triangulator.Triangulate([]));
    }

    [Fact]
    public void ScrollingClippedContentAllocatesNothing()
    {
        var content = Add<UIBorder>(300, 300, frame => frame.Fill = true, AddWindow(200, 200, parent: AddWindow(100, 300)));
        var grid = Add<UIGrid>(300, 300, parent: content);
        AddText("ONE TWO THREE FOUR FIVE SIX SEVEN", parent: grid);
        AddImage(parent: grid);

        long before = 0;
        for (int frame = 0; frame < 20; frame++)
        {
            // The first ten frames run through all five offsets twice, so buffers have grown and
            // code is compiled before counting starts.
            before = frame == 10 ? GC.GetAllocatedBytesForCurrentThread() : before;
            content.Offset = new Vector2(-1 - frame % 5, -1 - frame % 5);
            FrameLoop.Step();
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
