namespace Kivo;

/// <summary>Finds the data component that a marker names by its type.</summary>
internal static class MarkerData
{
    public static Component? Find(Component marker, string? typeName) =>
        string.IsNullOrEmpty(typeName)
            ? null
            : marker.SceneObject.Components.FirstOrDefault(each => IsA(each.GetType(), typeName));

    private static bool IsA(Type? type, string name) =>
        type != null && (type.Name == name || type.FullName == name || IsA(type.BaseType, name));
}
