/*
 * Checks what a thread does to its object while the playhead is within its window: switching it
 * on, writing animated properties, and running sounds, particles or a nested timeline. Property
 * builds the animated paths and ShowAt puts the playhead at an exact time. Times inside a thread
 * count from its own start, so most expected values are the timeline's time less that start.
 */
using static Kivo.TimelineAnimationProperty;

namespace Kivo.Tests;

/// <summary>What a thread animates and plays within its window.</summary>
public sealed class ThreadTests : TimelineTest
{
    /// <summary>
    /// Builds a new curve on each read, with values equal to time from 0 to 2. Curves from two
    /// reads are therefore equal but not the same object.
    /// </summary>
    private static KeyCurve Ramp => KeyCurve.Linear((0f, 0f), (2f, 2f));

    [Fact]
    public void AThreadIsOnWithinItsWindowAndAnimatesOnItsOwnClock()
    {
        // Empty curves leave their channel alone, so x and z keep their 7.
        TimelineThread thread =
            AddThread("Mover", 1f, 3f, Property("Transform.localPosition", new KeyCurve(), Ramp, new KeyCurve()));
        (thread.clampMode, thread.clampEndTime, thread.Transform.LocalPosition) =
            (TimeModifier.ClampModes.Loop, 0.5f, new Vector3(7f));
        Begin();
        Assert.False(thread.SceneObject.ActiveSelf);

        // The thread's own time is 2.25 - 1 = 1.25, which loops within 0.5 to 0.25.
        ShowAt(2.25f);
        Assert.Equal(new Vector3(7f, 0.25f, 7f), thread.Transform.LocalPosition);
        ShowAt(3f);
        Assert.False(thread.SceneObject.ActiveSelf);
    }

    [Fact]
    public void PathsReachFieldsAndFlagsAndSkipWhatDoesNotFit()
    {
        DatumPoint datum = Make<DatumPoint>();
        // Covers a colour with only its red and alpha animated, a flag that a 0 turns off, a
        // number given too many curves and a path leading nowhere. The last two are skipped
        // without stopping the others.
        TimelineAnimationProperty[] properties =
        [
            Property("datumColour", Ramp, new KeyCurve(), new KeyCurve(), Ramp),
            Property("lockY", KeyCurve.Constant(0f)),
            Property("datumRadius", Ramp, Ramp),
            Property("no.such.member", Ramp),
        ];
        // An explicit object takes the place of the thread's own as the start of the path.
        Array.ForEach(properties, property => property.propertyObject = datum);
        AddThread("Datum", 0f, 3f, properties);
        Begin();
        ShowAt(0.5f);
        Assert.Equal((Colour.Yellow with { R = 0.5f, A = 0.5f }, false, 1f), (datum.datumColour, datum.lockY, datum.datumRadius));
    }

    [Fact]
    public void AnEasingChannelStopsAtItsSecondKey()
    {
        // For easing, the two keys give only the start, the end and the duration. At 1.2 of 2
        // seconds the progress is 0.6, circular ease-in gives 1 - sqrt(1 - 0.36) = 0.2, and the
        // scale is 10 + 0.2 * 10 = 12.
        TimelineAnimationProperty eased =
            Property("transform.localScale", KeyCurve.Linear((0f, 10f), (2f, 20f)), new KeyCurve(), new KeyCurve());
        (eased.curveType, eased.curvePropertyValue) = (CurveTypes.EasingFunction, (int)EasingFunctions.EaseType.CircEaseIn);
        Transform scaled = AddThread("Eased", 0f, 9f, eased).Transform;
        Begin();
        ShowAt(1.2f);
        Assert.Equal(12f, scaled.LocalScale.X, 0.001f);
        ShowAt(5f);
        Assert.Equal(20f, scaled.LocalScale.X);
    }

