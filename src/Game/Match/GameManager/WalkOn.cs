/*
 * Brings the teams out of the tunnel and onto their kick-off spots. SetupTeamEnter queues the
 * players in the tunnel and sends them to its mouth; SetupTeamPreKickOff then works out a spot for
 * each and either walks them there with WalkToSpots or moves them behind a wipe with JumpToSpots.
 * Both routes call UsherToSpots repeatedly, which tells from a player's targetName and
 * targetReached which leg he is on. A tap during the walk sets skipToNextHalf, which stays set
 * until SetupTeamPreKickOff has finished with it.
 */
using System.Collections;

namespace Fieldora;

// Out of the tunnel and onto the kick-off spots.
public sealed partial class GameManager
{
    /// <summary>
    /// Target names double as state: they are given out with each order to move and compared later
    /// to see which leg a player has completed.
    /// </summary>
    private const string TunnelEntryTarget = "TunnelEntry";
    private const string KickOffTarget = "kickOff";
    private const float TunnelQueueStart = 10;
    private const float TunnelSpacing = 1.5f;
    private const float WalkOnCameraTime = 3.6f;
    private const int SideSize = 11;
    /// <summary>
    /// Slots run from 0 to 10, so the taker and the receiver hold the last two.
    /// </summary>
    private const int TakerSlot = 9;
    private const int ReceiverSlot = 10;

    /// <summary>The slots whose players stand in for a missing taker or receiver, in order of preference.</summary>
    private static readonly int[] StandInSlots = [8, 4, 5, 1, 6, 2, 3];

    public IEnumerator SetupTeamEnter()
    {
        ClearPitchForEntrance(Globals.pitchDatumTunnel);
        foreach (Team team in Globals.teams)
        {
            team.DoInstantSubstitutions();
            for (int i = 0; i < team.players.Count; i++)
            {
                Player player = team.players[i];
                player.PreMatchInit();
                // The queue stretches away from the mouth along X: player 0 starts 10 units in,
                // player 10 at 10 + 1.5 * 10 = 25.
                player.SetPos(Globals.pitchDatumTunnel + Vector3.Right * (TunnelQueueStart + TunnelSpacing * i));
                SendToTunnelMouth(player);
                player.useOldMoveToTarget = true;
            }
        }

        AssignControllers();
        WelcomeTeams();
        yield return null;
    }

    /// <summary>Gives each side's eleven spots and, per playing footballer, the number of his; picks taker and receiver.</summary>
    public void getKickOffPositions(
        int kickOffTeam,
        bool fromTunnel,
        List<Vector3>[] kickOffPositions,
        List<int>[] kickOffPlrFormIndexes,
        List<Vector3>[] benchedPositions)
    {
        foreach (Team team in Globals.teams)
        {
            int side = team.playIndex;
            team.isKickingOff = side == kickOffTeam;
            var formation = team.isKickingOff ? TeamSetup.Formations.Formation_KickOff : TeamSetup.Formations.Formation_KickOffOpp;
            // Spots are listed by slot, while the list below is by player, so a player's spot is
            // found by going through his slot number.
            kickOffPositions[side] =
                [.. Enumerable.Range(0, SideSize).Select(slot => TeamSetup.GetPosition(formation, slot, team.endAttack == 1))];
            // The local and the caller's array entry are the same list, so what FillSlot rewrites
            // in it reaches the caller.
            List<int> slots = kickOffPlrFormIndexes[side] = [.. team.players.Select(player => player.formationIndex)];
            benchedPositions[side] = [];
            team.kickOffPlr = FillSlot(team, slots, TakerSlot) ?? team.kickOffPlr;
            team.kickOffRcvPlr = FillSlot(team, slots, ReceiverSlot) ?? team.kickOffRcvPlr;
            if (!fromTunnel)
            {
                ForEachPlayer(team, static player => player.CheckExtents(true));
            }
        }
    }

