namespace Engine;

/// <summary>One entry of the shader table: a source file, its switches, render state and default properties.</summary>
public sealed record ShaderDefinition
{
    public string Source { get; init; } = "";

    public string[] Defines { get; init; } = [];

    public BlendMode Blend { get; init; }

    public int Queue { get; init; } = RenderQueue.Geometry;

    public bool DepthTest { get; init; } = true;

    public bool DepthWrite { get; init; } = true;

    public bool TwoSided { get; init; }

    public bool CastsShadows { get; init; }

    /// <summary>Default values by property name: one number for a float, four for a colour or vector.</summary>
    public Dictionary<string, float[]> Properties { get; init; } = [];
}
