namespace Kivo;

/// <summary>One state of a <see cref="LogicControllerBase"/>, as a bundle of optional callbacks.</summary>
public class LogicModeBase
{
    public const int NoMode = -1;

    private BeginDelegate? delegateBegin;
    private UpdateDelegate? delegateUpdate;
    private EndDelegate? delegateEnd;
    private ChangeDelegate? delegateChange;
    private LateUpdateDelegate? delegateLate;
    private ShutdownDelegate? delegateShutdown;
    private DateTime modeStartTime;

    public LogicModeBase(
        BeginDelegate? begin = null, UpdateDelegate? update = null, EndDelegate? end = null, ChangeDelegate? change = null) =>
        AssignDelegates(begin, update, end, change, null, null);

    public delegate void BeginDelegate(int prevMode);

    public delegate void UpdateDelegate();

    public delegate void EndDelegate(int nextMode);

    /// <summary>Returns false to veto the change.</summary>
    public delegate bool ChangeDelegate(int nextMode);

    public delegate void LateUpdateDelegate();

    public delegate void ShutdownDelegate();

    public int ModeID { get; set; } = NoMode;

    public int PreviousModeID { get; private set; } = NoMode;

    public int NextModeID { get; private set; } = NoMode;

    /// <summary>Wall-clock seconds since the mode began, which no pause or time scale affects.</summary>
    public float ModeTimeElapsed => (float)(Clock.UtcNow - modeStartTime).TotalSeconds;

    public void AssignDelegates(
        BeginDelegate? begin, UpdateDelegate? update, EndDelegate? end, ChangeDelegate? change,
        LateUpdateDelegate? late, ShutdownDelegate? shut) =>
        (delegateBegin, delegateUpdate, delegateEnd, delegateChange, delegateLate, delegateShutdown) =
            (begin, update, end, change, late, shut);

    public virtual void OnRegister()
    {
    }

    public virtual void OnDeregister()
    {
    }

    public void CallBegin(int prevMode)
    {
        if (delegateBegin != null)
        {
            (PreviousModeID, modeStartTime) = (prevMode, Clock.UtcNow);
            delegateBegin(prevMode);
        }
    }

    public void CallEnd(int nextMode) => delegateEnd?.Invoke(nextMode);

    public void CallUpdate() => delegateUpdate?.Invoke();

    public void CallLateUpdate() => delegateLate?.Invoke();

    public void CallShutdown() => delegateShutdown?.Invoke();

    public bool CallCanChange(int nextMode)
    {
        NextModeID = nextMode;
        return delegateChange?.Invoke(nextMode) ?? true;
    }
}
