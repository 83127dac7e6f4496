/*
 * Finds places for footballers at a restart inside a rectangle laid out from a given position. For
 * picks the rectangle by restart type, pulls it back behind the offside line if there is one and
 * then onto the pitch, moving it without resizing it. TryClaimSpot then gives out random points
 * and remembers the cells used, so one instance belongs to one restart.
 */
namespace Fieldora;

/// <summary>The patch of pitch where a side gathers for a restart, as a grid that hands out one spot per cell.</summary>
internal sealed class SetPieceArea
{
    private const int AttemptsPerSpot = 50;
    private const float UsedShareOfCell = 0.75f;
    private const float OnsideMargin = 0.975f;
    private const float WideFreeKickShift = 12;
    private const float DeepFreeKickDepth = 0.4f;
    private const float CornerMarginBeyondPosts = 5;

    private readonly Vector2 size;
    private readonly bool[,] taken;
    private readonly MathMisc.RandIndexes columns;
    private readonly MathMisc.RandIndexes rows;

    /// <summary>The corner that cells are counted from, as (x, z); the size may be negative on either axis.</summary>
    private Vector2 origin;

    private SetPieceArea(Vector3 pos, (float From, float To) x, (float From, float To) z, int columnCount, int rowCount)
    {
        origin = new Vector2(pos.X + x.From, pos.Z + z.From);
        size = new Vector2(x.To - x.From, z.To - z.From);
        taken = new bool[columnCount, rowCount];
        columns = new MathMisc.RandIndexes(columnCount, 0, true);
        rows = new MathMisc.RandIndexes(rowCount, 0, true);
    }

    private bool KeepsToAimingSector { get; init; } = true;

    public static SetPieceArea? For(SetPieceTypes type, Vector3 pos, Team attackers, float? lastDefenderZ)
    {
        // Attacking end 0 lies towards positive z; distances ahead are multiplied by this sign.
        float forward = attackers.endAttack == 0 ? 1 : -1;
        SetPieceArea? area = LayOut(type, pos, forward, attackers.attackDepth);
        if (lastDefenderZ is { } line)
        {
            // The margin draws the line towards halfway on either side: 40 becomes 39 and -40
            // becomes -39.
            area?.KeepOnside(line * OnsideMargin, forward);
        }

        // Comes last, so the pitch's bounds win where the two limits conflict.
        area?.KeepOnPitch();
        return area;
    }

    /// <summary>Draws a free cell; fails when none turns up or its spot lies where the taker cannot aim.</summary>
    public bool TryClaimSpot(out Vector3 spot)
    {
        for (int attempt = 0; attempt < AttemptsPerSpot; attempt++)
        {
            int column = columns.Next();
            int row = rows.Next();
            if (!taken[column, row])
            {
                // The random part covers three quarters of a cell, which keeps neighbours apart. A
                // throw-in has 15 across 4 columns, 3.75 each, so spots in adjacent columns are at
                // least 0.93 apart.
                Vector2 cell = new Vector2(column, row) + UsedShareOfCell * new Vector2(Rng.Value, Rng.Value);
                Vector2 point = origin + size * cell / new Vector2(taken.GetLength(0), taken.GetLength(1));
                spot = new Vector3(point.X, 0, point.Y);
                // A point refused for lying outside the cursor's bounds leaves its cell free, so a
                // later call may draw that cell again with another offset.
                taken[column, row] = !KeepsToAimingSector || GameManager.Instance.IsPointWithinCursorBounds(spot);
                return taken[column, row];
            }
        }

        spot = default;
        return false;
    }

    private static SetPieceArea? LayOut(SetPieceTypes type, Vector3 pos, float forward, float attackDepth)
    {
        float inward = pos.X > 0 ? -1 : 1;
        float wideShift = MathF.Abs(pos.X) > MathF.Abs(Globals.pitchDatum18Yard1.X) ? WideFreeKickShift : 0;
        // Below an attack depth of 0.4 the area runs from 10 to 50 ahead; from there on it starts
        // 5 behind the kick and ends 35 ahead.
        float nearEdge = attackDepth < DeepFreeKickDepth ? 10 : -5;
        float goalMouth = MathF.Abs(Globals.pitchDatumPost0.X) + CornerMarginBeyondPosts;
        // The wall case must precede the plain free kick, which would otherwise catch it. A type
        // without a case has no area, and For returns null.
        return type switch
        {
            SetPieceTypes.GoalKick or SetPieceTypes.GoalieHold => new(pos, (-20, 20), Ahead(35, 75), 10, 10),
            SetPieceTypes.ThrowIn => new(pos, Inward(5, 20), (-10, 10), 4, 6),
            SetPieceTypes.FreeKick when GameManager.Instance.freeKickWall =>
                new(pos, Inward(wideShift, wideShift + 20), Ahead(10, 2), 4, 4) { KeepsToAimingSector = false },
            SetPieceTypes.FreeKick => new(pos, (-15, 15), Ahead(nearEdge, nearEdge + 40), 8, 10),
            SetPieceTypes.Corner => new(pos, (-goalMouth, goalMouth), Ahead(-3, -15), 8, 4),
            _ => null,
        };

        (float, float) Ahead(float from, float to) => (from * forward, to * forward);

        (float, float) Inward(float from, float to) => (from * inward, to * inward);
    }

    private static float Overhang(float from, float to, float limit)
    {
        // Sorting the ends allows for a negative size. With a limit of 45, a range of 30 to 50
        // gives 5, one of -50 to -30 gives -5, and one inside gives 0; subtracting that brings the
        // range back to the edge.
        float high = MathF.Max(from, to);
        return high > limit ? high - limit : MathF.Min(0, MathF.Min(from, to) + limit);
    }

    private void KeepOnside(float line, float forward)
    {
        // Multiplying by forward makes one case of both attacking directions. A front edge at 45
        // against a line at 39 moves the area back by 6; an area already behind the line stays
        // put.
        float front = MathF.Max(origin.Y * forward, (origin.Y + size.Y) * forward);
        origin.Y -= MathF.Max(0, front - line * forward) * forward;
    }

    private void KeepOnPitch() => origin -= new Vector2(
        Overhang(origin.X, origin.X + size.X, Globals.playingHalfW),
        Overhang(origin.Y, origin.Y + size.Y, Globals.playingHalfH));
}
