/*
 * Plays the user's side by pointer alone: Act reads the match state and the ball's holder, makes
 * at most one tap, flick or hold, then steps the game. The methods for restarts, defence and
 * attack pick pitch positions, which PointAt turns into scattered screen points. Random choices
 * come from one generator seeded at construction. No plan is kept between calls, so Act must be
 * called repeatedly and decides afresh each time.
 */
namespace Fieldora.Playtest;

/// <summary>A casual player. It makes about two moves a second, none of them exact, and all with the pointer.</summary>
public sealed class Bot(Driver game, uint seed)
{
    private const int ReactionFrames = 20;
    private const float ScatterPixels = 14f;
    private const float ShootingRange = 21f;
    private const float AimInsidePost = 0.7f;
    private const float PressureRadius = 4f;
    /// <summary>
    /// Being negative, it lets a pass go backwards by just under 3 units when the receiver has
    /// room.
    /// </summary>
    private const float MinPassGain = -3f;
    private const float MinReceiverSpace = 4f;
    private const float RunLength = 8f;
    private const float SlideRange = 5f;
    private const float SlideChance = 0.3f;
    private const float ThroughBallChance = 0.1f;
    private const float ThroughBallLead = 6f;
    private const float HoldSeconds = 0.6f;
    private const float FlickPixels = 200f;
    private const int QuickestFlickFrames = 4;
    private const int SlowestFlickFrames = 9;

    /// <summary>Clear of the edges, and of the score bar with its pause button.</summary>
    private static readonly Rect PlayArea = new(24, 24, 592, 780);

    private static readonly float[] RunBearings = [0f, 30f, -30f, 60f, -60f];

    private readonly Rand.RandomFastClass whim = new(seed);

    private static Team Side => Globals.userTeam;

    private static Vector2 Centre => PlayArea.Centre;

    /// <summary>Makes one move, if there is any to make, and then takes a moment to look again.</summary>
    public void Act()
    {
        GameManager match = GameManager.Instance;
        Player? holder = Globals.ball.AttachedPlayer;
        if (match.matchState != MatchState.InPlay)
        {
            TakeRestartOrSkip(match);
        }
        else if (holder == null)
        {
            ChaseLooseBall();
        }
        else if (holder.teamThis != Side)
        {
            Defend(holder);
        }
        else if (!holder.isGoalie)
        {
            Attack(holder);
        }

        // Runs after every branch, even when the user's own keeper holds the ball and no move is
        // made, so the match moves on.
        game.Step(ReactionFrames);
    }

    private static bool IsInView(Player player) => PlayArea.Contains(Driver.PointOnPitch(player.Position));

    private static float SpaceAround(Vector3 point)
    {
        Side.NearestOpponentTo(point, out float distance);
        return distance;
    }

    /// <summary>
    /// Positive when the second point is nearer the opposing goal: going from 30 away to 22 away
    /// gives 8.
    /// </summary>
    private static float Gain(Vector3 from, Vector3 to) =>
        Vector3.Distance(from, Side.OtherGoalPos()) - Vector3.Distance(to, Side.OtherGoalPos());

    /// <summary>
    /// Gives null when no mate passes the filters, so callers need another move ready.
    /// </summary>
    private static Player? BestReceiver(Player passer) => Side.players
        .Where(mate => mate != passer && !mate.isGoalie && IsInView(mate) && !Side.IsOffside(mate.Position.Z))
        .Where(mate => SpaceAround(mate.Position) > MinReceiverSpace && Gain(passer.Position, mate.Position) > MinPassGain)
        .MaxBy(mate => Gain(passer.Position, mate.Position));

    /// <summary>The side of the goal that the keeper is not on.</summary>
    private static Vector3 OpenCorner()
    {
        float awayFromKeeper = -Maths.Sign(Side.teamOther.players[0].Position.X);
        return Side.OtherGoalPos() + Vector3.Right * awayFromKeeper * MathF.Abs(Globals.pitchDatumPost0_x) * AimInsidePost;
    }

