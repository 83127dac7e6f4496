namespace Fieldora.Desktop;

/// <summary>What every shader is told of the camera and the light.</summary>
internal readonly record struct View(
    Matrix4x4 WorldToClip, Vector3 Direction, Vector3 TowardsLight, Vector3 Key, Vector3 Shade, float Time)
{
    private static readonly Vector3 StudioLight = new Vector3(-0.45f, 0.6f, -0.66f).Normalised;
    private static readonly Vector3 StudioKey = new(0.44f, 0.41f, 0.32f);
    private static readonly Vector3 StudioShade = new(0.76f, 0.75f, 0.84f);

    /// <summary>Screen pixels from the bottom left.</summary>
    public static View Flat => default(View) with { WorldToClip = Projection.Orthographic(0, Screen.Width, 0, Screen.Height, -1, 1) };

    /// <summary>What a shadow multiplies level ground by.</summary>
    public Colour ShadowTint => new Vector4(Shade / (Shade + (Key * MathF.Max(TowardsLight.Y, 0))), 1);

    /// <summary>Without a light, things are lit from over the camera's left shoulder.</summary>
    public static View Of(Camera camera, Light? light)
    {
        Transform eye = camera.Transform;
        var studio = new View(camera.WorldToClip, eye.Forward, eye.Rotation * StudioLight, StudioKey, StudioShade, Clock.RealTime);
        return light is null ? studio : studio with
        {
            TowardsLight = -light.Transform.Forward,
            Key = ((Vector4)light.Colour).AsVector3() * light.Intensity,
            Shade = ((Vector4)light.Shade).AsVector3(),
        };
    }
}
