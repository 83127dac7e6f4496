using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>What a lesson puts on the grass and the HUD to show the way.</summary>
internal static class LessonArt
{
    /// <summary>The turn that makes a flat picture face the match camera.</summary>
    public static readonly Vector3 FacingCamera = new(45, 0, 0);

    private const float Radius = TutorialManager.TapFilterRadius;
    private const float BeatSeconds = 0.8f;

    // Lifts the hand clear of a footballer who stands on the hint.
    private const float Headroom = 68;

    /// <summary>A pulsing target that notices the ball without stopping it.</summary>
    public static void Area(SceneObject area)
    {
        area.SetActive(false);
        area.Tag = TutorialAreaCol.AreaTag;
        area.AddComponent<SphereCollider>(sphere => (sphere.Radius, sphere.IsSolid) = (Radius, false));
        area.AddComponent<TutorialAreaCol>();
        Pulsing(area, Target(Palette.Gold));
    }

    public static void Hints(Transform step)
    {
        Rippling(Hint(LessonHints.TapName, step), Colour.White, inwards: false);
        Pulsing(Hint(LessonHints.RunToName, step), Ring(0.45f, 0.7f, Colour.White));

        SceneObject hold = Hint(LessonHints.HoldName, step);
        OnGrass(hold.Transform, Target(Palette.Sky));
        Rippling(hold, Colour.White, inwards: true);

        SwipeFinger(Hint(LessonHints.SwipeName, step).Transform);
    }

    /// <summary>The hand that hovers over a hint, under a word that says what to do there.</summary>
    public static UI3Dlink FingerPicture(string name, string word, Transform parent, bool holds)
    {
        // Bare lettering: on a plate it looks like a button, and gets the click that is meant for the grass.
        UIGrid picture = Layered(name,
            Title("TextBlock:Word", StepLayout.Key($"HINT {word}")).Coloured(holds ? Palette.Sky : Palette.Gold)
                .High(40).At(Anchor.Top),
            Image("Image:Glove", "GloveDown").Sized(68, 76).At(Anchor.Bottom | Anchor.CentreX)
                .Shifted(10, -Headroom).Keep(out UIImage glove))
            .Sized(160, 116 + Headroom).At(Anchor.Centre).Hidden().With(out UI3Dlink link);
        picture.Transform.SetParent(parent, keepWorld: false);
        picture.SceneObject.Tree().ToList().ForEach(part => part.Layer = Layers.KivoUI);

        (Vector2 up, Vector2 down) = (glove.Offset, glove.Offset + new Vector2(0, 18));
        Timeline.Loop(picture.SceneObject, holds ? 2 * BeatSeconds : BeatSeconds, loop => loop.Keys(
            Track.Offset(glove), (0, up), (0.25f, down), (loop.Seconds - 0.45f, down), (loop.Seconds, up)));
        return link;
    }

    /// <summary>Two rows of training cones, which make a lane from the user's half to the penalty area.</summary>
    public static void Cones(Transform step)
    {
        var cones = new BoxModel();
        for (int z = -20; z <= 36; z += 7)
        {
            foreach (float x in (float[])[-7.8f, 7.8f])
            {
                using (cones.At(new Vector3(x, 0, z)))
                {
                    Colour orange = Colour.Hex(0xFF7A1F);
                    cones.Box(Vector3.Up * 0.05f, new Vector3(0.8f, 0.1f, 0.8f), orange)
                        .Lathe(6, orange, (0.34f, 0.1f), (0.24f, 0.45f))
                        .Lathe(6, Colour.White, (0.24f, 0.45f), (0.17f, 0.7f))
                        .Lathe(6, orange, (0.17f, 0.7f), (0.08f, 1), (0, 1));
                }
            }
        }

        cones.Show("Cones", step);
    }

    public static BoxModel Ring(float inner, float outer, Colour colour) =>
        new BoxModel().RimmedBand(FlatShapes.Circle, inner, outer, colour);

    public static Transform OnGrass(Transform parent, BoxModel outline)
    {
        Transform holder = new SceneObject("Mark", parent).Transform;
        Transform shape = outline.Show("Shape", holder, Materials.Tinted(Colour.White)).Transform;
        shape.LocalEulerAngles = FlatShapes.LyingDown;
        return holder;
    }

    /// <summary>Hidden until the lesson has a place for it.</summary>
    private static SceneObject Hint(string name, Transform step)
    {
        var hint = new SceneObject(name, step);
        hint.SetActive(false);
        return hint;
    }

    private static BoxModel Target(Colour colour) =>
        Ring(Radius * 0.84f, Radius, colour).Band(FlatShapes.Circle, 0, Radius * 0.78f, colour.WithAlpha(0.35f));

    private static void Pulsing(SceneObject root, BoxModel outline)
    {
        Transform mark = OnGrass(root.Transform, outline);
        Timeline.Loop(root, BeatSeconds, loop => loop.Pulse(mark, 1.12f));
    }

    private static void Rippling(SceneObject root, Colour colour, bool inwards)
    {
        Transform ripple = OnGrass(root.Transform, Ring(1.05f, 1.25f, colour));
        ripple.LocalPosition = Vector3.Up * 0.05f;
        (Vector3 small, Vector3 large) = (new Vector3(0.35f), new Vector3(1.15f));
        Timeline.Loop(root, BeatSeconds, loop => loop
            .Tween(Track.Scale(ripple), inwards ? large : small, inwards ? small : large)
            .FadeOut(ripple, at: BeatSeconds * 0.6f));
    }

    /// <summary>A hand under an arrow, which the script slides towards the goal.</summary>
    private static void SwipeFinger(Transform root)
    {
        var arrow = new BoxModel();
        arrow.FaceTowards(Vector3.Back, Palette.Gold, new(-0.9f, 1.3f, 0), new(0, 2.7f, 0), new(0.9f, 1.3f, 0));
        arrow.FaceTowards(Vector3.Back, Palette.Gold, new(-0.35f, 1.3f, 0), new(0.35f, 1.3f, 0),
            new(0.1f, -0.2f, 0), new(-0.1f, -0.2f, 0));
        OnGrass(root, arrow);
        Glove.Show(root, 2.3f).LocalEulerAngles = FacingCamera;
    }
}
