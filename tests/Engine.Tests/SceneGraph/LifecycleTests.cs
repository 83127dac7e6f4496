/*
 * Records lifecycle callbacks as text such as "w start" and compares their order with what the
 * engine promises. Witness and Faulty write to one static list, which Taken joins and empties, so
 * a test can look at one stretch of time after another. Most callbacks come only from Step, while
 * activation runs create, enable and disable at once. The last test uses Spinner instead, to
 * measure memory while the engine is busy.
 */
using System.Collections;

namespace Engine.Tests;

/// <summary>The order of callbacks from building to destruction.</summary>
public class LifecycleTests : EngineTest
{
    private static readonly List<string> calls = [];

    /// <summary>
    /// The list is static and outlives the test instance, so calls from an earlier test would
    /// otherwise show up in this one.
    /// </summary>
    public LifecycleTests() => calls.Clear();

    [Fact]
    public void ASceneIsWhollyBuiltAndFindableBeforeAnythingWakes()
    {
        SceneObject? seen = null;
        SceneLoader.Register("Two", () =>
        {
            // Object b is built after a, so a can find it on waking only if the whole scene was
            // built first.
            new SceneObject("a").AddComponent<Witness>().Created = () => seen = SceneObject.Find("b");
            new SceneObject("c", new SceneObject("b").Transform).AddComponent<Witness>();
            Assert.Empty(calls);
        });

        SceneLoader.Load("Two");
        Step();

        Assert.NotNull(seen);
        // Create and enable run as a pair for each object, but from start onwards each phase goes
        // through all objects before the next begins.
        Assert.Equal(
            "a create, a enable, c create, c enable, a start, c start, a physics, c physics, a frame, c frame, a late, c late",
            Taken());
    }

    [Fact]
    public void ActivationRunsItsCallbacksAtOnceAndStartsOnlyOnce()
    {
        var parent = new SceneObject("parent");
        parent.SetActive(false);
        new SceneObject("w", parent.Transform).AddComponent<Witness>();
        Assert.Empty(calls);

        parent.SetActive(true);
        parent.SetActive(false);
        Step();
        // The object was switched off again before a frame came, so it woke without starting.
        Assert.Equal("w create, w enable, w disable", Taken());

        parent.SetActive(true);
        Step();
        parent.SetActive(false);
        parent.SetActive(true);
        Step();
        // This form of Single counts only entries equal to the text, so the other calls do not
        // matter.
        Assert.Single(calls, "w start");
    }

    [Fact]
    public void DestructionWaitsForTheEndOfTheFrameAndThenReadsAsNull()
    {
        Witness witness = new SceneObject("w", new SceneObject("parent").Transform).AddComponent<Witness>();
        Step();
        Taken();

        witness.Transform.Parent!.SceneObject.Destroy();
        // The comparison with null is the engine's own. It turns true only when the frame ends,
        // though the reference itself never changes.
        Assert.False(witness == null);
        Step();

        Assert.True(witness == null);
        Assert.Null(SceneObject.Find("w"));
        // The object still gets its last late frame before it is disabled and destroyed.
        Assert.EndsWith("w late, w disable, w destroy", Taken());
    }

    [Fact]
    public void AReplacingLoadKeepsOnlyPersistentTrees()
    {
        var kept = new SceneObject("kept");
        var lost = new SceneObject("lost");
        var adopted = new SceneObject("adopted");
        kept.MakePersistent();
        // The object is parented after the persistent mark was set, so it is the tree it belongs
        // to at loading time that counts.
        adopted.Transform.Parent = kept.Transform;
        SceneLoader.Register("Empty", () => { });

        SceneLoader.Load("Empty");
        Step();

        Assert.Equal([false, true, false], new[] { kept, lost, adopted }.Select(each => each.IsDestroyed));
    }

    [Fact]
    public void UpdatesFollowTheDeclaredOrderAndAnErrorEndsOnlyItsOwnCallback()
    {
        new SceneObject("w").AddComponent<Witness>();
        new SceneObject("faulty").AddComponent<Faulty>();
        Step();

        // The witness was added first, so it is the UpdateOrder attribute that puts Faulty ahead.
        // The exception it throws must not keep the witness from its frame.
        Assert.Contains("faulty frame, w frame", Taken());
        Assert.Contains("broken", TakeError());
    }

