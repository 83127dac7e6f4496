namespace Fieldora;

/// <summary>The material properties that effects write.</summary>
public static class ShaderProperty
{
    /// <summary>Doubled by the shaders, so that 0.5 changes nothing.</summary>
    public const string Tint = "_TintColor";

    /// <summary>A colour that is blended in by its alpha.</summary>
    public const string Lerp = "_LerpColor";
    public const string Sheen = "_SheenColor";
    public const string SheenScroll = "_SheenScroll";
}
