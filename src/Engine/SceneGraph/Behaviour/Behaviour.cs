/*
 * Turns the engine's frame and application callbacks into overridable methods, which do nothing
 * unless a subclass overrides them. Run is the engine's way in: it has Dispatch choose the method
 * and logs whatever that throws, so one failing behaviour does not keep the caller from going on
 * to the next.
 */
namespace Engine;

/// <summary>A component that takes part in the frame and can run routines.</summary>
public abstract partial class Behaviour : Component
{
    internal void Run(Callback callback)
    {
        try
        {
            Dispatch(callback);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    protected virtual void OnPhysicsStep()
    {
    }

    protected virtual void OnFrame()
    {
    }

    /// <summary>Runs after routines and animation, before drawing.</summary>
    protected virtual void OnLateFrame()
    {
    }

    protected virtual void OnAppPause(bool paused)
    {
    }

    protected virtual void OnAppFocus(bool focused)
    {
    }

    /// <summary>Runs before any object is destroyed.</summary>
    protected virtual void OnAppQuit()
    {
    }

    private void Dispatch(Callback callback)
    {
        // There is no default case, so a value added to Callback does nothing until it gets a case
        // here.
        switch (callback)
        {
            case Callback.PhysicsStep:
                OnPhysicsStep();
                break;
            case Callback.Frame:
                OnFrame();
                break;
            case Callback.LateFrame:
                OnLateFrame();
                break;
            // Two callbacks share one method: Paused passes true and Resumed passes false. Focus
            // works the same way below.
            case Callback.Paused or Callback.Resumed:
                OnAppPause(callback == Callback.Paused);
                break;
            case Callback.FocusGained or Callback.FocusLost:
                OnAppFocus(callback == Callback.FocusGained);
                break;
            case Callback.Quit:
                OnAppQuit();
                break;
        }
    }
}
