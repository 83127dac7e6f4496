namespace Fieldora.Scenes;

/// <summary>
/// Writes one tutorial step: its words, slides, markers and areas. The order of the footballers matters, as scripts
/// address them by it.
/// </summary>
internal sealed class StepLayout
{
    private const float FacingUser = 180;

    // That of an ordinary match. Without it every retry and later step would be seen from farther off.
    private const float ViewSize = 13.7f;

    public StepLayout(Transform parent, TutorialManager.StepID id, string title)
    {
        Step = new SceneObject($"TutorialStep_{id}", parent).AddComponent<TutorialStep>();
        (Step.stepID, Step.titleText, Step.cameraOrthoSizeLock) = (id, Key($"TITLE {title}"), ViewSize);
    }

    public TutorialStep Step { get; }

    public static string Key(string name) => name.Length == 0 ? "" : $"TXT_TutorialManager_[{name}]";

    /// <summary>One instruction for each sub-step. The scripts count on the exact number.</summary>
    public StepLayout Says(params string[] instructions) => With(() => Step.instructText = Array.ConvertAll(instructions, Key));

    public StepLayout Slide(Texture picture, string topic)
    {
        (Texture, string, string) slide = (picture, Key($"SLIDE {topic} TOP"), Key($"SLIDE {topic} BOTTOM"));
        return Step.slide1Texture == null
            ? With(() => (Step.slide1Texture, Step.slide1TopText, Step.slide1BottomText) = slide)
            : With(() => (Step.slide2Texture, Step.slide2TopText, Step.slide2BottomText) = slide);
    }

    public StepLayout User(int id, float x, float z, bool active = false, bool hasBall = false) =>
        Footballer(Marker(TutorialManager.UserMarker + id, x, z), active, hasBall);

    public StepLayout Cpu(int id, float x, float z, bool hasBall = false) =>
        Footballer(Marker(TutorialManager.CpuMarker + id, x, z, FacingUser), active: false, hasBall);

    /// <summary>The camera starts on the ball.</summary>
    public StepLayout Ball(float x, float z) => With(() => Step.cameraTargetRefGo = Marker(TutorialManager.BallMarker, x, z));

    public StepLayout Area(int subStep, float x, float z) =>
        With(() => LessonArt.Area(Marker(TutorialManager.AreaName + subStep, x, z)));

    /// <summary>Starts the camera on an area instead of the ball.</summary>
    public StepLayout CentredOnArea(int subStep) =>
        With(() => Step.cameraTargetRefGo = Step.Transform.Find(TutorialManager.AreaName + subStep)!.SceneObject);

    public StepLayout RunsThrough(params Vector2[] points)
    {
        foreach ((int number, Vector2 point) in points.Index())
        {
            Marker(TutorialManager.RunToMarker + number, point.X, point.Y);
        }

        return this;
    }

    public StepLayout WithHints() => With(() => LessonArt.Hints(Step.Transform));

    /// <summary>A step is never switched off again, so the cones also line the steps that follow it.</summary>
    public StepLayout WithCones() => With(() => LessonArt.Cones(Step.Transform));

    private StepLayout Footballer(SceneObject marker, bool active, bool hasBall)
    {
        Step.activePlayerRefGo = active ? marker : Step.activePlayerRefGo;
        Step.ballPlayerRefGo = hasBall ? marker : Step.ballPlayerRefGo;
        return this;
    }

    private SceneObject Marker(string name, float x, float z, float yaw = 0)
    {
        var marker = new SceneObject(name, Step.Transform);
        (marker.Transform.LocalPosition, marker.Transform.LocalEulerAngles) = (new Vector3(x, 0, z), new Vector3(0, yaw, 0));
        return marker;
    }

    private StepLayout With(Action change)
    {
        change();
        return this;
    }
}
