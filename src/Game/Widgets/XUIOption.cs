/*
 * Keeps an index into the options and shows the matching text. Bind comes first, as it finds the
 * parts that stepping and enabling use. Pressing an arrow only records a direction and a due time;
 * Update, called regularly by the screen, makes the steps, sets which buttons are enabled and
 * returns the index.
 */
namespace Fieldora;

/// <summary>
/// Steps through a list of texts with two arrow buttons, faster and faster while one is held. Its screen updates it.
/// </summary>
public sealed class XUIOption
{
    private const float DisabledFrameFade = 0.5f;

    private static readonly TimeSpan FirstRepeatDelay = TimeSpan.FromMilliseconds(500);
    private static readonly TimeSpan ShortestRepeatDelay = TimeSpan.FromMilliseconds(100);

    private UIBorder uiBorder = null!;
    private UITextBlock? uiTextBlock;
    private float borderAlpha;
    private float textAlpha;
    private XUIButton buttonValue = null!;
    private XUIButton buttonPrevious = null!;
    private XUIButton buttonNext = null!;
    private Action<UIControl>? buttonValueHandler;

    /// <summary>-1 while Previous is held, 1 while Next is, otherwise 0.</summary>
    private int heldStep;

    private DateTime heldAutoRepeat;
    private TimeSpan heldAutoRepeatDelta;
    private int index;
    private string[] options = [];
    private bool isEnabled = true;

    /// <summary>Whether stepping past either end wraps round.</summary>
    public bool AllowLoop { get; set; } = true;

    public SceneObject ParentGo { get; private set; } = null!;

    public int NumOptions => options.Length;

    public void Bind(SceneObject parent, int index, string[] options)
    {
        ParentGo = parent;
        this.options = options;
        uiBorder = parent.Part<UIBorder>("Border:Value");
        uiTextBlock = Helper.FindInChildren<UITextBlock>(parent, "TextBlock:Value");
        // The opacities are kept at bind time because Enable overwrites them and needs them to
        // restore the look.
        borderAlpha = uiBorder.Colour.A;
        textAlpha = uiTextBlock?.FontColour.A ?? 0;
        SetIndex(index);

        buttonValue = parent.Part<XUIButton>("Button:Value");
        buttonValue.SetTapHandler(control => buttonValueHandler?.Invoke(control));
        buttonPrevious = BindArrow("Button:Previous", -1);
        buttonNext = BindArrow("Button:Next", 1);
    }

    public int GetIndex() => index;

    public void SetIndex(int index)
    {
        this.index = index;
        uiTextBlock?.ForceText = options[index];
    }

    public void SetPressValueHandler(Action<UIControl>? handler)
    {
        buttonValueHandler = handler;
        buttonValue.Enable(handler is not null);
    }

    public void Enable(bool enabled)
    {
        if (enabled == isEnabled)
        {
            return;
        }

        isEnabled = enabled;
        buttonPrevious.Enable(enabled);
        buttonNext.Enable(enabled);

        // The value button shares the frame and the text, so it goes first and the selector's own look holds.
        buttonValue.Enable(enabled);
        // A disabled selector hides its text entirely but keeps its frame at half strength: a
        // frame alpha of 0.8 becomes 0.4.
        uiTextBlock?.FontColour = uiTextBlock.FontColour.WithAlpha(enabled ? textAlpha : 0);
        uiBorder.Colour = uiBorder.Colour.WithAlpha(enabled ? borderAlpha : borderAlpha * DisabledFrameFade);
    }

    /// <summary>Makes any step that is due, and returns the index.</summary>
    public int Update()
    {
        if (heldStep != 0 && heldAutoRepeat <= Clock.UtcNow)
        {
            Step(heldStep);
            // The delay counts from now, so a slow frame is not made up by extra steps. A hold
            // steps at about 0, 500, 750, 875 and 975 ms, then every 100 ms.
            heldAutoRepeat = Clock.UtcNow + heldAutoRepeatDelta;
            heldAutoRepeatDelta = TimeSpan.FromTicks(Math.Max(heldAutoRepeatDelta.Ticks / 2, ShortestRepeatDelay.Ticks));
        }

        buttonValue.Enable(isEnabled);
        // With AllowLoop off, reaching an end disables the arrow that points past it. Disabling a
        // held XUIButton ends its press, which calls LetGo and stops the repeat.
        buttonPrevious.Enable(isEnabled && CanStep(-1));
        buttonNext.Enable(isEnabled && CanStep(1));
        return index;
    }

    private XUIButton BindArrow(string name, int step)
    {
        var arrow = ParentGo.Part<XUIButton>(name);
        arrow.SetPressHandler(_ => Hold(step));
        // A press can end with or without a tap, so both handlers let go; otherwise the steps
        // would run on.
        arrow.SetReleaseHandler(LetGo);
        arrow.SetTapHandler(LetGo);
        return arrow;
    }

    private void Hold(int step)
    {
        heldStep = heldStep == step ? 0 : step;
        // Already due, so the next Update steps at once instead of waiting for the first delay.
        heldAutoRepeat = Clock.UtcNow;
        heldAutoRepeatDelta = FirstRepeatDelay;
    }

    private void LetGo(UIControl control) => heldStep = 0;

    private bool CanStep(int step) => AllowLoop || (index + step >= 0 && index + step < options.Length);

    private void Step(int step)
    {
        if (CanStep(step))
        {
            // Adding the length keeps the sum from going negative: with 3 options, index 0 and
            // step -1 give (0 - 1 + 3) % 3 = 2.
            SetIndex((index + step + options.Length) % options.Length);
            AudioEvents.Post(nameof(XUIButton.SoundType.UI_Toggle));
        }
    }
}
