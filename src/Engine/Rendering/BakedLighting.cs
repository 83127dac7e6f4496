namespace Engine;

/// <summary>The precomputed lighting that scenes have installed. It is recorded only: no shader reads it.</summary>
public static class BakedLighting
{
    public static LightProbes? Probes { get; set; }

    public static Texture[]? Lightmaps { get; set; }

    public static void Clear() => (Probes, Lightmaps) = (null, null);
}
