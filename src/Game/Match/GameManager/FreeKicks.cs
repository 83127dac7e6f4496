/*
 * Runs a free kick from the stoppage to the shot or pass. SetupFreeKick builds a FreeKick from the
 * fouled side and foulPos, then has the taker chosen, the wall decided, both sides lined up, the
 * ball placed, the aim taken and the kick struck. The steps share fields: freeKickWall steers the
 * line-up, the placing and the aiming, while spBallTime and Ball.passTargetPlayer hand the aim
 * over to the kick. Their order is therefore fixed.
 */
using System.Collections;

namespace Fieldora;

// Free kicks, direct and indirect.
public sealed partial class GameManager
{
    private const float FreeKickShotTimeScale = 0.65f;
    private const float ShotHalfAngle = 30;
    private const float BestCpuShotHalfAngle = 10;

    /// <summary>Sets a computer taker's cursor sweeping across the goal.</summary>
    private static readonly Vector3 SweepStart = new(-1, 8, 0);

    /// <summary>A free kick at <see cref="foulPos"/> for the side of <see cref="plrGotFoul"/>.</summary>
    public IEnumerator SetupFreeKick(bool direct)
    {
        matchState = direct ? MatchState.OutDirectFreekick : MatchState.OutIndirectFreekick;
        // This is a static flag, so a value left by an earlier kick would otherwise still hold.
        Player.GK_PenaltyWrongWay = false;
        var kick = new FreeKick(plrGotFoul!.teamThis, foulPos, direct);
        // The spot chosen by FreeKick replaces the place of the foul, at ground level. The later
        // steps measure from here.
        foulPos = kick.Spot.WithY(0);
        // Read once, because the steps below must agree on it: a covered kick skips the banner and
        // the pause, snaps players into place and is revealed at the end.
        bool covered = ScreenWiper.IsPaused;
        if (!covered)
        {
            ShowBanner(kick.Banner, kick.Takers.playIndex);
        }

        yield return StartInnerCoroutineExt(SetupStoppage());
        Player taker = ClearForFreeKick(kick, plrGotFoul);
        if (!covered)
        {
            yield return Wait.Seconds(0.5f);
        }

        OpenFreeKickSector(kick, taker);
        LineUpForFreeKick(kick, taker);
        yield return StartInnerCoroutineExt(PlaceFreeKick(kick, taker, covered));
        yield return StartRoutine(setPieceReadyForChallenge(kick.Takers.playIndex, kick.Banner));
        WhistleForRestart();
        yield return Linger(AfterWhistleTime);
        yield return StartInnerCoroutineExt(AimFreeKick(kick, taker));
        yield return StartInnerCoroutineExt(TakeFreeKick(kick, taker));
    }

    /// <summary>
    /// A Tap side aims by itself just as a computer's does, so this asks for the controller and not
    /// for the user's team.
    /// </summary>
    private static bool AimsByItself(Team team) => team.controller is ControllerTypes.CPU or ControllerTypes.Tap;

    private Player ClearForFreeKick(FreeKick kick, Player fouled)
    {
        // The keeper takes his own kicks. Otherwise the fouled player does if he is still playing,
        // and ChooseTaker finds a replacement if he is not, for instance after an injury or a
        // change.
        Player taker = spPlr = kick.KeeperTakes ? kick.Takers.players[0]
            : kick.Takers.IsPlayerPlaying(fouled) ? fouled : ChooseTaker(kick.Takers, SetPieceTypes.FreeKick, foulPos);
        Hud.ShowPlayerInfo(taker, Hud.PlayerInfoMode.SetPiecePlayer);
        Player keeper = kick.Defenders.players[0];
        // The defending keeper goes home, and is passed to the clearing below together with the
        // taker.
        keeper.SetTargetPos(keeper.homePos, "");
        if (kick.KeeperTakes)
        {
            ClearForKeeperKick(foulPos, [taker, keeper]);
        }
        else
        {
            ClearAround(foulPos, [taker, keeper]);
        }

        return taker;
    }

    private void OpenFreeKickSector(FreeKick kick, Player taker)
    {
        float towardsGoal = AIHelp.Bearing(kick.Goal - foulPos);
        // The sector is first opened 90 degrees to either side, and NeedsWall judges by what that
        // returns.
        freeKickWall = kick.NeedsWall(
            OpenSector(kick.Takers, kick.StandPoint, towardsGoal, halfAngle: 90, kick.Range, startRadius: 20));
        if (freeKickWall)
        {
            kick.BuildWall();
            // With a wall the sector is opened again for a shot, narrowed from 180 degrees in all
            // to 60 and starting at the full distance.
            OpenSector(kick.Takers, kick.StandPoint, towardsGoal, ShotHalfAngle, kick.Range, kick.Range.MaxDistance);
            // Comes after the sector is opened, and shows the cursor only if the user controls the
            // kick.
            spShowCursor = spUserControlled;
        }

        GiveControlTo(taker);
        taker.PlayerStateSet(Player.PlayerStates.None);
        CameraRig.SetTrackPos(foulPos);
    }

