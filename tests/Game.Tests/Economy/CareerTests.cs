/*
 * Measures game balance with fixed random seeds, so results repeat. The first test plays several
 * careers through Career, collects rating and extra matches for each challenge, and asserts on the
 * worst case. The second draws rewards straight from chests, checking that weights hold and that
 * each collectable can come from a pack on sale.
 */
using Fieldora.Playtest;
using Xunit.Abstractions;

namespace Fieldora.Tests;

/// <summary>The balance of coins, chests and ratings over a whole career.</summary>
public sealed class CareerTests(ITestOutputHelper output)
{
    private const int Careers = 3;
    private const int FewExtraMatches = 5;

    [Fact]
    public void ACarefulPlayerIsGoodEnoughForEveryPromotionMatch()
    {
        (string figures, int mostExtra) = ("", 0);
        Sandbox.Play(game =>
        {
            game.StartQuietly();
            List<(Challenge Match, (int Rating, int Extra) Result)> results = [];
            for (int run = 0; run < Careers; run++)
            {
                // Seeding and both resets come before each career, so it starts from an empty club
                // and its luck depends only on its number.
                Rng.Seed(run);
                Stickers.Reset();
                Currency.Reset(save: true, load: false);
                var career = new Career();
                // The query runs as AddRange reads it, playing the challenges in list order, each
                // on the coins and cards left by the one before.
                results.AddRange(ChallengeManager.Instance.challenges.Select(match => (match, career.Play(match))));
            }

            Assert.All(results.Where(played => played.Match.Hash == 4), played => Assert.True(played.Result.Rating >= 60));
            mostExtra = results.Max(played => played.Result.Extra);
            figures = string.Join('\n', results.Where(played => played.Match.RecommendedRating > 0)
                .GroupBy(played => played.Match, played => played.Result)
                .Select(runs => $"Challenge {runs.Key.Hash} needs {runs.Key.RecommendedRating}: rated "
                    + $"{runs.Min(run => run.Rating)} to {runs.Max(run => run.Rating)}, "
                    + $"extra matches {runs.Max(run => run.Extra)} at most"));
        });

        // Written before the assertion, so the figures can be read when the test passes as well.
        output.WriteLine(figures);
        Assert.True(mostExtra <= FewExtraMatches, figures);
    }

    [Fact]
    public void DrawsFollowTheirWeightsAndEveryCollectableCanDrop() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        var rand = new Rand.RandClass(7);
        int coins = Gacha2.EncodeReward(Gacha2.NonPlayerTypes.Coins);
        // Weights 1, 3 and 0 give the first entry a quarter of the draws, about 1000 of 4000; the
        // range allows 100 either way. The entry of weight 0 must not come up.
        var loaded = new Gacha2
        {
            RefName = "Loaded",
            Type = Gacha2.Types.PlayerPack,
            ObtainedFrom = Gacha2.ObtainedFroms.Shop,
            Pulls = [new Gacha2.Pull(new(1, coins, 10), new(3, coins, 20), new(0, coins, 30))],
        };
        int[] amounts = [.. Enumerable.Range(0, 4000).Select(_ => loaded.CalcPullReward(0, rand).amount)];
        Assert.InRange(amounts.Count(amount => amount == 10), 900, 1100);
        Assert.DoesNotContain(30, amounts);

        Gacha2[] alwaysOnSale =
            [.. ShopManager.Store!.gacha2s.Where(chest => chest.Type is Gacha2.Types.ValuePack or Gacha2.Types.PlayerPack)];
        // Cycles through the pulls, since each has its own entries: a chest with 3 pulls gets 120
        // draws, 40 for each pull.
        HashSet<int> dropped = [.. from chest in alwaysOnSale
                                   from draw in Enumerable.Range(0, 40 * chest.NumPulls)
                                   select chest.CalcPullReward(draw % chest.NumPulls, rand).reward];
        Assert.All(ShopManager.Store.collectablePlayers,
            card => Assert.Contains(Gacha2.EncodeReward(card.teamIndex, card.playerIndex), dropped));
    });
}
