/*
 * Builds one small effect at a time from bare scene objects, in a session that does not boot the
 * match. Each test sets the component up, lets the Driver step or wait, and compares counts, tints
 * or positions with numbers that follow from the settings. Sessions share the Bare options, but
 * the objects are made inside the test, so nothing carries over from one to the next.
 */
using Fieldora.Playtest;
using Fieldora.Scenes;

namespace Fieldora.Tests;

/// <summary>The small effect components.</summary>
public sealed class EffectTests
{
    private static readonly SessionOptions Bare = new() { Boot = false };

    [Fact]
    public void ConfettiIsReleasedOverTimeFadesOutAndStartsAfresh() => Sandbox.Play(game =>
    {
        Renderer renderer = new SceneObject("Confetti").AddComponent<MeshRenderer>();
        HUD_MeshParticles confetti = renderer.SceneObject.AddComponent<HUD_MeshParticles>();
        (confetti.NumberParticles, confetti.EmmitLifetime) = (4, 1);
        // Both ends of the colour range are the same, so whatever is picked between them starts
        // with an alpha of 0.5.
        confetti.ColorRangeStart1 = confetti.ColorRangeStart2 = Colour.Red.WithAlpha(0.5f);

        // Four particles spread over one second come out every 0.25 seconds: none at 0.2, one at
        // 0.3, and all four well before 1.6.
        game.Wait(0.2f);
        Assert.Equal(0, confetti.CurrentActiveParticles);
        game.Wait(0.1f);
        Assert.Equal(1, confetti.CurrentActiveParticles);
        Assert.InRange(renderer.GetComponent<MeshHolder>()!.Mesh!.Colours[0].A, 0.3f, 0.5f);
        game.Wait(1.3f);
        // The count keeps particles that have faded, so it stays at 4 while the renderer is
        // switched off.
        Assert.Equal((4, false), (confetti.CurrentActiveParticles, renderer.Enabled));

        // Switching the object off and on again has to clear the count and bring the renderer
        // back.
        confetti.SceneObject.SetActive(false);
        confetti.SceneObject.SetActive(true);
        game.Step();
        Assert.Equal((0, true), (confetti.CurrentActiveParticles, renderer.Enabled));
    }, Bare);

    [Fact]
    public void LettersAreCentredAndFadeWithTheirDriver() => Sandbox.Play(game =>
    {
        var driver = new SceneObject("Driver");
        HUD_CharCreate speller = LetterSet.Spell(driver.Transform, "A?I");
        speller.AlphaObj = driver;
        game.Step();
        // The driver's z scale carries the alpha, so 0.2 here becomes the alpha of the letters'
        // tint.
        driver.Transform.LocalScale = new Vector3(1, 1, 0.2f);
        game.Step();

        // The gaps are 0.2 and 0.12, so the letters are not spread evenly.
        Assert.Equal([-0.12f, 0.08f, 0.2f], speller.Transform.Children.Select(letter => MathF.Round(letter.LocalPosition.X, 2)));
        Assert.Equal(0.2f, speller.GetComponentInChildren<Renderer>()!.Material.GetColour(ShaderProperty.Tint).A);
    }, Bare);

    [Fact]
    public void ASharedTintIsScaledByAllFourCurvesAndSparesTheOriginal() => Sandbox.Play(game =>
    {
        Material original = Materials.Tinted(Colour.White);
        var root = new SceneObject("Root");
        Renderer[] parts =
            [Shapes.Show("A", root.Transform, Shapes.Quad, original), Shapes.Show("B", root.Transform, Shapes.Quad, original)];
        root.AddComponent<SharedMaterialAnimator>(animator => (animator.green, animator.blue, animator.alpha) =
            (KeyCurve.Constant(0.5f), KeyCurve.Constant(0), KeyCurve.Linear((0, 1), (1, 0))));
        // The alpha curve falls from 1 at time 0 to 0 at time 1, so this puts it at its end.
        root.AddComponent<TimeModifier>().SetLocalTime(1);
        game.Step(2);

        // The tint starts at 0.5 in each channel. Red has no curve set here and stays 0.5, green
        // is halved to 0.25, and blue and alpha are multiplied by 0. Both parts show this, while
        // the material they were made with keeps its own tint.
        Assert.All(parts, part => Assert.Equal(new Colour(0.5f, 0.25f, 0, 0), part.SharedMaterial!.GetColour(ShaderProperty.Tint)));
        Assert.Equal(Colour.White / 2, original.GetColour(ShaderProperty.Tint));
    }, Bare);

    [Fact]
    public void ParticlesFreezeOnANamedShapeAndIgnoreAnUnknownOne() => Sandbox.Play(game =>
    {
        VoxelUtil shapes = new SceneObject("Shapes").AddComponent<VoxelUtil>();
        (shapes.objNames, shapes.objArrayIndexes) = (["Dot", "Half"], [0, 1]);
        // The indexes say where each shape begins in this list: Dot has the entry at 0, and Half
        // the two from 1 on.
        shapes.objPositions = [Vector3.One, Vector3.UnitX, Vector3.UnitY];
        ParticleEmitter emitter = new SceneObject("Particles", shapes.Transform).AddComponent<ParticleEmitter>();
        ParticlePositionAttractor attractor =
            shapes.SceneObject.AddComponent<ParticlePositionAttractor>(made => made.testSpawn = true);
        game.Step(10);
        // An unknown name must leave the particles frozen on the shape they already have, the two
        // points of Half.
        attractor.Spawn("Unknown", fromUpdate: false);

        var particles = new Particle[emitter.ParticleCount];
        emitter.GetParticles(particles);
        Assert.True(emitter.IsPaused);
        Assert.Equal([Vector3.UnitX, Vector3.UnitY], particles.Select(particle => particle.Position));
    }, Bare);

    [Fact]
    public void SteppedEffectsStartOnTheirStep() => Sandbox.Play(game =>
    {
        var block = new SceneObject("Block");
        block.Transform.LocalPosition = Vector3.Left;
        block.AddComponent<Blocksanimate>(made => made.PositionCurve = KeyCurve.Constant(1));
        ParticleEmitter emitter = new SceneObject("Voxels").AddComponent<ParticleEmitter>(made => made.EmissionEnabled = false);
        emitter.SceneObject.AddComponent<VoxelUtil>();
        emitter.SceneObject.AddComponent<ParticlePositionAnimator>();
        var particle = new Particle[1];

        int popped = 0;
        int exploded = 0;
        // The loop ends with the explosion. If none comes within the limit, exploded stays 0 and
        // the comparison fails instead of the test hanging.
        for (int step = 1; exploded == 0 && step < 300; step++)
        {
            game.Step();
            emitter.GetParticles(particle);
            // Only the first step with the block above 0 is kept; later steps hand the old value
            // on.
            popped = popped == 0 && block.Transform.LocalPosition.Y > 0 ? step : popped;
            // The buffer starts out at zero, so a position other than zero is the sign that the
            // particle has been moved.
            exploded = particle[0].Position != Vector3.Zero ? step : 0;
        }

        Assert.Equal((76, 180), (popped, exploded));
    }, Bare);
}
