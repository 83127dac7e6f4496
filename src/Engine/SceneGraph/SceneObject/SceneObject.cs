using System.Buffers;

namespace Engine;

/// <summary>A node of the scene graph: a transform, a name and the components that give it behaviour.</summary>
public sealed partial class SceneObject : EngineObject
{
    public const string Untagged = "Untagged";

    private readonly List<Component> components = [];
    private Scene? rootScene;

    /// <summary>A child starts at its parent's pose and on its parent's layer.</summary>
    public SceneObject(string name = "Object", Transform? parent = null)
    {
        Name = name;
        Transform = new Transform(parent) { SceneObject = this };
        components.Add(Transform);
        Layer = parent?.SceneObject.Layer ?? Layers.Default;
        if (parent is null)
        {
            MoveToScene(Scene.Receiving);
        }

        ActiveInHierarchy = ShouldBeActive;
    }

    public Transform Transform { get; }

    public int Layer { get; set; }

    /// <summary>A promise that the object never moves, which lets it join a static batch.</summary>
    public bool IsStatic { get; set; }

    public Scene Scene => Transform.Root.SceneObject.rootScene ?? Scene.Templates;

    public IReadOnlyList<Component> Components => components;

    /// <summary>The names from the root down, joined by slashes.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.SceneObject.Path}/{Name}" : Name;

    public T AddComponent<T>() where T : Component, new() => Attach(new T());

    /// <summary>Adds a component whose values are set before it wakes.</summary>
    public T AddComponent<T>(Action<T> author) where T : Component, new()
    {
        var component = new T { SceneObject = this };
        author(component);
        return Attach(component);
    }

    public Component AddComponent(Type type) => Attach((Component)Activator.CreateInstance(type, nonPublic: true)!);

    public void SetLayerRecursively(int layer)
    {
        Layer = layer;
        foreach (Transform child in Transform.Children)
        {
            child.SceneObject.SetLayerRecursively(layer);
        }
    }

    /// <summary>Lets this object's whole tree survive replacing scene loads.</summary>
    public void MakePersistent()
    {
        SceneObject root = Transform.Root.SceneObject;
        root.MoveToScene(Scene.Persistent);
        root.RefreshActivity();
    }

    /// <summary>Calls the named method, with the argument if it takes one, on every component that has it.</summary>
    public void Send(string method, object? argument = null)
    {
        if (!ActiveInHierarchy)
        {
            return;
        }

        // A receiver may add or remove components, so the message goes to a list of those present now.
        int count = components.Count;
        Component[] receivers = ArrayPool<Component>.Shared.Rent(count);
        components.CopyTo(receivers);
        foreach (Component component in receivers.AsSpan(0, count))
        {
            try
            {
                Deliver(component, method, argument);
            }
            catch (Exception error)
            {
                Log.Exception(error, component);
            }
        }

        ArrayPool<Component>.Shared.Return(receivers, clearArray: true);
    }

    internal T Attach<T>(T component) where T : Component
    {
        component.SceneObject = this;
        components.Add(component);
        component.SyncLiveness();
        return component;
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>Only a root belongs to a scene directly; null takes it off the list.</summary>
    internal void MoveToScene(Scene? scene)
    {
        rootScene?.RemoveRoot(this);
        rootScene = scene;
        scene?.AddRoot(this);
    }

    protected override void Release()
    {
        RefreshActivity();
        foreach (Component component in components.ToArray().AsSpan(1))
        {
            component.DestroyNow();
        }

        foreach (Transform child in Transform.Children.ToArray())
        {
            child.SceneObject.DestroyNow();
        }

        Transform.Unlink();
        MoveToScene(null);
        Transform.DestroyNow();
    }

    private static void Deliver(Component component, string name, object? argument)
    {
        if (argument is not null && Methods.Find(component.GetType(), name, 1) is { } withArgument)
        {
            Methods.Call(withArgument, component, argument);
        }
        else if (Methods.Find(component.GetType(), name, 0) is { } without)
        {
            Methods.Call(without, component);
        }
    }
}
