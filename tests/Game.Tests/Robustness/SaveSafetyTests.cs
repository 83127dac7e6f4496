/*
 * Runs the kill and damage trials briefly with a fixed seed, and expects no failure from either.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Short runs of the kill and damage trials.</summary>
public sealed class SaveSafetyTests
{
    [Fact]
    public void AProcessKilledWhileSavingLeavesEveryRecordWhole()
    {
        KillTrial trial = new KillTrial(seed: 1).Run(kills: 2);
        Assert.Empty(trial.Failures);
        // The count shows that the kills took place; without them the empty list of failures would
        // prove nothing.
        Assert.Equal(2, trial.Kills);
    }

    [Fact]
    public void ADamagedCompetitionRecordCostsNoOther()
    {
        var trial = new DamageTrial(seed: 1);
        Assert.Null(trial.Run(CloudPrefs.WorldCupSlot, Harm.Garbled));
        Assert.Null(trial.Run(CloudPrefs.ChallengesSlot, Harm.CutShort));
    }
}
