namespace Fieldora;

/// <summary>The collision proxy: a sphere that follows the ball and passes its contacts on to it.</summary>
public class BallCol : Behaviour
{
    private ContactProbe probe = null!;

    public BallDontGoThroughThings? Sweep { get; private set; }

    public void MyFixedUpdate()
    {
        probe.MovePosition(Globals.ball.Position);
        probe.Rotation = Globals.ball.Rotation;
    }

    protected override void OnCreate()
    {
        probe = GetComponent<ContactProbe>()!;
        Sweep = GetComponent<BallDontGoThroughThings>();
    }

    protected override void OnContactBegin(Contact contact) => OnContactStay(contact);

    protected override void OnContactStay(Contact contact)
    {
        if (contact.Collider.SceneObject.Tag != TutorialAreaCol.AreaTag)
        {
            Globals.ball.ResolveCollision(Transform, contact);
        }
    }
}
