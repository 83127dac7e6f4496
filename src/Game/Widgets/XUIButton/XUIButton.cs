namespace Fieldora;

/// <summary>
/// The button that screens talk to. It sits beside a <see cref="UIButton"/> and adds the input gate, tint, sound and shake.
/// </summary>
public sealed partial class XUIButton : Behaviour
{
    public const string TapShake = "UI:Tap";

    /// <summary>The audio event to post when the running tap handler returns; the handler may change or empty it.</summary>
    public static string nextTapSound = "";

    /// <summary>A button without a handler never reacts.</summary>
    public Handlers handlerType;

    public SoundType sound;
    public float longPressMinDuration = 1;

    private Handler? handlerClass;
    private bool startsEnabled = true;
    private Action<UIControl>? pressHandler;
    private Action<UIControl>? releaseHandler;
    private Action<UIControl>? tapHandler;
    private Action<UIControl>? tapDisabledHandler;
    private Action<UIControl>? pressureTouchHandler;
    private Action<UIControl>? longPressHandler;
    private float? pressStartTime;

    public enum Handlers
    {
        None,
        Tint,
    }

    /// <summary>Each is named after the audio event that it posts.</summary>
    public enum SoundType
    {
        UI_Select,
        UI_Toggle,
        _None_,
    }

    /// <summary>Tells a pressure handler whether the firm press has begun or ended.</summary>
    [Transient]
    public bool pressureTouchHeld { get; set; }

    public bool IsHandlerEnabled => handlerClass?.IsEnabled ?? (handlerType != Handlers.None && startsEnabled);

    /// <summary>What the guide's finger points at.</summary>
    public UIElement? TintHandlerBorderOrButton =>
        GetTintHandler() is not { } tint ? null : tint.uiBorder != null ? tint.uiBorder : GetComponent<UIButton>();

    public void SetTapHandler(Action<UIControl>? handler) => tapHandler = handler;

    public void SetTapDisabledHandler(Action<UIControl>? handler) => tapDisabledHandler = handler;

    public void SetPressHandler(Action<UIControl>? handler) => pressHandler = handler;

    /// <summary>The handler runs when a press ends without a tap.</summary>
    public void SetReleaseHandler(Action<UIControl>? handler) => releaseHandler = handler;

    public void SetLongPressHandler(Action<UIControl>? handler) => longPressHandler = handler;

    public void SetPressureTouchHandler(Action<UIControl>? handler) => pressureTouchHandler = handler;

    public TintHandler? GetTintHandler()
    {
        BindHandler();
        return handlerClass as TintHandler;
    }

    /// <summary>Disabling a button that is being held taps it.</summary>
    public void Enable(bool enabled)
    {
        // Screens start before their buttons do, so the wish is kept until there is a handler.
        startsEnabled = enabled;
        pressureTouchHeld &= enabled == IsHandlerEnabled;
        handlerClass?.Enable(enabled);
        pressStartTime = null;
    }

    /// <summary>Checks for a long press; a screen that sets a long-press handler calls this in every frame.</summary>
    public void ManualUpdate()
    {
        if (handlerClass is { IsEnabled: true, IsHeld: true } && longPressHandler is not null &&
            Clock.Time - pressStartTime >= longPressMinDuration && FEManager.IsInputAllowed(null))
        {
            longPressHandler(handlerClass.uiButton);
            ShakeDefine.Play(TapShake);
            pressStartTime = null;
        }
    }

    public void ManualReset() => pressStartTime = null;

    protected override void OnStart() => BindHandler();

    protected override void OnFrame()
    {
        if (pressureTouchHeld && !UIButton.GetHasPressureTouch() && handlerClass is { IsEnabled: true })
        {
            handlerClass.OnPressureTouchRelease(handlerClass.uiButton);
        }
    }

    // The end of the touch never reaches a button that has gone from the screen.
    protected override void OnDisable() => handlerClass?.AbandonHold();

    private void BindHandler()
    {
        if (handlerClass is null && handlerType == Handlers.Tint)
        {
            handlerClass = new TintHandler(this);
            handlerClass.Enable(startsEnabled);
        }
    }

    private void ForgetPress()
    {
        pressStartTime = null;
        pressureTouchHeld = false;
    }

    private void Tap(Action<UIControl>? handler, UIControl control)
    {
        ForgetPress();
        if (handler is null)
        {
            return;
        }

        nextTapSound = sound.ToString();
        handler(control);
        if (!string.IsNullOrEmpty(nextTapSound))
        {
            AudioEvents.Post(nextTapSound);
        }

        ShakeDefine.Play(TapShake);
    }
}
