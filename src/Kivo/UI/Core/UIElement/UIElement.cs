namespace Kivo;

/// <summary>The base of everything in a UI tree: it is measured, arranged and rendered by the tree's root.</summary>
public partial class UIElement : Behaviour
{
    /// <summary>The nearest element above this one.</summary>
    [Transient]
    public UIElement? Parent { get; set; }

    public UIRoot? Root { get; private set; }

    public Transform CachedTransform => Transform;

    public SceneObject CachedGameObject => SceneObject;

    public static T Create<T>(UIElement? parent)
        where T : UIElement, new()
    {
        var element = new SceneObject(typeof(T).Name).AddComponent<T>();
        if (parent != null)
        {
            parent.AddChild(element);
        }

        return element;
    }

    /// <summary>Drops every handler that others have added to the element's events.</summary>
    public virtual void ResetAllEvents()
    {
    }

    /// <summary>Runs the element's per-frame work at once, if it has any.</summary>
    public virtual void ForceUpdate()
    {
    }

    protected override void OnCreate()
    {
        RegisterPropertyChangedSubscribers();
        WriteFlag(CoreFlags.NeverMeasured | CoreFlags.NeverArranged, true);
    }

    protected override void OnEnable()
    {
        WriteFlag(CoreFlags.ActiveInHierarchy, true);
        OnZIndexChanged();
        if (Root != null && Root.Deactivated)
        {
            return;
        }

        PreviousClipStatus = UIClipper.ClipStatus.Invalid;
        ResetPrevPosition();
        RefreshParentChildRelationships();
        JoinParent();
        JoinRoot();
        WriteFlag(CoreFlags.RenderDirty | CoreFlags.MeshDirty, true);
        OnRotationChanged();
        WriteNodeScale();
    }

    protected override void OnDisable()
    {
        if (Root != null && !Root.Deactivated)
        {
            LeaveMeasureQueue();
            LeaveArrangeQueue();
        }

        WriteFlag(CoreFlags.ActiveInHierarchy, false);
    }

    protected override void OnDestroy()
    {
        // Destruction comes after the frame's layout, so the gap has to be closed by another one.
        if (Parent != null)
        {
            Parent.InvalidateMeasure();
        }

        Parent = null;
        Root = null;
    }

    private void JoinParent()
    {
        if (Parent == null)
        {
            return;
        }

        NeverMeasured = Parent.NeverMeasured;
        NeverArranged = Parent.NeverArranged;
        if (!Parent.HasChild(this))
        {
            Parent.RefreshParentChildRelationships();
        }

        // Whatever was set before the element woke has told nobody.
        Parent.InvalidateMeasure();
        OnGridPropertyChanged();
    }

    private void JoinRoot()
    {
        if (Root == null)
        {
            return;
        }

        Invalidate(InvalidateFlags.Measure | InvalidateFlags.Arrange);
        if (Root.Is3DUI)
        {
            Scale3DUIZindex();
        }
    }
}
