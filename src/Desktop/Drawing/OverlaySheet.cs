namespace Fieldora.Desktop;

/// <summary>The overlay's quads that show parts of one picture, and so take one draw.</summary>
internal abstract class OverlaySheet(Material material)
{
    private readonly QuadBuffer quads = new();
    private readonly Mesh mesh = new("Overlay");

    public Material Material => material;

    /// <summary>What was added since the last call, in screen pixels.</summary>
    public Mesh Flush() => quads.Flush(mesh);

    /// <summary>The part is given in shares of the picture, from its top left.</summary>
    protected void Add(Rect area, Rect part, Colour colour)
    {
        quads.Add(new Vector3(area.XMin, area.YMin, 0), colour, new Vector2(part.XMin, 1 - part.YMax));
        quads.Add(new Vector3(area.XMin, area.YMax, 0), colour, new Vector2(part.XMin, 1 - part.YMin));
        quads.Add(new Vector3(area.XMax, area.YMax, 0), colour, new Vector2(part.XMax, 1 - part.YMin));
        quads.Add(new Vector3(area.XMax, area.YMin, 0), colour, new Vector2(part.XMax, 1 - part.YMax));
    }
}
