namespace Kivo;

public partial class UIRoot
{
    /// <summary>Bounds the work of one pass: what the last sweep queues waits for the next pass.</summary>
    private const int QueueSweeps = 2;

    private bool anotherPassRequested;

    public LinkedList<UIElement> MeasureQueue { get; } = new();

    public LinkedList<UIElement> ArrangeQueue { get; } = new();

    /// <summary>Set to have the tree laid out and rendered in this frame or the next.</summary>
    [Transient]
    public bool RequiresUpdate { get; set; } = true;

    /// <summary>Asks for a pass from inside one, where <see cref="RequiresUpdate"/> is about to be cleared.</summary>
    public void RequestAnotherPass() => anotherPassRequested = RequiresUpdate = true;

    public override void ForceUpdate()
    {
        if (Passthrough || IsDestroyed)
        {
            return;
        }

        anotherPassRequested = false;
        UpdateUI();

        // Cleared afterwards because building a mesh invalidates its element, which would keep every root busy for ever.
        RequiresUpdate = anotherPassRequested;
    }

    /// <summary>Measures, arranges and renders whatever in the tree has been invalidated.</summary>
    public void UpdateUI()
    {
        if (Passthrough)
        {
            return;
        }

        SetUpCamera();
        var size = FitToScreen();
        UIClipper.ResetClippingInfo();
        Measure(size);
        Arrange(new Rect(0, 0, size.Width, size.Height));
        for (int sweep = 0; sweep < QueueSweeps; sweep++)
        {
            DrainMeasureQueue();
            DrainArrangeQueue();
        }

        Render();
        if (Modal)
        {
            PlaceModalPlane();
        }
    }

    protected override void OnFrame()
    {
        if (RequiresUpdate)
        {
            ForceUpdate();
        }
    }

    private static UIElement? TakeFirst(LinkedList<UIElement> queue)
    {
        if (queue.First is not { } node)
        {
            return null;
        }

        var element = node.Value;
        LinkedListPool<UIElement>.Push(node);
        return element;
    }

    private Size FitToScreen()
    {
        if (CameraUI == null)
        {
            MinWidth = MinHeight = 0;
            MaxWidth = MaxHeight = float.PositiveInfinity;
            return new Size(Width, Height);
        }

        var size = UIManager.AspectCorrecUIReferenceSize;
        MinWidth = MaxWidth = size.Width / UIManager.DefinitionScalar;
        MinHeight = MaxHeight = size.Height / UIManager.DefinitionScalar;
        return size;
    }

    private void DrainMeasureQueue()
    {
        while (TakeFirst(MeasureQueue) is { } element)
        {
            element.MeasureQueueNode = null;
            if (!element.IsDestroyed)
            {
                element.Measure(element.PreviousConstraint);
            }
        }
    }

    private void DrainArrangeQueue()
    {
        while (TakeFirst(ArrangeQueue) is { } element)
        {
            element.ArrangeQueueNode = null;
            if (!element.IsDestroyed)
            {
                var desired = element.DesiredSize;
                element.Arrange(element.NeverArranged ? new Rect(0, 0, desired.Width, desired.Height) : element.FinalRect);
            }
        }
    }
}
