/*
 * Builds a challenge match from ChallengeManager.ActiveChallenge and holds its opening restart
 * until the start banner has gone. SetupGame_Challenge fields both teams, settles the difficulty
 * and then lets FinishVariantSetUp bring on the players and the match display. A restart routine
 * such as SetupCorner calls setPieceReadyForChallenge before its whistle. That call keeps the
 * scene frozen while ChallengeFirstCorout is set and clears the flag when done, so that later
 * restarts pass straight through. For a challenge that opens at a set piece, StageRestart places
 * the ball and records a computer player as the one to blame.
 */
using System.Collections;

namespace Fieldora;

// Setting a challenge up, and holding its first restart behind the start banner.
public sealed partial class GameManager
{
    /// <summary>How far beyond a line the ball is put to stage the restart that belongs to it.</summary>
    private const float StagedOvershoot = 1.5f;
    private const int StagedFoul = -1;

    /// <summary>
    /// Keeps what spShowCursor was before the hold switched it off, so that the cursor can come
    /// back after the period banner.
    /// </summary>
    private bool reshowSpCursor;

    public IEnumerator SetupGame_Challenge()
    {
        yield return WaitWhile(() => !TeamsStore.isInit);
        Challenge challenge = ChallengeManager.ActiveChallenge!;
        BeginSetUp(challenge.HalfLengthSecs);
        // Up gives 1 and Down gives 0. Any other direction takes the lowest bit of the challenge's
        // hash, so one challenge starts at the same end on each attempt: a hash of 6 gives 0, a
        // hash of 7 gives 1.
        int firstEnd = challenge.KickDirection switch
        {
            Challenge.eInitialKickDirection.Up => 1,
            Challenge.eInitialKickDirection.Down => 0,
            _ => challenge.Hash & 1,
        };
        // The teams are fielded before the difficulty is set, because SetChallengeDifficulty rates
        // the squad in Globals.userTeam.
        FieldChallengeTeams(challenge, firstEnd, challenge.UserTeamSide_index);
        SetChallengeDifficulty(challenge);
        yield return FinishVariantSetUp(challenge.HalfLengthSecs);
    }

    public IEnumerator SetupTeamEnter_Challenge()
    {
        GatherInTunnel(Vector3.Zero);
        WelcomeTeams();
        yield return null;
    }

    public IEnumerator SetupTeamPreKickOff_Challenge() => SetupTeamPreKickOff(kickOffTeam, ChalllengeTunnel);

    /// <summary>
    /// The yield break makes this an iterator, so neither call happens until the routine is first
    /// advanced; both then happen in that single step.
    /// </summary>
    public IEnumerator SetupTeamKickOff_Challenge()
    {
        ResetForKickOff();
        SetBallInPlay(true);
        yield break;
    }

    /// <summary>Freezes the first restart of a challenge while the start banner shows; otherwise ends at once.</summary>
    public IEnumerator setPieceReadyForChallenge(int evtTeamIndex, Hud.MatchEvent evt)
    {
        if (!IsChallenge || !ChallengeFirstCorout)
        {
            yield break;
        }

        // Players and camera jump to their places before the wipe is released, so the jumps happen
        // while it still holds the screen.
        if (ScreenWiper.IsPaused)
        {
            SnapPlayersToTarget();
            CameraRig.SetNow();
            ScreenWiper.PauseWipe(false);
        }

        yield return null;
        yield return WaitWhile(() => AdManager.AdOrSkerrowShowing);
        Dlg_StartMatch.Show(true);
        // Has to be read before maintainPausePreChallenge, which sets spShowCursor to false.
        reshowSpCursor = spShowCursor;
        maintainPausePreChallenge();
        yield return null;
        // The hold is handed over as a callback so that it can be applied again while the banner
        // is up.
        yield return RunStartBanner(maintainPausePreChallenge);

        // From here on ChallengeStartingAtSetPiece returns null, and another call of this routine
        // ends at its first test.
        ChallengeFirstCorout = false;
        ChallengeManager.Paused = false;
        yield return AnnounceChallengePeriod();
        // The old value is or-ed in: a cursor that was on before the hold comes back, and one
        // switched on in the meantime stays on.
        spShowCursor |= reshowSpCursor;
        // Must follow AnnounceChallengePeriod, whose loop sets the animators back to 0 on every
        // pass.
        SetAnimatorSpeeds(1);
        if (evt != Hud.MatchEvent.None)
        {
            ShowBanner(evt, evtTeamIndex);
        }
    }

