/*
 * Keeps a skippable panel's buttons usable only during the timeline's hold. Each frame with active
 * content copies IsHeld into allowInput and the buttons, and CloseWith consults that flag before
 * it closes the panel. OnCreate publishes the panel as the static instance for its type, through
 * which IsActive and ForceHide work.
 */
namespace Fieldora;

/// <summary>A panel of the match scene that a click sends away. Its buttons are there only while it is fully shown.</summary>
public abstract class SkippablePanel<TPanel> : TimelinePanel
    where TPanel : SkippablePanel<TPanel>
{
    public XUIButton skipBtn = null!;

    private bool allowInput;

    protected static TPanel? instance { get; private set; }

    public static bool IsActive() => instance != null && instance.IsContentActive;

    public static void ForceHide() => instance?.forceHide();

    public override void forceHide()
    {
        base.forceHide();
        // OnFrame leaves input alone once the content is inactive, so it has to be switched off
        // here.
        AllowInput(false);
    }

    protected override void OnCreate() => instance = (TPanel)this;

    protected override void OnStart() => skipBtn.SetTapHandler(_ => CloseWith(OnSkipped));

    protected override void OnFrame()
    {
        if (IsContentActive)
        {
            AllowInput(IsHeld);
        }
    }

    /// <summary>
    /// Clears the reference only if it still points here, so a newer panel stays registered.
    /// </summary>
    protected override void OnDestroy() => instance = instance == this ? null : instance;

    protected virtual void ActivateButtons(bool active) => skipBtn.SceneObject.SetActive(active);

    protected virtual void OnSkipped()
    {
    }

    protected void CloseWith(Action answer)
    {
        if (allowInput)
        {
            // Closing comes first, so the answer runs when the panel is already on its way out.
            show(false);
            answer();
        }
    }

    private void AllowInput(bool allow)
    {
        allowInput = allow;
        ActivateButtons(allow);
    }
}
