namespace Kivo.Tests;

/// <summary>Changes of state and their vetoes.</summary>
public sealed class LogicControllerTests : FrameworkTest
{
    private readonly LogicControllerBase logic = new();

    public LogicControllerTests()
    {
        foreach (int id in (int[])[1, 2, 3])
        {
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
        Assert.Equal((3, LogicModeBase.NoMode), (logic.CurrentMode, logic.PreviousMode));
    }
}
