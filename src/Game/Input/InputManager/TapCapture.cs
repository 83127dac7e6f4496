namespace Fieldora;

// A tap is judged against the match as it stood when the finger went down: running players could not be hit otherwise.
public partial class InputManager
{
    public Vector3? initialTouchWorldPos;
    public Vector3? initialTouchBallPos;

    // By player id.
    public Vector3[]? initiaTouchUserPlayerPositionsCache;
    public Vector3[]? initialTouchCpuPlayerPositionsCache;

    /// <summary>A gesture made on a dialog or the pause screen must not wait for the match to go on.</summary>
    private static bool IsMatchCovered => _Global.IsAnyDlgActive || GameMenu.IsAnyPauseMenuVisible();

    public void onTkTapBegan(TapRecognizer recognizer) =>
        handleTkTapBegan(recognizer.TouchDownLocation is { } location ? TouchPosToWorld(location) : Vector3.Zero);

    public void handleTkTapBegan(Vector3 pos)
    {
        initialTouchWorldPos = pos;
        initialTouchBallPos = Globals.ball.Position;
        initiaTouchUserPlayerPositionsCache ??= new Vector3[Team.SquadCapacity];
        EarlyGameScript.userPlayerPositionsCache.CopyTo(initiaTouchUserPlayerPositionsCache, 0);
        initialTouchCpuPlayerPositionsCache = Globals.cpuTeam != null
            ? EarlyGameScript.FetchPositions(Globals.cpuTeam, initialTouchCpuPlayerPositionsCache)
            : null;

        // A touch on a team-mate is about to be a pass, which is protected even if the carrier already was.
        Player? controlled = Globals.userTeam != null ? Globals.userTeam.HumanPlayer() : null;
        bool passing = controlled != null && TeamMateUnder(pos, controlled, initiaTouchUserPlayerPositionsCache, out _) != null;
        initPostTouchProtect(!passing, 1f);
    }

    public void OnTkTap(TapRecognizer recognizer) => HandleTkTap(recognizer);

    public void HandleTkTap(TapRecognizer recognizer)
    {
        initPostTouchProtect(true, 1f);
        if (!GameManager.ValidInstance())
        {
            return;
        }

        if (IsMatchCovered)
        {
            // The click that resumes the match must not stop the man who was running.
            tkTapPos = null;
            return;
        }

        if (Match.IsDisabledForTutorial_Tap())
        {
            ClearTap();
            return;
        }

        if (Globals.userTeam == null)
        {
            return;
        }

        Globals.userTeam.ResetPickTimer();
        if (initialTouchWorldPos == null)
        {
            handleTkTapBegan(TouchPosToWorld(recognizer.TouchLocation));
        }

        Vector3 point = initialTouchWorldPos.GetValueOrDefault();
        initialTouchWorldPos = null;
        tkTapPos = point;
        newTkTapPos = true;
        pendingTapPassPlr = null;
        tapCounter++;
        if (!Dlg_RecordReplay.IsRecording)
        {
            SetPendingMarker(MarkerMode.Tap, point, "tkTap");
        }
    }

    /// <summary>Keeps the press that is under way from reaching the match, because a button has taken it.</summary>
    public void KillTap()
    {
        tkTapRecog?.Reset();
        tkSwipeRecog?.Reset();
        tkLongPressRecog?.Reset();
    }

    public Vector3 GetPlayerInitialTouchPos(Player plr) =>
        (plr.teamThis == Globals.userTeam ? initiaTouchUserPlayerPositionsCache : initialTouchCpuPlayerPositionsCache)?[plr.id]
        ?? plr.Position;

    public Vector3 GetInitialTouchPos(SceneObject go) =>
        go == Globals.ballGo ? initialTouchBallPos ?? go.Transform.Position
        : go.GetComponent<Player>() is { } player ? GetPlayerInitialTouchPos(player)
        : go.Transform.Position;

    /// <summary>The user's player whose tap circle holds a point, by a snapshot or else by this frame's positions.</summary>
    private Player? TeamMateUnder(Vector3 point, Player? exclude, Vector3[]? snapshot, out float distance)
    {
        Player? nearest = EarlyGameScript.NearestCachedPlayerTo(point, out distance, exclude, cache: snapshot);
        return distance <= CalcTapPlrRadius(false, nearest) ? nearest : null;
    }

    private Player? TappedTeamMate(Vector3 tap, Player? exclude, out float distance)
    {
        Player? mate = TeamMateUnder(tap, exclude, initiaTouchUserPlayerPositionsCache, out distance);
        return Match.IsDisabledForTutorial_TapSelect() ? null : mate;
    }
}
