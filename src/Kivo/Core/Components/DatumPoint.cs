namespace Kivo;

/// <summary>Marks a reference point for authors.</summary>
public sealed class DatumPoint : Component
{
    public float datumRadius = 1f;
    public Colour datumColour = Colour.Yellow;
    public bool datumEnabled = true;
    public bool lockY = true;
    public float lockYTo;
}
