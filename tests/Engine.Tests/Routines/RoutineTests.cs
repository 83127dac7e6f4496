/*
 * Starts routines on a Runner, steps the engine and compares the frame numbers at which they
 * ended. Each routine is Runner.Yield with a list of things to wait for, and it adds to EndFrames
 * only when it runs past the last one. A routine that was stopped or failed therefore leaves no
 * entry.
 */
using System.Collections;

namespace Engine.Tests;

/// <summary>When routines step, wait and end.</summary>
public class RoutineTests : EngineTest
{
    private readonly Runner runner;

    public RoutineTests() => runner = new SceneObject("runner").AddComponent<Runner>();

    [Fact]
    public void TheFirstStepRunsAtOnceAndOneThatEndsThereGivesNoHandle()
    {
        // With nothing to wait for, the routine ends inside StartRoutine during frame 0, so there
        // is nothing left to hold a handle to.
        Assert.Null(runner.StartRoutine(runner.Yield()));
        Assert.Equal([0], runner.EndFrames);
    }

    [Fact]
    public void AWaiterResumesInThePassInWhichTheOtherEnds()
    {
        Routine? inner = runner.StartRoutine(runner.Yield(Wait.Seconds(0.5f)));
        runner.StartRoutine(runner.Yield(inner));
        runner.StartRoutine(runner.Yield(runner.Yield(Wait.Seconds(0.5f))));
        Step(40);

        // Half a second is 30 frames. The four entries are the inner routine, its waiter, the
        // nested enumerator and the routine around it; none may lag a frame behind.
        Assert.Equal([30, 30, 30, 30], runner.EndFrames);
    }

    [Fact]
    public void AtTimeScaleZeroOnlyScaledWaitsStandStill()
    {
        Clock.TimeScale = 0f;
        foreach (Wait? wait in new[] { Wait.Seconds(0.1f), Wait.PhysicsStep, null, Wait.EndOfFrame, Wait.RealSeconds(0.1f) })
        {
            runner.StartRoutine(runner.Yield(wait));
        }

        Step(20);

        // The null and the end-of-frame wait finish in frame 1, and 0.1 real seconds take 6
        // frames. The scaled seconds and the physics step never come.
        Assert.Equal([1, 1, 6], runner.EndFrames);
    }

    [Fact]
    public void RoutinesOutliveDisablingButNotDeactivation()
    {
        // The brackets matter: a bare null would be taken as the whole params array, and the loop
        // over it would throw.
        runner.StartRoutine(runner.Yield([null]));
        runner.StartRoutine(runner.Yield(null, null));
        runner.Enabled = false;
        Step();
        runner.SceneObject.SetActive(false);
        runner.SceneObject.SetActive(true);
        Step(3);

        // The first routine ends in frame 1 although its behaviour is disabled. The second still
        // had a wait left when the object was deactivated, and activating it again does not bring
        // it back.
        Assert.Equal([1], runner.EndFrames);
    }

    [Fact]
    public void AWaiterOnARoutineStoppedByNameNeverResumes()
    {
        runner.StartRoutine(runner.Yield(runner.StartRoutine(nameof(Runner.Pause))));
        runner.StopRoutine(nameof(Runner.Pause));
        Step(3);

        Assert.Empty(runner.EndFrames);
    }

    [Fact]
    public void AnErrorEndsOnlyItsOwnRoutine()
    {
        runner.StartRoutine(runner.Yield(Wait.Until(() => throw new InvalidOperationException("broken"))));
        runner.StartRoutine(runner.Pause());
        Step(2);

        // TakeError accepts exactly one error, so the failing condition must not be asked again in
        // the second frame.
        Assert.Contains("broken", TakeError());
        Assert.Equal([1], runner.EndFrames);
    }

    private sealed class Runner : Behaviour
    {
        public List<int> EndFrames { get; } = [];

        public IEnumerator Pause() => Yield([null]);

        public IEnumerator Yield(params object?[] waits)
        {
            foreach (object? wait in waits)
            {
                yield return wait;
            }

            EndFrames.Add(Clock.FrameCount);
        }
    }
}
