/*
 * Drives an animator frame by frame and checks its states, bone poses and raised events. The
 * constructor builds a small skeleton and a graph of three states: Move, a looping blend and the
 * starting state; Kick, which leaves by itself; and Dive, which waits for a flag. A step is a
 * sixtieth of a second, so 60 steps play a one-second clip once. Two tests build graphs of their
 * own.
 */
namespace Engine.Tests;

/// <summary>States, blends, fades and events of an animator.</summary>
public sealed class AnimatorTests : EngineTest
{
    private readonly Animator animator;
    private readonly Listener listener;
    private readonly Transform hip;
    private readonly Transform hand;

    public AnimatorTests()
    {
        var model = new SceneObject("Model");
        hip = new SceneObject("Root", model.Transform).Transform;
        hip.LocalPosition = Vector3.Up;
        // Arm and Forearm sit at the hip's own position, so the hand hangs one unit to the left of
        // the arm's pivot.
        hand = new SceneObject("L_Wrist", new SceneObject("Forearm", new SceneObject("Arm", hip).Transform).Transform).Transform;
        hand.LocalPosition = Vector3.Left;

        var graph = new AnimatorGraph();
        graph.AddBlend("Move", "Speed", (0, Lean(0)), (8, Lean(40))).Raise(0.5f, nameof(Listener.Heard), "stride");
        graph.Add("Kick", new AnimationClip("Kick", 0.5f)).Raise(0, nameof(Listener.Heard), "start").ExitTo("Move");
        // The shift adds to the rest position: the hip rests at height 1 and is at 0 when the dive
        // ends.
        graph.Add("Dive", new AnimationClip("Dive", 1).Shift("Root", time => Vector3.Down * time))
            .Raise(1, nameof(Listener.Heard), "end").ExitOn("Trigger0", "Move");
        animator = model.AddComponent<Animator>(added => added.Graph = graph);
        listener = model.AddComponent<Listener>();
    }

    [Theory]
    [InlineData("Base Layer.StateMove", -89357699)]
    [InlineData("Speed", -823668238)]
    public void NamesHashToTheirSignedCrc(string name, int hash) => Assert.Equal(hash, Animator.Hash(name));

    [Theory]
    [InlineData(-3, 0)]
    [InlineData(4, 20)]
    [InlineData(16, 40)]
    public void BlendFollowsItsParameterAndClampsAtTheEnds(float speed, float lean)
    {
        // Speed 4 is halfway between the clips at 0 and 8, hence 20 of 40 degrees.
        animator.SetFloat("Speed", speed);
        Step();
        Assert.Equal(lean, hip.LocalEulerAngles.X, 0.01f);
    }

    [Fact]
    public void OnlyAStartTimeRestartsTheCurrentState()
    {
        Step(30);
        animator.Play("Move");
        animator.CrossFade("Move", 0.2f);
        // Here 0 stands for the current state. Without a start time it leaves the state running;
        // the later call with one sends it back to the beginning.
        animator.Play(0);
        Assert.False(animator.IsInTransition);
        Assert.Equal(0.5f, animator.CurrentState.NormalisedTime, 0.001f);

        animator.Play(0, 0);
        Assert.Equal(0, animator.CurrentState.NormalisedTime);
    }

    [Fact]
    public void FadeLastsAFractionOfTheStateLeftWhichStaysCurrentMeanwhile()
    {
        animator.Play("Kick");
        // 0.4 of Kick's half second is 0.2 seconds, or 12 frames, so the 11th is still in the fade
        // and the 13th past it. Dive has been running since the fade began, hence 13/60.
        animator.CrossFade("Dive", 0.4f);
        Step(11);
        Assert.True(animator.CurrentState.IsName("Base Layer.Kick"));
        Assert.True(animator.NextState.IsName("Dive"));

        Step(2);
        Assert.True(animator.CurrentState.IsName("Dive"));
        Assert.Equal(13f / 60, animator.CurrentState.NormalisedTime, 0.001f);
    }

    [Fact]
    public void EventsComeOncePerPassAndAClipLeavesByItself()
    {
        animator.Play("Kick");
        // Kick lasts 30 frames and then goes to Move. The 120 frames after that take Move past its
        // halfway event twice.
        Step(32);
        Assert.True(animator.CurrentState.IsName("Move"));

        Step(120);
        Assert.Equal(["start", "stride", "stride"], listener.Texts);
    }

    [Fact]
    public void StateHoldsItsLastPoseUntilAFlagWhichItThenClears()
    {
        animator.Play("Dive");
        // 200 frames are over three times the clip's length, yet its end event comes once.
        Step(200);
        Assert.Equal(["end"], listener.Texts);
        Assert.Equal(Vector3.Zero, hip.LocalPosition);

        animator.SetFlag("Trigger0");
        Step(20);
        Assert.True(animator.CurrentState.IsName("Move"));
        Assert.False(animator.GetFlag(Animator.Hash("Trigger0")));
    }

