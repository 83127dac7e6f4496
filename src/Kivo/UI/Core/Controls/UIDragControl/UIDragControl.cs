using static Kivo.EasingFunctions;

namespace Kivo;

/// <summary>A control that the finger drags about, and that can ease back to its place when let go.</summary>
public partial class UIDragControl : UIControl
{
    private readonly EaseValue releaseEaseValue = new();
    private float releaseTimer;

    /// <summary>The pointer's place at the press, less the target's offset then, in device pixels.</summary>
    private Vector2 dragStartPosition;

    private int oldZIndex;

    public enum DragAxisType
    {
        X,
        Y,
        XY,
    }

    public DragAxisType DragAxis { get; set => Set(ref field, value); } = DragAxisType.XY;

    /// <summary>An element to move in the control's stead.</summary>
    public UIElement? DragRootElement { get; set => Set(ref field, value); }

    /// <summary>Added to the target's z index from the press until it is back in its place.</summary>
    public int DragZOffset { get; set => Set(ref field, value); }

    public bool ReleaseReset { get; set => Set(ref field, value); } = true;

    public EaseType ReleaseEaseType { get; set => Set(ref field, value); } = EaseType.QuadEaseInOut;

    public float ReleaseDuration { get; set => Set(ref field, value); } = 0.5f;

    public bool ConstrainToDragParent { get; set => Set(ref field, value); } = true;

    public UIElement DragTarget => DragRootElement != null ? DragRootElement : this;

    /// <summary>The offset that the way back starts from, in layout units.</summary>
    [Transient]
    public Vector2 ReleaseOffset { get; set; }

    /// <summary>The control's place in its drag area, from (0, 0) at the top left to (1, 1) at the bottom right.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            if (DragArea is not { } area)
            {
                return Vector2.Zero;
            }

            var (travel, size) = (TravelIn(area), RenderSize.ToVector());
            var apart = Transform.Position - area.Transform.Position;
            var along = new Vector2(apart.X, apart.Y) - PivotPoint + (size * 0.5f) + (travel * area.Pivot);
            return new Vector2(travel.X > 0 ? along.X / travel.X : 0, travel.Y > 0 ? 1 - (along.Y / travel.Y) : 0);
        }

        set
        {
            if (DragArea is { } area)
            {
                DragTarget.Offset += TravelIn(area) * (value - NormalisedPosition) / UIManager.DefinitionScalar;
            }
        }
    }

    private UIElement? DragArea => ConstrainToDragParent ? DragRootElement?.Parent : Root;

    public void UpdateEaseType() => releaseEaseValue.SetType(ReleaseEaseType);

    public override bool CanRaycastThrough() => false;

    public override void OnClick(Vector2 position)
    {
        State = StateType.Pressed;
        dragStartPosition = PointerPosition(position) - (DragTarget.Offset * UIManager.DefinitionScalar);

        // On the way back the z index is still the raised one.
        if (releaseTimer <= 0)
        {
            oldZIndex = DragTarget.ZIndex;
        }

        DragTarget.ZIndex = oldZIndex + DragZOffset;
    }

    public override void OnDrag(Vector2 position)
    {
        var offset = PointerPosition(position) - dragStartPosition;
        offset = new Vector2(DragAxis == DragAxisType.Y ? 0 : offset.X, DragAxis == DragAxisType.X ? 0 : offset.Y);
        var target = DragTarget;
        if (ConstrainToDragParent && target.Parent != null)
        {
            var farthest = target.Parent.RenderSize.ToVector() - target.RenderSize.ToVector() - target.RenderOffset;
            offset = Vector2.Min(Vector2.Max(offset, -target.RenderOffset), farthest);
        }

        if (target.FindSelfOrAncestor<UIScrollViewer>() is { } viewer)
        {
            Push(viewer, target.RenderOffset + offset, target.RenderSize.ToVector());
        }

        MoveTarget(offset / UIManager.DefinitionScalar);
    }

    public override void OnRelease(Vector2 position)
    {
        base.OnRelease(position);
        if (ReleaseReset)
        {
            ReleaseOffset = DragTarget.Offset;
            releaseTimer = ReleaseDuration;
            UpdateEaseType();
        }
    }

    public override void OnLeave(Vector2 position) => OnRelease(position);

    public override void ForceUpdate()
    {
        if (!IsDestroyed)
        {
            OnFrame();
        }
    }

    protected override void OnFrame()
    {
        if (releaseTimer <= 0)
        {
            return;
        }

        releaseTimer = MathF.Max(0, releaseTimer - UIManager.GetDeltaTime());
        if (releaseTimer == 0)
        {
            DragTarget.ZIndex = oldZIndex;
        }

        MoveTarget(ReleaseOffset * (1 - releaseEaseValue.Calculate(ReleaseDuration - releaseTimer, ReleaseDuration)));
    }

    private Vector2 TravelIn(UIElement area) => area.RenderSize.ToVector() - RenderSize.ToVector();

    /// <summary>The finger's place in a frame that does not move with the control, y down.</summary>
    private Vector2 PointerPosition(Vector2 controlPoint) =>
        controlPoint - PivotPoint + new Vector2(Transform.Position.X, -Transform.Position.Y);

    private void MoveTarget(Vector2 offset)
    {
        DragTarget.Offset = offset;
        DragTarget.InvalidateRecursive(InvalidateFlags.Render);
    }
}