    private void LineUpForFreeKick(FreeKick kick, Player taker)
    {
        // A wall takes precedence over a keeper's kick when the numbers are chosen.
        Crowding crowding = freeKickWall ? Crowding.BehindWall : kick.KeeperTakes ? Crowding.KeeperKick : Crowding.Open;
        SetPieceTypes type = kick.KeeperTakes ? SetPieceTypes.GoalKick : SetPieceTypes.FreeKick;
        // With a wall, play gathers a third of the way from its middle man to the goal: if he
        // stands 18 from the goal, the focus is 12 from it. The wall must have been built by now.
        Vector3 focus = freeKickWall ? Maths.Lerp(kick.Wall[kick.Wall.Count / 2].targetPos, kick.Goal, 1f / 3) : foulPos;
        Player keeper = kick.Defenders.players[0];
        int end = kick.Defenders.endDefend;
        (float spreadX, float spreadZ) = (crowding.Spread.X, crowding.Spread.Y);

        // The defenders are picked first, because their last line limits where the attackers may
        // stand. The wall is passed along with the request.
        AITargetList markers = keeper.GetSetPieceMates(
            type, focus, crowding.Markers.Min, crowding.Markers.Max, kick.Wall, true, null)!;
        float lastLineZ = markers.NearGoalZ(end, out Player? lastMarker);
        List<Player> covering = MoveNonSpTargetsToSupport(kick.Defenders, true, markers, spreadX, spreadZ, lastLineZ, kick.Wall);
        // The covering players may have moved the last line, so it is worked out again before the
        // runners are chosen.
        lastLineZ = AIHelp.NearGoalZ(end, covering, true, lastLineZ, out Player? lastCovering);

        spTargets = taker.GetSetPieceMates(type, focus, crowding.Runners.Min, crowding.Runners.Max, null, false, lastLineZ);
        // -1 means that none of the new targets is selected yet.
        spCurTargIndex = -1;
        MoveNonSpTargetsToSupport(kick.Takers, false, spTargets, spreadX, spreadZ, lastLineZ, null);
        // The last covering player is preferred as the rearmost man; without one, the last marker
        // serves.
        InitDefendersMarking(markers, spTargets, crowding.Marking.Min, crowding.Marking.Max, lastCovering ?? lastMarker);

        SendToWarmUpAt(keeper, keeper.homePos, "");
        taker.CheckExtents(true);
        SendTo(taker, kick.StandPoint);
    }

    private IEnumerator PlaceFreeKick(FreeKick kick, Player taker, bool covered)
    {
        // Only a kick with a wall waits for everybody. Any other needs just the taker and the ball
        // in place.
        if (freeKickWall)
        {
            yield return StartInnerCoroutineExt(AwaitEverybody(covered));
            yield return StartInnerCoroutineExt(WaitForUpdates(1));
        }

        yield return StartInnerCoroutineExt(AwaitTakerAndBall(taker, covered));
        ReplayManager.Stop("6");
        // The ball is put to sleep on the spot so that it does not roll away before the kick.
        yield return StartInnerCoroutineExt(KickBallToSpPlr(kick.Spot, BallPlacingTime, sleep: true, hands: false));
        taker.PlayerStateSetNow(Player.PlayerStates.FreeKick);
        ForEachPlayer(LookAtBall);
        if (covered)
        {
            // Revealed last, once the players and the ball are where they belong.
            Reveal(kick.Takers, kick.Banner);
        }
    }

    /// <summary>
    /// This is no iterator: the snap happens at the call itself, and only the wait is returned as a
    /// coroutine.
    /// </summary>
    private IEnumerator AwaitEverybody(bool covered)
    {
        if (covered)
        {
            SnapPlayersToTarget();
        }

        return WaitMovedTeam();
    }