    /// <summary>
    /// A frame adds scale / 60 scaled seconds, exactly one physics step, so 60 frames must give 60
    /// steps with none lost or doubled by rounding, as could happen at 0.3. At scale 0 the step
    /// length is 0 as well, and the loop must run no steps instead of never ending.
    /// </summary>
    [Theory]
    [InlineData(1f, 60)]
    [InlineData(0.3f, 60)]
    [InlineData(0f, 0)]
    public void PhysicsStepsOnceAFrameWhenItsStepFollowsTheTimeScale(float scale, int steps)
    {
        new SceneObject("w").AddComponent<Witness>();
        (Clock.TimeScale, Clock.PhysicsStep) = (scale, scale / 60f);
        Step(60);

        Assert.Equal(steps, calls.Count(call => call == "w physics"));
        Assert.Equal(60, calls.Count(call => call == "w frame"));
    }

    [Fact]
    public void AnErrorInALoadListenerStopsNeitherTheLoadNorOtherListeners()
    {
        Scene? heard = null;
        SceneLoader.Register("Empty", () => { });
        // The failing listener is added first. A plain event call would stop at its exception and
        // never reach the second one.
        SceneLoader.SceneLoaded += _ => throw new InvalidOperationException("broken");
        SceneLoader.SceneLoaded += scene => heard = scene;
        SceneLoad load = SceneLoader.LoadAsync("Empty");
        Step();

        Assert.Contains("broken", TakeError());
        Assert.Equal((true, "Empty"), (load.IsDone, heard?.Name));
    }

    [Fact]
    public void AFrameInWhichNothingIsCreatedAllocatesNothing()
    {
        new SceneObject("spinner").AddComponent<Spinner>();
        AudioEvents.Define(
            new AudioEvent("Loop") { Loop = true, Groups = ["Group"], Clips = [new AudioClip(10, 10, () => new short[10])] });
        AudioEvents.Post("Loop");
        Gestures.Add(new PinchRecognizer());
        InputFeed.MouseButton(Vector2.One, down: true);
        // These frames let first-time work finish, such as starting the spinner and creating its
        // lamp, before measuring begins.
        Step(30);

        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(120);

        // The count covers only this thread and only grows, so equality means that not one byte
        // was allocated in 120 frames. Audio, a held button, a rotation and a routine were all
        // active meanwhile.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private static string Taken()
    {
        string text = string.Join(", ", calls);
        calls.Clear();
        return text;
    }

    private sealed class Witness : Behaviour
    {
        public Action? Created { get; set; }

        protected override void OnCreate()
        {
            // The note is written before the hook runs, so anything the hook causes is listed
            // after this object's own create.
            Note("create");
            Created?.Invoke();
        }

        protected override void OnEnable() => Note("enable");

        protected override void OnStart() => Note("start");

        protected override void OnPhysicsStep() => Note("physics");

        protected override void OnFrame() => Note("frame");

        protected override void OnLateFrame() => Note("late");

        protected override void OnDisable() => Note("disable");

        protected override void OnDestroy() => Note("destroy");

        private void Note(string call) => calls.Add($"{Name} {call}");
    }

    [UpdateOrder(UpdateOrder.Match)]
    private sealed class Faulty : Behaviour
    {
        protected override void OnFrame()
        {
            calls.Add("faulty frame");
            throw new InvalidOperationException("broken");
        }
    }

    private sealed class Spinner : Behaviour
    {
        protected override void OnStart() => StartRoutine(Blink());

        protected override void OnFrame() => Transform.Rotate(Transform.Up, 1f);

        private IEnumerator Blink()
        {
            var lamp = new SceneObject("lamp", Transform);
            while (true)
            {
                lamp.SetActive(!lamp.ActiveSelf);
                // The lamp changes about every three frames, so a fresh wait is asked for some 40
                // times while memory is measured, and none of them may allocate.
                yield return Wait.Seconds(0.05f);
            }
        }
    }
}
