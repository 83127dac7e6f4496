/*
 * Maps a dialog's Type to its row of button captions and keeps the tap handlers in step with that
 * row. LayoutOf gives the captions and, for some types, the position of a cancel caption that a
 * back button can replace. Layout.CaptionsExcept drops that caption, and MoveHandlers shifts the
 * handlers to where the shorter row has its buttons. Both depend on PositionsFor, which fixes
 * where a row of a given length sits.
 */
namespace Fieldora;

public sealed partial class Dlg
{
    /// <summary>
    /// Only a Tap argument marks a caption as cancel: Cancel_GetCoins passes none, so its CANCEL
    /// stays an ordinary button. A null caption still counts towards the row's length, and a type
    /// without an arm gets an empty row.
    /// </summary>
    private static Layout LayoutOf(Type type) => type switch
    {
        Type.Okay => new(["OKAY"]),
        Type.Yes_No => new(["YES", "NO"]),
        Type.Cancel => new(["CANCEL"]),
        Type.Retry_Cancel => new(["RETRY", "CANCEL"]),
        Type.Restart_ContinueSim => new(["RESTART", "CONTINUE SIM"]),
        Type.Watch_Skip => new(["WATCH", "SKIP"]),
        Type.Sweet => new(["SWEET!"]),
        Type.Sure_Later => new(["SURE", "LATER"]),
        Type.View_Later => new(["VIEW", "LATER"]),
        Type.LoveIt_HateIt => new(["LOVE IT!", "HATE IT!"]),
        Type.NoProblem_NotNow => new(["NO PROBLEM", "NOT NOW"]),
        Type.LeaveFeedback_NotNow => new(["LEAVE FEEDBACK", "NOT NOW"]),
        Type.Continue => new(["CONTINUE"]),
        Type.Sure_NotNow => new(["SURE", "NOT NOW"]),
        Type.Null_Null_NotNow => new([null, null, "NOT NOW"]),
        Type.Null_Null_Null_Null => new([null, null, null, null]),
        Type.Cancel_Load => new(["CANCEL", "LOAD"]),
        Type.Cancel_Okay => new(["CANCEL", "OKAY"]),
        Type.Test_Cancel => new(["test", "cancel"], Tap.Right),
        Type.Cancel_Test => new(["cancel", "test"], Tap.Left),
        Type.Test1_Test2_Cancel => new(["test1", "test2", "cancel"], Tap.Right),
        Type.Test1_Cancel_Test2 => new(["test1", "cancel", "test2"], Tap.Mid),
        Type.Cancel_Test1_Test2 => new(["cancel", "test1", "test2"], Tap.Left),
        Type.Play_GetCoins_Cancel => new(["PLAY", "GET COINS", "x"], Tap.Right),
        Type.GetCards_Cancel => new(["GET CARDS", "x"], Tap.Right),
        Type.Continue_GetCards_Cancel => new(["CONTINUE", "GET CARDS", "x"], Tap.Right),
        Type.MyTeam_GetCards_Cancel => new(["MY TEAM", "GET CARDS", "x"], Tap.Right),
        Type.Cancel_GetCoins => new(["CANCEL", "GET COINS"]),
        Type.Yes_Restart_Cancel => new(["YES", "RESTART", "x"], Tap.Right),
        Type.Continue_MyTeam_Cancel => new(["CONTINUE", "MY TEAM", "x"], Tap.Right),
        Type.GetCoins_PlayGame_Cancel => new(["GET COINS", "PLAY GAME", "x"], Tap.Right),
        _ => new([]),
    };

    /// <summary>
    /// Two captions take the outer positions and leave Mid free, which is where MoveHandlers parks
    /// a cancel handler.
    /// </summary>
    private static Tap[] PositionsFor(int captionCount) => captionCount switch
    {
        0 => [],
        1 => [Tap.Mid],
        2 => [Tap.Left, Tap.Right],
        3 => [Tap.Left, Tap.Mid, Tap.Right],
        _ => [Tap.Left, Tap.Mid, Tap.Right, Tap.Four],
    };

    /// <summary>Gives the cancel caption's handler to the back button and closes the others up.</summary>
    private static (Params Request, Tap Back) MoveHandlers(Params request, Tap cancel, int shownCount)
    {
        (Action? left, Action? mid, Action? right) = (request.tapLeftHandler, request.tapMidHandler, request.tapRightHandler);
        // With cancel on the right of three, the middle handler moves to Right and cancel to the
        // unused Mid. With cancel on the right of two, the left handler moves to Mid, where a lone
        // caption sits, and cancel stays put. With cancel in the middle of three, the outer two
        // already fit and nothing moves.
        return (shownCount, cancel) switch
        {
            (2, Tap.Right) => (request with { tapMidHandler = right, tapRightHandler = mid }, Tap.Mid),
            (2, Tap.Left) => (request with { tapLeftHandler = mid, tapMidHandler = left }, Tap.Mid),
            (1, Tap.Right) => (request with { tapLeftHandler = null, tapMidHandler = left }, Tap.Right),
            (1, Tap.Left) => (request with { tapMidHandler = right, tapRightHandler = null }, Tap.Left),
            _ => (request, cancel),
        };
    }

    /// <summary>A layout's captions in order, and the position of the one that a back button takes over.</summary>
    private sealed record Layout(string?[] Captions, Tap Cancel = Tap.None)
    {
        /// <summary>
        /// PLAY, GET COINS, x without Right leaves PLAY, GET COINS. Tap.None matches no position,
        /// so it drops nothing.
        /// </summary>
        public string?[] CaptionsExcept(Tap position) =>
            [.. Captions.Zip(PositionsFor(Captions.Length)).Where(pair => pair.Second != position).Select(pair => pair.First)];
    }
}
