/*
 * Starts the framework once in OnCreate and then moves through the stages of deviceCheckStatus,
 * which OnFrame looks at each frame. CheckDevice leads to Passed or Refused, and Passed leads to
 * ShowLogo. The logo's timeline then calls back when it has faded down, and that call makes the
 * global object. The logo itself stays until DestroyKivoLogo is called.
 */
using System.Collections;

namespace Fieldora;

/// <summary>
/// The first thing to run: starts the framework, checks the device, shows the logo and then makes the global object.
/// </summary>
public sealed class Boot : Behaviour
{
    public const string LogoResource = "PF_KivoLogo";
    public const string GlobalResource = "_PrefabGlobal";
    public const string FadedDownEvent = "Event:FadedDown";

    private const string DebugConsoleName = "RemoteDebugConsole";

    private readonly StartupWatch watch = new();
    private SceneObject? kivoGo;
    private SceneObject? prefabGlobalGo;
    private Stage deviceCheckStatus;

    /// <summary>
    /// NotStarted must stay first, since the status field is never given a starting value and so
    /// begins at zero.
    /// </summary>
    private enum Stage
    {
        NotStarted,
        Checking,
        Passed,
        Refused,
        LogoShown,
    }

    public static Boot Instance { get; private set; } = null!;

    public static void DestroyKivoLogo()
    {
        // Clearing the field below makes a second call do nothing and also ends the waiting report
        // in OnFrame.
        if (Instance != null && Instance.kivoGo != null)
        {
            Instance.kivoGo.SetActive(false);
            Instance.kivoGo.Destroy();
            Instance.kivoGo = null;
        }
    }

    /// <summary>
    /// The handler receives the id of the box, not the value the dialog passes back, so one handler
    /// can serve several boxes.
    /// </summary>
    public static void MessageBox1(
        string id, string title, string msg, NativeDialog.IconType icon, string posCaption, Action<string> posHandler) =>
        NativeDialog.MessageBox1(id, title, msg, icon, posCaption, _ => posHandler(id));

    protected override void OnCreate()
    {
        // A second Boot removes itself before the Init calls, so the framework is not started
        // twice.
        if (Instance != null)
        {
            SceneObject.Destroy();
            return;
        }

        Instance = this;
        SceneObject.MakePersistent();
        Transform.Find(DebugConsoleName)?.SceneObject.Destroy();
        Core.Init();
        GameConfig.Init();
        GameCameraManager.MenuScreenOrientation();
    }

    protected override void OnFrame()
    {
        switch (deviceCheckStatus)
        {
            case Stage.NotStarted:
                StartRoutine(CheckDevice());
                break;
            case Stage.Passed:
                ShowLogo();
                break;
            // Runs while the logo exists, first waiting for the fade and then, once the global
            // object is made, for the logo to be destroyed.
            case Stage.LogoShown when kivoGo != null:
                watch.WaitingFor(prefabGlobalGo == null ? "the logo to fade down" : "the global object to start");
                break;
        }
    }

    private IEnumerator CheckDevice()
    {
        // Leaving NotStarted comes first, or OnFrame would start another check on a later frame.
        deviceCheckStatus = Stage.Checking;
        Hardware.iDevice model = DeviceSettings.Instance.hardware.iosDevice;
        Log.Info("iDevice = " + model);
        if (!DeviceRefusal.Refuses(model))
        {
            deviceCheckStatus = Stage.Passed;
            yield break;
        }

        // The stage stays at Checking while the refusal is shown, and Refused has no case in
        // OnFrame, so the logo cannot appear on a refused device.
        yield return DeviceRefusal.ShowAndQuit();
        deviceCheckStatus = Stage.Refused;
    }

    private void ShowLogo()
    {
        // Set before the logo is made, so that OnFrame calls this once.
        deviceCheckStatus = Stage.LogoShown;
        kivoGo = Resources.Instantiate(LogoResource)!;
        kivoGo.GetComponentInChildren<TimelineController>(true)!.EventCallback = kivoTimelineEventCallback;
    }

    private TimelineEventCallbackData.ReturnType kivoTimelineEventCallback(TimelineEventCallbackData cbData)
    {
        // A repeated fade event finds the field filled and makes no second global object.
        if (cbData.TimelineEvent?.SceneObject.Name == FadedDownEvent && prefabGlobalGo == null)
        {
            prefabGlobalGo = Resources.Instantiate(GlobalResource)!;
            prefabGlobalGo.MakePersistent();
        }

        return TimelineEventCallbackData.ReturnType.Continue;
    }
}
