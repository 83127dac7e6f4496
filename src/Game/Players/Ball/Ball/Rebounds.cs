namespace Fieldora;

public partial class Ball
{
    private const float NetRestitution = 0.1f;
    private const float HardRestitution = 0.6f;

    /// <summary>When set, the only collider the ball may touch.</summary>
    public Collider? collisionFilter;

    /// <summary>What is left of the filter's time; -1 keeps it until the ball is taken, kicked or released.</summary>
    public float collisionFilterTimer = -1;
    public int lastMeshUpdateCount;

    /// <summary>Answers a contact of the collision proxy. The goal frame answers only to the swept ray.</summary>
    public void ResolveCollision(Transform tr, Contact collision)
    {
        if (IsFilteredOut(collision.Collider) || !GameManager.ValidInstance(false))
        {
            return;
        }

        if (collision.Collider is not MeshCollider obstacle)
        {
            ResolveNonMeshCollision(tr, collision.Collider, collision.Normal);
        }
        else if (lastMeshUpdateCount != Match.FixedUpdateCount && !IsNet(obstacle) && !IsPost(obstacle))
        {
            PlayCollisionSound("Ball/AdBoard");
            lastMeshUpdateCount = Match.FixedUpdateCount;
            CollisionResponse(tr, collision, HardRestitution);
            TellInputOfRebound();
        }
    }

    /// <summary>Answers a hit of the ray swept along the ball's last step.</summary>
    public void ResolveCollision(Transform tr, Collider collider, Vector3 normal)
    {
        if (IsFilteredOut(collider))
        {
            return;
        }

        if (collider is not MeshCollider obstacle)
        {
            ResolveNonMeshCollision(tr, collider, normal);
            return;
        }

        if (IsNet(obstacle))
        {
            obstacle.GetComponentInParent<AnimatedGoalNet>()?.BallNetCollision();
            HitGoal("Ball/Net");
        }
        else if (IsPost(obstacle))
        {
            if (GameCameraManager.ValidInstance(false))
            {
                GameCameraManager.Instance.PlayShake("Game:HitPost");
            }

            HitGoal("Ball/Post");
        }

        CollisionResponse(tr, normal, IsNet(obstacle) ? NetRestitution : HardRestitution);
        TellInputOfRebound();
    }

    public void CollisionResponse(Transform tr, Contact collision, float cr) => CollisionResponse(tr, collision.Normal, cr);

    /// <summary>The ball leaves along the normal, whatever its angle of approach, with a share of its speed.</summary>
    public void CollisionResponse(Transform tr, Vector3 normal, float cr)
    {
        Position = tr.Position;
        Rotation = tr.Rotation;
        Velocity = normal * Velocity.Length() * cr;
        AngVelocity = normal * AngVelocity.Length() * cr;
        PredictGoal();
        CancelSlideTackleSteering();
    }

    private static bool IsNet(MeshCollider obstacle) => obstacle.Mesh?.Name.Contains("Net") == true;

    private static bool IsPost(MeshCollider obstacle) => obstacle.Mesh?.Name.Contains("Post") == true;

    private static void TellInputOfRebound()
    {
        if (InputManager.ValidInstance(false))
        {
            Input.OnBallCollide();
        }
    }

    private bool IsFilteredOut(Collider collider) => collisionFilter != null && collisionFilter != collider;

    private void HitGoal(string sound)
    {
        PlayCollisionSound(sound);
        handleLastKickWasUserShotOnGoal(null);
    }

    private void ClearCollisionFilter()
    {
        collisionFilter = null;
        collisionFilterTimer = -1;
    }

    private void CountDownContactTimers(float dt)
    {
        if (collisionFilterTimer > 0 && (collisionFilterTimer -= dt) <= 0)
        {
            ClearCollisionFilter();
        }

        if (PostStealFromCPUCountdown > 0)
        {
            PostStealFromCPUCountdown -= dt;
        }
    }
}
