/*
 * Counts frames and turns them into a cosine with a period of 180 frames, whose sign decides which
 * end of the blend the tint lies near.
 */
namespace Fieldora;

/// <summary>Flips its object's tint between two colours every 90 frames.</summary>
public sealed class HUD_ColourPulse : MaterialEffect
{
    private const float Swing = 0.025f;
    private const float DegreesPerFrame = 2;

    public Colour ColorRangeStart1 = new(255, 0, 1, 255);
    public Colour ColorRangeStart2 = new(255, 0, 0, 255);

    private readonly ColourHSV first = new();
    private readonly ColourHSV second = new();
    private readonly ColourHSV blended = new();

    private int framecount;

    protected override void OnFrame()
    {
        float blend = Swing * MathF.Cos(++framecount * DegreesPerFrame * Maths.Deg2Rad);
        first.FromColour(ColorRangeStart1);
        second.FromColour(ColorRangeStart2);
        // A negative blend wraps round to the other end: 0.025 stays as it is, but -0.025 becomes
        // 0.975, so the tint jumps when the sign changes.
        OwnMaterial?.SetColour(ShaderProperty.Tint, blended.SetBlend(first, second, blend < 0 ? blend + 1 : blend).ToColour());
    }
}