    public IEnumerator SetupTeamPreKickOff(int kickOffTeam, bool fromTunnel)
    {
        AnnounceKickOffSide(kickOffTeam);
        Hud.DisplayAll();
        ShowAllValidCardIndicators(true);
        Dictionary<Player, Vector3> spots = KickOffSpots(kickOffTeam, fromTunnel);
        // Either route can end early on a pending exit, which is why the exit is tested before
        // anybody is put in place.
        yield return fromTunnel ? WalkToSpots(spots) : StartInnerCoroutineExt(JumpToSpots(spots));
        waitForSecondsSkippableOrCheckSkip = false;
        if (PendingExit)
        {
            yield break;
        }

        // Holds the kick-off while the formation menu is open, looking again every half second.
        while (GameMenuPauseFormation.IsVisible())
        {
            yield return Wait.Seconds(0.5f);
        }

        ForEachPlayer(StandOnSpot);
        CameraRig.SetTrackGo(Globals.ballGo);
        // A skipped walk may still have the wipe held, so it is released before the flag that
        // records the skip is cleared. JumpToSpots deals with its wipe in HideJump.
        if (fromTunnel && skipToNextHalf)
        {
            ScreenWiper.PauseWipe(false);
        }

        skipToNextHalf = false;
        yield return null;
    }

    public bool shouldUnPauseWipeInPreKickOff() => !IsChallenge;

    private static void SendToTunnelMouth(Player player)
    {
        // Puts the two teams in files 1.5 units to either side of the tunnel's datum. The file
        // depends on endAttack, so it changes sides along with the ends.
        float file = player.teamThis.endAttack == 1 ? TunnelSpacing : -TunnelSpacing;
        LookAhead(player);
        SendTo(player, Globals.pitchDatumTunnel + Vector3.Forward * file, TunnelEntryTarget);
    }

    private static void AssignControllers()
    {
        Globals.userTeam.controller = ControllerTypes.Touch;
        Globals.cpuTeam.controller = ControllerTypes.CPU;
        ForEachTeam(static team => team.inputSource = InputSources.FloatingVirtualStick);
    }

    private static void WelcomeTeams()
    {
        AudioEvents.Post("_Group_Music", AudioAction.Stop);
        AudioEvents.Post("Crowd/Start_Match");
        AudioEvents.Post("Crowd/Loop_Neutral");
    }

    private static void AnnounceKickOffSide(int kickOffTeam)
    {
        foreach (Team team in Globals.teams)
        {
            team.SetupFormation();
            team.isKickingOff = team.playIndex == kickOffTeam;
        }
    }

    private static Player? FillSlot(Team team, List<int> slots, int slot)
    {
        int index = StandInSlots.Prepend(slot).Select(candidate => slots.IndexOf(candidate)).FirstOrDefault(i => i >= 0, -1);
        if (index < 0)
        {
            return null;
        }

        // Only the list changes; the player's own formationIndex keeps its value.
        slots[index] = slot;
        return team.players[index];
    }

    private static void StandOnSpot(Player player)
    {
        LookAtCentreSpot(player);
        player.SnapToTarget();
        player.PlayerStateSet(Player.PlayerStates.Play);
        player.MoveToSelf();
    }

    /// <summary>Sends those who are ready for it to their spots, and tells whether everybody has arrived.</summary>
    private static bool UsherToSpots(Dictionary<Player, Vector3> spots, bool fromTunnel)
    {
        bool allArrived = true;
        foreach ((Player player, Vector3 spot) in spots)
        {
            // From the tunnel a player must first reach the mouth; otherwise he is sent off unless
            // he is already bound for his spot. The new target name keeps him from being sent
            // again on the next pass.
            bool needsSpot = fromTunnel
                ? player.targetReached && player.targetName == TunnelEntryTarget
                : player.targetName != KickOffTarget;
            if (needsSpot)
            {
                SendToWarmUpAt(player, spot, KickOffTarget);
                player.homePos = spot;
                LookAhead(player);
                // The camera follows the middle player of the first team, index 5 out of 11, from
                // the moment he leaves the mouth.
                if (fromTunnel && player == Globals.teams[0].players[Globals.teams[0].players.Count / 2])
                {
                    CameraRig.SetTrackGo(player.SceneObject);
                }
            }
            else if (player.targetReached && player.targetName == KickOffTarget)
            {
                LookAtCentreSpot(player);
            }

            allArrived &= player.targetReached;
        }

        return allArrived;
    }

