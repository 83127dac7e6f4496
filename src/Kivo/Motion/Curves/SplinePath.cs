namespace Kivo;

/// <summary>Keeps a world-space curve through points authored in its object's local space.</summary>
public sealed class SplinePath : Component
{
    public List<Vector3> points = [];
    public Colour colour = Colour.White;
    public bool showLabels = true;
    public SplineVisibility splineVisibility = SplineVisibility.Visible;

    private readonly Curve spline = new();

    public enum SplineVisibility
    {
        Hidden,
        Visible,
    }

    public bool ControlPointVisible { get => true; set { } }

    public float ControlPointRadius { get => 0.5f; set { } }

    public Curve GetSpline() => spline;

    public Vector3[] BuildWorldPoints() => [.. points.Select(Transform.TransformPoint)];

    /// <summary>Moves and edits reach the curve only through this.</summary>
    public void Refresh()
    {
        if (points.Count > 0)
        {
            spline.SetControlPoints(BuildWorldPoints());
        }
    }

    protected override void OnStart() => Refresh();

    /// <summary>An edit to a path.</summary>
    public sealed record Changes(SplinePath path, Changes.ChangeType type, int index)
    {
        public enum ChangeType
        {
            None,
            ControlPointMoved,
            ControlPointAdded,
            ControlPointDeleted,
        }
    }
}
