namespace Engine;

/// <summary>Object trees that are active in no hierarchy and exist to be copied.</summary>
public static class Template
{
    /// <summary>Builds a template that is kept for the whole run.</summary>
    public static SceneObject Build(string name, Action<SceneObject> build)
    {
        SceneObject root = null!;
        Scene.Templates.Build(() => build(root = new SceneObject(name)));

        // A template belongs to no list, so one that nothing refers to any more is collected.
        root.MoveToScene(null);
        return root;
    }

    /// <summary>A deep copy at the same local pose, named with "(Clone)". It wakes inside this call.</summary>
    public static SceneObject Instantiate(this SceneObject source, Transform? parent = null)
    {
        SceneObject copy = null!;
        Scene.Templates.Build(() => copy = new TreeCopier().Copy(source));
        copy.Name += "(Clone)";
        if (parent != null)
        {
            copy.Transform.SetParent(parent, keepWorld: false);
        }
        else
        {
            Scene.Receiving.Adopt(copy);
        }

        return copy;
    }

    /// <summary>Copies the component's whole object and gives the component's counterpart.</summary>
    public static T Instantiate<T>(this T source, Transform? parent = null) where T : Component =>
        source.SceneObject.Instantiate(parent).GetComponent<T>()!;
}