    [Fact]
    public void TargetMatchingRestartedEveryFrameBringsTheHandToThePointOnTime()
    {
        var ball = new Vector3(-4, 1.5f, 2);
        animator.Play("Dive");
        animator.ApplyRootMotion = true;
        for (int frame = 0; frame < 12; frame++)
        {
            // Dropping the old match without completing it avoids a jump to the target. Each new
            // match spreads the distance left over the time left: the hand starts at x = -1 and
            // needs -3 in 12 frames, so after one frame -2.75 remains for 11, again -0.25 a frame.
            animator.InterruptMatchTarget(complete: false);
            animator.MatchTarget(ball, BodyPart.LeftHand, 0, 0.2f);
            Step();
            Assert.Equal(-3f * (frame + 1) / 12, animator.Transform.Position.X, 0.01f);
        }

        Assert.True(Vector3.Distance(ball, hand.Position) < 0.01f);
    }

    [Fact]
    public void HandGoalPointsTheArmForOneFrame()
    {
        AnimatorGraph graph = new();
        graph.Add("Idle", new AnimationClip("Idle", 1, loops: true).Turn("Arm", _ => Vector3.Zero));
        // The graph is exchanged while the object is inactive, so the animator starts afresh in
        // Idle.
        animator.SceneObject.SetActive(false);
        animator.Graph = graph;
        animator.SceneObject.SetActive(true);

        animator.SetHandGoal(BodyPart.LeftHand, new Vector3(0, 5, 0));
        Step();
        // The goal is straight above the arm at height 1, so the arm of length 1 points up and the
        // hand reaches 2. Without a new goal the next step brings it back to 1.
        Assert.Equal(2, hand.Position.Y, 0.001f);
        Step();
        Assert.Equal(1, hand.Position.Y, 0.001f);
    }

    [Fact]
    public void HaltedAnimatorIsPosedByPlayButKeepsTurnsWrittenFromOutside()
    {
        animator.Speed = 0;
        animator.Play("Dive", 0.25f);
        Step();
        Assert.Equal(0.75f, hip.LocalPosition.Y, 0.001f);

        // Dive shifts the hip but has no turn for it, so the turn set here must survive the next
        // pose.
        hip.LocalEulerAngles = new Vector3(0, 30, 0);
        animator.Play("Dive", 0.5f);
        Step();
        Assert.Equal(30, hip.LocalEulerAngles.Y, 0.01f);
        Assert.Equal(0.5f, hip.LocalPosition.Y, 0.001f);
    }

    [Fact]
    public void DisablingFreezesWhileDeactivatingForgetsTheState()
    {
        animator.Play("Dive", 0.5f);
        animator.Enabled = false;
        Step(5);
        Assert.Equal(0.5f, animator.CurrentState.NormalisedTime);

        animator.SceneObject.SetActive(false);
        animator.Enabled = true;
        animator.Play("Kick");
        // Play on an inactive object is ignored: there is no state now, and activation starts
        // Move, not Kick.
        Assert.Equal(default, animator.CurrentState);
        animator.SceneObject.SetActive(true);
        Assert.True(animator.CurrentState.IsName("Move"));
    }

    [Fact]
    public void CopyMadeInMidMoveKeepsTheRestPoseAndMovesItsOwnBones()
    {
        animator.Play("Dive", 0.5f);
        Step();
        SceneObject copy = animator.SceneObject.Instantiate();
        Step();
        // The copy starts in Move with its hip at the rest height of 1, not at the half-dived
        // height it was copied from, while the original goes on falling.
        Assert.Equal(1, copy.Transform.Find("Root")!.LocalPosition.Y, 0.001f);
        Assert.True(hip.LocalPosition.Y < 0.5f);
    }

    [Theory]
    [InlineData(0f, 6, 0.5f)]
    [InlineData(0.5f, 12, 1f)]
    [InlineData(0.5f, 23, 0.5f)]
    [InlineData(0.5f, 30, 0f)]
    public void CutSwitchesTheStateAtOnceWhileThePoseSettlesOrFollowsThrough(float followThrough, int frames, float height)
    {
        var graph = new AnimatorGraph();
        graph.Add("Up", new AnimationClip("Up", 1).Shift("Root", _ => Vector3.UnitY)).FollowThroughSeconds = followThrough;
        graph.Add("Down", new AnimationClip("Down", 1)).SettleSeconds = 0.2f;
        var model = new SceneObject("Model");
        Transform bone = new SceneObject("Root", model.Transform).Transform;
        Animator cut = model.AddComponent<Animator>(made => made.Graph = graph);
        Step();

        // The state changes at once, but the pose lags behind. Settling takes 0.2 seconds, or 12
        // frames, so with no follow-through the height is half after 6. With half a second of
        // follow-through it is still 1 after 12 frames, half after 23 and 0 after 30.
        cut.Play("Down");
        Assert.True(cut.CurrentState.IsName("Down"));
        Step(frames);
        Assert.Equal(height, bone.LocalPosition.Y, 0.01f);
    }

    /// <summary>
    /// The turn is the same at any time in the clip, so tests can check the angle on whichever
    /// frame they like.
    /// </summary>
    private static AnimationClip Lean(float degrees) =>
        new AnimationClip("Lean", 1, loops: true).Turn("Root", _ => new Vector3(degrees, 0, 0));

    private sealed class Listener : Behaviour
    {
        public List<string> Texts { get; } = [];

        /// <summary>
        /// The graph raises its events by this method's name, on the object that carries the
        /// animator.
        /// </summary>
        public void Heard(AnimationEvent raised) => Texts.Add(raised.Text);
    }
}
