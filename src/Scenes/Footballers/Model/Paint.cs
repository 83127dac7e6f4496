namespace Fieldora.Scenes;

/// <summary>
/// What part of a footballer is made of: a character shader, and the vertex colour that tells it which shade to use.
/// </summary>
internal readonly record struct Paint(string Shader, Colour Key)
{
    public static readonly Paint Shirt = new(CharacterShaders.Cloth, new(1, 0, 0, 1));
    public static readonly Paint Shorts = new(CharacterShaders.Cloth, new(0, 1, 0, 1));
    public static readonly Paint Socks = new(CharacterShaders.Cloth, new(0, 0, 1, 1));
    public static readonly Paint Leather = new(CharacterShaders.Shoes, Colour.White);
    public static readonly Paint Ink = Leather.Darkened(0.06f);
    public static readonly Paint Skin = new(CharacterShaders.Skin, Colour.White);
    public static readonly Paint White = new(CharacterShaders.Eyes, Colour.White);
    public static readonly Paint Iris = new(CharacterShaders.Eyes, Colour.Black);

    /// <summary>One of the footballer's six hair shades, 0 being the darkest.</summary>
    public static Paint Hair(int shade) =>
        new(CharacterShaders.Hair, new(CharacterShaders.HairRampStart + shade * CharacterShaders.HairRampStep, 0, 0, 1));

    /// <summary>For cloth and boots only.</summary>
    public Paint Darkened(float brightness) => this with { Key = (Key * brightness).WithAlpha(1) };
}
