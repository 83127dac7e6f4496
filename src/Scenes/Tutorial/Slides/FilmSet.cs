/*
 * Builds one small stage, with its own camera and render texture, for a slide. The constructor
 * lays the grass and hands the camera to the Projectionist, then the chained calls add actors,
 * ball, hand and goal, and Picture gives the texture to show. Moving things are FilmParts driven
 * by the cues passed in. The stage stays off until the Projectionist finds its texture on the
 * current slide.
 */
namespace Fieldora.Scenes;

/// <summary>A patch of grass, seen as the match camera sees the pitch and filmed into a slide's picture.</summary>
internal sealed class FilmSet
{
    private const int PictureSize = 768;
    private const float StripeDepth = 2.6f;
    private const float BallRadius = 0.36f;

    private readonly Transform stage;
    /// <summary>
    /// Counts footballers of both sides together, so no two on a set get the same player id.
    /// </summary>
    private int cast;

    public FilmSet(string name, Projectionist projectionist)
    {
        stage = new SceneObject($"Film:{name}", projectionist.Transform).Transform;
        Camera = new SceneObject("Camera", stage).AddComponent<Camera>();
        (Camera.Transform.LocalPosition, Camera.Transform.LocalEulerAngles) = (new Vector3(0, 20.6f, -20), LessonArt.FacingCamera);
        (Camera.Orthographic, Camera.OrthographicSize, Camera.Scope) = (true, 4.6f, stage);
        (Camera.Clear, Camera.TargetTexture) = (CameraClear.Colour, new RenderTexture(PictureSize, PictureSize));
        // The Projectionist reaches the stage through the camera's Scope, so Scope must be set. It
        // sits on the stage's parent and keeps running while the stage is off.
        projectionist.cameras.Add(Camera);
        LayGrass();
        stage.SceneObject.SetActive(false);
    }

    public Camera Camera { get; }

    public Texture Picture => Camera.TargetTexture!;

    public FilmSet User(params Cue[] cues) => Actor(isOpponent: false, cues);

    public FilmSet Opponent(params Cue[] cues) => Actor(isOpponent: true, cues);

    public FilmSet Ball(params Cue[] cues)
    {
        Transform part = Part<FilmPart>("Ball", cues).Transform;
        // The model is scaled from its mesh's half-height to BallRadius and raised by as much, so
        // it rests on the grass while the part itself moves at height 0.
        Transform ball = Shapes.Show("Model", part, BallModel.Mesh).Transform;
        (ball.LocalPosition, ball.LocalScale) = (Vector3.Up * BallRadius, new Vector3(BallRadius / BallModel.Mesh.Bounds.Extents.Y));
        BlobShadow.Add(part, 2.5f * BallRadius);
        return this;
    }

    public FilmSet Hand(params Cue[] cues)
    {
        FilmHand hand = Part<FilmHand>("Hand", cues);
        Transform ring = LessonArt.OnGrass(hand.Transform, LessonArt.Ring(0.85f, 1.15f, Palette.Gold));
        (ring.LocalPosition, hand.ring) = (Vector3.Up * 0.05f, ring.SceneObject);
        Timeline.Loop(hand.ring, 0.4f, loop => loop.Pulse(ring.GetChild(0), 0.75f));
        Glove.Show(hand.Transform, 1.7f).LocalEulerAngles = LessonArt.FacingCamera;
        return this;
    }

    /// <summary>A small goal whose mouth is at this depth.</summary>
    public FilmSet Goal(float z)
    {
        const float halfWidth = 3;
        const float height = 1.9f;
        const float mesh = 0.38f;
        var goal = new BoxModel();
        using (goal.At(Vector3.Forward * z))
        {
            goal.Box(Vector3.Up * 0.01f, new Vector3(30, 0.02f, 0.2f), Colour.White)
                .Box(Vector3.Up * height, new Vector3(2 * halfWidth + 0.2f, 0.2f, 0.2f), Colour.White)
                .Box(new Vector3(-halfWidth, height / 2, 0), new Vector3(0.2f, height, 0.2f), Colour.White)
                .Box(new Vector3(halfWidth, height / 2, 0), new Vector3(0.2f, height, 0.2f), Colour.White);
            // The extra half mesh lets the last rod reach the far post: 0.38 steps from -3 give
            // 2.7, then 3.08, which is past 3 but within 3.19.
            for (float x = -halfWidth; x <= halfWidth + mesh / 2; x += mesh)
            {
                goal.Rod(new Vector3(x, height, 0), new Vector3(x, 0, height * 0.5f), 0.02f, Palette.Mist);
            }

            // The cross-strands follow the slope of the rods: z is 0.95 at the ground and shrinks
            // towards 0 at the bar.
            for (float y = 0; y < height; y += mesh * 1.2f)
            {
                goal.Box(new Vector3(0, y, (height - y) * 0.5f), new Vector3(2 * halfWidth, 0.03f, 0.03f), Palette.Mist);
            }
        }

        goal.Show("Goal", stage);
        return this;
    }

    private FilmSet Actor(bool isOpponent, Cue[] cues)
    {
        FilmActor actor = Part<FilmActor>("Actor", cues);
        actor.model = Kit.Footballer(actor.Transform, FEPlayer.Usage.None, turn: 180);
        actor.model.GetComponent<Animator>()!.Graph = FilmActor.Graph;
        (actor.isOpponent, actor.playerId) = (isOpponent, 6 + cast++);
        return this;
    }

    private T Part<T>(string name, Cue[] cues) where T : FilmPart, new() =>
        new SceneObject(name, stage).AddComponent<T>(part => part.cues = cues);

    private void LayGrass()
    {
        var grass = new BoxModel();
        // Thirteen stripes, centred from -15.6 to 15.6. Testing the remainder against 0 also works
        // for negative odd stripes, whose remainder is -1.
        for (int stripe = -6; stripe <= 6; stripe++)
        {
            Colour shade = Colour.Hex(stripe % 2 == 0 ? 0x4CBF3F : 0x40AD38);
            grass.Panel(Vector3.Forward * stripe * StripeDepth, Vector3.Right * 15,
                Vector3.Forward * StripeDepth / 2, Vector3.Up, shade);
        }

        grass.Show("Grass", stage, new Material("Kivo/Unlit/Opaque"));
    }
}
