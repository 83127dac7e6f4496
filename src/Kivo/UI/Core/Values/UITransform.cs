namespace Kivo;

/// <summary>How an element is turned, scaled and shifted when drawn. None of it changes the layout.</summary>
public sealed class UITransform
{
    /// <summary>Degrees about z, added to the z of <see cref="rotation"/>.</summary>
    public float angle;

    public Vector3 rotation;

    /// <summary>The point the element's node stands on, as a fraction of its size from the top-left corner.</summary>
    public Vector2 pivot = new(0.5f, 0.5f);

    public Vector2 scale = Vector2.One;

    /// <summary>Layout units, y down.</summary>
    public Vector2 offset;

    public Vector2 skew;

    public override string ToString() =>
        FormattableString.Invariant($"A{angle}, R{rotation}, P{pivot}, S{scale}, O{offset}, K{skew}");
}
