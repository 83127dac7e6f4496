namespace Fieldora.Scenes;

/// <summary>What shows the user that a touch was heard: rings, trails and the dust of a boost.</summary>
public static class TouchArt
{
    private const float RingRadius = 1f;

    /// <summary>The tint shader doubles its colour, and the game tints these shapes at full strength.</summary>
    private static readonly Colour Halved = new(0.5f, 0.5f, 0.5f, 0.5f);

    /// <summary>Pops up where a touch lands, pulses for as long as it is held there, and spreads out as it fades.</summary>
    public static SceneObject Ring(string name, Transform parent, Colour colour)
    {
        var root = new SceneObject(name, parent);
        Transform size = new SceneObject("Size", root.Transform).Transform;
        LayOnGrass("Ring", size, new BoxModel()
            .RimmedBand(FlatShapes.Circle, RingRadius * 0.76f, RingRadius, colour)
            .RimmedBand(FlatShapes.Circle, 0f, RingRadius * 0.2f, colour));

        Timeline.Marker(
            root,
            grow => grow.Tween(Track.Scale(size), new Vector3(0.3f), Vector3.One),
            pulse => pulse.Pulse(size, 0.8f),
            fade => fade.Leave(Track.Scale(size), new Vector3(1.4f)).FadeOut(size));
        root.SetActive(false);
        return root;
    }

    /// <summary>A strip 1 wide from z 0 to 1 that grows stronger towards its far end.</summary>
    public static SceneObject Trail(string name, Transform parent)
    {
        const int Steps = 8;
        const float HalfWidth = 0.3f;

        var strip = new BoxModel();
        for (int i = 0; i < Steps; i++)
        {
            float near = (float)i / Steps;
            float far = (i + 1f) / Steps;
            Colour shade = Colour.White.WithAlpha(Maths.Lerp(0.15f, 0.55f, far));
            strip.Face(shade, new(-HalfWidth, 0, near), new(-HalfWidth, 0, far), new(HalfWidth, 0, far), new(HalfWidth, 0, near));
        }

        var root = new SceneObject(name, parent);
        strip.Show("Strip", root.Transform, Materials.Tinted(Colour.White));
        root.SetActive(false);
        return root;
    }

    /// <summary>The ring at the far end of a trail.</summary>
    public static SceneObject Target(Transform parent)
    {
        var root = new SceneObject("TargetMarker", parent);
        LayOnGrass("TargetMarkerInner", root.Transform, new BoxModel().Band(FlatShapes.Circle, 0f, 0.55f, Halved));
        LayOnGrass("TargetMarkerOuter", root.Transform, new BoxModel().Band(FlatShapes.Circle, 0.75f, 0.95f, Colour.White));
        root.SetActive(false);
        return root;
    }

    public static ParticleEmitter BoostTrail(string name, Transform parent)
    {
        ParticleEmitter dust = Cubes(name, parent, [Colour.White, Colour.Hex(0xBDF3FF), Palette.Gold]);
        dust.EmissionRate = 0f;
        dust.EmissionPerDistance = 5f;
        dust.SpawnBox = new Vector3(0.5f, 0.3f, 0.5f);
        dust.StartSpeed = (1f, 3f);
        dust.Lifetime = (0.3f, 0.5f);
        return dust;
    }

    /// <summary>Goes off once each time it is activated.</summary>
    public static SceneObject Burst(string name, Transform parent)
    {
        ParticleEmitter sparks = Cubes(name, parent, [Colour.White, Palette.Gold, Colour.Hex(0xFF8A2B)]);
        sparks.Loops = false;
        sparks.EmissionRate = 0f;
        sparks.Burst = 28;
        sparks.Spread = 70f;
        sparks.StartSpeed = (6f, 12f);
        sparks.Lifetime = (0.35f, 0.6f);
        sparks.Gravity = Vector3.Down * 24f;
        return sparks.SceneObject;
    }

    private static ParticleEmitter Cubes(string name, Transform parent, Colour[] colours)
    {
        var holder = new SceneObject(name, parent);
        ParticleEmitter emitter = holder.AddComponent<ParticleEmitter>();
        emitter.SharedMaterial = Materials.Particles;
        emitter.Look = ParticleLook.Cube;
        emitter.WorldSpace = true;
        emitter.MaxParticles = 64;
        emitter.StartColours = colours;
        emitter.StartSize = (0.2f, 0.38f);
        emitter.Spin = (-360f, 360f);
        emitter.EndTint = Colour.White;
        emitter.EndScale = 0f;
        holder.SetActive(false);
        return emitter;
    }

    private static void LayOnGrass(string name, Transform parent, BoxModel outline)
    {
        Transform shape = outline.Show(name, parent, Materials.Tinted(Colour.White)).Transform;
        shape.LocalEulerAngles = FlatShapes.LyingDown;
        shape.LocalScale = FlatShapes.Roundness;
    }
}
