namespace Kivo;

/// <summary>How a value that timelines can animate is split into channels and joined again.</summary>
public static class TimelineChannels<T>
    where T : struct
{
    private static readonly Codec codec = (Codec)(default(T) switch
    {
        float => Make<float>(1, value => new Vector4(value, 0f, 0f, 0f), channels => channels.X),
        bool => Make<bool>(1, value => value ? Vector4.UnitX : Vector4.Zero, channels => channels.X > 0f),
        Vector2 => Make<Vector2>(2, value => value.AsVector4(), channels => channels.AsVector2()),
        Vector3 => Make<Vector3>(3, value => value.AsVector4(), channels => channels.AsVector3()),
        Vector4 => Make<Vector4>(4, value => value, channels => channels),
        Quaternion => Make<Quaternion>(4, value => value.AsVector4(), channels => channels.AsQuaternion()),
        Colour => Make<Colour>(4, value => value, channels => channels),
        Rect => Make<Rect>(
            4,
            rect => new Vector4(rect.XMin, rect.XMax, rect.YMin, rect.YMax),
            channels => Rect.FromEdges(channels.X, channels.Z, channels.Y, channels.W)),
        _ => throw new NotSupportedException($"A timeline cannot animate a {typeof(T).Name}."),
    });

    public static int Count => codec.Count;

    public static Vector4 Split(T value) => codec.Split(value);

    public static T Join(Vector4 channels) => codec.Join(channels);

    private static object Make<TValue>(int count, Func<TValue, Vector4> split, Func<Vector4, TValue> join)
        where TValue : struct => new TimelineChannels<TValue>.Codec(count, split, join);

    private sealed record Codec(int Count, Func<T, Vector4> Split, Func<Vector4, T> Join);
}
