using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>
/// One stretch of a timeline being written. Times count from its start, and a move without a length takes the rest of it.
/// A member keeps a move's final value until its next move.
/// </summary>
public sealed partial class Stretch
{
    internal const string HoldName = "Jump:Hold";

    // An event is lost in the first frame after a seek, and may be at the very end of a range.
    private const float EventLead = 0.1f;
    private const float EventWindow = 0.05f;
    private const float Rounding = 0.0001f;

    private readonly TimelineBuilder timeline;
    private readonly float start;

    internal Stretch(TimelineBuilder timeline, float start, float seconds) =>
        (this.timeline, this.start, Seconds) = (timeline, start, seconds);

    public float Seconds { get; }

    public Stretch Tween<T>(
        Track<T> track, T from, T to, float at = 0f, float? seconds = null, EaseType ease = EaseType.QuadEaseOut)
        where T : struct
    {
        var curve = new EaseValue(ease);
        return Blend(track, from, to, at, seconds, t => t is 0f or 1f ? t : curve.Calculate(t, 1f), ease == EaseType.Linear);
    }

    /// <summary>Passes through the values, coming softly to rest at each.</summary>
    public Stretch Keys<T>(Track<T> track, params (float At, T Value)[] keys)
        where T : struct
    {
        foreach (((float at, T from), (float until, T to)) in keys.Zip(keys.Skip(1)))
        {
            Tween(track, from, to, at, until - at, EaseType.QuadEaseInOut);
        }

        return this;
    }

    /// <summary>Swings smoothly to another value and back, so that it loops without a seam.</summary>
    public Stretch Wave<T>(Track<T> track, T from, T to, int cycles = 1, float at = 0f, float? seconds = null)
        where T : struct
    {
        float cycle = (seconds ?? Seconds - at) / cycles;
        for (int i = 0; i < cycles; i++)
        {
            Blend(track, from, to, at + i * cycle, cycle, t => 0.5f - 0.5f * MathF.Cos(t * MathF.Tau), straight: false);
        }

        return this;
    }

    /// <summary>Keeps an object below the timeline switched on only for this time; without a length, from then on.</summary>
    public Stretch Show(SceneObject target, float at = 0f, float? seconds = null)
    {
        timeline.AddThread(target, start + at, seconds is { } length ? start + at + length : float.MaxValue);
        return this;
    }

    /// <summary>Raises the event of this name; <paramref name="attach"/> can add components that the callback looks for.</summary>
    public Stretch Event(string name, float at, Action<SceneObject>? attach = null)
    {
        if (at < EventLead || at + EventWindow > Seconds + Rounding)
        {
            throw new ArgumentOutOfRangeException(
                nameof(at), $"'{name}' must lie {EventLead} s into its stretch and {EventWindow} s before its end.");
        }

        SceneObject marker = timeline.AddThread(name, start + at, start + at + EventWindow).SceneObject;
        marker.AddComponent<TimelineEvent>().eventType = TimelineEvent.EventTypesMask.OnStartTime;
        attach?.Invoke(marker);
        return this;
    }

    /// <summary>Plays a part again a number of times; by default for ever, until code seeks past it.</summary>
    public Stretch Repeat(float at, float seconds, int times = -1, string name = HoldName)
    {
        RequireWithin(at, seconds);
        TimelineJump jump = timeline.AddThread(name, start + at, start + at + seconds).SceneObject.AddComponent<TimelineJump>();
        (jump.jumpType, jump.repeatCount) = (TimelineJump.JumpType.Backward, times);
        return this;
    }

    private Stretch Blend<T>(Track<T> track, T from, T to, float at, float? seconds, Func<float, float> weight, bool straight)
        where T : struct
    {
        float length = seconds ?? Seconds - at;
        RequireWithin(at, length);
        (Vector4 first, Vector4 last) = (TimelineChannels<T>.Split(from), TimelineChannels<T>.Split(to));
        timeline.KeysOf(track).Add(start, start + at, length, t => first * (1f - weight(t)) + last * weight(t), straight);
        return this;
    }

    private void RequireWithin(float at, float seconds)
    {
        if (at < 0f || seconds < 0f || at + seconds > Seconds + Rounding)
        {
            throw new ArgumentOutOfRangeException(nameof(at), $"{at} s + {seconds} s does not fit a stretch of {Seconds} s.");
        }
    }
}
