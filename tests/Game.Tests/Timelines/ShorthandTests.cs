/*
 * Builds small timelines with the ready-made forms, plays them without the game and checks where
 * the model ends up and which events were raised. Build makes a template with a single part,
 * instantiates it and records named events and completed ranges in one shared list. Play, PlayAt
 * and Transition then move time on, and AssertSeen compares and empties the list. Several tests
 * repeat at a speed of float.MaxValue, where a whole range passes in one step and an event or a
 * final pose could easily be skipped.
 */
using Engine.Tests;
using Fieldora.Scenes;
using Answer = Kivo.TimelineEventCallbackData.ReturnType;

namespace Fieldora.Tests;

/// <summary>The ready-made timelines that scenes are authored with.</summary>
[Collection(InProcess.Collection)]
public sealed class ShorthandTests : EngineTest
{
    /// <summary>
    /// The rest position is not the origin, so a move relative to it can be told from an absolute
    /// one: Rest + Away is (11, 2, 3) and Rest - Away is (-9, 2, 3).
    /// </summary>
    private static readonly Vector3 Rest = new(1f, 2f, 3f);
    private static readonly Vector3 Away = new(10f, 0f, 0f);

    private readonly List<string> seen = [];
    private TimelineController timeline = null!;
    private Transform model = null!;
    /// <summary>
    /// The event callback returns this. A test sets it to Pause to hold the timeline at its event.
    /// </summary>
    private Answer reply;

    /// <summary>
    /// The time manager has to exist and have run one step before a timeline is built.
    /// </summary>
    public ShorthandTests()
    {
        TimeManager.Create();
        Step();
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(float.MaxValue)]
    public void AMenuCompletesEachTransitionOnceAndLandsOnItsPose(float speed)
    {
        Build((root, part) => Timeline.Menu(
            root,
            enter: t => t.SlideIn(part, Away, at: 0.1f).PopIn(part).Event("in", 0.3f),
            exit: t => t.SlideOut(part, -Away).Event("out", 0.1f)));

        // The second visit shows that a menu can come in again after going out, and that its
        // events and completions are reported anew.
        for (int visit = 0; visit < 2; visit++)
        {
            Transition(Timeline.TransitionIn, speed, from: Rest + Away);
            Assert.Equal(
                (Rest, Vector3.One, Timeline.Default), (model.LocalPosition, model.LocalScale, timeline.ActiveRange?.identifier));
            AssertSeen("in", "Transition In");

            Transition(Timeline.TransitionOut, speed, from: Rest);
            Assert.Equal(Rest - Away, model.LocalPosition);
            // Sorted, because the test does not fix which of the two is reported first.
            Assert.Equal(["out", "Transition Out"], seen.Order());
            seen.Clear();
        }
    }

    [Fact]
    public void APanelHoldsUntilDismissedThoughTheMatchIsPaused()
    {
        Build((root, part) => Timeline.Panel(root, t => t.PopIn(part), t => t.PopOut(part)).Controller);
        // The hold is the thread that carries the jump. It is looked up to learn its limits, so
        // the test need not know their times.
        TimelineThread hold = timeline.GetComponentInChildren<TimelineJump>(true)!.GetComponent<TimelineThread>()!;
        Clock.TimeScale = 0f;
        // Over two minutes pass with the match's time scale at zero. The timeline keeps running,
        // but stays within the hold.
        Play(130f);
        Assert.InRange(timeline.Time, hold.StartTime, hold.EndTime);
        Assert.Equal(Vector3.One, model.LocalScale);

        // Going just past the end of the hold is what dismisses the panel. After 0.25 seconds it
        // is still shrinking; after 0.35 it has switched itself off.
        timeline.Time = hold.EndTime + 0.0001f;
        Play(0.25f);
        Assert.InRange(model.LocalScale.X, 0.1f, 0.9f);
        Play(0.1f);
        Assert.False(timeline.SceneObject.ActiveSelf);
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(3f)]
    [InlineData(float.MaxValue)]
    public void APlayOnceTimelineWaitsAtItsEventAndStartsAfreshOnEachActivation(float speed)
    {
        Build((root, part) => Timeline.Once(root, 1.2f, t => t.SlideIn(part, Away, seconds: 0.5f).Event("covered", 0.6f)));
        for (int showing = 0; showing < 2; showing++)
        {
            // Switching the object off and on again is what starts a new showing, so the event and
            // the completion must come once for each.
            timeline.SceneObject.ToggleActive_FalseTrue();
            timeline.Step();
            timeline.GetTimeModifierComponent().TimeScale = speed;
            Play(2f);
            Assert.Equal(["covered", "Default"], seen.Order());
            seen.Clear();
        }

        (reply, timeline.GetTimeModifierComponent().TimeScale) = (Answer.Pause, MathF.Min(speed, 3f));
        timeline.SceneObject.ToggleActive_FalseTrue();
        Play(2f);
        // The timeline stops at exactly 0.6, even at three times the speed. The slide took 0.5
        // seconds, so the model is already at rest. The range never completes, hence no "Default".
        Assert.Equal((0.6f, Rest), (timeline.Time, model.LocalPosition));
        Assert.DoesNotContain("Default", seen);
    }

