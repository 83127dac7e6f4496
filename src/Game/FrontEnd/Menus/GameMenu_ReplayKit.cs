/*
 * Disables the four recording and sharing buttons once at start, and puts exitAction back to None
 * on every activation so that no earlier choice remains.
 */
namespace Fieldora;

/// <summary>The screen-recording screen. No platform of ours records, so only its back button works.</summary>
public sealed class GameMenu_ReplayKit : FEMenu
{
    public const string SceneName = "Menus_ReplayKit";

    public enum ExitAction
    {
        None,
        StartBroadcasting,
        StartRecording,
    }

    public XUIButton backBtn = null!;
    public XUIButton startBroadcastBtn = null!;
    public XUIButton StartRecordingBtn = null!;
    public XUIButton shareBtn = null!;
    public XUIButton discardBtn = null!;
    public ExitAction exitAction;

    public override void OnStartMenu()
    {
        backBtn.SetTapHandler(OnTapBack);
        // Activation does not repeat these calls, so a button enabled later would stay enabled on
        // the next visit unless something disables it again.
        startBroadcastBtn.Enable(false);
        StartRecordingBtn.Enable(false);
        shareBtn.Enable(false);
        discardBtn.Enable(false);
    }

    public override void OnActivateMenu() => exitAction = ExitAction.None;

    public override void OnTapBack(UIControl? uiControl) => GotoMenu(FEManager.MainMenuName);
}