    private void TakeRestartOrSkip(GameManager match)
    {
        // With no taker, the other side's taker, or input not yet ready, there is nothing to aim,
        // so a click in the centre is made instead.
        if (match.spPlr is not { } taker || taker.teamThis != Side || !match.spInputReady)
        {
            game.TapAt(Centre);
        }
        else if (match.matchState == MatchState.OutPenaltykick)
        {
            TapOn(OpenCorner());
        }
        else
        {
            // Without a receiver, the aim is a point up to ShootingRange towards goal; MoveTowards
            // stops at the goal if that is nearer.
            TapOn(BestReceiver(taker)?.Position ?? Vector3.MoveTowards(taker.Position, Side.OtherGoalPos(), ShootingRange));
        }
    }

    private void ChaseLooseBall()
    {
        // Leaves the ball alone only while a pass is on its way to a team mate. With no target the
        // comparison is against null, so the ball is chased.
        if (Globals.ball.passTargetPlayer?.teamThis != Side)
        {
            TapOn(Globals.ball.Position);
        }
    }

    private void Defend(Player carrier)
    {
        // The chance is drawn only once the defender is in range, so about three in ten such moves
        // are slides and the rest are taps on the carrier.
        if (Side.HumanPlayer() is { } defender && Vector3.Distance(defender.Position, carrier.Position) < SlideRange
            && whim.RandomFloat() < SlideChance)
        {
            Flick(PointAt(defender.Position), Globals.ball.Position - defender.Position);
        }
        else
        {
            TapOn(carrier.Position);
        }
    }

    private void Attack(Player carrier)
    {
        // The order sets the priority: shoot when in range, pass under pressure, now and then play
        // a through ball, otherwise run. A pass or through ball without a receiver falls through
        // to the next choice.
        if (Vector3.Distance(carrier.Position, Side.OtherGoalPos()) < ShootingRange)
        {
            Flick(Centre, OpenCorner() - Globals.ball.Position);
        }
        else if (SpaceAround(carrier.Position) < PressureRadius && BestReceiver(carrier) is { } receiver)
        {
            TapOn(receiver.Position);
        }
        else if (whim.RandomFloat() < ThroughBallChance && BestReceiver(carrier) is { } runner)
        {
            game.Hold(PointAt(Vector3.MoveTowards(runner.Position, Side.OtherGoalPos(), ThroughBallLead)), HoldSeconds);
        }
        else
        {
            float toGoal = AIHelp.Bearing(Side.OtherGoalPos() - carrier.Position);
            // Scores each run by space plus ground gained, with space capped at RunLength so that
            // empty areas far from goal do not win. A straight run gaining 8 with an opponent 3
            // away scores 11; a wide one gaining 4 with 8 clear scores 12 and is chosen.
            TapOn(RunBearings
                .Select(turn => AIHelp.ClampOnPitch(carrier.Position + AIHelp.FromBearing(toGoal + turn) * RunLength, 2f))
                .MaxBy(point => MathF.Min(SpaceAround(point), RunLength) + Gain(carrier.Position, point)));
        }
    }

    private void TapOn(Vector3 place) => game.TapAt(PointAt(place));

    private void Flick(Vector2 from, Vector3 direction) => game.Swipe(
        from,
        from + direction.Vector2XZ().Normalised * FlickPixels + Scatter(),
        whim.RandomInt(QuickestFlickFrames, SlowestFlickFrames + 1));

    /// <summary>
    /// Clamping comes after the scatter, so even a target out of view gives a point inside
    /// PlayArea.
    /// </summary>
    private Vector2 PointAt(Vector3 place) => Vector2.Clamp(Driver.PointOnPitch(place) + Scatter(), PlayArea.Min, PlayArea.Max);

    private Vector2 Scatter() => new Vector2(whim.RandomFloat(-1f, 1f), whim.RandomFloat(-1f, 1f)) * ScatterPixels;
}