    [Fact]
    public void ASequenceRaisesItsEventOnceAndSwitchesObjectsEvenAfterAllWereSwitchedOn()
    {
        Build((root, part) => Timeline.Sequence(root, 3f, t => t.Show(part.SceneObject, 1f, 0.5f).Event("Event:FadedDown", 2f)));
        // Switching all children on spoils the state that the sequence was built with, so it has
        // to hide the part by itself.
        Helper.SetChildrenActive(timeline.Transform, true);
        // The samples fall at 0.6, 1.2, 1.8, 2.4, 3.0 and 3.6 seconds. The part is shown from 1.0
        // to 1.5, so only the second finds it on.
        foreach (bool shown in (bool[])[false, true, false, false, false, false])
        {
            Play(0.6f);
            Assert.Equal(shown, model.SceneObject.ActiveSelf);
        }

        AssertSeen("Event:FadedDown");
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(float.MaxValue)]
    public void ASequenceWaitsInItsHoldAndRaisesTheEventsOnEitherSideOnce(float speed)
    {
        // The hold runs from 0.5 to 1.0. The event at 0.2 lies before it, and the one at 1.5 and
        // the slide at 1.0 lie beyond, out of reach until the hold is left.
        Build((root, part) => Timeline.Sequence(root, 2f, t => t
            .PopIn(part, seconds: 0.4f).Event("before", 0.2f).Repeat(0.5f, 0.5f).Event("after", 1.5f).SlideOut(part, Away, 1f)));
        PlayAt(speed, 3f);
        Assert.Equal((Vector3.One, Rest), (model.LocalScale, model.LocalPosition));
        AssertSeen("before");

        // Just past the end of the hold at 1.0, so the rest of the sequence can play.
        timeline.Time = 1.01f;
        PlayAt(speed, 3f);
        Assert.Equal(Rest + Away, model.LocalPosition);
        AssertSeen("after");
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(float.MaxValue)]
    public void ABannerStartsHiddenComesInAndStaysOut(float speed)
    {
        Build((root, part) => Timeline.Banner(root, t => t.PopIn(part).Event("in", 0.3f), t => t.PopOut(part).Event("out", 0.2f)));
        Step();
        // Nothing has been asked of the banner yet, so it must not be visible.
        Assert.Equal(Vector3.Zero, model.LocalScale);

        timeline.startTime = timeline.GetTimeModifierComponent().clampStartTime = 0f;
        Transition(Timeline.TransitionIn, speed, from: Rest);
        Assert.Equal(Vector3.One, model.LocalScale);
        AssertSeen("in", "Transition In");

        Transition(Timeline.TransitionOut, speed, from: Rest);
        Assert.Equal(Vector3.Zero, model.LocalScale);
        // Unlike a menu, a banner reports no completed "Transition Out", as only its own event is
        // expected here.
        AssertSeen("out");
    }

    /// <summary>
    /// At this speed one step could jump over the end of a hold or a loop and leave the object on
    /// for good. The list is not emptied between the two timelines, so the final check covers both.
    /// </summary>
    [Fact]
    public void APanelOrAMarkerPlayedInstantlyCloses()
    {
        Build((root, part) => Timeline.Panel(root, t => t.PopIn(part), t => t.PopOut(part)).Controller);
        PlayAt(float.MaxValue, 0.05f);
        Assert.False(timeline.SceneObject.ActiveSelf);

        Build((root, part) => Timeline.Marker(root, t => t.PopIn(part), t => t.Pulse(part), t => t.PopOut(part)));
        PlayAt(float.MaxValue, 0.05f);
        // The marker loops until its range is told to continue, even when played instantly.
        timeline.SetActiveRangeEndAction(TimelineRange.EndAction.Continue);
        PlayAt(float.MaxValue, 0.05f);
        Assert.False(timeline.SceneObject.ActiveSelf);
        AssertSeen(Timeline.Default, Timeline.LoopRange);
    }

    [Fact]
    public void AMarkerFadesOnceReleased()
    {
        Build((root, part) => Timeline.Marker(root, t => t.PopIn(part), t => t.Pulse(part), t => t.PopOut(part)));
        Play(5f);
        // Five seconds on, the marker is still pulsing, between its full size and 8 per cent more.
        Assert.InRange(model.LocalScale.X, 1f, 1.08f);
        timeline.SetActiveRangeEndAction(TimelineRange.EndAction.Continue);
        Play(0.75f);
        Assert.False(timeline.SceneObject.ActiveSelf);
    }

