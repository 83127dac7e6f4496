/*
 * Holds the control points and keeps the segment count and length totals in step with them: each
 * edit ends in SetModified, which recounts and measures everything again. To evaluate a segment,
 * GetCpi picks four points and Curve_CatmullRom blends them. To evaluate a fraction of the whole,
 * Position first turns it into a distance and lets Time find the segment and parameter.
 */
namespace Kivo;

/// <summary>A Catmull-Rom curve. An open one skips its first and last points, which only shape the ends.</summary>
public sealed partial class Curve
{
    private Vector3[] ctrlPts = [];
    /// <summary>
    /// Running totals with one entry more than there are segments; the single zero lets Length()
    /// work on an empty curve.
    /// </summary>
    private float[] segmentLengths = [0f];
    private bool loopFlag;

    public Curve()
    {
    }

    public Curve(Vector3[] ctrlPts, bool loopFlag = false) => SetControlPoints(ctrlPts, loopFlag);

    /// <summary>
    /// The refinement settings can follow the measuring, since only Time reads them and the stored
    /// lengths do not depend on them.
    /// </summary>
    public Curve(Curve cv)
        : this(cv.ctrlPts, cv.loopFlag) => (refineSteps, refineEpsilon) = (cv.refineSteps, cv.refineEpsilon);

    public int NumSegments { get; private set; }

    public bool LoopFlag
    {
        get => loopFlag;
        set
        {
            if (loopFlag != value)
            {
                loopFlag = value;
                SetModified();
            }
        }
    }

    /// <summary>Setting a different count replaces every point by zero.</summary>
    public int NumControlPoints
    {
        get => ctrlPts.Length;
        set
        {
            if (ctrlPts.Length != value)
            {
                Replace(new Vector3[value]);
            }
        }
    }

    /// <summary>
    /// The array is copied, because a later change to the caller's own array would otherwise alter
    /// the curve without measuring it again.
    /// </summary>
    public void SetControlPoints(Vector3[] ctrlPts) => Replace([.. ctrlPts]);

    public void SetControlPoints(Vector3[] ctrlPts, bool loopFlag)
    {
        // Setting the field instead of the property avoids measuring the old points before the new
        // ones arrive.
        this.loopFlag = loopFlag;
        SetControlPoints(ctrlPts);
    }

    public void SetControlPoints(Vector3 origin, Vector3[] ctrlPts) =>
        Replace(Array.ConvertAll(ctrlPts, point => point + origin));

    public Vector3 ControlPoint(int ctrlPtIndex) => ctrlPts[ctrlPtIndex];

    public void SetControlPoint(int ctrlPtIndex, Vector3 ctrlPt)
    {
        ctrlPts[ctrlPtIndex] = ctrlPt;
        SetModified();
    }

    /// <summary>
    /// An index equal to the number of points appends.
    /// </summary>
    public void InsertControlPoint(int ctrlPtIndex, Vector3 ctrlPt) =>
        Replace([.. ctrlPts[..ctrlPtIndex], ctrlPt, .. ctrlPts[ctrlPtIndex..]]);

    public void DeleteControlPoint(int ctrlPtIndex)
    {
        ArrayHelper.RemoveAt(ref ctrlPts, ctrlPtIndex);
        SetModified();
    }

    /// <summary>Maps the points' bounding box onto the cube from -1 to 1.</summary>
    public void NormalizeControlPoints()
    {
        Vector3 min = ctrlPts.Aggregate(new Vector3(float.MaxValue), Vector3.Min);
        Vector3 size = ctrlPts.Aggregate(new Vector3(float.MinValue), Vector3.Max) - min;
        // Each axis is scaled separately, so proportions are not kept. With x from 2 to 6, an x of
        // 3 becomes (1 * 0.25 - 0.5) * 2 = -0.5. A flat axis has a scale of 1 and lands on -1.
        var scale = new Vector3(Reciprocal(size.X), Reciprocal(size.Y), Reciprocal(size.Z));
        Replace(Array.ConvertAll(ctrlPts, point => ((point - min) * scale - new Vector3(0.5f)) * 2f));

        static float Reciprocal(float extent) => extent == 0f ? 1f : 1f / extent;
    }

    public void SetModified()
    {
        // A loop has a segment for each point. An open curve of 6 points has 3, and one of 1 to 3
        // points still has one, for which PointIndex repeats the last point.
        NumSegments = loopFlag || ctrlPts.Length == 0 ? ctrlPts.Length : Math.Max(1, ctrlPts.Length - 3);
        segmentLengths = new float[NumSegments + 1];
        for (int segment = 0; segment < NumSegments; segment++)
        {
            GetCpi(segment, out int i0, out int i1, out int i2, out int i3);
            segmentLengths[segment + 1] = segmentLengths[segment] + ArcLength(i0, i1, i2, i3, 0f, 1f);
        }
    }

    /// <summary>The indices of a segment's four control points; false when the curve has none.</summary>
    public bool GetCpi(int segment, out int i0, out int i1, out int i2, out int i3)
    {
        i0 = i1 = i2 = i3 = 0;
        if (ctrlPts.Length == 0)
        {
            return false;
        }

        // A segment runs between its two middle points. On a loop of 4 points segment 0 uses 3, 0,
        // 1, 2 and so starts at point 0; on an open curve it uses 0, 1, 2, 3 and starts at point
        // 1.
        int first = loopFlag ? segment - 1 : segment;
        (i0, i1, i2, i3) = (PointIndex(first), PointIndex(first + 1), PointIndex(first + 2), PointIndex(first + 3));
        return true;
    }

    public Vector3 Position(float t, int segment) => Position(out _, t, segment);

    public Vector3 Position(out Vector3 direction, float t, int segment)
    {
        if (!GetCpi(segment, out int i0, out int i1, out int i2, out int i3))
        {
            return direction = Vector3.Zero;
        }

        t = Maths.Clamp01(t);
        direction = Curve_CatmullRom.Velocity(ctrlPts[i0], ctrlPts[i1], ctrlPts[i2], ctrlPts[i3], t);
        return Curve_CatmullRom.Position(ctrlPts[i0], ctrlPts[i1], ctrlPts[i2], ctrlPts[i3], t);
    }

    /// <summary>The point at a fraction of the whole length, so that an even t moves at an even speed.</summary>
    public Vector3 Position(float t, out int retSegment) => Position(out _, t, out retSegment);

    /// <summary>
    /// Arguments are evaluated from left to right, so Time has set retSegment before it is passed
    /// on as the segment.
    /// </summary>
    public Vector3 Position(out Vector3 direction, float t, out int retSegment) =>
        Position(out direction, Time(Maths.Clamp01(t) * Length(), out retSegment), retSegment);

    /// <summary>
    /// An open curve of 3 points gives segment 0 the indices 0, 1, 2, 2.
    /// </summary>
    private int PointIndex(int index) =>
        loopFlag ? Math.Wrap(index, 0, ctrlPts.Length) : Math.Limit(index, 0, ctrlPts.Length - 1);

    private void Replace(Vector3[] points)
    {
        ctrlPts = points;
        SetModified();
    }
}
