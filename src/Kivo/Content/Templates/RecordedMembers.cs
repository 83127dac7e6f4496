using System.Reflection;

namespace Kivo;

/// <summary>Finds members by the names that change records use: those of the engine and its vectors in lower camel case.</summary>
internal static class RecordedMembers
{
    private const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    public static FieldInfo? FindField(Type type, string name, StringComparison comparison) =>
        Array.Find(type.GetFields(Public | BindingFlags.NonPublic), field => name.Equals(RecordedName(field), comparison));

    public static PropertyInfo? FindWritableProperty(Type type, string name, StringComparison comparison) =>
        Array.Find(type.GetProperties(Public), property => property.CanWrite && name.Equals(RecordedName(property), comparison));

    private static string RecordedName(MemberInfo member)
    {
        string? space = member.DeclaringType?.Namespace;
        bool isEngineMember = space == typeof(Component).Namespace || space == typeof(Vector3).Namespace;
        return isEngineMember ? char.ToLowerInvariant(member.Name[0]) + member.Name[1..] : member.Name;
    }
}
