/*
 * Fits the box's buttons to each request and turns taps into handler calls. BindButtons runs once
 * at the start; LayOutButtons runs for each request, gives the cancel choice to the back button if
 * there is one, and spreads the other captions over the places. Taps on ordinary, special and back
 * buttons all end in OnTap, which runs the handler from currParams and closes the box unless the
 * handler has already changed it.
 */
namespace Fieldora;

public sealed partial class Dlg
{
    public XUIButton btnLeft = null!;
    public XUIButton btnMid = null!;
    public XUIButton btnRight = null!;
    public XUIButton? btn4;
    public XUIButton? btnBack;

    /// <summary>The special buttons, authored in the left, right and middle places in this order.</summary>
    public XUIButton? btnMyTeam;

    public XUIButton? btnGetCards;
    public XUIButton? btnOverrCentre;

    /// <summary>A click this soon may end a double click on what raised the box, and must not confirm a loss.</summary>
    private const float QuietSeconds = 0.35f;

    private static readonly Tap[] CaptionPositions = PositionsFor(4);

    /// <summary>
    /// Authored places of the special buttons, read once in BindButtons, before ApplyTo starts to
    /// move those buttons about.
    /// </summary>
    private readonly Dictionary<Tap, btnDims> placements = [];
    /// <summary>
    /// Position whose action the back button runs; for None, TapActionAt returns null and the tap
    /// does nothing.
    /// </summary>
    private Tap backTapRemap;
    private float shownTime;

    /// <summary>Set while a tap's handler runs; a handler that shows or hides the box clears it.</summary>
    private bool tapHide;

    public Tap LastTap { get; private set; }

    public string LastTapStr { get; private set; } = "";

    public void EnableButton(Tap btnTap, bool enable)
    {
        if (ButtonAt(btnTap) is { } button)
        {
            Misc.EnableShopTypeButton(ControlOf(button), enable);
        }
    }

    public void OnTapLeft(UIControl? control = null) => OnTap(Tap.Left, currParams?.tapLeftHandler);

    public void OnTapMid(UIControl? control = null) => OnTap(Tap.Mid, currParams?.tapMidHandler);

    public void OnTapRight(UIControl? control = null) => OnTap(Tap.Right, currParams?.tapRightHandler);

    public void OnTap4(UIControl? control = null) => OnTap(Tap.Four, currParams?.tap4Handler);

    public void OnTapBack(UIControl? control = null) => TapActionAt(backTapRemap)?.Invoke(control);

    private static UIButton ControlOf(XUIButton button) => button.GetComponent<UIButton>()!;

    private static UITextBlock? CaptionOf(XUIButton? button) => button?.GetComponentInChildren<UITextBlock>(true);

    /// <summary>
    /// A caption OKAY becomes the text key TXT_Dlg_[OKAY]; null leaves the caption as it is.
    /// </summary>
    private static void SetCaption(XUIButton? button, string? caption)
    {
        if (caption != null)
        {
            CaptionOf(button)?.TextManagerMessage = $"TXT_Dlg_[{caption}]";
        }
    }

    /// <summary>
    /// Hiding goes through the control's visibility; the scene object is made active either way,
    /// even if it was inactive before.
    /// </summary>
    private static void SetShown(XUIButton? button, bool shown)
    {
        if (button != null)
        {
            button.SceneObject.SetActive(true);
            ControlOf(button).SetVisible(shown);
        }
    }

    private XUIButton? ButtonAt(Tap position) => position switch
    {
        Tap.Left => btnLeft,
        Tap.Mid => btnMid,
        Tap.Right => btnRight,
        Tap.Four => btn4,
        _ => null,
    };

    private Action<UIControl?>? TapActionAt(Tap position) => position switch
    {
        Tap.Left => OnTapLeft,
        Tap.Mid => OnTapMid,
        Tap.Right => OnTapRight,
        Tap.Four => OnTap4,
        _ => null,
    };

    private void BindButtons()
    {
        foreach (Tap position in CaptionPositions)
        {
            ButtonAt(position)?.SetTapHandler(TapActionAt(position));
        }

        btnBack?.SetTapHandler(OnTapBack);
        placements[Tap.Left] = btnDims.Of(btnMyTeam);
        placements[Tap.Mid] = btnDims.Of(btnOverrCentre);
        placements[Tap.Right] = btnDims.Of(btnGetCards);
    }