    /// <summary>
    /// Sets the whole hold afresh, so it can be repeated frame after frame to undo whatever has
    /// switched the cursor, marker or animators back on. It also pauses ChallengeManager, which a
    /// caller that wants the challenge running must reverse after each call.
    /// </summary>
    public void maintainPausePreChallenge()
    {
        spShowCursor = false;
        ChallengeManager.Paused = true;
        SetAnimatorSpeeds(0);
        ActivateSetPieceMarker(false, false);
    }

    private static void FieldChallengeTeams(Challenge challenge, int firstEnd, int userSide)
    {
        for (int side = 0; side < 2; side++)
        {
            string name = side == challenge.UserTeamSide_index ? challenge.UserTeamName : challenge.CpuTeamName;
            // Exclusive or gives the two sides opposite ends: with firstEnd 1, side 0 gets end 1
            // and side 1 gets end 0.
            FieldTeam(ChallengeManager.CalcTeam(challenge, name), side, firstEnd ^ side, isUser: side == userSide);
        }
    }

    /// <summary>Adjusts the challenge's own difficulty for a squad that is rated above what it asks for.</summary>
    private void SetChallengeDifficulty(Challenge challenge)
    {
        int rankModifier = challenge.RankModifier;
        // The higher rating is the base, so a challenge rated below the user's own win rating does
        // not lower it.
        int winRating = Math.Max(GameOptions.RoundedWinRating, challenge.WinRating);
        // RecommendedRating carries two facts: its size is the rating asked for, and its sign
        // picks the tuning. Above zero the required set applies, otherwise the recommended one.
        int rating = Math.Abs(challenge.RecommendedRating);
        ChallengeManager.DifficultyAdjust adjust = challenge.RecommendedRating > 0
            ? challengeManager!.requiredDifficultyAdjust
            : challengeManager!.reccommendedDifficultyAdjust;
        if (rating >= adjust.minChalRating)
        {
            // Counts only the surplus beyond the start of the range. With a rating of 200, a squad
            // average of 220 and a range of 10 to 30, over is 10 and the share below is 10 / 20 =
            // 0.5, halfway between the ends of both adjustment ranges. The Math.Max keeps a range
            // of no width from dividing by zero.
            long over = TeamRatingBar.CalcRatings(Globals.userTeam, -1, null)!.AverageTotal - rating - adjust.overRatingRange[0];
            if (over >= 0)
            {
                float share = (float)over / Math.Max(1, adjust.overRatingRange[1] - adjust.overRatingRange[0]);
                winRating += (int)Maths.Lerp(adjust.winRatingRange[0], adjust.winRatingRange[1], share);
                rankModifier += (int)Maths.Lerp(adjust.rankModRange[0], adjust.rankModRange[1], share);
            }
        }

        // The lower limits hold whatever the tuning adds: -1 for the win rating, 0 for the rank
        // modifier. GameManager.ActiveWinRating and BalanceDifficulty read these two values during
        // a challenge.
        ChallengeManager.ActiveWinRating = Math.Max(-1, winRating);
        ChallengeManager.ActiveRankModifier = Math.Max(0, rankModifier);
    }

    private IEnumerator FinishVariantSetUp(float reportedHalfLength)
    {
        yield return SetupTeamPlayers();
        EnableTeams();
        ShowMatchHud();
        postMatchStarted(reportedHalfLength);

        // The sides zero their scores when they start, which has to happen before anything is set on them.
        yield return null;
    }

    private void GatherInTunnel(Vector3 cameraTarget)
    {
        ClearPitchForEntrance(cameraTarget);
        ForEachPlayer(static player =>
        {
            player.PreMatchInit();
            player.SetPos(Globals.pitchDatumTunnel);
            // The target equals the position, so nobody has anywhere to walk until a new target is
            // set.
            player.SetTargetPos(Globals.pitchDatumTunnel, "Entry");
            player.useOldMoveToTarget = true;
            LookAhead(player);
            player.PlayerStateSet(Player.PlayerStates.None);
        });
        AssignControllers();
    }

