/*
 * Checks what an image draws: the corners, texture coordinates and colours of its mesh, and the
 * material behind it. AddImage makes a picture of 100 by 100 unless told otherwise, and tests that
 * change it later usually Step before reading the result. The sprite "Panel" covers 0.25 to 0.5 of
 * the texture, whereas "Half" is mirrored to make a whole. Materials are shared between images
 * with equal settings, so several tests also follow when one is shared, split off or destroyed.
 */
using static Kivo.UIElement;

namespace Kivo.Tests;

/// <summary>The meshes, tints and styles of images.</summary>
public class ImageTests : DrawingTest
{
    [Fact]
    public void ASpriteIsOneUprightQuadWithHalvedColours()
    {
        var image = AddImage(image => image.TintColour = new Colour(1, 0.5f, 0, 1));

        AssertBox(image, 0, 0, 100, 100);
        // Vertices are measured from the middle with Y upwards, so the first is the top left
        // corner.
        Assert.Equal(new Vector3(-50, 50, 0), MeshOf(image).Vertices[0]);
        Assert.Equal([new(0.25f, 0.5f), new(0.5f, 0.5f), new(0.5f, 0.25f), new(0.25f, 0.25f)], MeshOf(image).Uv.ToArray());
        // The vertices carry plain white at half strength. The tint is in the material, halved
        // too, so 1, 0.5, 0, 1 turns into 0.5, 0.25, 0, 0.5.
        Assert.Equal(new Colour(0.5f, 0.5f, 0.5f, 0.5f), MeshOf(image).Colours[0]);
        Assert.Equal(new Colour(0.5f, 0.25f, 0, 0.5f), MaterialOf(image)!.GetColour("_TintColor"));
    }

    [Fact]
    public void ATintReachesAModelsMaterialThroughItsMainColour()
    {
        var image = AddImage(image => (image.ImageMaterial, image.BatchingGroup) = (new Material("Kivo/DiffuseTwoSided"), -1));

        // Set after the material exists and read without a Step, so the setter must pass the tint
        // on at once. This shader takes it unhalved.
        image.TintColour = new Colour(1, 0.5f, 0, 1);

        Assert.Equal(image.TintColour, MaterialOf(image)!.Colour);
    }

    [Fact]
    public void ASpriteAssetLendsItsNameAndItsTightMesh()
    {
        // The atlas entry is changed before the image is made, so that the first build already
        // uses the triangle in place of a quad.
        var tight = Atlas.GetNamedSpriteUVs("Half")!;
        (tight.vertices, tight.uvs, tight.indices) = ([new(0, 0, 0), new(50, 0, 0), new(0, 25, 0)], new Vector2[3], [0, 1, 2]);
        Atlas.GetNamedSpriteInfo("Half")!.spriteType = UIAtlasSprite.SpriteType.Tight;

        var image = AddImage(image =>
            (image.Type, image.Sprite) = (UIImage.ImageType.Sprite, new UIAtlasSprite { atlas = Atlas, spriteName = "Half" }));

        Assert.Equal("Half", image.AtlasSprite);
        // Sprite vertices count upwards from the lower left corner, so a height of 25 fills 75 to
        // 100 when measured from the top.
        AssertBox(image, 0, 75, 50, 100);
    }

    [Fact]
    public void AStyleIsInheritedFromTheSkinsParentAndACycleFindsNothing()
    {
        var style = new UISkin.UIStyle { name = "Badge", Texture = new Texture(8, 8) };
        // The two skins derive from each other. The style is in Plain and is reached from Fancy
        // through its parent, while a search for an unknown name must notice the circle and end
        // with null.
        UIManager.RegisterSkin(new UISkin("Plain") { styles = [style], derivedFrom = "Fancy" });
        UIManager.RegisterSkin(new UISkin("Fancy") { derivedFrom = "Plain" });
        Root.Skin = "Fancy";

        var image = AddImage(image => (image.Type, image.AtlasSprite) = (UIImage.ImageType.Style, "Badge"));

        Assert.Same(style.Texture, MaterialOf(image)!.MainTexture);
        Assert.Null(UIManager.GetSkin(image)!.GetStyle("Unknown"));
    }

