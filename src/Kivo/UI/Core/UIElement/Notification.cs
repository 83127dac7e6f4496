/*
 * Turns a changed property value into layout and render work. A setter calls a Set overload, which
 * compares the values and passes a difference to Store; Store writes it and raises the property's
 * name in PropertyChanged. That set is static, so its handlers serve all elements and receive the
 * changed one as their argument. OnCreate registers the handlers when the first element is
 * created, and later elements find the class already claimed. Many handlers just call Invalidate,
 * while others update the node, the grid or the children.
 */
using System.Runtime.CompilerServices;
using static Kivo.UIElement.InvalidateFlags;

namespace Kivo;

public partial class UIElement
{
    /// <summary>
    /// The square of 0.00001, so that vectors can be compared without a square root.
    /// </summary>
    private const float SmallestSquaredChange = 1e-10f;

    /// <summary>
    /// A class's bit stays set once it has registered. Without it each new element would add the
    /// handlers again, and they would run several times per change.
    /// </summary>
    private static PropertyChangedSubscriberFlags propertyChangedSubscriberFlags;

    public static PropertyChangedEventSet PropertyChanged { get; } = new();

    public static bool PropertyChangedIsValid => PropertyChanged is not null;

    /// <summary>Runs the handlers of a property. Values set before the element wakes are authored and tell nobody.</summary>
    public void NotifyPropertyChanged(string propertyName)
    {
        if (HasWoken)
        {
            PropertyChanged.CallFunc(propertyName, this);
        }
    }

    /// <summary>True only the first time a class asks, which is when it must register its handlers.</summary>
    protected static bool ClaimSubscribers(PropertyChangedSubscriberFlags elementClass)
    {
        bool first = (propertyChangedSubscriberFlags & elementClass) == 0;
        propertyChangedSubscriberFlags |= elementClass;
        return first;
    }

    /// <summary>
    /// Registers the handler once under each name, so changing Row and then Column runs the grid
    /// handler twice.
    /// </summary>
    protected static void Subscribe<T>(Action<T> onChanged, params ReadOnlySpan<string> propertyNames)
        where T : UIElement
    {
        foreach (string propertyName in propertyNames)
        {
            new PropertyChangedSubscriber<T>(propertyName).Do(onChanged);
        }
    }

    protected static void InvalidateOn<T>(InvalidateFlags flags, params ReadOnlySpan<string> propertyNames)
        where T : UIElement => Subscribe<T>(element => element.Invalidate(flags), propertyNames);

    /// <summary>Stores a property's value and notifies its name if it differs; returns whether it did.</summary>
    protected bool Set<T>(ref T stored, T value, [CallerMemberName] string name = "") =>
        !EqualityComparer<T>.Default.Equals(stored, value) && Store(ref stored, value, name);

    /// <summary>
    /// NaN differs from itself under this operator, so writing NaN over NaN also notifies.
    /// </summary>
    protected bool Set(ref float stored, float value, [CallerMemberName] string name = "") =>
        stored != value && Store(ref stored, value, name);

    protected bool Set(ref Vector2 stored, Vector2 value, [CallerMemberName] string name = "") =>
        IsChange(Vector2.DistanceSquared(stored, value)) && Store(ref stored, value, name);

    protected bool Set(ref Vector3 stored, Vector3 value, [CallerMemberName] string name = "") =>
        IsChange(Vector3.DistanceSquared(stored, value)) && Store(ref stored, value, name);

    /// <summary>
    /// The negated test makes a NaN distance count as a change. A move of 0.000005 squares to
    /// 2.5e-11 and is dropped; the stored value stays, so small moves in one direction add up until
    /// they reach the limit.
    /// </summary>
    private static bool IsChange(float squaredDistance) => squaredDistance is not < SmallestSquaredChange;

