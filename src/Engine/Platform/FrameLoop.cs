/*
 * Drives a whole frame from one call to Step. The clock moves first, since physics and animation
 * take their time from it; frame callbacks run between those two, and late ones after animation.
 * Doomed objects go and preferences are flushed only after drawing and the end-of-frame routines.
 */
namespace Engine;

/// <summary>One frame of the engine, in the order that everything else relies on.</summary>
public static class FrameLoop
{
    private const int MostPhysicsSteps = 20;

    /// <summary>Runs a frame; <paramref name="draw"/> is left out when running headless or catching up.</summary>
    public static void Step(Action? draw = null)
    {
        Clock.BeginFrame();
        DebugLabels.Clear();
        DebugDraw.Expire();
        InputFeed.BeginFrame();
        SystemDialogs.Advance();
        SceneLoader.FinishLoads();
        Scheduler.RunStarts();

        RunPhysicsSteps();
        Gestures.Dispatch();
        Scheduler.Run(Callback.Frame);
        Routine.ResumeAll(RoutinePhase.AfterUpdates);
        Animate();
        Scheduler.Run(Callback.LateFrame);

        draw?.Invoke();

        Routine.ResumeAll(RoutinePhase.EndOfFrame);
        EngineObject.DestroyDoomed();
        Prefs.FlushIfDue();
    }

    private static void RunPhysicsSteps()
    {
        Clock.InPhysicsStep = true;
        for (int steps = 1; Clock.TryTakePhysicsStep(); steps++)
        {
            Scheduler.Run(Callback.PhysicsStep);
            ContactProbe.StepAll();
            Routine.ResumeAll(RoutinePhase.PhysicsStep);
            if (steps == MostPhysicsSteps)
            {
                // With a physics step of 0.001 and a time scale of 2, about 33 steps fall due: 20
                // run and the rest are dropped, which also ends the loop.
                Clock.DropUnsteppedTime();
            }
        }

        Clock.InPhysicsStep = false;
    }

    private static void Animate()
    {
        Animator.AdvanceAll(Clock.DeltaTime);
        EffectRenderer.AdvanceAll(Clock.DeltaTime);
        AudioEvents.Advance();
    }
}
