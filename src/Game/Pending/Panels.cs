/*
 * Presents the match dialogs as static members that a flow polls: it calls Show, then watches
 * IsActive and Chosen. The polls here report a closed dialog and Choice.None, so a loop that waits
 * while one is active ends at once. Dialog_ClaimPrize is the one that stores anything, namely its
 * instance, its state and checkShowYes.
 */
namespace Fieldora;

public partial class Dlg_AwardBase : Behaviour
{
    public enum Choice { None = -1, CoinDoubler, Earn, FreeGift, Spend, GetCoins, Retry, Offer, RemoveAds, UpgradeTeam }

    /// <summary>
    /// Static on the base, so Dlg_ChallengeAward.Chosen and Dlg_CoinAward.Chosen are one value and
    /// not one for each dialog.
    /// </summary>
    public static Choice Chosen => Choice.None;
    public static void ResetChosen() { }
}

public partial class Dlg_ChallengeAward : Dlg_AwardBase
{
    public static bool IsActive => false;
    public static void Show(bool visible) { }
    public static void ForceHide() { }
}

public partial class Dlg_CoinAward : Dlg_AwardBase
{
    public static void CheckAwardPendingEarned() { }
    public static bool IsActive => false;
    public static void Show(bool visible) { }
}

public partial class Dlg_Challenge : Behaviour
{
    public static bool IsVisible => false;
}

public partial class Dlg_Eliminated : Behaviour
{
    public enum Choice { None = -1, Skip, ReplayMatch, ContinueSim, RestartTournament, ExitTournament }

    public static Choice Chosen => Choice.None;
    public static bool IsActive => false;
    public static void Show(bool visible) { }
    public static void ForceHide() { }
}

public partial class Dlg_RecordReplay
{
    public static bool IsRecording => false;
    public static bool IsSkipped => false;
    public static void Show(bool visible, Texture? texture, string? topText, string? bottomText) { }
    public static void ForceHide() { }
    public static void ResetFlags() { }
}

public partial class Dlg_StartMatch
{
    public static bool IsActive() => false;
    public static void Show(bool visible) { }
    public static void ForceHide() { }
}

public partial class Dlg_TutorialSlide
{
    public static bool IsActive() => false;
}

public partial class Dlg_ChallengePrizeGiving
{
    public static bool IsVisible => false;
}

public partial class Dialog_ClaimPrize : Behaviour
{
    /// <summary>
    /// StickerInspect has no number of its own and takes 5, one more than VideoPlaying; a name
    /// inserted before it without a number would shift it.
    /// </summary>
    public enum State { Unset = 0, Hidden = 1, PreTapWatchVideo = 2, TapWatchVideo = 3, VideoPlaying = 4, StickerInspect, Coins = 10, StickerInspect_TeamBuy = 11 }

    public State state;

    public static Dialog_ClaimPrize? Instance { get; private set; }

    /// <summary>
    /// Moves the dialog from Unset, the default, to Hidden as it is published. A second call
    /// replaces Instance and leaves the earlier dialog's state alone.
    /// </summary>
    public static void Init(Dialog_ClaimPrize inst) => (Instance, inst.state) = (inst, State.Hidden);
    public static void Hide(bool onlyIfHideable) { }
    public static bool checkShowYes;
    public static bool HasFocus => false;
    public static void CheckShow(bool force) { }
    public static void CancelPreTapWatchAndTapWatch() { }
}
