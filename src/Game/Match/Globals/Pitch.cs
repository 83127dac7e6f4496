/*
 * Holds the pitch's reference points, its playing size and the scales between world and normalised
 * pitch coordinates. MeasurePitch fills them in one pass: it reads the markers, keeps the raw
 * points, and has MirrorToEnds write a copy for either goal line into the matching two-element
 * array. From the corner it then derives the scales and sizes, and after that the normalised
 * points, which need the scales. Before that call the fields have their zero defaults, so both
 * conversions return zero vectors.
 */
namespace Fieldora;

// The datums are authored in the quadrant of negative x and negative z. End 0 is the goal line at positive z.
public static partial class Globals
{
    public static Vector3 pitchDatumCorner;
    public static Vector3 pitchDatum6Yard0;
    public static Vector3 pitchDatum6Yard1;
    public static Vector3 pitchDatum18Yard0;
    public static Vector3 pitchDatum18Yard1;
    public static Vector3 pitchDatumPenaltySpot;
    public static Vector3 pitchDatumPost0;
    public static Vector3 pitchDatumPost1;
    public static Vector3 pitchDatumBoundary;
    public static Vector3 pitchDatumTunnel;
    public static Vector3 pitchDatumTunnelEnd;

    /// <summary>
    /// Indexed by end, with x and y as authored and only the sign of z differing. The arrays are
    /// allocated once and MeasurePitch overwrites their elements, so a reference kept elsewhere
    /// sees a new measurement.
    /// </summary>
    public static readonly Vector3[] endsPitchDatumCorner = new Vector3[2];
    public static readonly Vector3[] endsPitchDatum6Yard0 = new Vector3[2];
    public static readonly Vector3[] endsPitchDatum6Yard1 = new Vector3[2];
    public static readonly Vector3[] endsPitchDatum18Yard0 = new Vector3[2];
    public static readonly Vector3[] endsPitchDatum18Yard1 = new Vector3[2];
    public static readonly Vector3[] endsPitchDatumPenaltySpot = new Vector3[2];
    public static readonly Vector3[] endsPitchDatumPost0 = new Vector3[2];
    public static readonly Vector3[] endsPitchDatumPost1 = new Vector3[2];
    public static readonly Vector3[] endsPitchDatumBoundary = new Vector3[2];
    public static readonly Vector3[] endsPitchDatumTunnel = new Vector3[2];
    public static readonly Vector3[] endsPitchDatumTunnelEnd = new Vector3[2];

    /// <summary>
    /// Fractions of the playing area measured from its centre; the corner itself comes out as (-1,
    /// 0, -1).
    /// </summary>
    public static Vector3 pitchDatumCornerNorm;
    public static Vector3 pitchDatum6Yard0Norm;
    public static Vector3 pitchDatum6Yard1Norm;
    public static Vector3 pitchDatum18Yard0Norm;
    public static Vector3 pitchDatum18Yard1Norm;
    public static Vector3 pitchDatumPenaltySpotNorm;
    public static Vector3 pitchDatumPost0Norm;
    public static Vector3 pitchDatumPost1Norm;

    public static float playingHalfW;
    public static float playingHalfH;
    public static float playingW;
    public static float playingH;
    public static Vector3 pitchWorldToPitchScale;
    public static Vector3 pitchPitchToWorldScale;

    public static float pitchDatumPost0_x => pitchDatumPost0.X;

    /// <summary>Maps the playing area onto -1..1 on x and z, and flattens y.</summary>
    public static Vector3 WorldToPitch(Vector3 v) => v * pitchWorldToPitchScale;

    /// <summary>
    /// Undoes WorldToPitch on x and z only: with the corner at x -50, 0.5 becomes 25. The y result
    /// is 0, so a caller that needs height must add it afterwards.
    /// </summary>
    public static Vector3 PitchToWorld(Vector3 v) => v * pitchPitchToWorldScale;

    /// <summary>Takes the pitch's measurements from its markers, each looked up by its object name.</summary>
    public static void MeasurePitch(Func<string, Vector3> markerPosition)
    {
        pitchDatumCorner = MirrorToEnds(markerPosition("MarkerCorner"), endsPitchDatumCorner);
        pitchDatum6Yard0 = MirrorToEnds(markerPosition("Marker6Yard0"), endsPitchDatum6Yard0);
        pitchDatum6Yard1 = MirrorToEnds(markerPosition("Marker6Yard1"), endsPitchDatum6Yard1);
        pitchDatum18Yard0 = MirrorToEnds(markerPosition("Marker18Yard0"), endsPitchDatum18Yard0);
        pitchDatum18Yard1 = MirrorToEnds(markerPosition("Marker18Yard1"), endsPitchDatum18Yard1);
        pitchDatumPenaltySpot = MirrorToEnds(markerPosition("MarkerPenaltySpot"), endsPitchDatumPenaltySpot);
        pitchDatumPost0 = MirrorToEnds(markerPosition("MarkerPost0"), endsPitchDatumPost0);
        pitchDatumPost1 = MirrorToEnds(markerPosition("MarkerPost1"), endsPitchDatumPost1);
        pitchDatumBoundary = MirrorToEnds(markerPosition("MarkerBoundary"), endsPitchDatumBoundary);
        pitchDatumTunnel = MirrorToEnds(markerPosition("MarkerTunnel"), endsPitchDatumTunnel);
        pitchDatumTunnelEnd = MirrorToEnds(markerPosition("MarkerTunnelEnd"), endsPitchDatumTunnelEnd);

        // Negating the corner's negative coordinates keeps both scales positive, so a point stays
        // on its own side of the centre. A corner at (-50, 0, -30) gives 1/50 and 1/30. Neither
        // coordinate may be zero, as the division would then give infinity.
        pitchWorldToPitchScale = new Vector3(1 / -pitchDatumCorner.X, 0, 1 / -pitchDatumCorner.Z);
        pitchPitchToWorldScale = new Vector3(-pitchDatumCorner.X, 0, -pitchDatumCorner.Z);
        playingHalfW = MathF.Abs(pitchDatumCorner.X);
        playingHalfH = MathF.Abs(pitchDatumCorner.Z);
        playingW = 2 * playingHalfW;
        playingH = 2 * playingHalfH;

        // These go through WorldToPitch, so they must stay below the assignment of
        // pitchWorldToPitchScale.
        pitchDatumCornerNorm = WorldToPitch(pitchDatumCorner);
        pitchDatum6Yard0Norm = WorldToPitch(pitchDatum6Yard0);
        pitchDatum6Yard1Norm = WorldToPitch(pitchDatum6Yard1);
        pitchDatum18Yard0Norm = WorldToPitch(pitchDatum18Yard0);
        pitchDatum18Yard1Norm = WorldToPitch(pitchDatum18Yard1);
        pitchDatumPenaltySpotNorm = WorldToPitch(pitchDatumPenaltySpot);
        pitchDatumPost0Norm = WorldToPitch(pitchDatumPost0);
        pitchDatumPost1Norm = WorldToPitch(pitchDatumPost1);
    }

    /// <summary>
    /// Fills the array and returns the datum unchanged, so that one statement stores both. Taking
    /// the absolute value makes the ends independent of the authored sign: z -30 gives 30 for end 0
    /// and -30 for end 1. Because x is not mirrored, both copies lie on the same side of the pitch.
    /// </summary>
    private static Vector3 MirrorToEnds(Vector3 datum, Vector3[] ends)
    {
        ends[0] = datum with { Z = MathF.Abs(datum.Z) };
        ends[1] = datum with { Z = -MathF.Abs(datum.Z) };
        return datum;
    }
}
