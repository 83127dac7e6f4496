namespace Kivo;

/// <summary>
/// The base of everything that takes touches: it keeps a collision plane of its own size and an interaction state.
/// </summary>
public class UIControl : UIContentHost
{
    private UICollisionPlane? planeCollider;

    /// <summary>The root whose tables hold this control's touch handlers.</summary>
    private UIRoot? listeningTo;

    public UIControl() => ClipContents = true;

    public enum StateType
    {
        Normal,
        Disabled,
        Focus,
        Pressed,
    }

    public int TabIndex { get; set => Set(ref field, value); }

    [Transient]
    public StateType State { get; set; }

    public virtual bool HandlesScrolling() => false;

    /// <summary>Whether a scroll viewer behind the control may take a touch that the control holds.</summary>
    public virtual bool CanRaycastThrough() => true;

    /// <summary>Positions are measured from the control's top-left corner, y down, in device pixels.</summary>
    public virtual void OnClick(Vector2 position) => State = StateType.Pressed;

    public virtual void OnDrag(Vector2 position)
    {
    }

    public virtual void OnRelease(Vector2 position) => TakeFocus();

    /// <summary>The touch ended away from the control, or a scroll viewer took it over.</summary>
    public virtual void OnLeave(Vector2 position) => TakeFocus();

    public void UpdateColliderState() => planeCollider?.Enabled = GetIsVisibleInHierarchy();

    public override void RefreshParentChildRelationships()
    {
        base.RefreshParentChildRelationships();
        ListenTo(IsActiveAndEnabled ? Root : null);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIControl))
        {
            InvalidateOnClipping<UIControl>();
            InvalidateOn<UIControl>(InvalidateFlags.Measure, nameof(TabIndex));
            Subscribe<UIControl>(control => control.UpdateColliderState(), nameof(Visibility));
        }

        planeCollider = Helper.GetOrAddComponent<UICollisionPlane>(this);
        planeCollider.Element = this;
    }

    protected override void OnStart() => UpdateColliderState();

    protected override void OnEnable()
    {
        base.OnEnable();
        ListenTo(Root);

        // An ancestor may have been shown or hidden while this control was not listed under it.
        UpdateColliderState();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ListenTo(null);
    }

    protected override void Discard(UIElement replaced) => replaced.Destroy();

    protected override void RenderOverride()
    {
        if (RenderDirty)
        {
            planeCollider?.Cover(this);
        }

        base.RenderOverride();
    }

    private void ListenTo(UIRoot? root)
    {
        if (!ReferenceEquals(root, listeningTo))
        {
            listeningTo?.RemoveTouchEventsForElement(this, OnClick, OnRelease, OnLeave, OnDrag);
            listeningTo = root;
            listeningTo?.InstallTouchEventsForElement(this, OnClick, OnRelease, OnLeave, OnDrag);
        }
    }

    /// <summary>Within one panel only the control that was last let go has the focus.</summary>
    private void TakeFocus()
    {
        if (Parent?.FindSelfOrAncestor<UIPanel>() is { } panel)
        {
            ForEachElement(panel.Transform, 0, static (element, _) =>
            {
                if (element is UIControl { State: StateType.Focus } control)
                {
                    control.State = StateType.Normal;
                }
            });
        }

        State = StateType.Focus;
    }
}
