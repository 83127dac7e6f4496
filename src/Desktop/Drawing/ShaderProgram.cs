/*
 * Builds a program from one source that holds both stages, and fills its uniforms before a draw.
 * Uniforms whose names begin with an underscore are material properties, found by asking the
 * linked program; the others are set by the host under fixed names. A program keeps its uniforms,
 * so Use sends the view's only when the view has changed, but the placement and the material's
 * each time.
 */
using Silk.NET.OpenGL;
using Shader = Engine.Shader;

namespace Fieldora.Desktop;

/// <summary>One compiled variant of a shader, and the way its uniforms are filled.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly GL gl;
    private readonly uint handle;
    private readonly List<(int Id, int Location, bool IsFloat)> properties = [];
    private readonly int meshToWorld;
    private readonly int textureScaleOffset;
    private readonly int worldToClip;
    private readonly int towardsLight;
    private readonly int keyLight;
    private readonly int shadeLight;
    private readonly int viewDirection;
    private readonly int time;
    private readonly int definitionScalar;
    private View? view;

    /// <exception cref="InvalidDataException">With the driver's complaint, when the source does not compile.</exception>
    public ShaderProgram(GL gl, string source)
    {
        this.gl = gl;
        handle = gl.CreateProgram();
        Link(source);
        FindProperties();
        // The fields bear the uniforms' names, so renaming one means renaming it in the shaders. A
        // uniform that the program does not use gives -1, which OpenGL ignores when it is set.
        meshToWorld = gl.GetUniformLocation(handle, nameof(meshToWorld));
        textureScaleOffset = gl.GetUniformLocation(handle, nameof(textureScaleOffset));
        worldToClip = gl.GetUniformLocation(handle, nameof(worldToClip));
        towardsLight = gl.GetUniformLocation(handle, nameof(towardsLight));
        keyLight = gl.GetUniformLocation(handle, nameof(keyLight));
        shadeLight = gl.GetUniformLocation(handle, nameof(shadeLight));
        viewDirection = gl.GetUniformLocation(handle, nameof(viewDirection));
        time = gl.GetUniformLocation(handle, nameof(time));
        definitionScalar = gl.GetUniformLocation(handle, nameof(definitionScalar));
        NeedsNormals = gl.GetAttribLocation(handle, "normal") >= 0;
        // Uniform1 writes to the program in use. The sampler's unit stays with the program, so
        // setting it once is enough.
        gl.UseProgram(handle);
        gl.Uniform1(gl.GetUniformLocation(handle, "bones"), GpuSkeleton.Unit);
    }

    public bool NeedsNormals { get; }

    public void Use(in View wanted, Material material, Matrix4x4 placement)
    {
        gl.UseProgram(handle);
        if (view != wanted)
        {
            SetView(wanted);
        }

        // Needs no transposing: Matrix4x4 keeps its translation in the last row, elements 12 to 14
        // in memory, which is where GLSL has its last column.
        gl.UniformMatrix4(meshToWorld, 1, false, (float*)&placement);
        (Vector2 scale, Vector2 offset) = (material.MainTextureScale, material.MainTextureOffset);
        gl.Uniform4(textureScaleOffset, scale.X, scale.Y, offset.X, offset.Y);
        foreach ((int id, int location, bool isFloat) in properties)
        {
            if (isFloat)
            {
                gl.Uniform1(location, material.GetFloat(id));
            }
            else
            {
                // Whatever is not a single float goes out as four, so an underscore uniform has to
                // be a float or a vec4.
                gl.Uniform4(location, material.GetVector(id));
            }
        }
    }

    public void Dispose() => gl.DeleteProgram(handle);

    private void SetView(View wanted)
    {
        view = wanted;
        Matrix4x4 matrix = wanted.WorldToClip;
        gl.UniformMatrix4(worldToClip, 1, false, (float*)&matrix);
        gl.Uniform3(towardsLight, wanted.TowardsLight);
        gl.Uniform3(keyLight, wanted.Key);
        gl.Uniform3(shadeLight, wanted.Shade);
        gl.Uniform3(viewDirection, wanted.Direction);
        gl.Uniform1(time, wanted.Time);
        // Shaders without this uniform do not ask the UI manager.
        if (definitionScalar >= 0)
        {
            gl.Uniform1(definitionScalar, Kivo.UIManager.DefinitionScalar);
        }
    }

    private void Link(string source)
    {
        // GLSL wants #version ahead of all else, so it is put on here, before the library's
        // defines. VERTEX tells the two stages of the one source apart.
        Attach(ShaderType.VertexShader, $"#version 330 core\n#define VERTEX\n{source}");
        Attach(ShaderType.FragmentShader, $"#version 330 core\n{source}");
        gl.LinkProgram(handle);
        if (gl.GetProgram(handle, GLEnum.LinkStatus) == 0)
        {
            throw new InvalidDataException(gl.GetProgramInfoLog(handle));
        }
    }

    private void Attach(ShaderType type, string source)
    {
        uint stage = gl.CreateShader(type);
        gl.ShaderSource(stage, source);
        gl.CompileShader(stage);
        if (gl.GetShader(stage, GLEnum.CompileStatus) == 0)
        {
            throw new InvalidDataException(gl.GetShaderInfoLog(stage));
        }

        gl.AttachShader(handle, stage);
        // Only marks the stage for deletion; it lives on while it is attached to the program.
        gl.DeleteShader(stage);
    }

    private void FindProperties()
    {
        // Only a linked program can list its active uniforms, so this has to follow Link. Those
        // that the driver dropped as unused are missing and cost nothing in Use.
        for (uint i = 0; i < gl.GetProgram(handle, GLEnum.ActiveUniforms); i++)
        {
            string name = gl.GetActiveUniform(handle, i, out _, out UniformType type);
            if (name.StartsWith('_'))
            {
                properties.Add((Shader.PropertyId(name), gl.GetUniformLocation(handle, name), type == UniformType.Float));
            }
        }
    }
}
