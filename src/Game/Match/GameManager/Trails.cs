/*
 * Shows the predicted path of an aimed ball. InitSpBallTrail resets the streak, stores the flight
 * time and picks one of two arcs, depending on whether the ball is in a player's hands.
 * UpdateSpBallTrail is then to be called each frame: it measures the predicted flight, moves the
 * streak along it and stretches the arc to the target. The streak's progress, its wrap flag and
 * the index of the streak in use carry over from call to call.
 */
namespace Fieldora;

// What shows the path of an aimed ball: an arc, and a streak that travels along it again and again.
public sealed partial class GameManager
{
    private const float ArcShadowAlpha = 0.25f;
    private const float StreakLength = 0.3f;

    /// <summary>
    /// Share of the path covered, from 0 up to but not including 1.
    /// </summary>
    private float spBallTrailTrailNorm;
    /// <summary>
    /// Set on the call in which the progress wraps, so that the next call starts the other streak.
    /// </summary>
    private bool spBallTrailTrailNormFirst;
    private int spBallTrailTrailIndex;

    private static bool IsBallInHands => Ball.AttachedPlayer != null && Ball.attachedToHands;

    private bool IsArcShown => newSpBallTrail.ActiveSelf || newSpHeldBallTrail.ActiveSelf;

    public void InitSpBallTrail(float time, bool userControlled)
    {
        spBallTrailTrailNorm = 0;
        spBallTrailTrailNormFirst = false;
        // AdvanceStreak divides by this time, so it must not be zero.
        spBallTime = time;
        EnableSpBallTrail(userControlled);
        TintArc(newSpBallTrail, TintFor(userControlled));
        TintArc(newSpHeldBallTrail, TintFor(userControlled));
    }

    public void EnableSpBallTrail(bool enable)
    {
        // Both streaks are hidden even when enabling; PlaceStreak shows the current one again at
        // the next update if an arc is visible.
        Globals.spBallTrail0.SetActive(false);
        Globals.spBallTrail1.SetActive(false);
        newSpBallTrail.SetActive(enable && !IsBallInHands);
        newSpHeldBallTrail.SetActive(enable && IsBallInHands);
    }

    public bool IsSpBallTrailEnabled() => IsArcShown || Globals.spBallTrail0.ActiveSelf || Globals.spBallTrail1.ActiveSelf;

    public SceneObject SpBallTrailGo(int index) => index != 0 ? Globals.spBallTrail1 : Globals.spBallTrail0;

    public void UpdateSpBallTrail(Vector3 srcPos, Vector3 destPos, float time, float animScl, float timeScl)
    {
        Vector3 toTarget = destPos - Ball.Position;
        float peak = 0;
        // With no predicted positions the streak stays where it is, and the arc is drawn flat
        // because the peak remains 0.
        if (Ball.PredictFuturePositionsFromRest(toTarget, time) is { Length: > 0 } flight)
        {
            (int steps, peak) = MeasureFlight(flight, destPos);
            int step = AdvanceStreak(steps, animScl);
            // The trail's duration is a share of the flight time: 2 seconds give 0.6 at a scale of
            // 1, and 1.5 at the quick trail's 2.5.
            PlaceStreak(flight[step], spBallTime * StreakLength * timeScl, restart: step == 0);
        }

        Transform arc = (IsBallInHands ? newSpHeldBallTrail : newSpBallTrail).Transform;
        arc.Position = Ball.Position;
        arc.EulerAngles = new Vector3(0, AIHelp.Bearing(toTarget), 0);
        // The flight's peak becomes the arc's height and the ground distance its length, while the
        // width is kept. A kick-off is always drawn flat.
        arc.LocalScale = new Vector3(arc.LocalScale.X, matchState == MatchState.OutKickoff ? 0 : peak, toTarget.WithY(0).Length());
    }

    public void ShowPassMarker(bool show) => Globals.passMarkerGo.SetActive(show);

