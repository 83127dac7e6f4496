/*
 * Gives match code its calls for pausing, waiting, quitting and aiming set pieces. The coroutines
 * end at once, the void methods change nothing and the queries return constants, apart from
 * IsExitScheduled, which passes on PendingExit.
 */
using System.Collections;

namespace Fieldora;

[UpdateOrder(UpdateOrder.Match)]
public sealed partial class GameManager : MonoSingleton<GameManager>
{
    public SceneObject? combinedMeshContainer;
    public int[] debug_forceStickerRank2_usr = [];
    public int[] debug_forceStickerRank2_opp = [];
    public static int ActiveWinRating => 0;
    /// <summary>
    /// Keeps what is assigned, but the static IsPaused() does not read it and stays false.
    /// </summary>
    public bool isPaused { get; set; }
    public static bool IsPaused() => false;
    public static void EnablePitch(bool enable) { }
    /// <summary>
    /// With no yield return before the break, the first MoveNext is false, so stepping through it
    /// takes no time whatever the duration.
    /// </summary>
    public static IEnumerator WaitForRealSeconds(float duration) { yield break; }
    /// <summary>
    /// Gives index 0 true and index 1 false without looking at teams; the array is new each time,
    /// so a caller may alter it.
    /// </summary>
    public static bool[] CalcHomeAwayStrips(Team[] teams) => [true, false];
    public static InputSources RemapInputSource(GameOptions.ControllerType optionsType) => default;
    public static ControllerTypes RemapOptionsPlayerType(GameOptions.PlayerType plrType) => default;
    public IEnumerator PlayGame() { yield break; }
    public void Sleep(float duration) { }
    public void Ffwd() { }
    public void CancelFfwd() { }
    public bool CheckForSkip() => false;
    public void CancelCoroutineExts() { }
    public void PreMatchInit() { }
    public void SetBallInPlay(bool inPlay) { }
    public bool IsExitScheduled() => PendingExit;
    public void ScheduleRestart() { }
    public void ScheduleQuit(ExitReason reason) { }
    public void PreQuitMatch(ExitReason reason) { }
    public void QuitMatch(ExitReason reason) { }
    public float GetPlayerMaxSpeed(Player plr) => 0;
    public bool CheckOffsideResult(Player? checkPlr, bool onlyCheckPlr, bool emptyListOnNo, float withinRadius) => false;
    public bool IsPointWithinCursorBounds(Vector3 point) => false;
    public float GetSetPieceCursorRelAng() => 0;
    public void SetSetPieceCursorGoPos(bool overwriteY) { }
    public void EnableSpBallTrail(bool enable) { }
    public void UpdatePassMarker(Player? passPlr) { }
}

public sealed partial class GameMenu : Behaviour
{
    /// <summary>
    /// Bound once to Exit, so each reader gets the same delegate instance.
    /// </summary>
    public static Action OnTutorialTapCancel { get; } = Exit;
    public static void Exit() { }
    public static bool IsAnyPauseMenuVisible() => false;
}

public sealed partial class GameMenuPauseFormation : MonoSingleton<GameMenuPauseFormation>
{
    public static bool IsVisible() => false;
}