    private static void RegisterPropertyChangedSubscribers()
    {
        if (!ClaimSubscribers(PropertyChangedSubscriberFlags.UIElement))
        {
            return;
        }

        SubscribeToLayoutProperties();
        SubscribeToRenderTransform();
    }

    private static void SubscribeToLayoutProperties()
    {
        const InvalidateFlags Resize = InvalidateFlags.Measure | InvalidateFlags.Mesh;
        const InvalidateFlags Realign = InvalidateFlags.Arrange | InvalidateFlags.Render | InvalidateFlags.Mesh;

        Subscribe<UIElement>(element => element.OnVisibilityChanged(), nameof(Visibility));
        Subscribe<UIElement>(element => element.OnZIndexChanged(), nameof(ZIndex));
        Subscribe<UIElement>(
            element => element.OnGridPropertyChanged(), nameof(Row), nameof(Column), nameof(RowSpan), nameof(ColumnSpan));
        InvalidateOn<UIElement>(Realign, nameof(HorizontalAlignment), nameof(VerticalAlignment));
        InvalidateOn<UIElement>(Resize, nameof(Width), nameof(Height), nameof(ContributeToMeasure));
        InvalidateOn<UIElement>(Resize, nameof(MinWidth), nameof(MinHeight), nameof(MaxWidth), nameof(MaxHeight));
        InvalidateOn<UIElement>(Resize | Realign, nameof(MarginMode));
        InvalidateOn<UIElement>(Resize | InvalidateFlags.Render, nameof(Margin), nameof(MarginFloat));
        InvalidateOn<UIElement>(InvalidateFlags.Mesh | ParentMeasure, nameof(Dock));
        InvalidateOn<UIElement>(InvalidateFlags.Mesh | ParentArrange, nameof(HorizontalOffset), nameof(VerticalOffset));
        // The OffsetXY setter writes both fields itself and raises only its own name, so it must
        // be listed beside OffsetX and OffsetY.
        InvalidateOn<UIElement>(ParentArrange, nameof(OffsetX), nameof(OffsetY), nameof(OffsetXY));
    }

    private static void SubscribeToRenderTransform()
    {
        Subscribe<UIElement>(element => element.InvalidateIfClipped(RenderRecursive), nameof(Angle), nameof(Rotation));
        // Both this handler and the next write the node's angles from the two properties together:
        // Rotation (0, 0, 10) with Angle 20 gives (0, 0, -30).
        Subscribe<UIElement>(element => element.OnAngleChanged(), nameof(Angle));
        Subscribe<UIElement>(element => element.OnRotationChanged(), nameof(Rotation));
        Subscribe<UIElement>(element => element.OnScaleChanged(), nameof(Scale));
        Subscribe<UIElement>(element => element.InvalidateIfClipped(InvalidateFlags.Render | ParentMeasure), nameof(Offset));
        InvalidateOn<UIElement>(RenderRecursive | InvalidateFlags.Mesh, nameof(Pivot));
        InvalidateOn<UIElement>(InvalidateFlags.Mesh, nameof(Skew));
    }

    /// <summary>
    /// Writes before notifying, because handlers read the new value back through the property. The
    /// result is true so that Set can chain it after its comparison.
    /// </summary>
    private bool Store<T>(ref T stored, T value, string name)
    {
        stored = value;
        NotifyPropertyChanged(name);
        return true;
    }

    private void SetSpan(ref int stored, int value, [CallerMemberName] string name = "")
    {
        if (stored != value)
        {
            // Spans are kept at 1 or more: writing 0 over 3 stores 1.
            Store(ref stored, int.Max(1, value), name);
        }
    }

    /// <summary>
    /// Does nothing unless the direct parent is a UIGrid. JoinParent calls it too, to cover values
    /// set before the element woke.
    /// </summary>
    private void OnGridPropertyChanged()
    {
        if (Parent != null && Parent is UIGrid grid)
        {
            grid.InvalidateGrid(arrange: false);
        }
    }
}
