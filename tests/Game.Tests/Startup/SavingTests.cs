/*
 * Checks that progress outlives a killed process, failing writes and damaged files. Most tests
 * save the same known progress with MakeProgress, spoil something in the sandbox between two runs
 * and compare the values after the next start. Damage to one slot must stay within it, and its
 * text must be kept in a separate file, which KeptCopy reads.
 */
using Fieldora.Playtest;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Progress against kills, damage and a busy service.</summary>
public sealed class SavingTests
{
    [Fact]
    public void ProgressSurvivesAKill()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            MakeProgress(game);
            Countries.userCountryData.name = "Süd|Stadt";
            _Global.StoreOptions();
            // The kill skips an orderly close, so only what had been written before it can be
            // found again.
            game.Kill();
        });

        // What a kill in the middle of the next write would leave behind.
        File.WriteAllText(sandbox.PathOf(LocalCloudSave.SaveFile + ".tmp"), "{\"currencyData\": \"$$$0");
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.Equal((500u, 3, GameOptions.GameTime.s90), (Coins, CopiesOf(0), _Global.Instance.gameOptions.gameTime));
            Assert.True(Stickers.IsOwned(Countries.customTeamIndex, 0));
            // The bar in the name comes back as a space, and the umlaut survives.
            Assert.Equal("Süd Stadt", Countries.userCountryData.DisplayName);
        });
    }

    [Fact]
    public void APlayerWhoseProgressCannotBeSavedIsToldOnceAndPlaysOn()
    {
        using var sandbox = new Sandbox();
        // A folder under the temporary file's name makes each write of that file fail.
        Directory.CreateDirectory(sandbox.PathOf(LocalCloudSave.SaveFile + ".tmp"));
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Earn(5);
            game.WaitUntil(() => SystemDialogs.Current != null);
            Assert.Equal("Cannot save", SystemDialogs.Current!.Title);
            game.AnswerSystemDialog("OK");
            // This save fails as well, but after the first message the player is not interrupted
            // again.
            Earn(5);
            game.Wait(2);
            Assert.Null(SystemDialogs.Current);
        });
    }

    [Fact]
    public void ADamagedSlotIsKeptAsideAndHarmsNoOther()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(MakeProgress);
        Dictionary<string, string> sound = sandbox.ReadSlots();

        (string Slot, string Text, string Complaint)[] damages =
        [
            (CloudPrefs.OptionsSlot, sound[CloudPrefs.OptionsSlot][..200], "GameOptions.Init"),
            (CloudPrefs.CurrencySlot, "garbage", "Currency.load"),
            (CloudPrefs.StickersSlot, sound[CloudPrefs.StickersSlot][..^1] + "x", "Stickers.load"),
            (CloudPrefs.BestowSlot, "BSTW0,1,18446744073709551615", "no complaint"),
        ];
        // Each round starts from the sound slots with one replaced, so damage does not add up. A
        // slot occurs in one round only, which lets KeptCopy insist on a single file.
        foreach ((string slot, string text, string complaint) in damages)
        {
            sandbox.WriteSlots(new(sound) { [slot] = text });
            sandbox.Run(game =>
            {
                game.ExpectError(complaint);
                game.StartQuietly();
                // Each line reads: the value is intact exactly when another slot was damaged. With
                // the currency damaged, for example, the coins are not 500, but cards and game
                // time are still right.
                Assert.Equal(slot != CloudPrefs.CurrencySlot, Coins == 500);
                Assert.Equal(slot != CloudPrefs.StickersSlot, CopiesOf(0) == 3);
                Assert.Equal(slot != CloudPrefs.OptionsSlot, _Global.Instance.gameOptions.gameTime == GameOptions.GameTime.s90);
            });
            Assert.Equal(text, KeptCopy(sandbox, slot));
        }
    }

    [Fact]
    public void DamagedCompetitionsAreKeptAsideAndStartAfresh()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(MakeProgress);
        Dictionary<string, string> slots = sandbox.ReadSlots();
        string[] damaged = [CloudPrefs.WorldCupSlot, CloudPrefs.WorldLeagueSlot, CloudPrefs.ChallengesSlot];
        // The slot's name is part of the text, so a copy kept under the wrong slot would be
        // noticed.
        Array.ForEach(damaged, slot => slots[slot] = "garbage in " + slot);
        sandbox.WriteSlots(slots);

        sandbox.Run(game =>
        {
            game.ExpectError(".load: ");
            game.StartQuietly();
            Assert.False(WorldCup.StartOrContinue(Countries.customTeamIndex).AnyProgress());
            Assert.False(WorldLeague.StartOrContinue(Countries.customTeamIndex).AnyProgress());
            Assert.Equal((500u, 3), (Coins, CopiesOf(0)));
        });
        Assert.All(damaged, slot => Assert.Equal(slots[slot], KeptCopy(sandbox, slot)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[null, {\"half")]
    public void WithEveryFileDamagedTheLastGoodSaveIsUsed(string garbage)
    {
        using var sandbox = new Sandbox();
        sandbox.Run(MakeProgress);
        string[] others =
            [LocalCloudSave.ImportFile, LocalSocialClient.ProfileFile, LocalNotifications.ListFile, RemoteConfig.FileName];
        // The files in the list may not exist after one session, so they are added by name. A file
        // found both ways is just written twice with the same text.
        foreach (string file in Directory.GetFiles(sandbox.DataFolder, "*.json").Concat(others.Select(sandbox.PathOf)))
        {
            File.WriteAllText(file, garbage);
        }

        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.Equal(500u, Coins);
        });
        // The unreadable save is not thrown away when the older one takes its place.
        Assert.Equal(garbage, File.ReadAllText(sandbox.PathOf(LocalCloudSave.SaveFile + ".damaged1")));
    }

    [Fact]
    public void ASaveAskedOfABusyServiceFollowsWhenItIsFree() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        var cloud = (LocalCloudSave)PlatformServices.Cloud;
        // While the service is busy the request from Earn cannot be carried out, and the file must
        // stay without the 77 coins.
        cloud.IsSaving = true;
        Earn(77);
        game.Step(2);
        Assert.DoesNotContain("$$$02,77", DataFiles.ReadText(LocalCloudSave.SaveFile));

        cloud.IsSaving = false;
        // No new save is asked for here: one step after the service is free, the postponed one has
        // to follow by itself.
        game.Step();
        Assert.Contains("$$$02,77,0,0", DataFiles.ReadText(LocalCloudSave.SaveFile));
    });

    /// <summary>
    /// Fails unless exactly one file in the data folder begins with the slot's name, so it also
    /// notices a missing or second copy.
    /// </summary>
    private static string KeptCopy(Sandbox sandbox, string slot) =>
        File.ReadAllText(Assert.Single(Directory.GetFiles(sandbox.DataFolder, slot + "*")));

    /// <summary>
    /// The values differ from those of a fresh game, s90 instead of s45 for instance, so a lost
    /// record cannot pass for a kept one. The game time reaches the save only with the StoreOptions
    /// at the end.
    /// </summary>
    private static void MakeProgress(Driver game)
    {
        game.StartQuietly();
        Earn(500);
        CollectablePlayerData keeper = Collect(0, copies: 3);
        Stickers.RecruitUserSticker(keeper.teamIndex, keeper.playerIndex, 0, save: true);
        _Global.Instance.gameOptions.gameTime = GameOptions.GameTime.s90;
        _Global.StoreOptions();
    }
}
