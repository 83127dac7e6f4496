/*
 * Hangs the shared default tactics, the store of teams and the dynamic difficulty on the global
 * object. SetDifficulty fills the last with two tables: one ties win ratings to tournament rounds
 * and rank modifiers, the other holds a curve of multipliers per stat. Ramp spreads these curves
 * over the ratings from -1 to 15, so moving either limit changes their length.
 */
using static Fieldora.PlayerSetup;

namespace Fieldora.Scenes;

/// <summary>The parts of the global object that keep the teams and set the computer's strength.</summary>
public static class TeamServices
{
    private const int LowestWinRating = -1;
    private const int HighestWinRating = 15;

    public static void Build(Transform global)
    {
        TeamTactics.BuildDefaults(new SceneObject("TeamsRoot", global).Transform);
        new SceneObject("TeamsStore", global).AddComponent<TeamsStore>();
        new SceneObject("DynamicDifficulty", global).AddComponent<DynamicDifficulty>(SetDifficulty);
    }

    private static void SetDifficulty(DynamicDifficulty difficulty)
    {
        difficulty.maxWinRate = HighestWinRating;
        difficulty.winRateMaps =
        [
            Map(0, Tournament.Round.None, 0),
            Map(2, Tournament.Round.Group, 1),
            Map(4, Tournament.Round.RoundOf16, 3),
            Map(6, Tournament.Round.QuarterFinals, 6),
            Map(9, Tournament.Round.SemiFinals, 9),
            Map(12, Tournament.Round.ThirdPlace, 10),
            Map(15, Tournament.Round.Final, 14),
        ];
        // Counts from stat 1, so a stat's entry sits at its value less one.
        difficulty.winRateStatMults =
            [.. Enumerable.Range(1, (int)StickerStatType._Max_).Select(stat => Multipliers((StickerStatType)stat))];
    }

    private static DynamicDifficulty.WinRateMap Map(int winRating, Tournament.Round round, int rankModifier) =>
        new() { winRating = winRating, tournamentRound = round, rankModifier = rankModifier };

    /// <summary>
    /// The ramps rise, save for jostle time, which falls from 1.2 to 0.7. A stat not named here
    /// stays at 1 throughout.
    /// </summary>
    private static DynamicDifficulty.FloatArr Multipliers(StickerStatType stat) => stat switch
    {
        StickerStatType.Def_StepSpeed => Ramp(0.8f, 1.2f),
        StickerStatType.Def_DiveChance or StickerStatType.Def_CatchChance => Ramp(0.8f, 1.1f),
        StickerStatType.Def_PursuitSpeed or StickerStatType.Att_OnBallSpeed => Ramp(0.85f, 1.08f),
        StickerStatType.Def_JostleTime => Ramp(1.2f, 0.7f),
        StickerStatType.Att_OnBallStrength => Ramp(0.7f, 1.3f),
        StickerStatType.Att_ShotStrength => Ramp(0.85f, 1.15f),
        _ => Ramp(1f, 1f),
    };

    private static DynamicDifficulty.FloatArr Ramp(float easiest, float hardest)
    {
        const int Steps = HighestWinRating - LowestWinRating;
        // Both ends count, so 16 steps give 17 values, and Ramp(0.8f, 1.2f) reaches 1 at step 8.
        // Without the cast, integer division would make each share but the last 0.
        IEnumerable<float> shares = Enumerable.Range(0, Steps + 1).Select(step => (float)step / Steps);
        return new() { values = [.. shares.Select(share => Maths.Lerp(easiest, hardest, share))] };
    }
}
