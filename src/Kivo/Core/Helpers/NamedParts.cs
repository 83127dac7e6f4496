namespace Kivo;

/// <summary>Finds a named part that must exist, on an object or below it, and says which is missing if it does not.</summary>
public static class NamedParts
{
    public static T Part<T>(this SceneObject parent, string name)
        where T : Component =>
        parent.FindInChildren<T>(name) ?? throw new InvalidOperationException($"'{parent.Name}' has no {typeof(T).Name} '{name}'.");

    public static T Part<T>(this Component parent, string name)
        where T : Component => parent.SceneObject.Part<T>(name);
}
