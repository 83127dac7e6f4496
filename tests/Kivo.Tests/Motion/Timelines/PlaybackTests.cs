/*
 * Drives the playhead of a ten-second timeline through steps, seeks, jumps and ranges, and
 * compares the callbacks it raises with the order expected. Each test adds its threads while the
 * timeline is inactive, calls Begin, and then moves time with Play, Step or a direct seek. The
 * callbacks of the base class write to Seen, which AssertSeen compares and empties. A step lasts a
 * sixtieth of a second, so Speed decides how much one step crosses.
 */
using static Kivo.TimelineEvent;
using static Kivo.TimelineRange;
using Answer = Kivo.TimelineEventCallbackData.ReturnType;
using JumpAnswer = Kivo.TimelineJumpCallbackData.ReturnType;

namespace Kivo.Tests;

/// <summary>The playhead's events through steps, seeks and jumps.</summary>
public sealed class PlaybackTests : TimelineTest
{
    [Fact]
    public void OneLongStepRaisesEveryEventItCrossesInOrder()
    {
        // Added out of order on purpose: the callbacks have to follow the times, not the order of
        // the threads.
        AddEvent("b", 2f, 4f);
        AddEvent("a", 1f, 3f);
        AddEvent("on", 4f, 6f, EventTypesMask.OnEnable | EventTypesMask.OnDisable);
        Begin();
        // One step now covers 5 seconds and lands inside the window of "on", which is enabled
        // after the crossed times are reported. The next step leaves that window again.
        Speed = 300f;
        Step();
        AssertSeen("a OnStartTime", "b OnStartTime", "a OnEndTime", "b OnEndTime", "on OnEnable");
        Step();
        AssertSeen("on OnDisable");
    }

    [Fact]
    public void ReversingRaisesOnlyTheEventsItCrosses()
    {
        AddEvent("a", 0.5f, 1f);
        AddEvent("b", 2f, 3f);
        Begin();
        Play(1.5f);
        Seen.Clear();
        // The playhead swings between 1.3 and 1.5, where no event begins or ends. The speed stays
        // at -1 afterwards, so the last Play runs back over 1 and then 0.5, meeting the end first.
        foreach (float speed in (float[])[-1f, 1f, -1f])
        {
            Speed = speed;
            Play(0.2f);
        }

        AssertSeen();
        Play(1f);
        AssertSeen("a OnEndTime", "a OnStartTime");
    }

    [Fact]
    public void ASeekRaisesNothingOnTheWayEvenWhenTheClockStepsFirst()
    {
        AddEvent("a", 1f, 2f);
        Begin();
        Timeline.Time = 5f;
        // With this method the clock moves by itself, so a seek must not be mistaken for a long
        // step across the event.
        Timeline.GetTimeModifierComponent().updateMethod = TimeModifier.UpdateMethods.Update;
        Step(2);
        AssertSeen();
    }

    [Fact]
    public void AnEventHoldsThePlayheadUntilItsCallbackLetsGo()
    {
        AddEvent("a", 0.51f, 0.6f, EventTypesMask.OnStartTime);
        Reply = Answer.Pause;
        Begin();
        Play(2f);
        Assert.Equal(0.51f, Timeline.Time);
        // The callback is asked again on every step while it holds: about 31 of the 120 steps lead
        // up to 0.51, and the rest each add an entry.
        Assert.InRange(Seen.Count, 89, 91);

        Seen.Clear();
        Reply = Answer.Continue;
        Play(1f);
        AssertSeen("a OnStartTime");
        Assert.Equal(1.5f, Timeline.Time, 0.03f);
    }

    [Fact]
    public void ABackwardJumpRepeatsItsWindowAndIsArmedAgain()
    {
        AddJump(1f, 2f, TimelineJump.JumpType.Backward, 2);
        AddEvent("a", 1.5f, 1.6f, EventTypesMask.OnStartTime);
        Begin();
        for (int run = 1; run <= 2; run++)
        {
            Timeline.Time = 0f;
            Play(5f);
            // Each run passes 1.5 once and then twice more through the two repeats. Of the 5
            // seconds played, 2 go into repeats, which leaves the playhead at 3. Seeking back to 0
            // must restore the count of repeats.
            Assert.Equal(3 * run, Seen.Count);
            Assert.Equal(3f, Timeline.Time, 0.05f);
        }
    }

    [Fact]
    public void AJumpCallbackDecidesOnSkippingAndCanHold()
    {
        // The lambda reads this local on each call, so changing it later changes the answer.
        // Default lets the playhead run on inside the window, Pause holds it at 2, and ProcessJump
        // takes it to 8, from where one second leads to 9.
        JumpAnswer answer = JumpAnswer.Default;
        AddJump(1f, 8f, TimelineJump.JumpType.Forward, 1);
        Timeline.JumpCallback = _ => answer;
        Begin();
        Play(2f);
        answer = JumpAnswer.Pause;
        Play(2f);
        Assert.Equal(2f, Timeline.Time, 0.03f);

        answer = JumpAnswer.ProcessJump;
        Play(1f);
        Assert.Equal(9f, Timeline.Time, 0.03f);
    }

