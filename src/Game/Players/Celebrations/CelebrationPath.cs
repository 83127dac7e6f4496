namespace Fieldora;

/// <summary>An authored run for a celebrating footballer, with the scripts to run along its segments.</summary>
public class CelebrationPath : Component
{
    /// <summary>Points in normalised pitch coordinates (x, z); the last only shapes the end of the run.</summary>
    public Vector2[] pts = [];

    /// <summary>Mirror the points for a run that starts at positive x, and at negative z.</summary>
    public bool nearX;
    public bool nearZ;
    public SegCmds[] segCmds = [];
    public float approxDuration;
    public int chkConclRadiusBeyondSeg = -1;

    public float ApproxDuration => approxDuration;

    public int CheckConclusionRadiusWhenBeyondSeg => chkConclRadiusBeyondSeg;

    public CelebrationPath? SrcPath { get; set; }

    /// <summary>The mirroring of the last curve made; zero before the first.</summary>
    public Vector2 CalcedXZMults { get; set; }

    public Vector2? ForceXZMults { get; set; }

    public Curve? CalcCurve(Vector3 from)
    {
        if (pts.Length == 0)
        {
            return null;
        }

        Vector3 start = from.WithY(0);
        Transform.Position = start;
        Vector2 mirror = ForceXZMults ?? new Vector2(nearX && from.X > 0 ? -1 : 1, nearZ && from.Z < 0 ? -1 : 1);
        CalcedXZMults = mirror;
        return new Curve(
            [start, start, .. pts.Select(point => Globals.PitchToWorld(new Vector3(mirror.X * point.X, 0, mirror.Y * point.Y)))]);
    }

    /// <summary>The scripts written for this celebration, or else any that suit all.</summary>
    public SegCmds? GetSegCmds(PlayerCelebration celebr)
    {
        if (Array.Find(segCmds, set => set.celebr != null && (set.celebr == celebr || set.celebr == celebr.SrcCelebr)) is { } own)
        {
            return own;
        }

        SegCmds[] generic = Array.FindAll(segCmds, set => set.celebr == null);
        return generic.Length > 0 ? generic[Rng.Range(0, generic.Length)] : null;
    }

    /// <summary>One script for each segment of the path, for one celebration or (null) for any.</summary>
    public class SegCmds
    {
        public PlayerCelebration? celebr;
        public string[] cmds = [];
    }
}
