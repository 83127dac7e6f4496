namespace Kivo;

/// <summary>Holds one child, the first active element below it. Frames put their border and padding round that child.</summary>
public class UIDecorator : UIContentHost
{
    public Inset Border { get; set => Set(ref field, value); } = new();

    public Inset Padding { get; set => Set(ref field, value); } = new();

    /// <summary>Clip the child to the inside of the border and padding, not to the whole rectangle.</summary>
    public bool ClipToInside { get; set => Set(ref field, value); } = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIDecorator))
        {
            InvalidateOn<UIDecorator>(
                InvalidateFlags.Measure | InvalidateFlags.Render | InvalidateFlags.Mesh, nameof(Border), nameof(Padding));
            InvalidateOn<UIDecorator>(InvalidateFlags.RenderRecursive, nameof(ClipToInside));
            InvalidateOnClipping<UIDecorator>();
        }
    }

    protected override void Discard(UIElement replaced) => replaced.SceneObject.Destroy();

    protected override bool Accepts(UIElement candidate) => candidate.SceneObject.ActiveSelf;

    protected override void RenderOverride()
    {
        if (ClipContents)
        {
            ClipBorder.Set(
                ClipDepth(Border.Left + Padding.Left),
                ClipDepth(Border.Right + Padding.Right),
                ClipDepth(Border.Top + Padding.Top),
                ClipDepth(Border.Bottom + Padding.Bottom));
        }

        base.RenderOverride();
    }

    private int ClipDepth(int frameDepth) => ClipToInside ? UIUtility.AdjustForDefinition(frameDepth) : 0;
}