    private IEnumerator AnnounceChallengePeriod()
    {
        Hud.MatchEvent period = (MatchHalf)gameHalf switch
        {
            MatchHalf.FirstHalf => Hud.MatchEvent.FirstHalf,
            MatchHalf.SecondHalf => Hud.MatchEvent.SecondHalf,
            MatchHalf.ExtraTimeFirstHalf => Hud.MatchEvent.ExtraTimeFirstHalf,
            MatchHalf.ExtraTimeSecondHalf => Hud.MatchEvent.ExtraTimeSecondHalf,
            MatchHalf.PenaltyShootout => Hud.MatchEvent.Penalties,
            MatchHalf.SuddenDeath => Hud.MatchEvent.SuddenDeath,
            _ => Hud.MatchEvent.None,
        };
        if (period == Hud.MatchEvent.None)
        {
            yield break;
        }

        ShowBanner(period);
        // The body runs before the test, so the hold is applied at least once. PendingExit also
        // ends the loop, so a request to leave need not wait for the banner.
        do
        {
            maintainPausePreChallenge();
            // Reverses just one part of the hold: ChallengeManager runs again while players,
            // cursor and marker stay frozen.
            ChallengeManager.Paused = false;
            yield return null;
        }
        while (Hud.ActiveMatchEvent != Hud.MatchEvent.None && !PendingExit);
    }

    /// <summary>
    /// The comparison leans on the declared order of eStartState: GoalKick and whatever follows it
    /// count as set pieces, so a new state must be put on the right side of it.
    /// </summary>
    private Challenge? ChallengeStartingAtSetPiece() =>
        IsChallenge && ChallengeFirstCorout && ChallengeManager.ActiveChallenge!.StartState >= Challenge.eStartState.GoalKick
            ? ChallengeManager.ActiveChallenge
            : null;

    /// <summary>Makes it look to the referee as if the computer's side had just given the restart away.</summary>
    private void StageRestart(Challenge challenge)
    {
        // The blame falls on a computer player because a restart goes to the other side;
        // SetupCorner and SetupGoalKick both pick the opponents of the team they are given.
        Player culprit = lastOutOfPlayBallPlr = Globals.cpuTeam.players[1];
        // The ball is let go and barred from attaching before it is moved, so that no player
        // carries it away from the staged spot.
        Ball.Detach();
        Ball.canAttach = false;
        Ball.Position = StagedBallPosition(challenge).WithY(Globals.ballColRadius);
        if (challenge.StartState == Challenge.eStartState.FreeKick)
        {
            foulPos = Ball.Position;
            plrDidFoul = culprit;
            plrGotFoul = Globals.userTeam.players[1];
            foulType = StagedFoul;
        }
        else
        {
            Ball.LastPlayerToAttach = culprit;
            Ball.LastPlayerToKick = culprit;
        }
    }

    private static Vector3 StagedBallPosition(Challenge challenge)
    {
        // Beyond the post as well as beyond the line, so the ball counts as having gone out beside
        // the goal and not into it.
        float wide = MathF.Abs(Globals.pitchDatumPost0.X) + StagedOvershoot;
        // The user's goal is at the end the computer does not defend: negative z when the computer
        // defends end 0, otherwise positive z. Goal kicks use this value as it is, and corners
        // negate it to reach the computer's goal line.
        float behindUserGoal = (MathF.Abs(Globals.pitchDatumPost0.Z) + StagedOvershoot) * (Globals.cpuTeam.endDefend != 0 ? 1 : -1);
        float side = challenge.StartStateX != 0 ? 1 : -1;
        // StartStateX and StartStateY are percentages of the half pitch: 50 gives half of
        // playingHalfW, and 130 is cut to the full width.
        float across = Globals.playingHalfW * Maths.Clamp(challenge.StartStateX / 100f, -1, 1);
        float along = Globals.pitchDatumCorner.Z * Maths.Clamp(challenge.StartStateY / 100f, -1, 1);
        return challenge.StartState switch
        {
            Challenge.eStartState.GoalKick => new Vector3(side * wide, 0, behindUserGoal),
            Challenge.eStartState.CornerLeft => new Vector3(-wide, 0, -behindUserGoal),
            Challenge.eStartState.CornerRight => new Vector3(wide, 0, -behindUserGoal),
            Challenge.eStartState.Throwin => new Vector3(side * (Globals.playingHalfW + StagedOvershoot), 0, along),
            _ => new Vector3(across, 0, along),
        };
    }
}
