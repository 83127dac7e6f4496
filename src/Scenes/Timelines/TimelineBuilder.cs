using static Kivo.TimelineRange;

namespace Fieldora.Scenes;

/// <summary>Lays stretches out one after another, with the gaps and margins that the timeline player needs.</summary>
public sealed class TimelineBuilder
{
    // A range overshoots its end by up to a frame, and whatever lies too near the timeline's end is never reached.
    private const float Gap = 0.5f;
    private const string RangePrefix = "Range:";

    private readonly TimelineController controller;
    private readonly TimeModifier clock;
    private readonly Dictionary<object, TrackKeys> tracks = [];
    private readonly Dictionary<string, (TimelineRange Marker, string? Next)> ranges = [];
    private float length;
    private bool startsAtEnd;

    internal TimelineBuilder(SceneObject root, TimeModifier.DeltaTimeModes mode)
    {
        clock = root.GetOrAddComponent<TimeModifier>();
        clock.deltaTimeMode = mode;
        clock.InheritMethod = TimeModifier.InheritMethods.Local;
        clock.ClampMode = TimeModifier.ClampModes.Clamp;
        controller = root.AddComponent<TimelineController>(added => added.Enabled = false);
    }

    /// <summary>Adds a stretch that code plays by name. One that continues can chain to another when it completes.</summary>
    public TimelineBuilder Range(
        string identifier, float seconds, EndAction endAction, Action<Stretch>? script = null, string? then = null)
    {
        length += length > 0f ? Gap : 0f;
        return Mark(identifier, length, length + seconds, endAction, then).Then(seconds, script);
    }

    /// <summary>Names a part of the timeline as a range, without adding to its length.</summary>
    public TimelineBuilder Mark(string identifier, float start, float end, EndAction endAction, string? then = null)
    {
        string name = identifier.StartsWith(RangePrefix, StringComparison.Ordinal) ? identifier : RangePrefix + identifier;
        TimelineRange marker = AddThread(name, start, end).SceneObject.AddComponent<TimelineRange>();
        (marker.identifier, marker.endAction) = (identifier, endAction);
        ranges.Add(identifier, (marker, then));
        return this;
    }

    /// <summary>Adds a stretch that the one before plays straight into.</summary>
    public TimelineBuilder Then(float seconds, Action<Stretch>? script = null)
    {
        script?.Invoke(new Stretch(this, length, seconds));
        length += seconds;
        return this;
    }

    /// <summary>Plays a range each time the timeline is enabled, which nothing else rewinds it for.</summary>
    public TimelineBuilder StartWith(string range)
    {
        controller.defaultRangeIdentifer = ranges[range].Marker.identifier;
        return this;
    }

    /// <summary>Rests in the final pose until code lowers the start time and plays a range.</summary>
    public TimelineBuilder StartAtEnd()
    {
        startsAtEnd = true;
        return this;
    }

    /// <summary>The end action cuts its frame short and would swallow events, so such a timeline may have none.</summary>
    public TimelineBuilder EndWith(TimelineController.OnEndActionType action)
    {
        controller.onEndAction = action;
        return this;
    }

    public TimelineBuilder Speed(float timeScale)
    {
        clock.TimeScale = timeScale;
        return this;
    }

    public TimelineController Build()
    {
        foreach ((TimelineRange marker, string? next) in ranges.Values)
        {
            marker.endPlayRange = next == null ? null : ranges[next].Marker;
        }

        bool endsByItself = controller.onEndAction != TimelineController.OnEndActionType.None;
        if (endsByItself && controller.threadAnimations.Any(entry => entry.threadComponent!.GetComponent<TimelineEvent>() != null))
        {
            throw new InvalidOperationException($"'{controller.Name}' has an end action, which could swallow its events.");
        }

        clock.clampStartTime = controller.startTime = startsAtEnd ? length + Gap / 2f : 0f;
        clock.clampEndTime = controller.endTime = endsByItself ? length : length + Gap;
        AddTracks();
        controller.Enabled = true;
        return controller;
    }

    internal TimelineThread AddThread(string name, float start, float end) =>
        AddThread(new SceneObject(name, controller.Transform), start, end);

    internal TimelineThread AddThread(SceneObject switched, float start, float end)
    {
        if (switched.Transform.Parent?.GetComponentInParent<TimelineController>(true) != controller
            || switched.GetComponent<TimelineThread>() != null)
        {
            throw new ArgumentException(
                $"'{switched.Name}' must lie below the timeline '{controller.Name}' and have one window.");
        }

        TimelineThread thread = switched.AddComponent<TimelineThread>();
        TimelineThreadAnimation entry = controller.ValidateThreadID(ref thread.threadID, thread);
        (entry.startTime, entry.endTime) = (start, end);
        return thread;
    }

    internal TrackKeys KeysOf<T>(Track<T> track)
        where T : struct =>
            tracks.TryGetValue(track.Member, out TrackKeys? keys) ? keys : tracks[track.Member] = new TrackKeys(track.Member);

    /// <summary>One thread carries every track from start to end, so that any seek lands on the right pose.</summary>
    private void AddTracks()
    {
        TimelineThread thread = AddThread("Thread:Tracks", 0f, controller.endTime + Gap);
        controller.GetThreadAnimation(thread)!.animationProperties = [.. tracks.Values.Select(keys => keys.ToProperty())];
        controller.SceneObject.AddComponent<OpeningPose>(pose => (pose.timeline, pose.tracks) = (controller, thread));
    }
}
