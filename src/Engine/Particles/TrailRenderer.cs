/*
 * Keeps timed positions, oldest first, and turns them into a strip of quads that faces the camera.
 * Advance appends a position once the object has moved far enough and trims expired ones from the
 * front; Build then joins neighbouring positions, ending at the object's live position. Points age
 * on the renderer's own clock, which only Advance moves.
 */
namespace Engine;

/// <summary>A ribbon along the path that its object took lately; u runs from 0 at the head to 1 at the tail.</summary>
public sealed class TrailRenderer : EffectRenderer
{
    private readonly List<(Vector3 Position, float Born)> points = [];
    [Authored] private float time = 0.5f;
    private float now;

    /// <summary>Seconds that a piece of the trail lasts; 0 clears it.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = value;
            DropOldPoints();
        }
    }

    public float StartWidth { get; set; } = 0.3f;

    public float EndWidth { get; set; }

    public Colour StartColour { get; set; } = Colour.White;

    public Colour EndColour { get; set; } = new(1, 1, 1, 0);

    public float MinVertexDistance { get; set; } = 0.1f;

    public int PointCount => points.Count;

    public override Bounds Bounds
    {
        get
        {
            (Vector3 min, Vector3 max) = (Transform.Position, Transform.Position);
            foreach ((Vector3 position, _) in points)
            {
                (min, max) = (Vector3.Min(min, position), Vector3.Max(max, position));
            }

            var reach = new Vector3(MathF.Max(StartWidth, EndWidth));
            return Bounds.FromCorners(min - reach, max + reach);
        }
    }

    public void Clear() => points.Clear();

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    protected override void Advance(float seconds)
    {
        now += seconds;
        Vector3 position = Transform.Position;
        if (!Boxes.IsInWorld(position))
        {
            // Otherwise a long quad would join the parking place to the spot where the object
            // reappears.
            Clear();
        }
        else if (points.Count == 0 || Vector3.Distance(points[^1].Position, position) >= MinVertexDistance)
        {
            points.Add((position, now));
        }

        DropOldPoints();
    }

    protected override void Build(QuadBuffer quads, Camera camera)
    {
        Vector3 view = camera.Transform.Forward;
        for (int i = 0; i < points.Count; i++)
        {
            AddEdge(quads, i, view, 1);
            // The far edge is added with its sides swapped, so the four corners run round the quad
            // instead of crossing.
            AddEdge(quads, i + 1, view, -1);
        }
    }

    /// <summary>The recorded points from the tail, and after them the object itself.</summary>
    private Vector3 PointAt(int index) => index < points.Count ? points[Math.Max(index, 0)].Position : Transform.Position;

    private void AddEdge(QuadBuffer quads, int index, Vector3 view, float order)
    {
        // With 4 points, index 0 gives 1 at the tail and index 4, the object itself, gives 0.
        // Build adds no edges for an empty list, so the count is not zero here.
        float along = 1 - ((float)index / points.Count);
        Vector3 heading = PointAt(index + 1) - PointAt(index - 2);
        Vector3 side = Vector3.Cross(heading, view).Normalised * (order * Maths.Lerp(StartWidth, EndWidth, along) / 2);
        Colour colour = Maths.Lerp(StartColour, EndColour, along);
        quads.Add(PointAt(index) - side, colour, new Vector2(along, 0.5f - (order / 2)));
        quads.Add(PointAt(index) + side, colour, new Vector2(along, 0.5f + (order / 2)));
    }

    private void DropOldPoints()
    {
        int expired = 0;
        // Points are in order of birth, so the first young one ends the search. With a time of 0,
        // even a point born this frame has reached its age and goes.
        while (expired < points.Count && now - points[expired].Born >= time)
        {
            expired++;
        }

        points.RemoveRange(0, expired);
    }
}
