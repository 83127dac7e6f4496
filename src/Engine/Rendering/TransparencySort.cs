namespace Engine;

/// <summary>The distance by which a camera orders transparent things, far to near.</summary>
public enum TransparencySort
{
    /// <summary>As the camera's projection suggests.</summary>
    Default,

    /// <summary>Distance from the camera.</summary>
    Perspective,

    /// <summary>Depth along the view axis.</summary>
    Orthographic,

    /// <summary>Depth along <see cref="Camera.SortAxis"/>.</summary>
    CustomAxis,
}
