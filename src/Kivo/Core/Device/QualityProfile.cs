namespace Kivo;

/// <summary>The drawing economies chosen for a device. They are advice: the desktop renderer can afford to ignore them all.</summary>
public sealed record QualityProfile(
    int MasterTextureLimit,
    bool AnisotropicFiltering,
    int PixelLightCount = 1,
    int AntiAliasing = 0,
    bool SoftVegetation = false,
    bool CloseFitShadows = true,
    int ShadowCascades = 1,
    float ShadowDistance = 200f,
    int BoneWeights = 1,
    int VSyncCount = 0,
    float LodBias = 1f,
    int MaximumLodLevel = 0,
    int ParticleRaycastBudget = 256);
