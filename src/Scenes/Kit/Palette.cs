namespace Fieldora.Scenes;

/// <summary>The colours of every screen.</summary>
public static class Palette
{
    public static readonly Colour Ink = Colour.Hex(0x0B1226);
    public static readonly Colour Navy = Colour.Hex(0x14213D);
    public static readonly Colour Slate = Colour.Hex(0x35508F);
    public static readonly Colour Mist = Colour.Hex(0xC3CDE3);
    public static readonly Colour Sky = Colour.Hex(0x5BC0FF);

    /// <summary>For the one main action of a screen.</summary>
    public static readonly Colour Green = Colour.Hex(0x3DDC5A);

    /// <summary>For all other actions.</summary>
    public static readonly Colour Blue = Colour.Hex(0x2D8CFF);

    /// <summary>For rewards.</summary>
    public static readonly Colour Gold = Colour.Hex(0xFFC933);

    /// <summary>For loss and danger.</summary>
    public static readonly Colour Red = Colour.Hex(0xF0453A);

    /// <summary>For what cannot be used yet.</summary>
    public static readonly Colour Locked = Colour.Hex(0x66728F);
}