    [Fact]
    public void CurvesAreSharedOnlyWhenTheyAlsoWrapAlike()
    {
        // All three curves have equal keys, but the third loops. At 2.5 the first two stay at 2
        // and the third is back at 0.5, so sharing by keys alone would spoil it.
        TimelineAnimationProperty property =
            Property("transform.localScale", Ramp, Ramp, new KeyCurve(Ramp.Keys) { WrapAfter = CurveWrap.Loop });
        Transform scaled = AddThread("Shared", 0f, 9f, property).Transform;
        Begin();
        ShowAt(2.5f);
        Assert.Same(property.animcurves[0], property.animcurves[1]);
        AssertNear(new Vector3(2f, 2f, 0.5f), scaled.LocalScale);
    }

    [Fact]
    public void AShortSoundPlaysOnceInALongWindow()
    {
        AudioSource source = AddThread("Sound", 0f, 9f).SceneObject.AddComponent<AudioSource>();
        // 500 samples at 1000 per second last half a second, far less than the window. After 0.6
        // seconds another step must not start the sound again.
        source.Clip = new AudioClip(500, 1000, () => new short[500]);
        Begin();
        Assert.True(source.IsPlaying);
        Play(0.6f);
        Timeline.Step();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void ParticlesFollowTheTimelinesSpeedAndItsSeeks()
    {
        ParticleEmitter sparks = AddThread("Sparks", 1f, 9f).SceneObject.AddComponent<ParticleEmitter>();
        sparks.Duration = 5f;
        Begin();
        Speed = 2f;
        // One second at double speed brings the timeline to 2, which is 1 second into the window.
        // The seek to 4 sets the particles to 3 seconds, still within their duration of 5.
        Play(1f);
        Assert.Equal(2f, sparks.SimulationSpeed, 0.01f);
        Assert.Equal(1f, sparks.Time, 0.1f);

        ShowAt(4f);
        Assert.Equal(3f, sparks.Time, 0.001f);
    }

    [Fact]
    public void ANestedTimelineIsScrubbedByItsThreadAndRemovedWithTheOuterOne()
    {
        TimelineObjectReference reference = AddThread("Nest", 1f, 9f).SceneObject.AddComponent<TimelineObjectReference>();
        // The template is built into an instance by the reference, and its time follows from the
        // thread: 3.5 - 1 = 2.5.
        reference.objectReference = Template.Build("Inner", root => root.AddComponent<TimelineController>());
        Begin();
        ShowAt(3.5f);
        TimelineController inner = reference.ObjectInstance!.GetComponent<TimelineController>()!;
        Assert.Equal(2.5f, inner.Time);

        Timeline.SceneObject.SetActive(false);
        // The inner timeline is gone only after a further step, not at the moment the outer one is
        // switched off.
        Step();
        Assert.True(inner.IsDestroyed);
    }

    [Fact]
    public void ADuplicatedThreadGetsAnEntryOfItsOwn()
    {
        TimelineThread original = AddThread("Original", 1f, 2f);
        // The copy takes over the times of the original but needs its own number, as a shared
        // entry would let changes to one thread reach the other.
        TimelineThread copy = original.Instantiate(Timeline.Transform);
        Assert.Equal((1f, 2f), (copy.StartTime, copy.EndTime));
        Assert.NotEqual(original.ThreadID, copy.ThreadID);
        Assert.Same(copy.ThreadAnimation, Timeline.GetThreadAnimation(copy));
    }

    /// <summary>
    /// The order of the curves is the order of the channels, such as x, y and z.
    /// </summary>
    private static TimelineAnimationProperty Property(string path, params KeyCurve[] curves) =>
        new() { propertyName = path, curves = Array.ConvertAll(curves, curve => new TimelineAnimationCurve(curve)) };

    /// <summary>
    /// Steps only the timeline and not the whole engine, so the playhead is evaluated at exactly
    /// this time.
    /// </summary>
    private void ShowAt(float time)
    {
        Timeline.Time = time;
        Timeline.Step();
    }
}
