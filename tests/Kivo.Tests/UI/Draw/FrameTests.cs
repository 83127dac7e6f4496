/*
 * Builds borders of the nine-slice, solid, material and shaped kinds and inspects their mesh,
 * shader and material values. AddNineSlice supplies the common 100 by 40 frame and lets a test
 * adjust it. Changes to a live frame are followed by a Step, which rebuilds the mesh or material
 * before it is read.
 */
namespace Kivo.Tests;

/// <summary>The meshes and materials of borders.</summary>
public class FrameTests : DrawingTest
{
    [Fact]
    public void ANineSliceKeepsItsCornersAndInsetsItsChild()
    {
        var frame = AddNineSlice(frame => frame.Padding = new Inset(2));
        var child = Add<UIGrid>(float.NaN, float.NaN, parent: frame);
        var mesh = MeshOf(frame);

        // With 10 of border on a 100 by 40 frame, the inner corner is at (-50 + 10, 20 - 10) from
        // the middle. The corner takes 0.05 of the texture at either edge of the sprite, from 0.25
        // to 0.3 and from 0.5 to 0.45.
        AssertNear(new Vector2(0.3f, 0.45f), mesh.Uv[mesh.Vertices.IndexOf(new Vector3(-40, 10, 0))]);
        AssertNear(new Vector2(0.45f, 0.3f), mesh.Uv[mesh.Vertices.IndexOf(new Vector3(40, -10, 0))]);
        // Without Fill the middle of 80 by 20 is left open. The child sits behind border and
        // padding, 10 + 2 = 12.
        Assert.Equal(100 * 40 - 80 * 20, AreaOf(frame));
        Assert.Equal(new Vector2(12, 12), child.RenderOffset);

        frame.Fill = true;
        FrameLoop.Step();
        Assert.Equal(100 * 40, AreaOf(frame));
    }

    /// <summary>
    /// The helper sets a border of 10 first, so 6 proves that the sprite's own border has replaced
    /// it.
    /// </summary>
    [Fact]
    public void TheBorderCanComeFromTheSprite() => Assert.Equal(6, AddNineSlice(frame => frame.SetBorderFromSprite = true).Border.Top);

    [Fact]
    public void ASolidFrameBlendsOnlyWhileItIsTranslucent()
    {
        var frame = Add<UIBorder>(10, 10);
        Assert.Equal("Kivo/GUI/DiffuseSolid", MaterialOf(frame)!.Shader.Name);

        frame.VertexColour = new Colour(1, 1, 1, 0.5f);
        FrameLoop.Step();
        Assert.Equal("Kivo/GUI/TransparentSolid", MaterialOf(frame)!.Shader.Name);
    }

    [Fact]
    public void AnUnsharedMaterialKeepsItsValuesThroughRebuilds()
    {
        var frame = Add<UIBorder>(10, 10, frame =>
        {
            (frame.Type, frame.ImageMaterial, frame.BatchingGroup) = (UIBorder.BorderType.Material, Atlas.GetActiveMaterial(), -1);
            // No material exists during set-up, so the call returns false, yet the value is kept
            // and shows up as _Pressed below.
            Assert.False(frame.SetMaterialPressed(true));
        });
        // Group -1 gives the frame a material of its own, so this colour must survive the rebuild
        // that follows and never reach the atlas material.
        Assert.True(frame.SetMaterialColour("_Color4", Colour.Black));

        (frame.Width, frame.Colour) = (20, new Colour(0, 1, 0, 1));
        FrameLoop.Step();

        Assert.Equal(Colour.Black, MaterialOf(frame)!.GetColour("_Color4"));
        Assert.Equal(1, MaterialOf(frame)!.GetFloat("_Pressed"));
        Assert.False(Atlas.GetActiveMaterial()!.HasProperty("_Color4"));
    }

    [Fact]
    public void ASkewedFrameSlantsTheSameWayWhenClipped()
    {
        // The second parent is narrower than the frame, so its mesh goes through clipping; the
        // slant of 20 from bottom to top must come out the same.
        foreach (var parent in new UIElement[] { Page, AddWindow(60, 200) })
        {
            var points = MeshOf(AddNineSlice(frame => frame.Skew = new Vector2(20, 0), parent)).Vertices.ToArray();

            float LeftEdgeAt(float y) => points.Where(point => point.Y == y).Min(point => point.X);
            Assert.Equal(20, LeftEdgeAt(20) - LeftEdgeAt(-20), 0.01f);
        }
    }

    [Fact]
    public void AShapePassesItsSizeAndRadiiToItsShader()
    {
        RestartInHighDefinition();
        var shape = Add<UIShapedBorder>(50, 20, shape =>
            (shape.Shape, shape.Radius, shape.LineWeight) =
                (UIShapedBorder.ShapeType.RoundedRectangle, new Vector4(8, 3, 3, 3), 2.5f));

        // At a scalar of 2 the radius of 8 becomes 16 and applies to all four corners, the 3s
        // being ignored. The line of 2.5 becomes 5 for the shader but a whole 2 for the layout
        // border.
        Assert.Equal(new Vector4(16), MaterialOf(shape)!.GetVector("_Radius"));
        Assert.Equal((200, 5), (MaterialOf(shape)!.GetFloat("_Width"), MaterialOf(shape)!.GetFloat("_LineWeight")));
        Assert.Equal(2, shape.Border.Left);
        AssertBox(shape, 0, 0, 100, 40);
    }

    private UIBorder AddNineSlice(Action<UIBorder> setUp, UIElement? parent = null) => Add<UIBorder>(100, 40, frame =>
    {
        (frame.Type, frame.Atlas, frame.AtlasSprite, frame.Border) = (UIBorder.BorderType.NineSlice, Atlas, "Panel", new Inset(10));
        // This runs after the defaults, so a test can override any of them.
        setUp(frame);
    }, parent);
}
