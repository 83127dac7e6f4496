using System.Reflection;

namespace Kivo;

/// <summary>Follows a dotted path of properties and fields, whose first letters may be in either case.</summary>
internal static class MemberPath
{
    private const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, int> ChannelCounts = new()
    {
        [typeof(float)] = 1,
        [typeof(bool)] = 1,
        [typeof(Vector2)] = 2,
        [typeof(Vector3)] = 3,
        [typeof(Vector4)] = 4,
        [typeof(Quaternion)] = 4,
        [typeof(Colour)] = 4,
        [typeof(Rect)] = 4,
    };

    public static PropertyBinding? Bind(TimelineAnimationProperty property, object root)
    {
        string[] segments = property.propertyName.TrimStart('.').Split('.');
        object? owner = segments.SkipLast(1).Aggregate((object?)root, Read);
        if (property.RefectedType == TimelineAnimationProperty.RefectedTypes.MaterialProperty)
        {
            return owner is Material material
                ? new MaterialBinding(material, segments[^1], property.propertyReflectedType)
                : null;
        }

        return Bind(owner, segments[^1], property.curves.Length);
    }

    /// <summary>Null when the member is missing, cannot be written, or has another number of channels.</summary>
    public static PropertyBinding? Bind(object? owner, string name, int? channels = null)
    {
        MemberInfo? member = Find(owner, name);
        Type? type = member switch
        {
            PropertyInfo { CanWrite: true } property => property.PropertyType,
            FieldInfo { IsInitOnly: false } field => field.FieldType,
            _ => null,
        };
        return type != null && ChannelCounts.TryGetValue(type, out int count) && count == (channels ?? count)
            ? (PropertyBinding?)Activator.CreateInstance(typeof(MemberBinding<>).MakeGenericType(type), owner, member)
            : null;
    }

    private static object? Read(object? owner, string name) => Find(owner, name) switch
    {
        PropertyInfo { CanRead: true } property => property.GetValue(owner),
        FieldInfo field => field.GetValue(owner),
        _ => null,
    };

    private static MemberInfo? Find(object? owner, string name)
    {
        if (owner is null or EngineObject { IsDestroyed: true } || name.Length == 0)
        {
            return null;
        }

        Type type = owner.GetType();
        string upper = char.ToUpperInvariant(name[0]) + name[1..];
        string lower = char.ToLowerInvariant(name[0]) + name[1..];
        return type.GetProperty(upper) ?? type.GetProperty(lower) ?? (MemberInfo?)type.GetField(lower, AnyInstance)
            ?? type.GetField(upper, AnyInstance);
    }
}
