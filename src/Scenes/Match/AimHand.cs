namespace Fieldora.Scenes;

/// <summary>
/// The lessons' hand, which clicks on the aiming ring while the set piece is the user's. It is no child of the ring,
/// as the match tints, turns and scales all of those.
/// </summary>
public sealed class AimHand : Behaviour
{
    private const float Height = 2;
    private const float Slant = 55;
    private const float ClickSeconds = 0.8f;

    private static readonly Vector3 Raised = new(0, 0.9f, 0);
    private static readonly Vector3 Pressed = new(0, 0.35f, 0);

    public GameManager match = null!;
    public SceneObject ring = null!;
    public SceneObject hand = null!;

    public static void Build(GameManager match, SceneObject ring)
    {
        AimHand follower = new SceneObject("AimHand", ring.Transform.Parent).AddComponent<AimHand>();
        (follower.match, follower.ring, follower.hand) = (match, ring, new SceneObject("Hand", follower.Transform));

        // It comes in at a slant, so as not to hide a footballer who stands in the ring.
        follower.hand.Transform.LocalEulerAngles = new Vector3(0, 0, -Slant);
        Transform glove = Glove.Show(follower.hand.Transform, Height);
        glove.LocalEulerAngles = new Vector3(180, 0, 0);
        Timeline.Loop(follower.hand, ClickSeconds, loop => loop.Keys(
            Track.Position(glove), (0, Raised), (0.25f, Pressed), (0.35f, Pressed), (ClickSeconds, Raised)));
        follower.hand.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        hand.SetActive(ring.ActiveSelf && match.spUserControlled);
        if (hand.ActiveSelf)
        {
            Transform.Position = ring.Transform.Position;
            Transform.Rotation = GameCameraManager.Instance.activeCam.Transform.Rotation;
        }
    }
}
