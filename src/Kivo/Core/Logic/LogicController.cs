using static Kivo.LogicModeBase;

namespace Kivo;

/// <summary>A <see cref="LogicControllerBase"/> that updates its current mode every frame.</summary>
public class LogicController : Behaviour
{
    private readonly LogicControllerBase logicController = new();

    public void SetRaiseEvents(bool raiseEvents) => logicController.raiseEvents = raiseEvents;

    public bool RegisterLogicMode(
        int mode, BeginDelegate? begin, UpdateDelegate? update, EndDelegate? end, ChangeDelegate? change) =>
        logicController.RegisterLogicMode(mode, begin, update, end, change);

    public bool RegisterLogicMode(int modeID, LogicMode modeObject) => logicController.RegisterLogicMode(modeID, modeObject);

    public bool ReplaceLogicMode(
        int mode, BeginDelegate? begin, UpdateDelegate? update, EndDelegate? end, ChangeDelegate? change) =>
        logicController.ReplaceLogicMode(mode, begin, update, end, change);

    public bool ReplaceLogicMode(int modeID, LogicMode modeObject) => logicController.ReplaceLogicMode(modeID, modeObject);

    public bool DeRegisterLogicMode(int modeID) => logicController.DeRegisterLogicMode(modeID);

    public int GetLogicMode() => logicController.GetLogicMode();

    public bool SetLogicMode(int newMode) => logicController.SetLogicMode(newMode);

    public void ResetLogicMode() => logicController.ResetLogicMode();

    public void RestartLogicMode() => logicController.RestartLogicMode();

    public float LogicModeTime() => logicController.LogicModeTime();

    public bool LogicModeTimeElapsed(float duration) => logicController.LogicModeTimeElapsed(duration);

    protected override void OnFrame() => logicController.UpdateController();
}
