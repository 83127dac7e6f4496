namespace Fieldora;

/// <summary>Finds the named elements that a widget is bound to.</summary>
internal static class WidgetParts
{
    public static T Required<T>(SceneObject parent, string name)
        where T : Component =>
        Helper.FindInChildren<T>(parent, name)
            ?? throw new InvalidOperationException($"'{parent.Name}' has no {typeof(T).Name} '{name}'.");
}
