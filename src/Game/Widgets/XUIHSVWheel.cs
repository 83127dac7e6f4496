namespace Fieldora;

/// <summary>
/// Picks a colour with a hue ring that the finger turns and a swatch of saturation and value. Its screen updates it.
/// </summary>
public sealed class XUIHSVWheel
{
    private const int Wheel = 0;
    private const int Swatch = 1;
    private const float FullTurn = 360;
    private const float HalfTurn = 180;

    private readonly UIElement[] colourGrid = new UIElement[2];
    private readonly ColourHSV working = new();
    private readonly ColourHSV pureHue = new(0, 1, 1);
    private UIImage imageHueWheel = null!;
    private UIBorder borderSVSwatch = null!;

    /// <summary>The part that the finger is on.</summary>
    private int? trackColour;

    /// <summary>The pointer's angle on the wheel at the last step.</summary>
    private float clickH;

    /// <summary>A screen point as a fraction of the control, from (0, 0) at its top left to (1, 1) at its bottom right.</summary>
    public static Vector2 ConvertWorldPointToNormalisedControlPoint(UIElement control, Vector2 point) =>
        Vector2.Clamp(FractionOf(control, point), Vector2.Zero, Vector2.One);

    public void Bind(SceneObject root)
    {
        BindPart(root, Wheel);
        BindPart(root, Swatch);
        imageHueWheel = root.Part<UIImage>("Image:HueWheel");
        borderSVSwatch = root.Part<UIBorder>("Border:SVSwatch");
    }

    public bool GetIsActive() => trackColour is not null;

    public void SetColour(Colour colour)
    {
        working.FromColour(colour);
        TurnWheel();
    }

    /// <summary>Follows the pointer. The result means something only while <see cref="GetIsActive"/> is true.</summary>
    public Colour Update()
    {
        if (trackColour == Swatch)
        {
            var point = ConvertWorldPointToNormalisedControlPoint(colourGrid[Swatch], RawInput.MousePosition);
            (working.s, working.v) = (point.X, 1 - point.Y);
        }
        else if (trackColour == Wheel)
        {
            float angle = PointerAngle();
            working.h = Maths.Repeat(working.h + clickH - angle, FullTurn);
            clickH = angle;
            TurnWheel();
        }

        PaintSwatch();
        return GetIsActive() ? working.ToColour() : Colour.Black;
    }

    private static Vector2 FractionOf(UIElement control, Vector2 point)
    {
        var area = UIUtility.CalculateRenderRect2(control, uiSpace: false);
        if (control.Root == null || area.Width == 0 || area.Height == 0)
        {
            return Vector2.Zero;
        }

        var onScreen = new Vector2(point.X / Screen.Width, 1 - (point.Y / Screen.Height));
        return ((onScreen * control.Root.RenderSize.ToVector()) - area.Position) / area.Size;
    }

    private void BindPart(SceneObject root, int part)
    {
        var button = root.Part<UIButton>($"Button:Colour{part}");
        colourGrid[part] = button;
        button.UserData = part;
        button.ResetAllEvents();
        button.onClickEvent += OnColourClick;
        button.onLeaveEvent += OnColourRelease;
        button.onReleaseEvent += OnColourRelease;
    }

    private void OnColourClick(UIControl control)
    {
        trackColour = ((UIButton)control).UserData;
        clickH = PointerAngle();
    }

    private void OnColourRelease(UIControl control) => trackColour = null;

    /// <summary>Degrees from straight below the wheel's centre, growing through its right side.</summary>
    private float PointerAngle()
    {
        var fromCentre = ConvertWorldPointToNormalisedControlPoint(colourGrid[Wheel], RawInput.MousePosition) - new Vector2(0.5f);
        return MathF.Atan2(fromCentre.X, fromCentre.Y) * Maths.Rad2Deg;
    }

    private void TurnWheel() => imageHueWheel.Rotation = imageHueWheel.Rotation with { Z = working.h + HalfTurn };

    private void PaintSwatch()
    {
        pureHue.h = working.h;
        borderSVSwatch.SetMaterialColour("_Color1", Colour.Black);
        borderSVSwatch.SetMaterialColour("_Color2", Colour.Black);
        borderSVSwatch.SetMaterialColour("_Color3", Colour.White);
        borderSVSwatch.SetMaterialColour("_Color4", pureHue.ToColour());
    }
}