    public void UpdatePassMarker(Player? passPlr)
    {
        // A player chasing an opponent goes for the ball instead once that opponent has it, unless he is being boosted.
        SceneObject? chased = InputManager.touchInterceptGo;
        Player? boosted = InputManager.LastTapBoostUserPlr;
        if (chased != null && chased == Ball.AttachedPlayer?.SceneObject
            && (boosted == null || boosted != Globals.userTeam.HumanPlayer(true)))
        {
            InputManager.touchInterceptGo = Globals.ballGo;
        }

        ShowPassMarker(false);
    }

    public void ShowOffsideLine(Vector3 pos, bool visible)
    {
        if (debug_noOffside)
        {
            return;
        }

        if (visible)
        {
            // Moved only when it is to be seen; hiding leaves the position alone.
            offsideLineGo.Transform.LocalPosition = pos;
        }

        offsideLineGo.SetActive(visible);
    }

    private static void TintArc(SceneObject arc, Colour tint)
    {
        // Relies on the order of the children: the first takes the full tint, the second the same
        // colour at the shadow's alpha. Both need a MeshRenderer.
        arc.Transform.GetChild(0).GetComponent<MeshRenderer>()!.Material!.SetColour(TintProperty, tint);
        arc.Transform.GetChild(1).GetComponent<MeshRenderer>()!.Material!.SetColour(TintProperty, tint with { A = ArcShadowAlpha });
    }

    /// <summary>How many steps the ball takes to get as far as the destination, and how high it rises on the way.</summary>
    private static (int Steps, float Peak) MeasureFlight(ReadOnlySpan<Vector3> flight, Vector3 destination)
    {
        if (flight.Length < 2)
        {
            // One step makes AdvanceStreak give index 0, the only position there is.
            return (1, 0);
        }

        float range = FlatDistance(flight[0], destination);
        float peak = flight[0].Y;
        for (int step = 1; step < flight.Length; step++)
        {
            peak = MathF.Max(peak, flight[step].Y);
            // Stops at the first step at least as far away on the ground as the target. With
            // distances 0, 4, 8, 12 and a range of 10 it gives 3 steps, so the streak uses
            // positions 0 to 2.
            if (FlatDistance(flight[0], flight[step]) >= range)
            {
                return (step, peak);
            }
        }

        return (flight.Length, peak);
    }

    /// <summary>Gives the flight step that the streak is at. Two streaks take turns, so that neither is seen flying back.</summary>
    private int AdvanceStreak(int steps, float speedScale)
    {
        if (spBallTrailTrailNormFirst)
        {
            spBallTrailTrailNormFirst = false;
            spBallTrailTrailIndex ^= 1;
            return 0;
        }

        float before = spBallTrailTrailNorm;
        // The gain is the frame time's share of the flight time: 0.02 of 2 seconds adds 0.01 at
        // speed 1, so a pass takes about 100 calls. Going from 0.995 to 0.005 counts as a wrap:
        // this call still shows the last step, and the next one swaps streaks and starts at step
        // 0.
        spBallTrailTrailNorm = Maths.Repeat(before + spBallTrailAnimSpeed * speedScale * deltaTime / spBallTime, 1);
        spBallTrailTrailNormFirst = before > spBallTrailTrailNorm;
        return spBallTrailTrailNormFirst ? steps - 1 : (int)((steps - 1) * spBallTrailTrailNorm);
    }

    private void PlaceStreak(Vector3 position, float length, bool restart)
    {
        TrailRenderer streak = SpBallTrailGo(spBallTrailTrailIndex).GetComponent<TrailRenderer>()!;
        streak.Transform.Position = position;
        streak.Time = length;
        streak.SceneObject.SetActive(IsArcShown);
        if (restart)
        {
            // Drops the points left from the last pass, which would otherwise be joined to the new
            // start by a line across the screen.
            streak.Clear();
        }
    }

    /// <summary>The trail of a short, hard kick: its streak runs slower and longer so that it can be seen.</summary>
    private void ShowQuickTrailTo(Vector3 destination) => UpdateSpBallTrail(Ball.Position, destination, spBallTime, 0.5f, 2.5f);
}
