namespace Fieldora;

/// <summary>The collision proxy: a sphere that follows the ball and passes its contacts on to it.</summary>
public class BallCol : Behaviour
{
    public BallDontGoThroughThings? Sweep { get; private set; }

    public void MyFixedUpdate()
    {
        Transform.Position = Globals.ball.Position;
        Transform.Rotation = Globals.ball.Rotation;
    }

    protected override void OnCreate() => Sweep = GetComponent<BallDontGoThroughThings>();

    protected override void OnContactBegin(Contact contact) => OnContactStay(contact);

    protected override void OnContactStay(Contact contact)
    {
        if (contact.Collider.SceneObject.Tag != "TutorialArea")
        {
            Globals.ball.ResolveCollision(Transform, contact);
        }
    }
}