    [Fact]
    public void AMirroredSpriteHasTheSizeOfTheWholeAndFoldsItsTexture()
    {
        var image = AddImage(image =>
            (image.AtlasSprite, image.Width, image.Height, image.Stretch) = ("Half", float.NaN, float.NaN, UIContent.Stretch.None));

        // NaN asks for the natural size, which includes the mirrored part.
        Assert.Equal(new Size(64, 64), image.RenderSize);
        var mesh = MeshOf(image);
        // The texture runs from 0 at both outer edges to 0.25 in the middle, where X is 0.
        Assert.All(mesh.Vertices.ToArray().Zip(mesh.Uv.ToArray()), pair => Assert.Equal(pair.First.X == 0 ? 0.25f : 0, pair.Second.X));
    }

    /// <summary>
    /// The natural size is 100 by 100, and width is what varies. At 200, Uniform takes the smaller
    /// scale 1, UniformToFill the larger 2, and Fill uses both. DownOnly holds scales to at most 1,
    /// and UpOnly lifts 0.5 to 1. An infinite width has no scale of its own and takes that of the
    /// height.
    /// </summary>
    [Theory]
    [InlineData(UIContent.Stretch.Uniform, UIContent.StretchDirection.Both, 200, 1, 1)]
    [InlineData(UIContent.Stretch.UniformToFill, UIContent.StretchDirection.Both, 200, 2, 2)]
    [InlineData(UIContent.Stretch.Fill, UIContent.StretchDirection.Both, 200, 2, 1)]
    [InlineData(UIContent.Stretch.Fill, UIContent.StretchDirection.DownOnly, 200, 1, 1)]
    [InlineData(UIContent.Stretch.FillHorizontal, UIContent.StretchDirection.Both, 50, 0.5f, 0.5f)]
    [InlineData(UIContent.Stretch.FillVertical, UIContent.StretchDirection.Both, 200, 1, 1)]
    [InlineData(UIContent.Stretch.Uniform, UIContent.StretchDirection.UpOnly, 50, 1, 1)]
    [InlineData(UIContent.Stretch.Fill, UIContent.StretchDirection.Both, float.PositiveInfinity, 1, 1)]
    public void StretchScalesTheNaturalSize(
        UIContent.Stretch stretch, UIContent.StretchDirection direction, float width, float x, float y) =>
        Assert.Equal(new Size(x, y), UIContent.ComputeScaleFactor(new Size(width, 100), new Size(100, 100), stretch, direction));

    /// <summary>
    /// Radial fills start at the top and run clockwise. For 0.3, or 108 degrees, the first quarter
    /// gives 2500 and the remaining 18 degrees a triangle of 50 * 50 * tan 18° / 2 = 406.1,
    /// reaching 50 + 16.246 down. Reversed, 0.125 gives half of the top left quarter. Amounts above
    /// 1 count as full.
    /// </summary>
    [Theory]
    [InlineData(FillDirectionType.LeftToRight, 0.25f, 0, 0, 25, 100, 2500)]
    [InlineData(FillDirectionType.RightToLeft, 0.75f, 25, 0, 100, 100, 7500)]
    [InlineData(FillDirectionType.TopToBottom, 0.25f, 0, 0, 100, 25, 2500)]
    [InlineData(FillDirectionType.BottomToTop, 7, 0, 0, 100, 100, 10000)]
    [InlineData(FillDirectionType.Radial, 0.5f, 50, 0, 100, 100, 5000)]
    [InlineData(FillDirectionType.Radial, 0.3f, 50, 0, 100, 66.246f, 2906.1f)]
    [InlineData(FillDirectionType.Radial, 7, 0, 0, 100, 100, 10000)]
    [InlineData(FillDirectionType.RadialReverse, 0.125f, 0, 0, 50, 50, 1250)]
    public void FillsCropThePictureWhetherMirroredOrNot(
        FillDirectionType fill, float amount, float left, float top, float right, float bottom, float area)
    {
        // "Half" is drawn in two mirrored parts, yet the fill must treat them as one picture, so
        // the same box and area hold for both sprites.
        foreach (string sprite in new[] { "Half", "Panel" })
        {
            var image = AddImage(image => (image.AtlasSprite, image.FillType, image.FillAmount) = (sprite, fill, amount));

            AssertBox(image, left, top, right, bottom);
            Assert.Equal(area, AreaOf(image), 0.5f);
        }
    }