    [Fact]
    public void AFadeMovesOnlyTheAlphaOfACopysOwnMaterialAndLetsGoAtRest()
    {
        var shared = new Material("Kivo/GUI/Transparent");
        shared.SetColour(Track.Tint, new Colour(1f, 0f, 0f, 0.5f));
        Build((root, part) =>
        {
            part.SceneObject.AddComponent<MeshRenderer>().SharedMaterial = shared;
            return Timeline.Once(root, 2f, t => t.FadeIn(part, seconds: 1f));
        });
        // Thirty steps are about half of the one-second fade. The material's own alpha is 0.5, so
        // half-way gives 0.25, while red stays 1.
        Step(30);
        Material own = model.GetComponent<Renderer>()!.Material;
        Assert.Equal((1f, 0.25f), (own.GetColour(Track.Tint).R, MathF.Round(own.GetColour(Track.Tint).A, 2)));
        // The shared material keeps its 0.5: the fade writes to a copy that belongs to the
        // renderer.
        Assert.Equal(0.5f, shared.GetColour(Track.Tint).A);

        Play(0.6f);
        // The fade is over by now though the timeline still runs. The blue survives the next step
        // only if the track has stopped writing.
        own.SetColour(Track.Tint, Colour.Blue);
        Step();
        Assert.Equal(Colour.Blue, own.GetColour(Track.Tint));
    }

    [Fact]
    public void ATimelineSwitchedOnLateInAFrameIsDrawnInItsOpeningPose()
    {
        Build((root, part) => Timeline.Once(root, 1f, t => t.SlideIn(part, Away)));
        Play(2f);
        // The delayed call switches the timeline on during the step itself. Its pose must still be
        // right at the end of that step, or the part would be drawn once at its old place.
        TimeManager.Instance.ExecuteLater(0.001f, timeline.SceneObject.ToggleActive_FalseTrue);
        Step();
        Assert.Equal(Rest + Away, model.LocalPosition);
    }

    [Fact]
    public void LoopingAllocatesNothing()
    {
        Build((root, part) => Timeline.Loop(root, 0.5f, t => t.Bob(part, Away).Spin(part, new Vector3(0f, 360f, 0f))));
        // Four rounds of the loop come first, so that one-time allocations are over before the
        // count is taken.
        Play(2f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(2f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void TimingsThatCouldLoseAnEventOrAMoveAreRefused()
    {
        // An event exactly at the start or at the end of the timeline is refused.
        Assert.Throws<ArgumentOutOfRangeException>(() => Build((root, _) => Timeline.Once(root, 1f, t => t.Event("early", 0f))));
        Assert.Throws<ArgumentOutOfRangeException>(() => Build((root, _) => Timeline.Once(root, 1f, t => t.Event("late", 1f))));
        // Both moves scale the same part within one timeline. The panel below is refused because
        // its exit has an event but no move.
        Assert.Throws<InvalidOperationException>(
            () => Build((root, part) => Timeline.Once(root, 1f, t => t.PopIn(part).PopOut(part, 0.5f))));
        Assert.Throws<InvalidOperationException>(
            () => Build((root, part) => Timeline.Panel(root, t => t.PopIn(part), t => t.Event("closing", 0.2f)).Controller));
    }

    /// <summary>
    /// The author function works on the template, while the tests play an instance of it, so the
    /// part is looked up again by name. The rest position is set before the author runs, because
    /// the moves start or end there.
    /// </summary>
    private void Build(Func<SceneObject, Transform, TimelineController> author)
    {
        SceneObject template = Template.Build("Timeline", root =>
        {
            Transform part = new SceneObject("Part", root.Transform).Transform;
            part.LocalPosition = Rest;
            author(root, part);
        });
        timeline = template.Instantiate().GetComponent<TimelineController>()!;
        model = timeline.Transform.Find("Part")!;
        timeline.EventCallback = data =>
        {
            seen.Add(data.TimelineEvent!.Name);
            return reply;
        };
        // Only completions are recorded, in the same list as the events, so their order can be
        // checked too.
        timeline.RangeCallback = data =>
        {
            if (data.CallbackType == TimelineRangeCallbackData.CallbackTypes.OnComplete)
            {
                seen.Add(data.TimelineController.ActiveRange!.identifier);
            }
        };
    }

    /// <summary>
    /// The speed applies to this stretch only and goes back to 1, so the next part of a test starts
    /// at normal speed.
    /// </summary>
    private void PlayAt(float speed, float seconds)
    {
        timeline.Step();
        timeline.GetTimeModifierComponent().TimeScale = speed;
        Play(seconds);
        timeline.GetTimeModifierComponent().TimeScale = 1f;
    }

    private void Transition(string range, float speed, Vector3 from)
    {
        TimeModifier clock = timeline.GetTimeModifierComponent();
        // The forced update poses the model at once, so its starting place can be checked before
        // any time has passed.
        timeline.PlayRange(range, forceUpdate: true);
        Assert.Equal(from, model.LocalPosition);
        clock.TimeScale = speed;
        // Only this step runs at the given speed; at float.MaxValue it covers the whole range. The
        // 3 seconds after it show that nothing is raised a second time.
        Step();
        clock.TimeScale = 1f;
        Play(3f);
    }

    /// <summary>
    /// Order and number both count. The list is emptied so that the next check sees only what is
    /// new.
    /// </summary>
    private void AssertSeen(params string[] expected)
    {
        Assert.Equal(expected, seen);
        seen.Clear();
    }
}
