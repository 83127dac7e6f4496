namespace Fieldora;

/// <summary>Casts a ray along each step of the ball's flight, to catch the thin things a fast ball would jump over.</summary>
public class BallDontGoThroughThings : Component
{
    private const string FarGoalName = "PrefabGoal1";

    public int layerMask;

    public void MyFixedUpdate(Vector3 lastPos, Vector3 pos)
    {
        Ball ball = Globals.ball;
        if (ball == null || (ball.collisionFilter != null && ball.collisionFilter.Name != FarGoalName))
        {
            return;
        }

        Transform.Position = pos;
        float radius = Globals.ballColRadius;
        Vector3 direction = (pos - lastPos).Normalised;

        // Nets are two-sided: a ray from any further back would meet the one just rebounded from, and throw the ball out through it.
        var path = new Ray(lastPos, direction);
        if (ball.AttachedPlayer is not null || direction == Vector3.Zero
            || !Collisions.Raycast(path, out RayHit hit, Vector3.Distance(lastPos, pos), layerMask))
        {
            return;
        }

        Vector3 stop = hit.Point - direction * (hit.Collider.Name == FarGoalName ? 2 * radius : radius);
        Transform.Position = stop.WithY(MathF.Max(stop.Y, radius));
        ball.ResolveCollision(Transform, hit.Collider, hit.Normal);
        Transform.Position = ball.Position;
    }
}
