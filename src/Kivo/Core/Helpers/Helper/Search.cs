using System.Diagnostics.CodeAnalysis;

namespace Kivo;

/// <summary>Helpers for scene objects. Searches go depth first from the root itself and include inactive objects.</summary>
public static partial class Helper
{
    public static SceneObject? FindInChildren(this SceneObject? go, string name) =>
        go == null ? null : go.Transform.FindInChildren(name)?.SceneObject;

    public static Transform? FindInChildren(this Transform t, string name) => FindNamed<Transform>(t, name);

    public static Component? FindInChildren(this SceneObject? go, string name, Type componentType) =>
        go == null
            ? null
            : go.Tree().Where(each => each.Name == name).Select(each => each.GetComponent(componentType)).FirstOrDefault(Exists);

    public static T? FindInChildren<T>(this SceneObject? go)
        where T : class => go == null ? null : go.GetComponentInChildren<T>(true);

    public static T? FindInChildren<T>(this SceneObject? go, string name)
        where T : class => go == null ? null : FindNamed<T>(go.Transform, name);

    public static T? FindInChildren<T>(this Component? component, string name)
        where T : class => component == null ? null : FindNamed<T>(component.Transform, name);

    [return: NotNullIfNotNull(nameof(go))]
    public static T[]? FindAllInChildren<T>(this SceneObject? go)
        where T : class => go == null ? null : go.GetComponentsInChildren<T>(true);

    [return: NotNullIfNotNull(nameof(go))]
    public static T[]? FindAllInChildren<T>(this SceneObject? go, string name)
        where T : Component => go == null ? null : Array.FindAll(go.GetComponentsInChildren<T>(true), each => each.Name == name);

    /// <summary>Searches every loaded scene, and then the templates, which go by their resource names.</summary>
    public static SceneObject? FindIncludingInactive(string name) =>
        SceneObject.All(true).FirstOrDefault(each => each.Name == name) ?? Resources.TryLoad<SceneObject>(name);

    public static SceneObject[] FindAllTagIncludingInactive(string tag) =>
        [.. SceneObject.All(true).Where(each => each.Tag == tag)];

    /// <summary>True for the transform itself too.</summary>
    public static bool HasParent(Transform? t, Transform p) => t != null && t.IsChildOf(p);

    private static bool Exists(EngineObject? candidate) => candidate != null;

    private static T? FindNamed<T>(Transform root, string name)
        where T : class
    {
        if (root.Name == name && root.GetComponent<T>() is { } own)
        {
            return own;
        }

        foreach (Transform child in root.Children)
        {
            if (FindNamed<T>(child, name) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
