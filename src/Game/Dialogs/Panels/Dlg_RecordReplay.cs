/*
 * Offers to record a replay and keeps the answer in two static flags, which can be read without
 * the panel. Both are false while no answer has been given; a tap on record sets IsRecording, and
 * a skip sets IsSkipped. They are cleared whenever the panel is shown or enabled.
 */
namespace Fieldora;

/// <summary>Asks whether the replay of a goal is to be recorded.</summary>
public sealed class Dlg_RecordReplay : SkippablePanel<Dlg_RecordReplay>
{
    public XUIButton recordBtn = null!;

    public static bool IsRecording { get; private set; }

    public static bool IsSkipped { get; private set; }

    /// <summary>Takes what a tutorial slide takes, but has a fixed content.</summary>
    public static void Show(bool visible, Texture? texture, string? topText, string? bottomText)
    {
        if (visible)
        {
            ResetFlags();
        }

        instance?.show(visible);
    }

    public static void ResetFlags() => (IsRecording, IsSkipped) = (false, false);

    /// <summary>
    /// A failed recording ends up looking like a skip, so code that reads the flags needs no third
    /// case.
    /// </summary>
    public static void OnRecordFail() => (IsRecording, IsSkipped) = (false, true);

    protected override void OnEnable()
    {
        base.OnEnable();
        ResetFlags();
    }

    protected override void OnStart()
    {
        base.OnStart();
        recordBtn.SetTapHandler(_ => CloseWith(() => IsRecording = true));
    }

    protected override void ActivateButtons(bool active)
    {
        base.ActivateButtons(active);
        recordBtn.SceneObject.SetActive(active);
    }

    protected override void OnSkipped() => IsSkipped = true;
}