    private IEnumerator AimFreeKick(FreeKick kick, Player taker)
    {
        bool userKicks = kick.Takers == Globals.userTeam;
        bool sweeps = freeKickWall && AimsByItself(kick.Takers);
        // When an opponent shoots over a wall, the user must not read the aim from the picture, so
        // the taker looks at the goal and the camera leaves out the sideways part.
        bool hidesAim = freeKickWall && !userKicks;
        InitSpBallTrail(KickTrailTime, userKicks);
        if (sweeps)
        {
            setpieceCursorVec = SweepStart;
        }

        // The sub-state entered here is kept, since the loop below lasts for as long as the taker
        // stays in it.
        int aiming = taker.PlayerSubStateNext();
        // There is no flight time yet. Each pass of the loop hands the previous value to Aim and
        // stores the new one.
        spBallTime = -1;
        taker.SetLookAt(Player.LookAtModes.Position, hidesAim ? kick.Goal : setPieceCursor);
        spInputReady = true;
        // Forgets the receiver of an earlier pass, who would otherwise turn this kick into a pass
        // to him.
        Ball.passTargetPlayer = null;
        ApplyTakerSkill(kick, taker, userKicks);
        RecordKick();

        // Aim at least once, so that there is a flight time even if the taker has already made up his mind.
        do
        {
            EnsureReceivers(taker, kick.Range);
            Vector3 aim = AtLeastBallHigh(
                SetPieceUpdateCursor(setpieceCursorVec, !hidesAim, true, freeKickWall ? 0.7f : 1, sweeps ? 1.25f : 1));
            if (hidesAim)
            {
                // Only depth and height follow the aim; a camera moving sideways would give the
                // corner away.
                CameraRig.SetTrackPos(aim with { X = 0 });
            }
            else
            {
                taker.SetLookAt(Player.LookAtModes.Position, aim);
            }

            spBallTime = kick.Aim(aim, spBallTime, deltaTime);
            // A shot's trail is given half the flight time, a pass's the whole of it.
            UpdateSpBallTrail(Ball.Position, aim, kick.IsShot ? spBallTime / 2 : spBallTime, 1, 1);
            yield return null;
        }
        while (IsAiming(taker, Player.PlayerStates.FreeKick, aiming));
    }

    /// <summary>
    /// The user's taker lifts the ball over the wall. The computer's does so the better he is, and then aims nearer the goal too.
    /// </summary>
    private void ApplyTakerSkill(FreeKick kick, Player taker, bool userKicks)
    {
        if (userKicks)
        {
            kick.WallClearance = Rng.Range(2.1f, 2.75f);
            return;
        }

        // A negative level means that nothing is forced, while 0 is a valid forced level.
        int forcedLevel = debug_forceStickerRank2_opp[taker.id];
        // The cast comes before the division, which keeps the fraction.
        float skill = (float)(forcedLevel >= 0 ? forcedLevel : taker.setup.InGameStickerRank2) / Stickers.maxRank2;
        // At skill 0.5 the clearance is drawn between 1.625 and 2.375, and the angle below becomes
        // 20 degrees. At full skill they are 2 to 2.75 and 10 degrees.
        kick.WallClearance = Rng.Range(Maths.Lerp(1.25f, 2, skill), Maths.Lerp(2, 2.75f, skill));
        spMaxAng = Maths.Lerp(ShotHalfAngle, BestCpuShotHalfAngle, skill);
    }

    private IEnumerator TakeFreeKick(FreeKick kick, Player taker)
    {
        ConfirmAim(taker);
        HidePlayerInfo();
        if (kick.IsShot)
        {
            // A shot flies faster than it was aimed: a flight of 1 second is cut to 0.65.
            spBallTime *= FreeKickShotTimeScale;
        }

        // Without a receiver the ball goes to the cursor. With one it goes to where he stands now,
        // before the run-up.
        Player? receiver = Ball.passTargetPlayer;
        Vector3 destination = AtLeastBallHigh(receiver != null ? PositionOf(receiver).WithY(0) : setPieceCursor);
        taker.SetLookAt(Player.LookAtModes.Position, destination);
        taker.CheckExtents(true);
        CameraRig.CancelPenaltyCam();
        yield return StartInnerCoroutineExt(RunUp(taker, kick.Spot));

        // The stoppage has stilled the keeper too, and he must see the kick coming.
        kick.Defenders.players[0].EnableAIControl(true);
        // Measured only after the run-up, from where the ball lies at the moment of the kick.
        Vector3 flight = destination - Ball.Position;
        taker.KickBall(flight, -spBallTime, receiver != null ? KickTypes.Pass : PassTypeFor(flight), receiver, false, false);
        // Only a direct kick aimed at nobody counts as a shot; a pass or an indirect kick does
        // not.
        if (kick.Direct && receiver == null)
        {
            NoteDeadBallShot(taker);

            // Keepers choose by this count whom to dive for, and would otherwise save each of the first free kicks of the day.
            Ball.ShotCount += Rng.Range(1, 11);
        }

        yield return StartInnerCoroutineExt(ExitSetPiece(SetPieceTypes.FreeKick, destination, taker, receiver));
    }

    /// <summary>How many players go up for a free kick and how closely they stand.</summary>
    private sealed record Crowding(
        (int Min, int Max) Runners, (int Min, int Max) Markers, (float Min, float Max) Marking, Vector2 Spread)
    {
        /// <summary>
        /// Markers outnumber runners by one at either end of the range, 3 to 5 against 2 to 4. In
        /// the two cases below the ranges are equal.
        /// </summary>
        public static readonly Crowding BehindWall = new((2, 4), (3, 5), (3, 7), new Vector2(4, 4));
        public static readonly Crowding KeeperKick = new((3, 7), (3, 7), (2, 4), WideSupportSpread);
        public static readonly Crowding Open = new((4, 7), (4, 7), (2, 4), WideSupportSpread);
    }
}
