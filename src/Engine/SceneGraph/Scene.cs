namespace Engine;

/// <summary>The root objects that were loaded together and are unloaded together.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> roots = [];

    internal Scene(string name) => Name = name;

    /// <summary>Holds the roots that survive replacing loads.</summary>
    public static Scene Persistent { get; } = new("Persistent") { IsAwake = true };

    /// <summary>The scene of the last replacing load, which takes the root objects made at run time.</summary>
    public static Scene Active { get; internal set; } = Persistent;

    public string Name { get; }

    public IReadOnlyList<SceneObject> Roots => roots;

    public bool IsLoaded => Loaded.Contains(this);

    /// <summary>Holds the templates, and never wakes.</summary>
    internal static Scene Templates { get; } = new("Templates");

    internal static List<Scene> Loaded { get; } = [Persistent];

    /// <summary>Where a new root object goes: the scene being built, if any.</summary>
    internal static Scene Receiving => UnderConstruction ?? Active;

    internal bool IsAwake { get; private set; }

    private static Scene? UnderConstruction { get; set; }

    /// <summary>Moves an object here as a root, keeping its world pose.</summary>
    public void Adopt(SceneObject root)
    {
        root.Transform.SetParent(null);
        root.MoveToScene(this);
        root.RefreshActivity();
    }

    /// <summary>Runs a builder whose root objects land here and stay dormant.</summary>
    internal void Build(Action builder)
    {
        Scene? outer = UnderConstruction;
        UnderConstruction = this;
        try
        {
            builder();
        }
        finally
        {
            UnderConstruction = outer;
        }
    }

    internal void Wake()
    {
        IsAwake = true;
        Loaded.Add(this);
        SceneObject.RefreshActivity([.. roots]);
    }

    internal void DestroyRoots()
    {
        foreach (SceneObject root in roots.ToArray())
        {
            if (root.Scene == this)
            {
                root.DestroyNow();
            }
        }
    }

    internal void AddRoot(SceneObject root) => roots.Add(root);

    internal void RemoveRoot(SceneObject root) => roots.Remove(root);
}
