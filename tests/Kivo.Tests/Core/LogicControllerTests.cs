/*
 * Checks the state machine that moves between numbered modes, first with modes made of callbacks
 * and then with mode objects. The constructor registers modes 1 to 3, enters 1 and clears Seen, so
 * each test starts in mode 1 with an empty record. A change ends the old mode, may raise an event
 * and then begins the new one, and the order of the entries in Seen proves it. The later tests use
 * Noting, a mode that records its own callbacks.
 */
namespace Kivo.Tests;

/// <summary>Changes of state and their vetoes.</summary>
public sealed class LogicControllerTests : FrameworkTest
{
    private readonly LogicControllerBase logic = new();

    public LogicControllerTests()
    {
        foreach (int id in (int[])[1, 2, 3])
        {
            // The last callback decides whether the mode may be left for another, and here it
            // refuses only mode 3.
            logic.RegisterLogicMode(
                id, from => Seen.Add($"begin {id} from {from}"), null, to => Seen.Add($"end {id} for {to}"), to => to != 3);
        }

        logic.SetLogicMode(1);
        Seen.Clear();
    }

    [Fact]
    public void AChangeEndsAnnouncesAndBegins()
    {
        void Announce(object? source, EventArgs? args) => Seen.Add($"left {((LogicModeChangedEvent)args!).OldMode}");
        logic.raiseEvents = true;
        EventManager.AddListener(LogicModeChangedEvent.ID, Announce);
        // Mode 1 is already current and 9 isn't registered, so only the change to 2 succeeds and
        // leaves entries.
        Assert.Equal([false, false, true], [logic.SetLogicMode(1), logic.SetLogicMode(9), logic.SetLogicMode(2)]);
        EventManager.RemoveListener(LogicModeChangedEvent.ID, Announce);
        AssertSeen("end 1 for 2", "left 1", "begin 2 from 1");

        Play(1f);
        Assert.Equal(1f, logic.LogicModeTime(), 0.01f);
    }

    [Fact]
    public void OnlyForceOverridesAVeto()
    {
        Assert.False(logic.SetLogicMode(3));
        Assert.True(logic.ForceLogicMode(3));
        AssertSeen("end 1 for 3", "begin 3 from 1");
        // PreviousMode lags behind what Begin is told: the new mode hears 1, while the property
        // still holds the mode before that.
        Assert.Equal((3, LogicModeBase.NoMode), (logic.CurrentMode, logic.PreviousMode));
    }

    [Fact]
    public void AModeCanBeEnteredAgainUnderAnAliasOrLeftForNone()
    {
        Assert.True(logic.ChangeLogicMode(1, canChangeToSameMode: true));
        AssertSeen("end 1 for 1", "begin 1 from 1");
        // The alias alters only what the new mode hears as its predecessor. The old mode is still
        // told that 2 comes next.
        Assert.True(logic.ForceLogicMode_Alias(2, aliasPreviousMode: 7));
        AssertSeen("end 1 for 2", "begin 2 from 7");
        Assert.Equal([true, false], [logic.SetNoMode(), logic.SetNoMode()]);
        AssertSeen("end 2 for -1");
        Assert.Equal((-1, 1, true), (logic.GetLogicMode(), logic.PreviousMode, logic.LogicModeTimeElapsed(0)));
    }

    [Fact]
    public void TheComponentDrivesAModeObjectEveryFrame()
    {
        // The steps build on one another, so their order matters. OnRegister runs before the mode
        // has its number, hence -1. A restart only begins again, while a reset ends first.
        // Replacing mode 1 deregisters the old object, but that object stays in charge until the
        // mode is left, so it still hears update and end.
        LogicController controller = Make<LogicController>();
        (Action Act, string Heard)[] steps =
        [
            (() => controller.RegisterLogicMode(1, new Noting(Seen)), "register as -1"),
            (() => Assert.False(controller.RegisterLogicMode(1, new Noting(Seen))), ""),
            (() => controller.SetLogicMode(1), "begin from -1"),
            (() => Step(), "update"),
            (controller.RestartLogicMode, "begin from 1"),
            (controller.ResetLogicMode, "end for 1, begin from 1"),
            (() => controller.ReplaceLogicMode(1, new LogicMode()), "deregister"),
            (() => Step(), "update"),
            (() => controller.RegisterLogicMode(2, null, null, null, null), ""),
            (() => controller.SetLogicMode(2), "end for 2"),
            (() => Assert.Equal([true, false], [controller.DeRegisterLogicMode(1), controller.SetLogicMode(1)]), ""),
        ];

        foreach ((Action act, string heard) in steps)
        {
            act();
            // An empty text splits into no entries, so the step must have been silent.
            AssertSeen(heard.Split(", ", StringSplitOptions.RemoveEmptyEntries));
        }
    }

    [Fact]
    public void AnOwnerDrivesTheLateUpdateUntilItShutsEveryModeDown()
    {
        logic.ReplaceLogicMode(2, new Noting(Seen));
        logic.SetLogicMode(2);
        Seen.Clear();

        // This controller isn't a component, so the test calls it as an owner would each frame.
        logic.LateUpdateController();
        logic.Shutdown();
        logic.LateUpdateController();
        AssertSeen("late", "shutdown");
        // After the shutdown the number 2 remains current, but no mode object is active. The
        // object itself is still registered and can be found by its type.
        Assert.Equal((2, null, 2), (logic.CurrentMode, logic.RawLogicMode(), logic.RawLogicMode(typeof(Noting))!.ModeID));
    }

    private sealed class Noting(List<string> seen) : LogicMode
    {
        /// <summary>
        /// Reads ModeID at the moment of the call, which shows whether the number has been assigned
        /// yet.
        /// </summary>
        public override void OnRegister() => seen.Add($"register as {ModeID}");

        public override void OnDeregister() => seen.Add("deregister");

        public override void Begin(int prevMode) => seen.Add($"begin from {prevMode}");

        public override void Update() => seen.Add("update");

        public override void LateUpdate() => seen.Add("late");

        public override void End(int nextMode) => seen.Add($"end for {nextMode}");

        public override void Shutdown() => seen.Add("shutdown");
    }
}
