namespace Fieldora;

/// <summary>The names of the shaders that footballers are drawn with.</summary>
public static class CharacterShaders
{
    public const string Shoes = Prefix + "Shoes";
    public const string Cloth = Prefix + "Cloth";
    public const string Skin = Prefix + "Skin";
    public const string Hair = Prefix + "Hair";
    public const string Eyes = Prefix + "Eyes";

    /// <summary>Hair takes its six colours from a vertex's red channel, starting here and a step apart.</summary>
    public const float HairRampStart = 0.5f;
    public const float HairRampStep = 0.06f;

    private const string Prefix = "Kivo/Character/Character";
}