    [Fact]
    public void AFillCutsTheTextureInsteadOfSquashingIt()
    {
        var image = AddImage(image => (image.FillType, image.FillAmount) = (FillDirectionType.LeftToRight, 0.5f));

        // Half of the span from 0.25 to 0.5 is shown, so the coordinates end at 0.375; squashing
        // would leave them at 0.5.
        Assert.Equal(0.375f, MeshOf(image).Uv.ToArray().Max(uv => uv.X));
    }

    [Fact]
    public void AMissingSpriteIsReportedAndDrawsNothingUntilAnotherIsSet()
    {
        var image = AddImage();
        image.AtlasSprite = "Nowhere";
        FrameLoop.Step();
        Assert.Equal(0, MeshOf(image).VertexCount);
        Assert.Null(MaterialOf(image));
        // Single also checks that the problem is reported once and not again on further attempts.
        Assert.Contains("Nowhere", Assert.Single(Problems));
        Problems.Clear();

        image.AtlasSprite = "Panel";
        FrameLoop.Step();
        AssertBox(image, 0, 0, 100, 100);
    }

    [Fact]
    public void PicturesShareAMaterialOnlyWhileTheirTintsAreEqual()
    {
        var red = new Colour(1, 0, 0, 1);
        var (first, second) = (AddImage(image => image.TintColour = red), AddImage(image => image.TintColour = red));
        var shared = MaterialOf(first)!;
        Assert.Same(shared, MaterialOf(second));

        first.TintColour = new Colour(0.6f, 0, 0, 1);
        FrameLoop.Step();
        Assert.Equal(0.3f, MaterialOf(first)!.GetColour("_TintColor").R);
        Assert.Equal(0.5f, MaterialOf(second)!.GetColour("_TintColor").R);
        // The first image has moved to a material of its own, but the second still uses the shared
        // one, which must therefore stay alive.
        Assert.False(shared.IsDestroyed);

        second.BatchingGroup = -1;
        FrameLoop.Step();
        // Group -1 takes the last user away, and that is when the shared material is destroyed.
        Assert.True(shared.IsDestroyed);
        Assert.False(MaterialOf(second)!.IsDestroyed);
    }

    [Fact]
    public void ACopyOfALiveTreeDrawsWithMeshesOfItsOwn()
    {
        var frame = Add<UIBorder>(200, 100, frame => frame.Fill = true);
        var text = AddText("AB", parent: frame);
        var hidden = AddImage();
        hidden.Visibility = VisibilityType.Hidden;

        var copy = frame.SceneObject.Instantiate(Page.Transform);
        var hiddenCopy = hidden.SceneObject.Instantiate(Page.Transform).GetComponent<UIImage>()!;
        var copiedText = copy.GetComponentInChildren<UITextBlock>(false)!;
        // Changing the copy must leave the source alone: at four vertices a letter, "AB" keeps 8
        // while "ABC" has 12.
        copiedText.Text += "C";
        FrameLoop.Step();

        Assert.Equal((8, 12), (MeshOf(text).VertexCount, MeshOf(copiedText).VertexCount));
        Assert.Same(Font, copiedText.FontStyle);
        Assert.Equal(0, MeshOf(hiddenCopy).VertexCount);

        // Destroying the source must not take along meshes or materials the copy relies on, so the
        // copy still covers 200 * 100 = 20000 afterwards.
        frame.SceneObject.Destroy();
        FrameLoop.Step();
        Assert.Equal(20000, AreaOf(copy.GetComponent<UIBorder>()!));
        Assert.False(MaterialOf(copiedText)!.IsDestroyed);
    }
}
