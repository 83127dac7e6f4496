/*
 * Checks triggers that turn happenings into calls on other components. Linked sets up a Receiver
 * and a list of links from event names to function names, then adds the trigger under test to the
 * same object. When the trigger raises an event, the matching links call the Receiver, which
 * writes to the test's own Seen list. Event and function names are plain strings, so renaming a
 * Receiver method means changing the routes as well.
 */
namespace Kivo.Tests;

/// <summary>Counters, timers, volumes and the links that they fire.</summary>
public sealed class TriggerTests : FrameworkTest
{
    [Fact]
    public void ACounterAnnouncesItsLimitBeforeItsValue()
    {
        TriggerCounter counter =
            Linked<TriggerCounter>(("OnMaximum", "Limit"), ("OnValueChanged(int)", "Value"), ("OnIncrement", "Tick"));
        // The first increment reaches the limit at 10 and announces it before the value. The
        // second changes nothing, so only its tick is heard.
        counter.value = 9;
        counter.Increment();
        counter.Increment();
        AssertSeen("limit", "10", "tick", "tick");
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void ATimerRunsOutOnceUnlessItLoops(bool loop, int times)
    {
        TriggerTimer timer = Linked<TriggerTimer>(("OnTimeUp", "Tick"));
        timer.loop = loop;
        timer.StartTimer();
        Play(3.5f);
        Assert.Equal(times, Seen.Count);
    }

    [Fact]
    public void ALinkCanActivateItsTarget()
    {
        // ActivateObject is no method of the Receiver: the link itself handles it by switching on
        // the target's object, which works although the target is inactive.
        TriggerLinks links = Linked<TriggerCounter>(("Go", nameof(TriggerLinks.ActivateObject))).GetComponent<TriggerLinks>()!;
        SceneObject target = links.links[0].targetComponent!.SceneObject;
        target.SetActive(false);
        links.TriggerEvent("Go");
        Assert.True(target.ActiveSelf);
    }

    [Fact]
    public void AVolumeAnnouncesAVisitorPlainlyAndThenByName()
    {
        string[] events = ["OnShapeEnter", "OnShapeStay", "OnShapeExit"];
        // The routes with a collider are listed first, yet the tick is heard first. The order
        // therefore comes from the volume and not from the list.
        TriggerShape volume = Linked<TriggerShape>(
            [.. events.Select(name => ($"{name}(Collider)", "Meet")), .. events.Select(name => (name, "Tick"))]);
        volume.SceneObject.AddComponent<BoxCollider>().IsTrigger = true;
        ContactProbe visitor = Make<SphereCollider>().SceneObject.AddComponent<ContactProbe>();

        // The three places make the visitor enter, stay and leave, one event for each step.
        foreach (Vector3 place in (Vector3[])[Vector3.Zero, Vector3.Zero, new(9, 0, 0)])
        {
            visitor.Position = place;
            Step();
            AssertSeen("tick", visitor.Name);
        }
    }

    [Fact]
    public void AnAnimationTriggerPlaysTheFirstClipBelowItFromItsStart()
    {
        var graph = new AnimatorGraph();
        // The clip lifts the bone called Root by one unit a second, so its height tells how long
        // the clip has played.
        graph.Add("Wave", new AnimationClip("Wave", 1).Shift("Root", time => Vector3.Up * time));
        TriggerAnimation trigger = Make<TriggerAnimation>();
        var model = new SceneObject("Model", trigger.Transform);
        Transform bone = new SceneObject("Root", model.Transform).Transform;
        model.AddComponent<Animator>(animator => animator.Graph = graph);
        // Time passes before the clip is asked for. A height of 0.5 half a second later shows that
        // it began at its start.
        Play(2f);

        trigger.PlayDefaultAnimation();
        Play(0.5f);
        Assert.Equal(0.5f, bone.LocalPosition.Y, 0.02f);
    }

    private T Linked<T>(params (string Event, string Function)[] routes)
        where T : Trigger, new()
    {
        Receiver receiver = Make<Receiver>(made => made.Seen = Seen);
        TriggerLinks links = Make<TriggerLinks>();
        foreach ((string name, string function) in routes)
        {
            links.links.Add(new TriggerLink { triggerEvent = name, targetFunction = function, targetComponent = receiver });
        }

        // Added last, when the links are complete, so the trigger finds them whenever it first
        // looks.
        return links.SceneObject.AddComponent<T>();
    }

    private sealed class Receiver : Component
    {
        /// <summary>
        /// Linked replaces this list with the test's own, so that AssertSeen sees the entries.
        /// </summary>
        public List<string> Seen = [];

        public void Limit() => Seen.Add("limit");

        public void Tick() => Seen.Add("tick");

        public void Value(int value) => Seen.Add($"{value}");

        public void Meet(Collider other) => Seen.Add(other.Name);
    }
}
