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

    public ShadowMode Shadows { get; set; }

    public int CullingMask { get; set; } = ~0;

    /// <summary>The most recently enabled light that shines on a layer which the camera draws.</summary>
    public static Light? For(Camera camera)
    {
        Light? found = null;
        foreach (Light light in Live)
        {
            if ((light.CullingMask & camera.CullingMask) != 0)
            {
                found = light;
            }
        }

        return found;
    }

    protected override void OnEnable() => Live.Add(this);

    protected override void OnDisable() => Live.Remove(this);
}
