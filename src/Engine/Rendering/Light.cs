namespace Engine;

/// <summary>A sun shining along its object's forward axis. A camera that no light serves gets a studio light.</summary>
public sealed class Light : Component
{
    public static readonly Colour WarmKey = new(0.52f, 0.45f, 0.3f, 1);
    public static readonly Colour CoolShade = new(0.6f, 0.66f, 0.8f, 1);

    private static readonly LiveList<Light> Live = new();

    /// <summary>What a surface facing the light gains over <see cref="Shade"/>.</summary>
    public Colour Colour { get; set; } = WarmKey;

    /// <summary>The light on surfaces that the sun does not reach.</summary>
    public Colour Shade { get; set; } = CoolShade;

    public float Intensity { get; set; } = 1;

    /// <summary>Recorded only: every light shines from infinitely far away.</summary>
    public float Range { get; set; }

    public ShadowMode Shadows { get; set; }

    /// <summary>The height of the level ground on which shadows fall.</summary>
    public float GroundHeight { get; set; }

    public int CullingMask { get; set; } = ~0;

    /// <summary>The most recently enabled light that shines on a layer which the camera draws, within its scope.</summary>
    public static Light? For(Camera camera)
    {
        Light? found = null;
        foreach (Light light in Live)
        {
            if ((light.CullingMask & camera.CullingMask) != 0 && (camera.Scope is null || light.Transform.IsChildOf(camera.Scope)))
            {
                found = light;
            }
        }

        return found;
    }

    /// <summary>Presses the world flat along the light, onto a plane just above the ground.</summary>
    public Matrix4x4 ShadowMatrix()
    {
        const float Lift = 0.012f;
        const float LowestSun = 0.1f;
        Vector3 direction = Transform.Forward;
        Vector3 slide = direction / MathF.Max(-direction.Y, LowestSun);
        Matrix4x4 flatten = Matrix4x4.Identity;
        flatten.Y = new Vector4(slide.X, 0, slide.Z, 0);
        flatten.Translation = new Vector3(-slide.X * GroundHeight, GroundHeight + Lift, -slide.Z * GroundHeight);
        return flatten;
    }

    protected override void OnEnable() => Live.Add(this);

    protected override void OnDisable() => Live.Remove(this);
}
