/*
 * Connects the platform's alert and prompt events to NativeDialog and the log. Subscriptions last
 * only from OnEnable to OnDisable, so an alert answered while the component is disabled does not
 * reach its handler.
 */
namespace Fieldora;

/// <summary>Passes the answers of native alerts on to <see cref="NativeDialog"/> while it is enabled.</summary>
public sealed class NativePluginEventListener : Component
{
    public static void mailComposerFinished(string result) => Log.Info("mailComposerFinished : " + result);

    public static void smsComposerFinished(string result) => Log.Info("smsComposerFinished : " + result);

    protected override void OnEnable()
    {
        PlatformServices.Native.AlertButtonClicked += NativeDialog.OnMessageBoxButton;
        PlatformServices.Native.AlertCancelled += NativeDialog.OnMessageBoxCancel;
        PlatformServices.Native.PromptFinished += OnPromptFinished;
    }

    protected override void OnDisable()
    {
        // Must mirror OnEnable line for line: a subscription left behind would be doubled at the
        // next enable, and one click would then be answered twice.
        PlatformServices.Native.AlertButtonClicked -= NativeDialog.OnMessageBoxButton;
        PlatformServices.Native.AlertCancelled -= NativeDialog.OnMessageBoxCancel;
        PlatformServices.Native.PromptFinished -= OnPromptFinished;
    }

    private static void OnPromptFinished(string text) => Log.Info("singleFieldPromptTextEntered: " + text);
}
