namespace Engine;

/// <summary>Whether a light throws shadows.</summary>
public enum ShadowMode
{
    None,
    Hard,
}
