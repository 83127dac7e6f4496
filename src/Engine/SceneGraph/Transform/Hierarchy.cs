namespace Engine;

public sealed partial class Transform
{
    private readonly List<Transform> children = [];
    private Transform? parent;

    internal Transform(Transform? parent)
    {
        this.parent = parent;
        parent?.children.Add(this);
    }

    /// <summary>Setting it keeps the world pose.</summary>
    public Transform? Parent { get => parent; set => SetParent(value); }

    public Transform Root => parent?.Root ?? this;

    /// <summary>The live list: copy it before re-parenting or destroying children at once in a loop.</summary>
    public ChildList Children => new(children);

    public int ChildCount => children.Count;

    public int SiblingIndex
    {
        get => parent?.children.IndexOf(this) ?? 0;
        set
        {
            parent?.children.Remove(this);
            parent?.children.Insert(Maths.Clamp(value, 0, parent.ChildCount), this);
        }
    }

    public Transform GetChild(int index) => children[index];

    /// <summary>True for the ancestor itself too.</summary>
    public bool IsChildOf(Transform ancestor) => ReferenceEquals(this, ancestor) || (parent?.IsChildOf(ancestor) ?? false);

    /// <summary>A descendant by its slash-separated path, active or not.</summary>
    public Transform? Find(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        ReadOnlySpan<char> name = slash < 0 ? path : path[..slash];
        foreach (Transform child in children)
        {
            if (name.SequenceEqual(child.Name) && (slash < 0 ? child : child.Find(path[(slash + 1)..])) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Becomes the last child of the new parent, or a root of the scene it was in.</summary>
    public void SetParent(Transform? newParent, bool keepWorld = true)
    {
        newParent = newParent == null ? null : newParent;
        if (ReferenceEquals(newParent, parent) || IsDestroyed)
        {
            return;
        }

        if (newParent != null && newParent.IsChildOf(this))
        {
            Log.Error($"'{Name}' cannot become a child of its own descendant '{newParent.Name}'.");
            return;
        }

        (Vector3 position, Quaternion rotation, Vector3 scale) = (Position, Rotation, WorldScale);
        Scene scene = SceneObject.Scene;
        Unlink();
        parent = newParent;
        parent?.children.Add(this);
        SceneObject.MoveToScene(parent is null ? scene : null);
        MarkStale();
        if (keepWorld)
        {
            RestoreWorldPose(position, rotation, scale);
        }

        SceneObject.RefreshActivity();
    }

    internal void Unlink()
    {
        parent?.children.Remove(this);
        parent = null;
    }

    private void RestoreWorldPose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        // Objects parked at the largest float have no usable world position; they keep their local one.
        if (position.AllFinite)
        {
            Position = position;
        }

        if (Rotation != rotation)
        {
            Rotation = rotation;
        }

        if (scale.AllFinite && WorldScale != scale)
        {
            LocalScale = Vector3.One;
            LocalScale = Unscale(scale, WorldScale);
        }
    }
}
