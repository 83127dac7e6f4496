namespace Fieldora;

/// <summary>Where a ball is with regard to the painted lines. A line is crossed only by the whole of the ball.</summary>
public static class PitchLines
{
    public static bool IsOverTouchLine(Vector3 ball) => MathF.Abs(ball.X) - Globals.playingHalfW > Globals.ballColRadius;

    public static bool IsOverGoalLine(Vector3 ball) => MathF.Abs(ball.Z) - Globals.playingHalfH > Globals.ballColRadius;

    public static bool IsInGoalMouth(Vector3 ball) =>
        MathF.Abs(ball.X) < MathF.Abs(Globals.pitchDatumPost0.X) && ball.Y < Globals.pitchDatumPost0.Y;

    /// <summary>The end of the pitch that a point is nearer to.</summary>
    public static int EndOf(Vector3 point) => point.Z < 0 ? 1 : 0;

    /// <summary>Whether something of the given radius lies wholly inside the penalty area at that end.</summary>
    public static bool IsInPenaltyArea(Vector3 point, int end, float radius) =>
        EndOf(point) == end
        && MathF.Abs(point.X) < MathF.Abs(Globals.pitchDatum18Yard0.X) - radius
        && MathF.Abs(point.Z) > MathF.Abs(Globals.pitchDatum18Yard0.Z) + radius;

    /// <summary>Mirrors a point given in the datums' quadrant into the quadrant of another.</summary>
    public static Vector3 MirrorTowards(Vector3 datum, Vector3 point) =>
        new(point.X >= 0 ? -datum.X : datum.X, datum.Y, point.Z >= 0 ? -datum.Z : datum.Z);
}
