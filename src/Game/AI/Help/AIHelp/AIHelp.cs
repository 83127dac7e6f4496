namespace Fieldora;

/// <summary>The AI's toolbox: move actions, scoring ramps and pitch geometry.</summary>
public static partial class AIHelp
{
    /// <summary>Below this cosine a target counts as off to the side of a running player.</summary>
    private const float SidewaysCosine = 0.5f;

    public static float maxX => Globals.playingHalfW;

    public static float minX => -maxX;

    public static float maxZ => Globals.playingHalfH;

    public static float minZ => -maxZ;

    public static float FlatDistanceSq(Vector3 a, Vector3 b) => (a.X - b.X) * (a.X - b.X) + (a.Z - b.Z) * (a.Z - b.Z);

    public static float FlatDistance(Vector3 a, Vector3 b) => MathF.Sqrt(FlatDistanceSq(a, b));

    /// <summary>Degrees from +z towards +x.</summary>
    public static float Bearing(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) * Maths.Rad2Deg;

    public static Vector3 FromBearing(float degrees) =>
        new(MathF.Sin(degrees * Maths.Deg2Rad), 0f, MathF.Cos(degrees * Maths.Deg2Rad));

    /// <summary>How squarely a player stands in a lane: 1 on its line, 0 outside it.</summary>
    public static float Obstruction(Vector3 from, Vector3 to, Player player, float width) =>
        ScaledCoeff(MathMisc.PointToWithinLineSegDistXZ(from, to, player.Position.WithY(0f)), width);

    /// <summary>A run to a point or by an offset; an idle when he is there, or must slow down to turn.</summary>
    public static PlayerAction CreateMoveActionTo(Player p, Vector3 pos, string name, float threshold, bool abs)
    {
        Vector3 offset = abs ? pos - p.Position : pos;
        bool mustSlowToTurn = threshold >= 0f && p.velocity.LengthSquared() > 1f
            && MathF.Abs(Vector3.Dot(offset.Normalised, p.velocity.Normalised)) < SidewaysCosine;
        MoveActions moves = p.aiCtrl.moves;
        return offset.Length() < threshold || mustSlowToTurn ? moves.Idle() : moves.Run(offset, false, name, threshold);
    }

    public static PlayerAction CreateMoveActionToBall(Player p, bool forTouchIntercept, float threshold)
    {
        Ball ball = Globals.ball;
        Vector3 target = forTouchIntercept ? ball.CurrentKickTargetOrPosition : ball.Position;
        return CreateInterception(p, target, ball.Velocity, "Ball(intercept)", threshold);
    }

    public static PlayerAction CreateMoveActionToPlayer(Player p, Player targPlr, float threshold) =>
        CreateInterception(p, targPlr.Position, targPlr.velocity, "Player(intercept)", threshold);

    public static float CheckTacticArea(Player p, float score, Vector3 pos) =>
        CheckTacticArea(p, score, pos, p.aiTactics.Area(p.teamThis.attackDepth));

    /// <summary>The whole score inside the inner area, none outside the outer one, and a fade between them.</summary>
    public static float CheckTacticArea(Player p, float score, Vector3 pos, AITactics.InnerOuterAreas io)
    {
        var point = new Vector2(pos.X, pos.Z);
        float insideOuter = -MathMisc.DistanceToRect(point, io.outer);
        if (insideOuter <= 0f)
        {
            return 0f;
        }

        return insideOuter >= io.border ? score : score * ScaledCoeff(MathMisc.DistanceToRect(point, io.inner), io.border);
    }

    /// <summary>Falls from 1 at 0 to 0 at <paramref name="max"/>.</summary>
    public static float ScaledCoeff(float val, float max) => val >= max ? 0f : val <= 0f ? 1f : (max - val) / max;

    /// <summary>1 at <paramref name="opt"/>, falling to 0 at 0 and at twice that.</summary>
    public static float ScaledDist(float dist, float opt) => MathF.Max(0f, (opt - MathF.Abs(opt - dist)) / opt);

    /// <summary>0 on the side's own goal line, 1 on the line it attacks.</summary>
    public static float GetDepthCoeff(Team t, Vector3 pos) => (Globals.WorldToPitch(pos).Z * t.AttackSign + 1f) * 0.5f;

    public static float GetDepthCoeff(Player p) => GetDepthCoeff(p.teamThis, p.Position);

    /// <summary>1 for a pass straight up the pitch, 0.5 for a square one, 0 for one straight back.</summary>
    public static float GetPassForwardCoeff(Player p, Vector3 pos)
    {
        Vector3 direction = (pos - p.Position).WithY(0f).Normalised;
        return direction == Vector3.Zero ? 0f : (direction.Z * p.teamThis.AttackSign + 1f) * 0.5f;
    }

    public static float GetPassForwardCoeff(Player p, Player tp) => GetPassForwardCoeff(p, tp.Position);

    /// <summary>Where a kick could be marked down for being hard to hit. Every kick is accepted as it is.</summary>
    public static float CheckKickSuccess(Player p, Vector3 v, float score) => score;

    public static bool IsGoodKickingPos(Player p, Vector3 v) => true;

    public static bool IsOnPitch(Vector3 pos, float border = 0f) =>
        MathF.Abs(pos.X) < maxX - border && MathF.Abs(pos.Z) < maxZ - border;

    public static Vector3 ClampOnPitch(Vector3 pos, float border = 0f) => ClampOnPitch2(pos, border, border);

    public static Vector3 ClampOnPitch2(Vector3 pos, float borderW, float borderH) =>
        new(Maths.Clamp(pos.X, minX + borderW, maxX - borderW), 0f, Maths.Clamp(pos.Z, minZ + borderH, maxZ - borderH));

    public static Vector3 GetPassKickVec(Player from, Player to) => GetPassKickVec(from, to.Position.WithY(0f), to.velocity);

    /// <summary>The kick that reaches where a target moving at <paramref name="vel"/> will be in a second.</summary>
    public static Vector3 GetPassKickVec(Player from, Vector3 pos, Vector3 vel = default) => pos + vel - from.Position.WithY(0f);

    private static PlayerAction CreateInterception(Player p, Vector3 target, Vector3 velocity, string name, float threshold)
    {
        if (MathMisc.Tps(target - p.Position, velocity, p.plrCurSpeed, out float t1, out float t2) && (t1 > 0f || t2 > 0f))
        {
            float time = t1 > 0f && t1 < t2 ? t1 : t2;
            return CreateMoveActionTo(p, Player.ClampToExtents(target + velocity * time), name, threshold, true);
        }

        return CreateMoveActionTo(p, target, "Ball", threshold, true);
    }
}
