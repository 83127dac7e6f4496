/*
 * Checks when materials, meshes and textures are copied and when they are shared, by changing one
 * side and reading the other. It also covers normals, image loading and the matrices of a skin
 * whose bones cannot be drawn.
 */
namespace Engine.Tests;

/// <summary>Who owns and who shares materials, meshes and textures.</summary>
public sealed class AssetTests : EngineTest
{
    [Fact]
    public void RenderersOwnMaterialIsCopiedOnceAndNotSharedWithItsClone()
    {
        var shared = new Material("Kivo/Diffuse");
        MeshRenderer renderer = MeshRenderer.AddTo(new SceneObject(), new Mesh(), shared);
        // Reading Material gives the renderer its own copy, so red never reaches the shared one.
        // The clone starts from red but gets a separate copy.
        renderer.Material.Colour = Colour.Red;
        Renderer clone = renderer.SceneObject.Instantiate().GetComponent<Renderer>()!;
        Assert.Equal(Colour.Red, clone.Material.Colour);

        clone.Material.Colour = Colour.Blue;
        // Once the renderer has its own copy, SharedMaterial returns that copy too and no longer
        // the material passed in.
        Assert.Same(renderer.Material, renderer.SharedMaterial);
        Assert.Equal([Colour.White, Colour.Red], [shared.Colour, renderer.Material.Colour]);
    }

    [Fact]
    public void MeshCopiesWhatItIsGivenAndFacesTheSideItIsClockwiseFrom()
    {
        Vector3[] corners = [Vector3.Zero, Vector3.Up, Vector3.Right];
        var mesh = new Mesh { Vertices = corners, Triangles = [0, 1, 2, 0, 0, 0] };
        // The mesh must not see this change. If it kept the caller's array, the normal would turn
        // to Forward and the top of the bounds would drop to 0.
        corners[1] = Vector3.Down;
        mesh.RecalculateNormals();

        Assert.Equal(Vector3.Back, mesh.Normals[0]);
        Assert.Equal(new Vector3(1, 1, 0), mesh.Bounds.Max);
    }

    [Fact]
    public void TextureSurvivesAPngFileAndReportsItsLogicalSize()
    {
        string path = Path.GetTempFileName();
        File.WriteAllBytes(path, Texture.Painted(4, 2, (_, row) => row == 0 ? Colour.Red : Colour.Clear).EncodePng());
        var loaded = Texture.FromFile(path, texelScale: 2);

        Assert.Equal((2, 1), (loaded.Width, loaded.Height));
        // Size is given in logical units, 4 by 2 texels at scale 2 being 2 by 1, but GetPixel
        // counts texels, so column 3 is valid.
        Assert.Equal([Colour.Red, Colour.Clear], [loaded.GetPixel(3, 0), loaded.GetPixel(3, 1)]);
        Assert.False(loaded.LoadImage("not a picture"u8.ToArray()));
        File.Delete(path);
    }

    [Fact]
    public void SkinOnAnInactiveOrParkedBoneCollapsesAndLeavesTheBoundsFinite()
    {
        Transform[] bones = [new SceneObject().Transform, new SceneObject().Transform, new SceneObject().Transform];
        SkinnedRenderer skin = new SceneObject().AddComponent<SkinnedRenderer>();
        skin.Bind(new Mesh(), bones);
        bones[0].Position = Vector3.Right;
        bones[1].SceneObject.SetActive(false);
        bones[2].Position = new Vector3(float.MaxValue, 0, 0);

        var matrices = new Matrix4x4[3];
        skin.WriteSkinMatrices(matrices);
        // A zero matrix draws all of a bone's vertices together at one point. The inactive and the
        // parked bone both get one, and neither may pull the bounds away from the first bone.
        Assert.Equal([Matrix4x4.CreateTranslation(Vector3.Right), default, default], matrices);
        Assert.Equal(Vector3.Right, skin.Bounds.Centre);
    }
}
