namespace Kivo;

/// <summary>A control that turns touches into events: press, release, leave, long press and firm press.</summary>
public class UIButton : UIControl
{
    /// <summary>How long a press must last to be a long one, in seconds.</summary>
    public float longClickTime = 1;

    private const string PressedSuffix = " down";

    /// <summary>How long the press has lasted; null once it has ended or has turned long or firm.</summary>
    private float? longClickTimer;

    private bool inPressureTouch;

    public event Action<UIControl>? onClickEvent;

    public event Action<UIControl>? onReleaseEvent;

    public event Action<UIControl>? onLeaveEvent;

    public event Action<UIControl>? onLongClickEvent;

    public event Action<UIControl>? onPressureTouchEvent;

    /// <summary>A free tag by which a handler can tell buttons apart.</summary>
    public int UserData { get; set; }

    /// <summary>Shows the " down" variant of the frame's sprite while pressed.</summary>
    public bool UpdateBorder { get; set; }

    public bool Disabled { get; set => Set(ref field, value); }

    public bool OperateDisabled { get; set => Set(ref field, value); }

    private bool Operates => !Disabled || OperateDisabled;

    public static bool IsPressureTouchCapable() => InputManager.TouchPressureAvailable();

    public static bool GetHasPressureTouch() =>
        IsPressureTouchCapable() &&
        InputManager.TouchCount == 1 &&
        InputManager.TouchPressure(0) >= (InputManager.TouchPressureMax(0) + 1) * 0.5f;

    public override void OnClick(Vector2 position)
    {
        if (Operates)
        {
            longClickTimer = 0;
            base.OnClick(position);
            UpdateDisplayState(true);
            onClickEvent?.Invoke(this);
        }
    }

    public override void OnRelease(Vector2 position) => EndPress(position, onReleaseEvent);

    public override void OnLeave(Vector2 position) => EndPress(position, onLeaveEvent);

    public void ForceReleaseEvent() => OnRelease(FinalRect.Centre);

    public override void ResetAllEvents()
    {
        base.ResetAllEvents();
        onClickEvent = onReleaseEvent = onLeaveEvent = onLongClickEvent = onPressureTouchEvent = null;
    }

    public void UpdateDisplayState(bool pressed)
    {
        if (UpdateBorder && GetComponentInChildren<UIBorder>() is { AtlasSprite: { } sprite } frame &&
            sprite.EndsWith(PressedSuffix, StringComparison.Ordinal) != pressed)
        {
            frame.AtlasSprite = pressed ? sprite + PressedSuffix : sprite[..^PressedSuffix.Length];
        }
    }

    protected override void OnFrame()
    {
        if (onLongClickEvent is not null && (longClickTimer += UIManager.GetDeltaTime()) > longClickTime)
        {
            longClickTimer = null;
            onLongClickEvent(this);
        }

        if (onPressureTouchEvent is not null && longClickTimer is not null && GetHasPressureTouch())
        {
            longClickTimer = null;
            inPressureTouch = true;
            onPressureTouchEvent(this);
        }
    }

    protected override void OnDisable()
    {
        // The end of this touch will never arrive, and the press must not turn long when the button comes back.
        longClickTimer = null;
        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        ResetAllEvents();
        base.OnDestroy();
    }

    private void EndPress(Vector2 position, Action<UIControl>? handlers)
    {
        longClickTimer = null;
        if (!Operates)
        {
            return;
        }

        base.OnRelease(position);
        UpdateDisplayState(false);
        if (!inPressureTouch)
        {
            handlers?.Invoke(this);
        }

        inPressureTouch = false;
    }
}
