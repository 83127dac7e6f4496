/*
 * Checks who owns a name, when a change is announced and how modifiers add up. Variables register
 * themselves by type and name on construction and leave on disposal, so each test starts from the
 * fresh engine of the base class.
 */
namespace Kivo.Tests;

/// <summary>Named variables, their references and their modifiers.</summary>
public sealed class NamedVariableTests : FrameworkTest
{
    [Fact]
    public void TheFirstToTakeANameKeepsItUntilItIsDisposed()
    {
        var first = new NamedVariable<int>("lives");
        // Disposing a latecomer that never got the name must not remove the first holder.
        new NamedVariable<int>("lives").Dispose();
        Assert.Same(first, (NamedVariable<int>?)"lives");
        // Names are kept apart by type, so the float lookup finds nothing.
        Assert.Null(NamedVariableType<float>.Get("lives"));
        first.Dispose();
        Assert.Null(NamedVariableType<int>.Get("lives"));
    }

    [Fact]
    public void AReferenceAnnouncesWhatItsSetterReallyStored()
    {
        int kept = 3;
        var variable = new NamedVariableRef<int>("lives", value => kept = Math.Min(value, 5), () => kept);
        variable.RegisterChangedNotification((name, now, before) => Seen.Add($"{name} {before} to {now}"));
        // Storing 3 over 3 announces nothing. The 9 is cut to 5 by the setter, and the notice
        // carries 5 because the value is read back.
        variable.Value = 3;
        variable.Value = 9;
        AssertSeen("lives 3 to 5");
    }

    [Fact]
    public void ModifiersEachSeeTheRawValueAndCountOnce()
    {
        var variable = new ProcessedNamedVariableInt("speed") { Value = 10 };
        // The delegate is kept in a local because registering it twice and removing it both depend
        // on its identity.
        NamedVariableModifier<int> twice = (_, value) => value * 2;
        variable.RegisterModifier(twice);
        variable.RegisterModifier((_, value) => value + 5);
        variable.RegisterModifier(twice);
        // Doubling gives 20 and the other modifier adds 5. Counting the doubling twice would give
        // at least 35.
        Assert.Equal(25, variable.ProcessedValue);
        NamedVariableManager.Instance.RemoveModifier(twice);
        Assert.Equal(15, variable.ProcessedValue);
    }
}