    private void ClearPitchForEntrance(Vector3 cameraTarget)
    {
        CameraRig.SetTrackPos(cameraTarget);
        SetBallInPlay(false);
        Ball.ResetAll();
    }

    private Dictionary<Player, Vector3> KickOffSpots(int kickOffTeam, bool fromTunnel)
    {
        var positions = new List<Vector3>[2];
        var slots = new List<int>[2];
        getKickOffPositions(kickOffTeam, fromTunnel, positions, slots, new List<Vector3>[2]);
        // Player i gets positions[side][slots[side][i]]. This relies on Globals.teams being in
        // play index order, because the arrays were filled by playIndex, and on slot numbers from
        // 0 to 10, as others would throw.
        return Globals.teams
            .SelectMany((team, side) => team.players.Select((player, i) => (player, positions[side][slots[side][i]])))
            .ToDictionary();
    }

    private IEnumerator WalkToSpots(Dictionary<Player, Vector3> spots)
    {
        // The camera turns to the centre after 3.6 seconds, or in the first frame if the walk is
        // already being skipped.
        float cameraTimeLeft = skipToNextHalf ? -1 : WalkOnCameraTime;
        if (!skipToNextHalf)
        {
            BeginSkippableWalk();
        }

        while (!PendingExit)
        {
            if (!skipToNextHalf && CheckForSkip())
            {
                skipToNextHalf = true;
                yield return SkipWalk();
                Dlg_StartMatch.ForceHide();
            }

            bool allArrived = UsherToSpots(spots, fromTunnel: true);
            cameraTimeLeft -= deltaTime;
            if (cameraTimeLeft <= 0)
            {
                CameraRig.SetTrackPos(Vector3.Zero);
            }

            if (skipToNextHalf)
            {
                // A snap completes only the current leg, so it is repeated each frame: once at the
                // mouth, then again on the spot after UsherToSpots has sent the player on.
                // allArrived was taken before the snap, so the wipe is released one pass after
                // everybody is in place.
                SnapPlayersToTarget();
                if (allArrived && ScreenWiper.IsPaused)
                {
                    ScreenWiper.PauseWipe(false);
                    CameraRig.SetTrackPos(Vector3.Zero);
                    CameraRig.SetNow();
                }
            }

            if (allArrived)
            {
                yield break;
            }

            yield return null;
        }
    }

    /// <summary>Lets everybody set off for a frame, then puts them on their spots behind a wipe.</summary>
    private IEnumerator JumpToSpots(Dictionary<Player, Vector3> spots)
    {
        // Alternates between setting off and jumping. The first pass gives the orders, the second
        // covers the screen and snaps, and the third normally finds everybody arrived and ends the
        // loop.
        for (bool jump = false; !PendingExit; jump = !jump)
        {
            bool allArrived = UsherToSpots(spots, fromTunnel: false);
            if (jump)
            {
                yield return HideJump();
                SnapPlayersToTarget();
                Dlg_StartMatch.ForceHide();
            }

            if (allArrived)
            {
                yield break;
            }

            yield return null;
        }
    }

    private IEnumerator HideJump()
    {
        // A challenge without the tunnel jumps with no wipe at all.
        if (IsChallenge && !ChalllengeTunnel)
        {
            yield break;
        }

        // A screen that is already covered needs no second wipe; the held one is released instead,
        // except in a challenge, where it is left as it is.
        if (ScreenWiper.CheckLastEvent() != ScreenWipeEvent.Type.ScreenObscured)
        {
            yield return _Global.DoScreenWipe(ScreenWiper.Type.RandomFast, false, false, false);
        }
        else if (shouldUnPauseWipeInPreKickOff())
        {
            ScreenWiper.PauseWipe(false);
        }
    }
}
