/*
 * Tests how the ladder's progress is written to and read from CloudPrefs.ChallengesData, a
 * comma-separated string that starts with a format tag. The first test checks field positions,
 * then feeds load damaged and differently tagged strings. The second carries saved data through
 * three runs of one sandbox to show what a damaged record costs the player.
 */
using Fieldora.Playtest;
using static Fieldora.ChallengeManager;

namespace Fieldora.Tests;

/// <summary>The ladder's saved record, sound and damaged.</summary>
public sealed class LadderRecordTests
{
    [Fact]
    public void TheRecordKeepsItsFormatAndRefusesDamageWhole() => Sandbox.Play(game =>
    {
        game.ReachMainMenu();
        SetSavedObjectiveCompleted(17, 1, true);
        SetSavedObjectiveCompleted(16, FinishedBit, true);
        IncrementOutcomeCount(1, success: true);
        IncrementOutcomeCount(135, success: false);
        Save();
        string sound = CloudPrefs.ChallengesData;
        string[] fields = sound.Split(',');
        // The tag, 9 words of star bits and 270 counters make 280 fields. Each challenge takes 4
        // bits, so the finished bit of challenge 16 is bit 15 * 4 + 3 = 63 of the first word, and
        // challenge 17 begins the second.
        Assert.Equal(
            (280, "CH03", $"{1UL << 63}", "2", "1", "1"), (fields.Length, fields[0], fields[1], fields[2], fields[10], fields[279]));

        game.ExpectError("ChallengeManager.load");
        // This has 279 fields, one too few, so the variants below add a last counter that is not a
        // number or lies outside 0 to 65535.
        string wiped = string.Join(',', ["CH03", .. Enumerable.Repeat("0", 278)]);
        foreach (string damaged in (string[])["XX03" + sound[4..], "CH04" + sound[4..], wiped, wiped + ",x", wiped + ",65536",
            wiped + ",-1"])
        {
            Assert.False(load(damaged));
            Save();
            // Saving after a refusal gives the earlier record, so no part of the damaged one was
            // taken in.
            Assert.Equal(sound, CloudPrefs.ChallengesData);
        }

        Assert.True(load("CH1,7,0,0,0,0,0,0,0,0"));
        // The value 7 sets the three objective bits of challenge 1, and the bits of challenge 17
        // are cleared.
        Assert.Equal((3, false, 1), (GetChallenge(0)!.CalcObjectivesCompleted(), IsSavedAnyObjectiveCompleted(17), SuccessCount(1)));
        Assert.True(load("CH02" + wiped[4..] + ",65535"));
        // The counter is already at its maximum and must stay there, not wrap to zero.
        IncrementOutcomeCount(135, success: false);
        Assert.Equal((0, 65535), (SuccessCount(1), FailCount(135)));
    });

    [Fact]
    public void ADamagedRecordCostsTheLadderAndNothingElse()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            LadderJourneys.ClimbTo(5);
        });
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            Assert.Equal(5, CalcHighestUnlockedChallenge()!.Hash);
            // The x spoils the last counter, which makes the next run refuse the whole record.
            CloudPrefs.ChallengesData += "x";
        });
        sandbox.Run(game =>
        {
            game.ExpectError("ChallengeManager.load");
            game.ReachMainMenu();
            game.OpenLadder();
            // The ladder is back at its start, but the 12 stars from four challenges are held
            // elsewhere and remain.
            Assert.Equal((0, 12u), (GameMenuChallenge.UnlockedToLevelIncl, Session.Stars));
        });
    }
}
