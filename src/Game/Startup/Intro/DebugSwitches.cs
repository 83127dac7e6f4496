/*
 * Gives names to the debug switches, whose states lie in one array with a number for each button.
 * Zero means off. Simple switches ask DebugBtnClicked whether the state is anything but zero,
 * while buttons with several settings compare the state with a fixed number or hand it out as it
 * is. Other classes read the named properties, as HUDFps does with DebugBtn_ShowFPS.
 */
namespace Fieldora;

// The switches that a development build offers on the intro. This build has no buttons for them, so all stay off.
public sealed partial class Intro
{
    /// <summary>
    /// Valid indexes run from 0 to 24. Another index raises an exception in DebugBtnClickState, so
    /// raise this number before naming a switch beyond that range.
    /// </summary>
    private const int numDebugBtns = 25;

    private static readonly uint[] debugBtnsClickStates = new uint[numDebugBtns];

    public static bool DebugBtn_IsWaitingForRelease => DebugBtnClicked(0);
    public static bool DebugBtn_IsTutorialDisabled => DebugBtnClicked(1);
    public static bool DebugBtn_GiveAllPlayers => DebugBtnClicked(2);
    public static bool DebugBtn_NoLoadSave => DebugBtnClicked(3);
    public static bool DebugBtn_ShowFPS => DebugBtnClicked(4);
    public static bool DebugBtn_GiveCoins => DebugBtnClicked(5);
    public static bool DebugBtn_GiveStars => DebugBtnClicked(6);
    public static bool DebugBtn_MeshCombineOff => DebugBtnClicked(9);
    public static bool DebugBtn_ResetSaves => DebugBtnClicked(10);
    public static bool DebugBtn_NoCheckDevice => DebugBtnClicked(12);
    public static bool DebugBtn_Gacha30secs => DebugBtnClicked(13);
    public static bool DebugBtn_ImmedFPS => DebugBtnClicked(15);
    public static bool DebugBtn_UnlockChallenges => DebugBtnClicked(20);
    /// <summary>
    /// These four share button 16, so at most one is true: state 2 turns on DebugBtn_FR40 alone,
    /// and state 0 none. Buttons 17 and 18 work the same way.
    /// </summary>
    public static bool DebugBtn_FR30 => DebugBtnClickState(16) == 1;
    public static bool DebugBtn_FR40 => DebugBtnClickState(16) == 2;
    public static bool DebugBtn_FR50 => DebugBtnClickState(16) == 3;
    public static bool DebugBtn_FRMINUS1 => DebugBtnClickState(16) == 4;
    public static bool DebugBtn_VSYNC1 => DebugBtnClickState(17) == 1;
    public static bool DebugBtn_VSYNC2 => DebugBtnClickState(17) == 2;
    public static bool DebugBtn_PHYS15 => DebugBtnClickState(18) == 1;
    public static bool DebugBtn_PHYS30 => DebugBtnClickState(18) == 2;
    public static bool DebugBtn_PHYS40 => DebugBtnClickState(18) == 3;
    public static bool DebugBtn_PHYS50 => DebugBtnClickState(18) == 4;
    /// <summary>
    /// Gives the state number itself, so the caller must treat 0 as off.
    /// </summary>
    public static uint DebugBtn_AdUC => DebugBtnClickState(21);
    public static uint DebugBtn_ShowOffer => DebugBtnClickState(23);

    public static bool DebugBtnClicked(int index) => DebugBtnClickState(index) != 0;

    public static uint DebugBtnClickState(int index) => debugBtnsClickStates[index];
}
