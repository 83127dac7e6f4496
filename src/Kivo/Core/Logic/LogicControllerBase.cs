using static Kivo.LogicModeBase;

namespace Kivo;

/// <summary>A state machine over numbered modes. An operation that cannot act returns false and changes nothing.</summary>
public class LogicControllerBase
{
    public bool raiseEvents;

    private readonly Dictionary<int, LogicModeBase> logicModes = [];
    private LogicModeBase? currentLogicMode;

    public int CurrentMode { get; private set; } = NoMode;

    public int PreviousMode { get; private set; } = NoMode;

    public bool RegisterLogicMode(
        int mode, BeginDelegate? begin, UpdateDelegate? update, EndDelegate? end, ChangeDelegate? change) =>
        RegisterLogicMode(mode, new LogicModeBase(begin, update, end, change));

    public bool RegisterLogicMode(int modeID, LogicModeBase modeObject)
    {
        if (logicModes.ContainsKey(modeID))
        {
            return false;
        }

        Install(modeID, modeObject);
        return true;
    }

    public bool ReplaceLogicMode(
        int mode, BeginDelegate? begin, UpdateDelegate? update, EndDelegate? end, ChangeDelegate? change) =>
        ReplaceLogicMode(mode, new LogicModeBase(begin, update, end, change));

    public bool ReplaceLogicMode(int modeID, LogicModeBase modeObject)
    {
        if (RawLogicMode(modeID) is not { } replaced)
        {
            return false;
        }

        replaced.OnDeregister();
        Install(modeID, modeObject);
        return true;
    }

    public bool DeRegisterLogicMode(int modeID)
    {
        RawLogicMode(modeID)?.OnDeregister();
        return logicModes.Remove(modeID);
    }

    public int GetLogicMode() => CurrentMode;

    public LogicModeBase? RawLogicMode() => currentLogicMode;

    public LogicModeBase? RawLogicMode(int mode) => logicModes.GetValueOrDefault(mode);

    public LogicModeBase? RawLogicMode(Type modeType) => logicModes.Values.FirstOrDefault(mode => mode.GetType() == modeType);

    public bool SetLogicMode(int newMode) => newMode != CurrentMode && Change(newMode, raiseEvents);

    /// <summary>Changes without announcing it.</summary>
    public bool ChangeLogicMode(int newMode, bool canChangeToSameMode) =>
        (canChangeToSameMode || newMode != CurrentMode) && Change(newMode, false);

    /// <summary>Changes without asking the current mode, and leaves <see cref="PreviousMode"/> as it is.</summary>
    public bool ForceLogicMode(int newMode) => Force(newMode, CurrentMode, raiseEvents);

    public bool ForceLogicMode_Alias(int newMode, int aliasPreviousMode) => Force(newMode, aliasPreviousMode, false);

    public bool SetNoMode()
    {
        if (CurrentMode == NoMode || !TryLeave(NoMode))
        {
            return false;
        }

        (CurrentMode, currentLogicMode) = (NoMode, null);
        return true;
    }

    public void RestartLogicMode() => currentLogicMode?.CallBegin(CurrentMode);

    public void ResetLogicMode()
    {
        currentLogicMode?.CallEnd(CurrentMode);
        RestartLogicMode();
    }

    public float LogicModeTime() => currentLogicMode?.ModeTimeElapsed ?? 0f;

    public bool LogicModeTimeElapsed(float duration) => duration <= LogicModeTime();

    public void UpdateController() => currentLogicMode?.CallUpdate();

    public void LateUpdateController() => currentLogicMode?.CallLateUpdate();

    public void Shutdown()
    {
        foreach (LogicModeBase mode in logicModes.Values)
        {
            mode.CallShutdown();
        }

        currentLogicMode = null;
    }

    private void Install(int id, LogicModeBase mode)
    {
        mode.OnRegister();
        mode.ModeID = id;
        logicModes[id] = mode;
    }

    private bool Change(int newMode, bool announce)
    {
        if (!logicModes.ContainsKey(newMode) || !TryLeave(newMode))
        {
            return false;
        }

        PreviousMode = CurrentMode;
        Enter(newMode, PreviousMode, announce);
        return true;
    }

    private bool Force(int newMode, int cameFrom, bool announce)
    {
        if (newMode == CurrentMode || !logicModes.ContainsKey(newMode))
        {
            return false;
        }

        currentLogicMode?.CallEnd(newMode);
        Enter(newMode, cameFrom, announce);
        return true;
    }

    private bool TryLeave(int nextMode)
    {
        if (currentLogicMode?.CallCanChange(nextMode) == false)
        {
            return false;
        }

        currentLogicMode?.CallEnd(nextMode);
        return true;
    }

    private void Enter(int newMode, int cameFrom, bool announce)
    {
        CurrentMode = newMode;
        if (announce)
        {
            new LogicModeChangedEvent(cameFrom, newMode).BroadcastFrom(this);
        }

        currentLogicMode = logicModes[newMode];
        currentLogicMode.CallBegin(cameFrom);
    }
}
