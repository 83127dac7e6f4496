namespace Fieldora.Scenes;

/// <summary>Confetti and turning rays for any screen. Each is an element that marks where the effect has its middle.</summary>
public static class Festive
{
    private const int Rays = 12;

    /// <summary>Cubes that burst out each time the element is switched on.</summary>
    public static UIElement Burst(string name, int cubes = 90) => Confetti(name, cubes, confetti =>
    {
        (confetti.SpeedMin, confetti.SpeedMax, confetti.Spread, confetti.GravityMult) = (250, 820, 110, 900);
        (confetti.DecaySpeedMin, confetti.DecaySpeedMax, confetti.EmmitLifetime) = (2.2f, 3f, 0.15f);
    });

    /// <summary>Cubes that keep shooting up, from the foot of a screen to its top.</summary>
    public static UIElement Fountain(string name, int cubes = 140) => Confetti(name, cubes, confetti =>
    {
        (confetti.SpeedMin, confetti.SpeedMax, confetti.Spread, confetti.GravityMult) = (700, 1080, 17, 620);
        (confetti.DecaySpeedMin, confetti.DecaySpeedMax, confetti.EmmitLifetime) = (1.2f, 1.5f, 3.4f);
        confetti.RepeatForever = true;
    });

    public static UIElement StarGlow(string name, float radius, Colour colour)
    {
        const float width = 180f / Rays;
        Mesh mesh = Shapes.Rays(Rays, radius, colour, width, firstAt: width / 2);
        UIElement middle = Middle(name);
        Shapes.Show("Rays", middle.Transform, mesh, Materials.Tinted(Colour.White))
            .SceneObject.AddComponent<HUD_StarGlowRotate>().RotVal = 30;
        return middle;
    }

    private static UIElement Middle(string name) => Kit.Layered(name).Raised(1).Sized(2, 2).At(Anchor.Centre);

    private static UIElement Confetti(string name, int cubes, Action<HUD_MeshParticles> launch)
    {
        // An alpha above 1 keeps a cube opaque for most of its flight.
        const float lasting = 4;
        UIElement middle = Middle(name);
        var source = new SceneObject("Cubes", middle.Transform);
        source.Transform.LocalScale = new Vector3(1, 1, 0.01f);
        source.AddComponent<MeshRenderer>().SharedMaterial = Materials.Particles;
        HUD_MeshParticles confetti = source.AddComponent<HUD_MeshParticles>();
        (confetti.ColorRangeStart1, confetti.ColorRangeStart2) = (Colour.Hex(0xFFF04D, lasting), Colour.Hex(0xA65CFF, lasting));
        (confetti.NumberParticles, confetti.ScaleMin, confetti.ScaleMax) = (cubes, 4, 9);
        (confetti.InitialRnd, confetti.RndRotSpeed) = (360, 500);
        launch(confetti);
        return middle;
    }
}
