/*
 * Adds small people made of boxes to a mesh that the caller is building. AddFan and AddSubstitute
 * choose a shirt and a mood, and Add builds the body, with RaiseArms for those who cheer. The
 * model's Extra value carries the marks for the shader while a person is built. The random draws
 * come from the caller's Scatter, so adding, dropping or moving one changes the people after it.
 */
namespace Fieldora.Scenes;

/// <summary>A block person standing at the origin and facing -z, marked up for the crowd shader to move.</summary>
internal static class Spectator
{
    private const float Loyalty = 0.45f;
    private const float CheeringShare = 0.3f;
    private const float ScarfShare = 0.1f;
    private const float CapShare = 0.2f;
    private const float ArmLiveliness = 1.6f;

    private static readonly int[] Shirts = [0xF0453A, 0x2D8CFF, 0xFFC933, 0xF4F8FF, 0xFF8A2A, 0x9B6BEA, 0x27C4B4, 0xFF7FB0];
    private static readonly int[] ClubColours = [0xF0453A, 0x2D8CFF, 0xFFC933, 0xF4F8FF];
    private static readonly int[] Skins = [0xFFD9B3, 0xF5C08F, 0xDDA06A, 0xB0733F, 0x84512E];
    private static readonly int[] Hairs = [0x2A2028, 0x4A2E1E, 0x7A4722, 0xE8B84A, 0xC8582A, 0xC4C8D4, 0x35262A];
    private static readonly Colour Eyes = Colour.Hex(0x1B2440);

    public static Colour SectionColour(Scatter scatter) => scatter.Pick(ClubColours);

    /// <summary>
    /// The draws happen in order: loyalty, then a shirt for those who are not loyal, then the mood.
    /// </summary>
    public static void AddFan(BoxModel model, Colour clubColour, Scatter scatter) =>
        Add(model, scatter.Next() < Loyalty ? clubColour : scatter.Pick(Shirts), scatter.Next(), scatter);

    public static void AddSubstitute(BoxModel model, Colour tracksuit, Scatter scatter) => Add(model, tracksuit, mood: 1, scatter);

    /// <summary>The lower the mood number, the more the person cheers.</summary>
    private static void Add(BoxModel model, Colour shirt, float mood, Scatter scatter)
    {
        Colour skin = scatter.Pick(Skins);
        // The first number differs from person to person; the second runs from 1.2 at mood 0 down
        // to 0.2 at mood 1, which substitutes have.
        model.Extra = new Vector2(scatter.Next(), 1.2f - mood);
        model.Box(new(0, 0.32f, 0), new(0.56f, 0.64f, 0.36f), shirt)
            .Box(new(0, 0.82f, 0), new(0.46f, 0.38f, 0.42f), skin)
            .Box(new(0, 1.05f, 0.04f), new(0.5f, 0.14f, 0.42f), scatter.Next() < CapShare ? shirt : scatter.Pick(Hairs));
        foreach (float side in Ground.Signs)
        {
            // The face lies at z = -0.21, so the eyes sit just in front of it.
            model.Panel(new(side * 0.11f, 0.84f, -0.215f), Vector3.UnitX * 0.04f, Vector3.UnitY * 0.06f, Vector3.Back, Eyes);
        }

        if (mood < CheeringShare)
        {
            // A mood of 0.05 raises the arms and a scarf, 0.2 only the arms.
            RaiseArms(model, skin, mood < ScarfShare ? shirt : null);
        }

        // Without this, whatever is added to the same model next would carry this person's marks.
        model.Extra = Vector2.Zero;
    }

    private static void RaiseArms(BoxModel model, Colour skin, Colour? scarf)
    {
        // Only the second number grows, so the arms keep the first in common with their body.
        model.Extra *= new Vector2(1, ArmLiveliness);
        foreach (float side in Ground.Signs)
        {
            model.Box(new(side * 0.36f, 0.82f, -0.05f), new(0.15f, 0.66f, 0.15f), skin, new(0, 0, side * -8));
        }

        if (scarf is { } colour)
        {
            // The white band is slightly higher and deeper than the scarf, so it shows on both
            // faces.
            model.Box(
                new(0, 1.3f, -0.1f), new(1, 0.26f, 0.05f), colour).Box(new(0, 1.3f, -0.1f), new(0.3f, 0.27f, 0.07f), Colour.White);
        }
    }
}
