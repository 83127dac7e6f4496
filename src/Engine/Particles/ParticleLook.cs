namespace Engine;

/// <summary>The shape that each particle is drawn as.</summary>
public enum ParticleLook
{
    /// <summary>A square facing the camera.</summary>
    Billboard,

    /// <summary>A square lying in the ground plane.</summary>
    Flat,

    /// <summary>A tumbling, shaded cube.</summary>
    Cube,
}
