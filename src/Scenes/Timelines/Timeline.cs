using static Kivo.TimelineRange;
using ClockMode = Kivo.TimeModifier.DeltaTimeModes;
using OnEnd = Kivo.TimelineController.OnEndActionType;

namespace Fieldora.Scenes;

/// <summary>The timeline shapes that the game's code expects. Add one after building the objects that it animates.</summary>
public static class Timeline
{
    public const string TransitionIn = "Transition In";
    public const string TransitionOut = "Transition Out";
    public const string Default = "Default";
    public const string LoopRange = "Range:Loop";

    private const float MenuInSeconds = 0.35f;
    private const float MenuOutSeconds = 0.25f;
    private const float IdleSeconds = 2f;
    private const float PanelInSeconds = 0.4f;
    private const float PanelOutSeconds = 0.3f;

    // A tap in the very frame in which the hold jumps back finds the playhead past it, so that frame must be rare.
    private const float PanelHoldSeconds = 60f;

    /// <summary>Starts a timeline of any shape. The real-time clock runs on while the match is paused or slowed.</summary>
    public static TimelineBuilder On(SceneObject root, ClockMode clock = ClockMode.Realtime) => new(root, clock);

    /// <summary>A menu screen's transitions: 0.35 s in, an idle loop of 2 s, and 0.25 s out.</summary>
    public static TimelineController Menu(
        SceneObject root, Action<Stretch> enter, Action<Stretch> exit, Action<Stretch>? idle = null) =>
        On(root)
            .Range(TransitionIn, MenuInSeconds, EndAction.Continue, enter, then: Default)
            .Range(Default, IdleSeconds, EndAction.Loop, idle)
            .Range(TransitionOut, MenuOutSeconds, EndAction.Continue, exit)
            .StartWith(Default)
            .Build();

    /// <summary>A banner that starts hidden, comes in over 0.4 s, idles in a loop of 2 s, and stays out after 0.3 s.</summary>
    public static TimelineController Banner(
        SceneObject root, Action<Stretch> enter, Action<Stretch> exit, Action<Stretch>? idle = null) =>
        On(root)
            .Range(TransitionIn, PanelInSeconds, EndAction.Continue, enter, then: Default)
            .Range(Default, IdleSeconds, EndAction.Loop, idle)
            .Range(TransitionOut, PanelOutSeconds, EndAction.Pause, exit)
            .StartAtEnd()
            .Build();

    /// <summary>Shows over 0.4 s, holds until code seeks past the hold, hides over 0.3 s and deactivates the root.</summary>
    public static (TimelineController Controller, TimelineThread Hold) Panel(
        SceneObject root, Action<Stretch> show, Action<Stretch> hide)
    {
        TimelineController controller = On(root)
            .Then(PanelInSeconds, show)
            .Then(PanelHoldSeconds, hold => hold.Repeat(0f, PanelHoldSeconds))
            .Then(PanelOutSeconds, hide)
            .EndWith(OnEnd.Disable)
            .Build();
        return (controller, root.Transform.Find(Stretch.HoldName)!.GetComponent<TimelineThread>()!);
    }

    /// <summary>Plays from its start each time the root is activated, and then reports its range complete.</summary>
    public static TimelineController Once(
        SceneObject root, float seconds, Action<Stretch> script, ClockMode clock = ClockMode.Realtime) =>
        On(root, clock).Range(Default, seconds, EndAction.Continue, script).StartWith(Default).Build();

    /// <summary>Repeats for as long as the root is active.</summary>
    public static TimelineController Loop(
        SceneObject root, float seconds, Action<Stretch> script, ClockMode clock = ClockMode.Realtime) =>
        On(root, clock).Range(Default, seconds, EndAction.Loop, script).StartWith(Default).Build();

    /// <summary>No ranges: plays through once, raising its events, and stays at its end until code seeks.</summary>
    public static TimelineController Sequence(
        SceneObject root, float seconds, Action<Stretch> script, ClockMode clock = ClockMode.Clamp) =>
        On(root, clock).Then(seconds, script).Build();

    /// <summary>A touch marker: grows for 0.12 s, pulses every 0.4 s until released, fades for 0.3 s and deactivates.</summary>
    public static TimelineController Marker(
        SceneObject root, Action<Stretch> grow, Action<Stretch> pulse, Action<Stretch> fade) =>
        On(root)
            .Range(Default, 0.12f, EndAction.Continue, grow, then: LoopRange)
            .Range(LoopRange, 0.4f, EndAction.Loop, pulse)
            .Then(0.3f, fade)
            .StartWith(Default)
            .EndWith(OnEnd.Disable)
            .Build();
}
