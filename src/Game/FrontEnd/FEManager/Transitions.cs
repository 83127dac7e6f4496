/*
 * Plays a screen's leaving or arriving range on the timeline found in its scene. DoTransition sets
 * the status and PlayTransition starts the range, then waits until TimelineRangeCallback changes
 * the status at the range's end. An arriving screen is first parked out of sight with the clock
 * stopped, until its frames are fast enough. The same callback queues the notice that OnLateFrame
 * delivers. SetCurrentMenu has to find the timeline beforehand; without one the transition counts
 * as complete at once.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class FEManager
{
    public const string TimelineName = "Timeline Controller:FE";
    public const string transitionInRangeId = "Transition In";
    public const string transitionOutRangeId = "Transition Out";
    public const string defaultRangeId = "Default";

    private const int PlatformFrameRate = -1;
    /// <summary>
    /// Large enough to change the offset, too small to be seen.
    /// </summary>
    private const float RelayoutNudge = 0.00001f;

    private static readonly Vector3 OutOfSight = new(float.MinValue, 0f, 0f);
    private static readonly string[] ModelRootNames = ["UI-3D", "UI-Colours"];

    private static TimelineController? currTimelineController;
    private static bool lastTranstionCompleteWasIn;

    /// <summary>Progress of the transition that is playing, from 0 to 1; 1 when none is.</summary>
    public static float TransitionT { get; set; } = 1f;

    public static float CurrTimelineControllerTimeScale =>
        currTimelineController != null ? currTimelineController.GetComponent<TimeModifier>()!.TimeScale : 0f;

    /// <summary>Keeps a screen that starts in mid-transition out of sight, and has it laid out afresh.</summary>
    public static void OnPostInitialActivateMenu(FEMenu menu)
    {
        // Applies only to the current menu's first start during its own arrival; a menu started
        // before the transition keeps its place.
        if (menu != CurrentMenu || CurrentStatus != Status.Transitioning_In || menu.Root is not { } root)
        {
            return;
        }

        root.Transform.LocalPosition = OutOfSight;
        root.Offset += new Vector2(0f, RelayoutNudge);
        root.InvalidateRecursive(
            UIElement.InvalidateFlags.Arrange | UIElement.InvalidateFlags.Render
            | UIElement.InvalidateFlags.Mesh | UIElement.InvalidateFlags.ParentMeasure);
    }

    private static void FindTimeline()
    {
        currTimelineController = SceneObject.Find(TimelineName)?.GetComponent<TimelineController>();
        // Hooked up on each lookup, since every scene brings its own timeline and PlayTransition
        // relies on this callback to end.
        currTimelineController?.RangeCallback = TimelineRangeCallback;
    }

    private static void TimelineRangeCallback(TimelineRangeCallbackData data)
    {
        if (data.CallbackType != TimelineRangeCallbackData.CallbackTypes.OnComplete)
        {
            return;
        }

        string? range = data.TimelineController.ActiveRange?.identifier;
        // Recorded for both directions so that NotifyComplete can tell an arrival from a
        // departure.
        lastTranstionCompleteWasIn = range == transitionInRangeId;
        if (range is transitionInRangeId or transitionOutRangeId)
        {
            // Leaving the transitioning states is what ends the wait loop in PlayTransition.
            Instance.status = Status.Transition_Complete;
            transitionCompleteLateUpdate_menu = CurrentMenu;
        }
    }

    private IEnumerator DoTransition(Status transStatus, bool instant)
    {
        App.TargetFrameRate = PlatformFrameRate;
        TransitionT = 0f;
        // Without a timeline the progress goes from 0 straight to 1 in the same call.
        if (currTimelineController != null)
        {
            status = transStatus;
            // An instant transition still plays its range, but at the highest possible speed, so
            // the completion callback and its notice still come.
            yield return PlayTransition(currTimelineController, instant ? float.MaxValue : 1f);
        }

        TransitionT = 1f;
        status = Status.Transition_Complete;
        App.TargetFrameRate = PlatformFrameRate;
    }

    private IEnumerator PlayTransition(TimelineController timeline, float speed)
    {
        bool arriving = status == Status.Transitioning_In;
        string range = arriving ? transitionInRangeId : transitionOutRangeId;
        TimeModifier clock = timeline.GetComponent<TimeModifier>()!;
        clock.TimeScale = 1f;
        // If the range cannot be played no callback will follow, so the routine leaves and
        // DoTransition marks the transition complete.
        if (!timeline.PlayRange(range, true))
        {
            yield break;
        }

        if (arriving && CurrentMenu != null && CurrentMenu.Root is { } root)
        {
            // Stops the clock so the range stays at its start while the screen settles; the real
            // speed is set afterwards.
            clock.TimeScale = 0f;
            yield return HideWhileSettling(CurrentMenu, root, timeline);
        }

        clock.TimeScale = speed;
        while (IsTransitioning)
        {
            TransitionT = Misc.TimelineRangeT(timeline, range);
            yield return null;
        }

        // Restores normal speed, as an instant transition would otherwise leave its extreme scale
        // on the timeline.
        clock.TimeScale = 1f;
    }

    /// <summary>Parks the arriving screen until its first, slow frames are over, so that its transition plays smoothly.</summary>
    private IEnumerator HideWhileSettling(FEMenu menu, UIRoot root, TimelineController timeline)
    {
        // The home positions of the root and models are read before anything is moved, or they
        // would be restored to the parking place.
        Vector3 rootHome = root.Transform.LocalPosition;
        (Transform Transform, Vector3 Home)[] models = ParkModels(menu.Scene);
        // The card pack screen keeps its place for the first frame and is parked from the next one
        // on; the others are parked at once.
        root.Transform.LocalPosition = menu.MenuName == CardPackMenuName ? rootHome : OutOfSight;
        root.Visibility = UIElement.VisibilityType.Hidden;

        float slowTime = 0f;
        bool settled = false;
        while (!settled)
        {
            yield return null;
            root.Transform.LocalPosition = OutOfSight;
            // Frames before the menu has started are not counted, so its start-up cost does not
            // use up the waiting time.
            if (menu.Started)
            {
                TransitionT = Misc.TimelineRangeT(timeline, transitionInRangeId);
                slowTime += Clock.DeltaTime;
                // With the defaults, a frame under 1/17 s (about 0.059 s) ends the wait. If frames
                // keep taking 0.15 s, the sum reaches 0.45 on the third and passes the 0.4 limit.
                settled = Clock.DeltaTime < 1f / transitionWaitSlowFPS || slowTime > transitionWaitMaxDuration;
            }
        }

        // Switched off for one frame and on again, so the screen's objects are enabled afresh once
        // it is back in place.
        menu.SceneObject.SetActive(false);
        yield return null;
        root.Transform.LocalPosition = rootHome;
        root.Visibility = UIElement.VisibilityType.Visible;
        menu.SceneObject.SetActive(true);

        // Its models take their places from the layout, and would stand in one another without it.
        root.ForceUpdate();
        foreach ((Transform model, Vector3 home) in models)
        {
            model.LocalPosition = home;
        }
    }

    private static (Transform Transform, Vector3 Home)[] ParkModels(FEScene scene)
    {
        // A screen may lack either model root; OfType drops the nulls. ToArray matters, because a
        // lazy query would read the positions again after the move and give the parking place as
        // home.
        var models = ModelRootNames
            .Select(name => Helper.FindInChildren(scene.Transform, name))
            .OfType<Transform>()
            .Select(model => (Transform: model, Home: model.LocalPosition))
            .ToArray();
        foreach ((Transform model, _) in models)
        {
            model.LocalPosition = OutOfSight;
        }

        return models;
    }
}
