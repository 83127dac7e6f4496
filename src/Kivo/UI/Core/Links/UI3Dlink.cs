using static Kivo.UIElement;

namespace Kivo;

/// <summary>Pins the element on its own object to a 3D object: it follows it across a canvas, and hides when it cannot.</summary>
public sealed class UI3Dlink : Behaviour
{
    private static readonly Vector3 Nowhere = new(0, 0, -1);

    public UICanvas? Canvas { get; set; }

    public UIElement? Element { get; set; }

    public SceneObject? LinkedGo { get; set; }

    public Camera? Cam3D { get; set; }

    public Vector3 Offset3D { get; set; }

    /// <summary>Kept for the link's owner; it does not move the element.</summary>
    public Vector2 Offset2D { get; set; }

    /// <summary>
    /// The canvas offset that puts the element's anchor on a world point, and as z the point's depth before the camera.
    /// </summary>
    public static Vector3 CalcCanvasOffset(UIElement? element, UICanvas? canvas, Camera? camera3D, Vector3 worldPos)
    {
        if (element == null || camera3D == null || canvas?.Root?.CameraUI is not { IsDestroyed: false } cameraUI)
        {
            return Nowhere;
        }

        var seen = camera3D.WorldToViewportPoint(worldPos);
        float height = 2 * cameraUI.OrthographicSize;
        var point = new Vector2(
            height * cameraUI.Aspect * ((seen.X * camera3D.Viewport.Width) + camera3D.Viewport.X), height * (1 - seen.Y));

        // Scaling about the centre draws the anchor towards it.
        var centre = new Vector2(0.5f);
        var anchor = centre + ((Anchor(element) - centre) * element.Scale);
        return new Vector3(point - (anchor * element.RenderSize.ToVector()), seen.Z);
    }

    public void Init(UICanvas? canvas, SceneObject? linkedGo, Camera? cam3D, Vector3 offs3D, Vector2 offs2D)
    {
        Element = Element != null ? Element : GetComponent<UIElement>();
        if (Element == null)
        {
            return;
        }

        if (Canvas != canvas)
        {
            if (Canvas != null)
            {
                Canvas.RemoveChild(Element);
            }

            canvas?.AddChild(Element);
        }

        // The anchor depends on the element's size, and it has none before its first layout.
        if (canvas != null)
        {
            Element.Measure(Size.Infinite);
            Element.Arrange(new Rect(0, 0, Element.DesiredSize.Width, Element.DesiredSize.Height));
        }

        (Canvas, LinkedGo, Cam3D, Offset3D, Offset2D) = (canvas, linkedGo, cam3D, offs3D, offs2D);
        OnFrame();
    }

    public void Uninit() => Init(null, null, null, Vector3.Zero, Vector2.Zero);

    public Vector3 calcCanvasOffset() =>
        LinkedGo != null ? CalcCanvasOffset(Element, Canvas, Cam3D, LinkedGo.Transform.Position + Offset3D) : Nowhere;

    protected override void OnEnable()
    {
        Element = GetComponent<UIElement>();
        Element?.VerticalOffset = VerticalOffsetType.Top;
        Element?.HorizontalOffset = HorizontalOffsetType.Left;
    }

    protected override void OnFrame()
    {
        if (Element == null)
        {
            return;
        }

        var place = LinkedGo is { ActiveSelf: true } ? calcCanvasOffset() : Nowhere;
        bool visible = place.Z >= 0 && place.AllFinite;
        if (visible)
        {
            Element.OffsetXY = new Vector2(place.X, place.Y);
        }

        Element.Visibility = visible ? VisibilityType.Visible : VisibilityType.Hidden;
    }

    private static Vector2 Anchor(UIElement element) => new(
        element.HorizontalAlignment switch
        {
            HorizontalAlignmentType.Left => 0,
            HorizontalAlignmentType.Right => 1,
            _ => 0.5f,
        },
        element.VerticalAlignment switch
        {
            VerticalAlignmentType.Top => 0,
            VerticalAlignmentType.Bottom => 1,
            _ => 0.5f,
        });
}
