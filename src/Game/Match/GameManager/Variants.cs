/*
 * Tells which kind of match is running and whether a feature is switched off for the tutorial. The
 * switches share one bit mask, tutorialDisableBits, and the IsDisabledForTutorial_ methods each
 * pass their own bit to IsDisbledForTutorial, which tests it against the mask. By default the mask
 * counts only while IsTutorial holds, so bits left in it have no effect on other matches; passing
 * false for checkInTutorial reads the mask alone. The kind of match is worked out on each call
 * from the managers' state, so the answer changes as soon as that state does.
 */
namespace Fieldora;

// Which kind of match is running, and which features the tutorial has taken away.
public sealed partial class GameManager
{
    /// <summary>
    /// A set bit means off, so zero leaves everything enabled.
    /// </summary>
    public DisableBits tutorialDisableBits;

    /// <summary>Gestures, rules and features that a tutorial step can switch off.</summary>
    [Flags]
    public enum DisableBits : uint
    {
        None = 0,
        PickNewHumanPlayerAgainstOpponent = 1 << 0,
        SwipeSlideTackle = 1 << 1,
        Swipe = 1 << 2,
        LongPress = 1 << 3,
        Tap = 1 << 4,
        TapSelect = 1 << 5,
        TapMove = 1 << 6,
        OutOfPlay = 1 << 7,
        MatchTimer = 1 << 8,
        Offside = 1 << 9,
        WingMen = 1 << 10,
        Cards = 1 << 11,
        PinchZoom = 1 << 12,
        CameraOrthoSizeUpdate = 1 << 13,
        Foul = 1 << 14,
        /// <summary>
        /// Leaves the swipe, tap and long-press gestures, the camera size update and fouls enabled.
        /// Bits 0 and 7 to 12 are set, which makes 8065.
        /// </summary>
        Default = PickNewHumanPlayerAgainstOpponent | OutOfPlay | MatchTimer | Offside | WingMen | Cards | PinchZoom,
        /// <summary>
        /// Sets all 32 bits, including those without a name, so a switch added later is covered
        /// too.
        /// </summary>
        All = uint.MaxValue,
    }

    /// <summary>
    /// Asks for the active challenge and not for the manager's scene object, which OnStart
    /// deactivates before every match.
    /// </summary>
    public bool IsChallenge => challengeManager != null && ChallengeManager.ActiveChallenge != null;

    /// <summary>
    /// Holds only once ApplyLaunchOptions has activated the tutorial's scene object, so StartFlow
    /// must ask after that.
    /// </summary>
    public bool IsTutorial => tutorialManager != null && tutorialManager.SceneObject.ActiveSelf;

    /// <summary>
    /// In play the gesture is enabled whatever the mask says. Otherwise it needs a tutorial with
    /// the bit clear; an ordinary match that is off play gets false. IsTutorial is already tested
    /// here, hence the false argument.
    /// </summary>
    public bool IsEnabled_SwipeSlideTackle =>
        matchState == MatchState.InPlay || (IsTutorial && !IsDisabledForTutorial_SwipeSlideTackle(false));

    /// <summary>Whether any of the switches is set; with <paramref name="checkInTutorial"/>, only in a tutorial match.</summary>
    public bool IsDisbledForTutorial(DisableBits bits, bool checkInTutorial = true) =>
        (!checkInTutorial || IsTutorial) && (tutorialDisableBits & bits) != 0;

    public bool IsDisabledForTutorial_PickNewHumanPlayerAgainstOpponent(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.PickNewHumanPlayerAgainstOpponent, checkInTutorial);

    public bool IsDisabledForTutorial_SwipeSlideTackle(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.SwipeSlideTackle, checkInTutorial);

    public bool IsDisabledForTutorial_Swipe(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.Swipe, checkInTutorial);

    public bool IsDisabledForTutorial_LongPress(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.LongPress, checkInTutorial);

    /// <summary>
    /// Tests the Tap bit alone. TapSelect and TapMove are separate bits, and setting one of the
    /// three leaves the other two as they were.
    /// </summary>
    public bool IsDisabledForTutorial_Tap(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.Tap, checkInTutorial);

    public bool IsDisabledForTutorial_TapSelect(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.TapSelect, checkInTutorial);

    public bool IsDisabledForTutorial_TapMove(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.TapMove, checkInTutorial);

    public bool IsDisabledForTutorial_OutOfPlay(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.OutOfPlay, checkInTutorial);

    public bool IsDisabledForTutorial_MatchTimer(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.MatchTimer, checkInTutorial);

    public bool IsDisabledForTutorial_Offside(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.Offside, checkInTutorial);

    public bool IsDisabledForTutorial_WingMen(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.WingMen, checkInTutorial);

    public bool IsDisabledForTutorial_Cards(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.Cards, checkInTutorial);

    public bool IsDisabledForTutorial_PinchZoom(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.PinchZoom, checkInTutorial);

    public bool IsDisabledForTutorial_CameraOrthoSizeUpdate(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.CameraOrthoSizeUpdate, checkInTutorial);

    public bool IsDisabledForTutorial_Foul(bool checkInTutorial = true) =>
        IsDisbledForTutorial(DisableBits.Foul, checkInTutorial);
}
