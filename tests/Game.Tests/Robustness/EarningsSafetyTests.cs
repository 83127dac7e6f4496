using Fieldora.Playtest;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>What a match earns is paid exactly once, wherever the game ends between the final whistle and the menu.</summary>
public sealed class EarningsSafetyTests
{
    private static string Moment => $"{Whereabouts.Screen} {_Global.ChestOpen.Chest?.RefName} {Coins} {Stars} {ChestTests.CardsHeld}";

    [Theory]
    [InlineData(Occasion.ChallengeWithDoubler, 75 + 125 + 1450, 7)]
    [InlineData(Occasion.Friendly, 30, 0)]
    [InlineData(Occasion.LastGroupMatch, 30 + 500, 6)]
    [InlineData(Occasion.WonFinal, 30 + 10_000, 13)]
    [InlineData(Occasion.LostFinal, 4000, 9)]
    [InlineData(Occasion.MidSeason, 30 + 2500, 6)]
    [InlineData(Occasion.LeagueTitle, 30 + 20_000, 18)]
    public void ClosingOrKillingTheGameEndsAsAnUndisturbedRunDoes(Occasion occasion, uint coins, int cards)
    {
        // A result is open, and may be played again, only while the user is still to choose what follows his elimination.
        HashSet<(string Save, bool Open)> leftovers = [];
        Dictionary<string, (int Frame, bool Open)> moments = [];
        string undisturbed = "";
        string lastSave = SaveLeftBy(game =>
        {
            (string saved, bool open) = ("", occasion == Occasion.LostFinal);
            game.PlayToTheWhistle(occasion, justBefore: () => saved = Saved());
            Watch();
            game.Stepped += Watch;
            game.SeeOut(occasion);
            Assert.Equal((coins, cards), (Coins, ChestTests.CardsHeld));
            Assert.Equal(occasion == Occasion.ChallengeWithDoubler, Currency.HasCoinDoubler);
            undisturbed = Occasions.Holdings;

            // A kill leaves the file as it stands; between two writes of one frame it would leave what is now the spare copy.
            void Watch()
            {
                if (Saved() != saved && Saved(".bak") != saved)
                {
                    leftovers.Add((Saved(".bak"), open));
                }

                open &= Dlg_Eliminated.Chosen == Dlg_Eliminated.Choice.None;
                leftovers.Add((saved = Saved(), open));
                moments.TryAdd(Moment, (Clock.FrameCount, open));
            }
        });

        // The undisturbed run has itself been closed at the last moment.
        leftovers.Add((lastSave, false));
        leftovers.UnionWith(moments.Values.OrderBy(moment => moment.Frame).SkipLast(1).AsParallel()
            .Select(moment => (SaveLeftBy(game => PlayUntilFrame(game, occasion, moment.Frame)), moment.Open)));
        foreach (IGrouping<string, bool> save in leftovers.GroupBy(left => left.Save, left => left.Open))
        {
            Assert.Equal(undisturbed, HoldingsAfterRestart(occasion, save.Key, mayPlayAgain: !save.Contains(false)));
        }
    }

    private static string Saved(string suffix = "") => DataFiles.ReadText(LocalCloudSave.SaveFile + suffix)!;

    private static string SaveLeftBy(Action<Driver> script)
    {
        using var sandbox = new Sandbox();
        sandbox.Run(script);
        return File.ReadAllText(sandbox.PathOf(LocalCloudSave.SaveFile));
    }

    /// <summary>A run repeats exactly, so it comes to the same moment at the same frame.</summary>
    private static void PlayUntilFrame(Driver game, Occasion occasion, int frame)
    {
        game.PlayToTheWhistle(occasion);
        Action step = game.RunFrame;
        game.RunFrame = () =>
        {
            if (Clock.FrameCount == frame)
            {
                throw new OperationCanceledException();
            }

            step();
        };
        Assert.Throws<OperationCanceledException>(() => game.SeeOut(occasion));
    }

    private static string HoldingsAfterRestart(Occasion occasion, string save, bool mayPlayAgain)
    {
        using var sandbox = new Sandbox();
        File.WriteAllText(sandbox.PathOf(LocalCloudSave.SaveFile), save);
        string holdings = "";
        sandbox.Run(game =>
        {
            game.Resume(occasion, mayPlayAgain);
            holdings = Occasions.Holdings;
        });
        return holdings;
    }
}