    [Fact]
    public void ARangeCompletesChainsAndLoops()
    {
        // The chain goes from 0.5 straight to 1, so "gap" is never met. The 2.7 seconds cover 0.5
        // of "In", two rounds of "Idle" and 0.2 more, which gives two ticks. A loop does not count
        // as completion.
        AddRange("In", 0f, 0.5f, EndAction.Continue, next: AddRange("Idle", 1f, 2f, EndAction.Loop));
        AddEvent("gap", 0.7f, 0.8f);
        AddEvent("tick", 1.5f, 1.6f, EventTypesMask.OnStartTime);
        Timeline.defaultRangeIdentifer = "In";
        Begin();
        Play(2.7f);
        AssertSeen("In done", "tick OnStartTime", "tick OnStartTime");
        Assert.False(Timeline.PlayRange("Missing"));

        // Seeking out of the range completes it at once, without a step. The default start is then
        // that of "Idle", not the 0 of "In".
        Timeline.Time = 5f;
        AssertSeen("Idle done");
        Assert.Equal((null, 1f), (Timeline.ActiveRange, Timeline.DefaultStartTime));
    }

    [Fact]
    public void APauseRangeHoldsAtItsEnd()
    {
        AddRange("Hold", 1f, 2f, EndAction.Pause);
        TimelineThread ending = AddThread("Ending", 1f, 2f);
        // This window reaches just past the range's end. It shows that the hold at 2 switches off
        // only what ends there, as the end of a window is exclusive.
        TimelineThread outlasting = AddThread("Outlasting", 1f, 2.1f);
        Begin();
        // The forced update shows the threads at once, so the next assertion needs no step.
        Timeline.PlayRange("Hold", forceUpdate: true);
        Assert.True(ending.SceneObject.ActiveSelf);
        Play(3f);
        Assert.Equal((2f, false, true), (Timeline.Time, ending.SceneObject.ActiveSelf, outlasting.SceneObject.ActiveSelf));
    }

    [Fact]
    public void ARangeStartedByACompletionCallbackCompletesInItsTurn()
    {
        AddRange("First", 0f, 0.5f, EndAction.Continue);
        AddRange("Second", 1f, 1.5f, EndAction.Continue);
        // This handler runs after the one of the base class, so "First done" is already noted.
        // Once "restarted" is added the pattern no longer matches, and the second completion
        // starts nothing.
        Timeline.RangeCallback += _ => Seen.AddRange(Seen is ["First done"] && Timeline.PlayRange("Second") ? ["restarted"] : []);
        Timeline.defaultRangeIdentifer = "First";
        Begin();
        Play(2f);
        AssertSeen("First done", "restarted", "Second done");
    }

    /// <summary>
    /// At speed 600 one step covers the whole ten seconds, and the extra 60 adds one second. Three
    /// rounds of looping pass 9.9 three times, while ping-pong passes it once going up and once
    /// coming back. The last row shows the limit of 16 passes.
    /// </summary>
    [Theory]
    [InlineData(TimeModifier.ClampModes.Loop, 3 * 600f + 60f, 3)]
    [InlineData(TimeModifier.ClampModes.PingPong, 2 * 600f + 60f, 2)]
    [InlineData(TimeModifier.ClampModes.Loop, float.MaxValue, 16)]
    public void WrapsWithinOneStepAreDecodedUpToALimit(TimeModifier.ClampModes mode, float speed, int passes)
    {
        AddEvent("a", 9f, 9.9f, EventTypesMask.OnEndTime);
        Timeline.GetTimeModifierComponent().ClampMode = mode;
        Begin();
        Speed = speed;
        Step();
        Assert.Equal(passes, Seen.Count);
    }

    [Theory]
    [InlineData(TimelineController.OnEndActionType.None, true, false)]
    [InlineData(TimelineController.OnEndActionType.Disable, false, false)]
    [InlineData(TimelineController.OnEndActionType.Destroy, false, true)]
    public void TheEndActionAppliesAlsoToAnObjectOfNoPool(
        TimelineController.OnEndActionType action, bool lastThreadShows, bool destroyed)
    {
        SceneObject last = AddThread("Last", 9f, 10f).SceneObject;
        // The pool component belongs to no pool, so disabling and destroying cannot rely on
        // handing the object back.
        Timeline.SceneObject.AddComponent<PoolObject>();
        Timeline.onEndAction = action;
        Begin();
        Play(11f);
        Assert.Equal((lastThreadShows, destroyed), (last.ActiveInHierarchy, Timeline.IsDestroyed));
    }
}
