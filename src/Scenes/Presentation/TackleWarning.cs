namespace Fieldora.Scenes;

/// <summary>The template of the warning sign over an opponent who is coming for the ball.</summary>
public static class TackleWarning
{
    private const float Opaque = 0.5f;
    private const float Size = 0.62f;
    private const float FadedDownTime = 1.3f;

    public static void Build(GameManager match) => match.tackleIndicatorGo = Template.Build("TackleIndicator", sign =>
    {
        sign.Layer = Layers.Game;
        MeshRenderer.AddTo(sign, SignMesh(), Materials.Overlay(Colour.White));
        TackleIndicator indicator = sign.AddComponent<TackleIndicator>();
        indicator.useZAlpha = sign.AddComponent<HUD_UseZAlpha>();

        // The scale in z is the sign's alpha.
        var shown = new Vector3(1, 1, Opaque);
        Track<Vector3> scale = Track.Scale(sign.Transform);
        indicator.timelineController = Timeline.Sequence(sign, FadedDownTime + 0.1f, fade => fade
            .Tween(scale, Vector3.Zero, shown, 0, 0.9f)
            .Event(TackleIndicator.FadedUpEvent, 0.9f)
            .Tween(scale, shown, new Vector3(0.4f, 0.4f, 0), TackleIndicator.ShownTime, FadedDownTime - TackleIndicator.ShownTime)
            .Event(TackleIndicator.FadedDownEvent, FadedDownTime));
    });

    private static Mesh SignMesh()
    {
        var model = new BoxModel();
        Shape(Palette.Ink, new(-0.12f, 1.62f), new(0.12f, 1.62f), new(0.92f, 0.2f), new(0.8f, 0), new(-0.8f, 0), new(-0.92f, 0.2f));
        Shape(Colour.White, new(0, 1.5f), new(0.76f, 0.14f), new(-0.76f, 0.14f));
        Shape(Palette.Ink, new(-0.13f, 1.02f), new(0.13f, 1.02f), new(0.08f, 0.54f), new(-0.08f, 0.54f));
        Shape(Palette.Ink, new(-0.1f, 0.44f), new(0.1f, 0.44f), new(0.1f, 0.24f), new(-0.1f, 0.24f));
        return model.ToMesh("TackleWarning");

        void Shape(Colour colour, params Vector2[] corners) =>
            model.Face(colour, [.. corners.Select(corner => Upright(corner * Size))]);
    }

    /// <summary>The sign stands half turned from a camera that looks down at 45 degrees; this shear makes it look upright.</summary>
    private static Vector3 Upright(Vector2 seen) => new(seen.X * MathF.Sqrt(2), (seen.Y * MathF.Sqrt(2)) + seen.X, 0);
}
