namespace Kivo;

/// <summary>A logic mode written as a subclass instead of as callbacks.</summary>
public class LogicMode : LogicModeBase
{
    public LogicMode() => AssignDelegates(Begin, Update, End, Change, LateUpdate, Shutdown);

    public virtual bool Change(int nextMode) => true;

    public virtual void Begin(int prevMode)
    {
    }

    public virtual void Update()
    {
    }

    public virtual void End(int nextMode)
    {
    }

    public virtual void LateUpdate()
    {
    }

    public virtual void Shutdown()
    {
    }
}