    /// <summary>
    /// The handlers in the returned request are moved to match the places, so the caller must keep
    /// that one as currParams and not its own argument.
    /// </summary>
    private Params LayOutButtons(Params request)
    {
        Layout layout = LayoutOf(request.type);
        Tap cancel = btnBack != null ? layout.Cancel : Tap.None;
        string?[] captions = layout.CaptionsExcept(cancel);
        XUIButton?[] specials = SpecialButtonsFor(request.type);
        // All are hidden first because a request shows only its own buttons, and those of the last
        // one would otherwise remain.
        foreach (XUIButton? button in (XUIButton?[])[btnLeft, btnMid, btnRight, btn4, btnMyTeam, btnGetCards, btnOverrCentre])
        {
            SetShown(button, false);
        }

        SetShown(btnBack, cancel != Tap.None);
        Tap[] positions = PositionsFor(captions.Length);
        for (int i = 0; i < positions.Length; i++)
        {
            // Set even where a special button takes this one's place, since OnTap reads LastTapStr
            // from the ordinary button's caption.
            SetCaption(ButtonAt(positions[i]), captions[i]);
            if (specials.ElementAtOrDefault(i) is { } special)
            {
                PlaceSpecial(special, positions[i], captions[i]);
            }
            else
            {
                SetShown(ButtonAt(positions[i]), true);
            }
        }

        (request, backTapRemap) = MoveHandlers(request, cancel, captions.Length);
        return request;
    }

    /// <summary>
    /// Goes by index with the captions that are left after cancel. A caption past the end, or a
    /// special button that is not assigned, falls back to the ordinary button.
    /// </summary>
    private XUIButton?[] SpecialButtonsFor(Type type) => type switch
    {
        Type.GetCards_Cancel => [btnGetCards],
        Type.Continue_GetCards_Cancel => [btnOverrCentre, btnGetCards],
        Type.MyTeam_GetCards_Cancel => [btnMyTeam, btnGetCards],
        Type.Continue_MyTeam_Cancel => [btnOverrCentre, btnMyTeam],
        _ => [],
    };

    private void PlaceSpecial(XUIButton button, Tap position, string? caption)
    {
        placements[position].ApplyTo(ControlOf(button));
        // Bound anew each time because the place varies: btnGetCards comes first for one type and
        // second for others.
        button.SetTapHandler(TapActionAt(position));
        if (button == btnOverrCentre)
        {
            SetCaption(button, caption);
        }

        SetShown(button, true);
    }

    private void OnTap(Tap position, Action? handler)
    {
        // For these two types, a box shown at 10.00 seconds ignores a tap at 10.30 and accepts one
        // at 10.40.
        if (currParams is { type: Type.Yes_No or Type.Cancel_Okay } && Clock.RealTime < shownTime + QuietSeconds)
        {
            XUIButton.nextTapSound = "";
            return;
        }

        LastTap = position;
        LastTapStr = CaptionOf(ButtonAt(position))?.ShownText ?? "";
        Anal.Post(Anal.Event.Dlg_Clicked, new Dictionary<string, string>
        {
            ["DlgID"] = ActiveID.ToString(),
            ["Button"] = position == Tap.Four ? "4" : position.ToString(),
            ["Text"] = LastTapStr,
        });

        tapHide = true;
        handler?.Invoke();
        // Still true if the handler left the box alone or only queued a request, which Hide then
        // shows. If the handler has shown another box, hiding here would close that one at once.
        if (tapHide)
        {
            Hide();
        }

        if (InputManager.ValidInstance(false))
        {
            InputManager.Instance.KillTap();
        }
    }

    /// <summary>Where a special button stands in the row of buttons.</summary>
    private readonly record struct btnDims(
        int column, int columnSpan, UIElement.HorizontalAlignmentType horizontalAlignment, Inset? margin)
    {
        public static btnDims Of(XUIButton? button) =>
            button != null && ControlOf(button) is var control
                ? new btnDims(control.Column, control.ColumnSpan, control.HorizontalAlignment, control.Margin)
                : default;

        public void ApplyTo(UIButton control)
        {
            control.Column = column;
            control.ColumnSpan = columnSpan;
            control.HorizontalAlignment = horizontalAlignment;
            control.Margin = margin ?? new Inset(0);
        }
    }
}
