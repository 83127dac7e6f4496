/*
 * Turns a mesh, a material and a view into one OpenGL draw call. Both public Draw methods end in
 * the private one, which gets the program for the shader and its features, binds the texture,
 * fills the uniforms and draws. Meshes, textures, skeletons and surfaces are made on first use by
 * caches keyed on the engine's objects. BeginPass has to be called when bones may have moved, and
 * SetState before a DrawItem is drawn, as that overload leaves the state alone.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Texture = Engine.Texture;

namespace Fieldora.Desktop;

/// <summary>Draws single meshes with materials, and owns everything that this puts on the graphics card.</summary>
internal sealed class Painter : IDisposable
{
    private readonly GL gl;
    private readonly ShaderLibrary shaders;
    private readonly GpuCache<Mesh, GpuMesh> meshes;
    private readonly GpuCache<Texture, GpuTexture> textures;
    private readonly GpuCache<SkinnedRenderer, GpuSkeleton> skeletons;
    private int pass;

    public Painter(GL gl, int samples)
    {
        this.gl = gl;
        shaders = new ShaderLibrary(gl);
        meshes = new(mesh => new GpuMesh(gl, mesh));
        textures = new(texture => new GpuTexture(gl, texture));
        skeletons = new(renderer => new GpuSkeleton(gl, renderer));
        // A surface made anew lacks what was drawn into the old one, while the other caches can
        // build an entry again from its key; hence the huge idle limit.
        Surfaces = new(
            texture => new Surface(gl, texture.PixelWidth, texture.PixelHeight, texture.Antialiased ? samples : 1),
            idleLimit: int.MaxValue - 1);
        gl.DepthFunc(GLEnum.Lequal);
    }

    public GpuCache<RenderTexture, Surface> Surfaces { get; }

    /// <summary>
    /// Counts up until ScreenRenderer takes the number after a picture and sets it back to zero.
    /// </summary>
    public int DrawCalls { get; set; }

    public IEnumerable<string> ShaderVariants => shaders.Variants;

    /// <summary>Puts a texture on the graphics card now, and for good.</summary>
    public void Keep(Texture texture) => textures.Keep(texture).Bind();

    /// <summary>Does the work that a renderer's first draw would.</summary>
    public void Prepare(SkinnedRenderer renderer)
    {
        // Without one weight for each vertex, Draw treats the mesh as rigid and uses no skeleton.
        if (renderer.Mesh is { IsDestroyed: false } mesh && mesh.BoneWeights.Length == mesh.VertexCount)
        {
            skeletons[renderer].PiecesOf(mesh);
            meshes[mesh].Bind(needsNormals: true);
        }
    }

    /// <summary>Says that bones may have moved since the last draw.</summary>
    public void BeginPass() => pass++;

    /// <summary>Sets blending, depth and culling as a shader asks.</summary>
    public void SetState(ShaderDefinition definition)
    {
        Switch(GLEnum.DepthTest, definition.DepthTest);
        Switch(GLEnum.CullFace, !definition.TwoSided);
        Switch(GLEnum.Blend, definition.Blend != BlendMode.Opaque);
        gl.DepthMask(definition.DepthWrite);
        GLEnum kept = definition.Blend == BlendMode.Additive ? GLEnum.One : GLEnum.OneMinusSrcAlpha;
        // Alpha has its own factors so that coverage adds up: 0.5 drawn over 0.5 leaves 0.5 + 0.5
        // * 0.5 = 0.75, where SrcAlpha as the first factor would leave 0.5.
        gl.BlendFuncSeparate(GLEnum.SrcAlpha, kept, GLEnum.One, GLEnum.OneMinusSrcAlpha);
    }

    public void Draw(in DrawItem item, Material material, in View view)
    {
        var geometry = new Geometry(item.Mesh, item.SubMesh, item.Renderer.MeshToWorld);
        if (item.Renderer is not SkinnedRenderer { Bones.Length: > 0 } skinned
            || item.Mesh.BoneWeights.Length != item.Mesh.VertexCount)
        {
            // A mesh without bones or with unmatched weights is not cut into pieces; it goes out
            // whole and moves only with its renderer's placement.
            Draw(geometry, [Range.All], material, view, ShaderFeatures.None);
            return;
        }

        GpuSkeleton skeleton = skeletons[skinned];
        skeleton.Bind(pass);
        SkinPieces pieces = skeleton.PiecesOf(item.Mesh);
        // Leaves out pieces that are out of view. When none remains, the private Draw returns
        // before it asks for a program.
        List<Range> ranges = pieces.InView(item.SubMesh, skeleton.Matrices, new ViewVolume(view.WorldToClip));
        ShaderFeatures features = ShaderFeatures.Skinned | (pieces.BlendsBones ? ShaderFeatures.BlendedBones : 0);
        Draw(geometry, CollectionsMarshal.AsSpan(ranges), material, view, features);
    }

    /// <summary>Draws a mesh that belongs to no object, in its material's state.</summary>
    public void Draw(Mesh mesh, Material material, in View view, PrimitiveType primitive = PrimitiveType.Triangles)
    {
        SetState(material.Shader.Definition);
        Draw(new Geometry(mesh, 0, Matrix4x4.Identity, primitive), [Range.All], material, view, ShaderFeatures.None);
    }

    public void Sweep()
    {
        meshes.Sweep();
        textures.Sweep();
        skeletons.Sweep();
        Surfaces.Sweep();
    }

    public void Dispose()
    {
        meshes.Dispose();
        textures.Dispose();
        skeletons.Dispose();
        Surfaces.Dispose();
        shaders.Dispose();
    }

    private void Draw(in Geometry geometry, ReadOnlySpan<Range> ranges, Material material, in View view, ShaderFeatures features)
    {
        // A shader that does not compile has no program, so its meshes are left out and the rest
        // of the picture is still drawn.
        if (ranges.IsEmpty || shaders.Get(material.Shader, features | ShaderLibrary.FeaturesOf(material)) is not { } program)
        {
            return;
        }

        Bind(material.MainTexture);
        program.Use(view, material, geometry.Placement);
        // A mirroring placement, such as a scale of -1 on x, has a negative determinant and
        // reverses the triangles' winding. Without the switch, culling would remove the sides that
        // face the camera.
        gl.FrontFace(geometry.Placement.GetDeterminant() < 0 ? GLEnum.Ccw : GLEnum.CW);
        meshes[geometry.Mesh].Draw(geometry.SubMesh, ranges, program.NeedsNormals, geometry.Primitive);
        DrawCalls++;
    }

    private void Bind(Texture? texture)
    {
        // With no texture the former binding stays, and FeaturesOf leaves Textured out of the
        // variant.
        if (texture is RenderTexture { IsDestroyed: false } target)
        {
            gl.BindTexture(GLEnum.Texture2D, Surfaces[target].Texture);
        }
        else if (texture != null)
        {
            textures[texture].Bind();
        }
    }

    private void Switch(GLEnum capability, bool on)
    {
        if (on)
        {
            gl.Enable(capability);
        }
        else
        {
            gl.Disable(capability);
        }
    }

    private readonly record struct Geometry(
        Mesh Mesh, int SubMesh, Matrix4x4 Placement, PrimitiveType Primitive = PrimitiveType.Triangles);
}
