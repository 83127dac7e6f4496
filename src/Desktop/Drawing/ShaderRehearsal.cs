/*
 * Works through a fixed list of looks, one with each call of DrawNext, which spreads the driver's
 * work over many pictures. For each look it builds a small scene of a triangle, a camera and
 * perhaps a light, renders it into a tiny texture by way of the ordinary renderers, and destroys
 * it again. A look has to match the game's own drawing in shader, features, texture, light and
 * antialiasing, or another variant is made ready than the one needed.
 */
using static Fieldora.Desktop.ShaderFeatures;

namespace Fieldora.Desktop;

/// <summary>
/// Draws a triangle out of sight in each way that the game draws things. A driver finishes compiling a shader only when it
/// is drawn with, and some do so again for each kind of texture, target and lighting.
/// </summary>
internal sealed class ShaderRehearsal
{
    private const int TargetSize = 4;

    /// <summary>In the order in which a run first needs them. A slow machine shows about 45 pictures before the menu.</summary>
    private static readonly Look[] Looks =
    [
        new("Kivo/GUI/TransparentSolid", VertexColour),
        new("Kivo/Crowd"),
        new("Kivo/GUI/Transparent", VertexColour, Picture.Page),
        new("Kivo/GUI/Text/Basic", VertexColour | Outline, Picture.Page),
        new("Kivo/Diffuse"),
        new("Kivo/Unlit/Tint", None, Picture.Square),
        new("Kivo/Character/CharacterHair", Skinned),
        new("Kivo/Character/CharacterEyes", Skinned),
        new("Kivo/Character/CharacterShoes", Skinned),
        new("Kivo/Character/CharacterSkin", Skinned),
        new("Kivo/Character/CharacterCloth", Skinned, Picture.Odd),
        new("Kivo/Character/CharacterCloth", Skinned),
        new("Kivo/Unlit/Overlay"),
        new("Kivo/GUI/Transparent", None, Picture.Odd),
        new("Kivo/GUI/Transparent", None, Picture.Square),
        new("Kivo/GUI/Transparent", None, Picture.Page),
        new("Kivo/Diffuse", Sunlit: true),
        new("Kivo/Pitch", Sunlit: true),
        new("Kivo/Crowd", Sunlit: true),
        new("Kivo/Banner", Sunlit: true),
        new("Kivo/Character/CharacterShoes", Skinned, Sunlit: true),
        new("Kivo/Character/CharacterSkinBaked", Skinned, Sunlit: true),
        new("Kivo/Character/CharacterHairBaked", Skinned, Sunlit: true),
        new("Kivo/Character/CharacterEyesBaked", Skinned, Sunlit: true),
        new("Kivo/Character/CharacterCloth", Skinned, Picture.Odd, Sunlit: true),
        new("Kivo/Unlit/Tint"),
        new("Kivo/Ghost"),
        new("Kivo/GoalNets"),
        new("Kivo/Unlit/Additive"),
        new("Kivo/Unlit/Additive", None, Picture.Square),
        new("Kivo/GUI/Transparent", VertexColour, Picture.OddPage),
        new("Kivo/Diffuse", VertexColour, Picture.OddPage),
        new("Kivo/DiffuseTwoSided", VertexColour, Picture.Page),
        new("Kivo/DiffuseTint"),
        new("Kivo/Diffuse", Antialiased: false),
        new("Kivo/Unlit/Tint", None, Picture.Square, Antialiased: false),
    ];

    /// <summary>
    /// There are 36 looks, so at one for each picture they are through before the 45th.
    /// </summary>
    private readonly Queue<Look> waiting = new(Looks);

    /// <summary>Pages are baked pictures, which have smaller levels. The sides of an odd picture are no power of two.</summary>
    private enum Picture
    {
        /// <summary>
        /// Leaves the material without a texture, and so asks for the variant without TEXTURED.
        /// </summary>
        Nothing,
        Square,
        Odd,
        Page,
        OddPage,
    }

    public void DrawNext()
    {
        // The look leaves the queue before its shader is looked up, so an unknown shader costs one
        // turn and does not hold up the rest.
        if (!waiting.TryDequeue(out Look? look) || Shader.Find(look.Shader) is null)
        {
            return;
        }

        var stage = new SceneObject("Rehearsal");
        AddTriangle(stage, look);
        if (look.Sunlit)
        {
            stage.AddComponent<Light>().Shadows = ShadowMode.Hard;
        }

        Camera camera = new SceneObject("Camera", stage.Transform).AddComponent<Camera>();
        camera.Transform.LocalPosition = Vector3.Back * 2;
        camera.Scope = stage.Transform;
        // Painter gives the surface the screen's number of samples when this is antialiased, and
        // one sample otherwise.
        camera.TargetTexture = new RenderTexture(TargetSize, TargetSize) { Antialiased = look.Antialiased };
        camera.Render();
        // The target is no object of the stage and needs its own call, made while the camera can
        // still be asked for it.
        camera.TargetTexture.DestroyNow();
        stage.DestroyNow();
    }

    private static void AddTriangle(SceneObject stage, Look look)
    {
        // Origin, up, right runs clockwise with x to the right and y up. Painter takes clockwise
        // as the front, so culling spares the triangle.
        var mesh = new Mesh { Vertices = [Vector3.Zero, Vector3.UnitY, Vector3.UnitX], Triangles = [0, 1, 2] };
        var material = new Material(look.Shader) { MainTexture = TextureLike(look.Picture) };
        // Skinned has no keyword and adds nothing here; it comes from the kind of renderer chosen
        // below.
        material.Keywords = [.. ShaderLibrary.KeywordsOf(look.Features)];
        if (!look.Features.HasFlag(Skinned))
        {
            MeshRenderer.AddTo(stage, mesh, material);
            return;
        }

        // One weight for each of the three vertices: with any other number Painter would draw the
        // mesh as rigid, and the skinned variant would not be compiled.
        mesh.BoneWeights = [new(0), new(0), new(0)];
        SkinnedRenderer renderer = stage.AddComponent<SkinnedRenderer>();
        renderer.Material = material;
        renderer.Bind(mesh, stage.Transform);
    }

    private static Texture? TextureLike(Picture picture)
    {
        // A side of 12 is no power of two, while 16 is one.
        int side = picture is Picture.Odd or Picture.OddPage ? 12 : 16;
        TextureFilter filter = picture is Picture.Page or Picture.OddPage ? TextureFilter.Trilinear : TextureFilter.Bilinear;
        return picture == Picture.Nothing ? null : new Texture(side, side) { Filter = filter };
    }

    /// <summary>
    /// Textured is not listed in a look's features, since it follows from the picture once the
    /// material has a texture.
    /// </summary>
    private sealed record Look(
        string Shader, ShaderFeatures Features = None, Picture Picture = Picture.Nothing,
        bool Sunlit = false, bool Antialiased = true);
}
