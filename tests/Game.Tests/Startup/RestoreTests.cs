/*
 * Plays two different games in two sandboxes, hands one's slots to the other as an import file and
 * follows the player through the question which to keep. The question is asked in one dialog and
 * confirmed in a second, a path that Choose walks for most tests. Other imports arrive while the
 * game is running, through Import. The results are checked in the live values and, where it
 * matters, again after a new start or in the save file.
 */
using Fieldora.Playtest;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>Choosing between local and imported progress.</summary>
public sealed class RestoreTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void BothAnswersToAnImportDoWhatTheySay(bool load)
    {
        using var sandbox = new Sandbox();
        // The two games differ in name, coins, card, challenge and cup matches, so a mixture of
        // both would be noticed.
        sandbox.Run(game => PlayAs(game, "ALL-STARS", coins: 10, card: 0, challenge: 3, cupMatches: 4));
        using (var other = new Sandbox())
        {
            other.Run(game => PlayAs(game, "VISITORS", coins: 900, card: 1, challenge: 8, cupMatches: 20));
            sandbox.WriteSlots(other.ReadSlots(), LocalCloudSave.ImportFile);
        }

        // The values come from several separately stored records, and all must come from the same
        // game. With load true that is 900 coins and two copies of card 1; otherwise 10 coins and
        // two copies of card 0.
        void AssertOutcome()
        {
            Assert.Equal(
                load ? ("VISITORS", 900u, 0, 2) : ("ALL-STARS", 10u, 2, 0),
                (Countries.userCountryData.DisplayName, Coins, CopiesOf(0), CopiesOf(1)));
            Assert.Equal(
                load ? (8, 20) : (3, 4),
                (ChallengeManager.CalcHighestUnlockedChallenge()!.Hash,
                    WorldCup.StartOrContinue(Countries.customTeamIndex).matchIndex));
        }

        // Closing the game on the question decides nothing.
        sandbox.Run(game => game.WaitUntil(() => _Global.Instance != null && Box.IsActiveID(Dlg.ID.Cloud_DataDetected)));
        sandbox.Run(game =>
        {
            game.SettleOn(FEManager.MainMenuName);
            game.WaitUntil(() => Box.IsActive);
            Assert.Equal("ALL-STARS", Countries.userCountryData.DisplayName);
            // The opposite answer is picked first and then declined at the confirmation. This must
            // lead back to the question with nothing changed, or the real choice below could not
            // be made.
            Choose(game, !load, confirm: false);
            Choose(game, load, confirm: true);
            AssertOutcome();

            // The other game's tournaments have long been open.
            game.Open("Button:Play", GameMenuMatchTypes.SceneName);
            game.Open("Button:Ladder", ChallengeManager.MenuName);
            Assert.False(game.TryWaitUntil(() => Gacha2ChestOpen.Active, 1f));
        });
        // The next start must neither ask again nor lose the outcome.
        sandbox.Run(game =>
        {
            game.StartQuietly();
            game.Wait(1f);
            Assert.False(Box.IsActive);
            AssertOutcome();
        });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheGuideWelcomesANewcomerOnlyOnceHeHasKeptHisOwnGame(bool load)
    {
        using var sandbox = new Sandbox();
        using (var other = new Sandbox())
        {
            other.Run(game => PlayAs(game, "VISITORS", coins: 10, card: 0));
            sandbox.WriteSlots(other.ReadSlots(), LocalCloudSave.ImportFile);
        }

        sandbox.Run(game =>
        {
            // StartQuietly would mark the guide's speeches as shown, so this run goes to the menu
            // without it. The imported game did use it, which is why the guide stays silent once
            // that game is loaded.
            game.SettleOn(FEManager.MainMenuName);
            game.Wait(1f);
            Assert.Equal((Dlg.ID.Cloud_DataDetected, false), (Box.ActiveID, Skerrow.IsBusy));
            Choose(game, load, confirm: true);
            game.Wait(1f);
            Assert.Equal(!load, Skerrow.IsBusy);
        });
    }

    [Fact]
    public void AnOfferThatIsDueWaitsForTheAnswer()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            PlayAs(game, "ALL-STARS", coins: 10, card: 0);
            GameOptions.TotalMatchesPlayed = 6;
            _Global.StoreOptions();
        });
        // A single slot is enough of an import to raise the question.
        sandbox.WriteSlots(new() { [CloudPrefs.CurrencySlot] = "$$$02,5,0,0" }, LocalCloudSave.ImportFile);

        sandbox.Run(game =>
        {
            game.SettleOn(FEManager.MainMenuName);
            Choose(game, load: false, confirm: true);
            // The answer alone must not bring up the offer, which appears only once the player
            // moves on to the options.
            Assert.Equal(0u, OfferManager.ActiveUid);
            game.Tap("Button:Options");
            game.WaitUntil(() => Dlg_Offer.IsVisible);
        });
    }

    [Fact]
    public void AFreePackThatAwaitsALoadedGameStaysUntilItIsTaken()
    {
        using var sandbox = new Sandbox();
        using (var other = new Sandbox())
        {
            other.Run(TakeFreePack);
            sandbox.WriteSlots(other.ReadSlots(), LocalCloudSave.ImportFile);
        }

        sandbox.Run(game =>
        {
            game.SettleOn(FEManager.MainMenuName);
            Choose(game, load: true, confirm: true);
            // The other game had already taken its free pack, yet after loading it one is
            // available here.
            Assert.True(GameMenuGacha2.IsFreePackAvailable(true));
        });
        // TakeFreePack first asserts that the pack is there, so this run also proves that it
        // survived a restart. The run after it proves that taking the pack is remembered.
        sandbox.Run(TakeFreePack);
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.False(GameMenuGacha2.IsFreePackAvailable(true));
        });

        static void TakeFreePack(Driver game)
        {
            game.StartQuietly();
            Assert.True(GameMenuGacha2.IsFreePackAvailable(true));
            game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
            game.BuyPack(Gacha2.Types.FreePack);
            game.ClickThroughChest();
        }
    }

    [Fact]
    public void KeepingLocalKeepsWhatWasEarnedSinceStartUp() => Sandbox.Play(game =>
    {
        PlayAs(game, "ALL-STARS", coins: 40, card: 0);
        // The import offers 5 coins against the 40 earned in this session. Both the live balance
        // and the stored text must still say 40 afterwards.
        Import(game, CloudPrefs.CurrencySlot, "$$$02,5,0,0");
        Choose(game, load: false, confirm: true);
        Assert.Equal((40u, "$$$02,40,0,0", 2), (Coins, CloudPrefs.CurrencyData, CopiesOf(0)));
    });

    [Fact]
    public void ValuesThatArriveDuringTheQuestionAreLoadedAsWell() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Import(game, CloudPrefs.BestowSlot, "BSTW0,7,0");
        // This slot alone is taken without a question; the currency below is what raises one.
        Assert.False(CloudPrefs.PendingRestoredFromCloud);

        Import(game, CloudPrefs.CurrencySlot, "$$$02,5,0,0");
        // The options arrive while the question about the currency is still open. Loading must
        // bring both: 5 coins and the s75 put in place of s45.
        Import(game, CloudPrefs.OptionsSlot, CloudPrefs.OptionsData.Replace("s45", "s75"));
        Choose(game, load: true, confirm: true);
        Assert.Equal((5u, GameOptions.GameTime.s75), (Coins, _Global.Instance.gameOptions.gameTime));
    });

    [Fact]
    public void ASlotOfAnImportThatDoesNotReadKeepsTheDevicesRecordAndIsReported()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game =>
        {
            PlayAs(game, "ALL-STARS", coins: 500, card: 0, challenge: 3, cupMatches: 4);
            WorldLeague.StartOrContinue(Countries.customTeamIndex).PlayUpTo(4);
        });
        Dictionary<string, string> local = sandbox.ReadSlots();
        // Each imported text is cut to half its length, so that it does not read.
        Dictionary<string, string> imported = local.ToDictionary(slot => slot.Key, slot => slot.Value[..(slot.Value.Length / 2)]);
        // This one slot is whole, so it is the only one taken from the import. It is put into the
        // expected local slots as well, for the comparison with the save file at the end.
        imported[CloudPrefs.BestowSlot] = local[CloudPrefs.BestowSlot] = "BSTW0,7,0";
        sandbox.WriteSlots(imported, LocalCloudSave.ImportFile);

        sandbox.Run(game =>
        {
            game.ExpectError(".load: ");
            game.ExpectError("The options record cannot be read");
            game.SettleOn(FEManager.MainMenuName);
            // Choose does not fit here: it waits until no dialog is open, while a partial restore
            // ends with one more to answer.
            game.Answer(Dlg.ID.Cloud_DataDetected, Box.btnRight);
            game.Answer(Dlg.ID.Cloud_Restore, Box.btnRight);
            game.Answer(Dlg.ID.Cloud_PartlyRestored, Box.btnMid);
            Assert.Equal((500u, 2), (Coins, CopiesOf(0)));
        });
        Assert.Equal(local, sandbox.ReadSlots());
    }

    /// <summary>
    /// Earn and Collect save on their own, but the club's name is stored only by the final
    /// StoreOptions. The defaults leave the ladder at challenge 1 and the cup without a match
    /// played.
    /// </summary>
    private static void PlayAs(Driver game, string club, uint coins, int card, int challenge = 1, int cupMatches = 0)
    {
        game.StartQuietly();
        LadderJourneys.ClimbTo(challenge);
        WorldCup.StartOrContinue(Countries.customTeamIndex).PlayUpTo(cupMatches);
        Earn(coins);
        Collect(card, copies: 2);
        Countries.userCountryData.name = club;
        _Global.StoreOptions();
    }

    /// <summary>
    /// Replaces the import file with one slot and signs in again, which makes the running game read
    /// it. The steps let the values arrive before the caller goes on.
    /// </summary>
    private static void Import(Driver game, string slot, string text)
    {
        DataFiles.WriteJson(LocalCloudSave.ImportFile, new Dictionary<string, string> { [slot] = text });
        PlatformServices.Cloud.SignIn(autoCloudLoad: true, null);
        game.Step(5);
    }

    /// <summary>
    /// In the question, right loads and left keeps the local game; in the confirmation, right
    /// agrees and left goes back.
    /// </summary>
    private static void Choose(Driver game, bool load, bool confirm)
    {
        game.Answer(Dlg.ID.Cloud_DataDetected, load ? Box.btnRight : Box.btnLeft);
        game.Answer(load ? Dlg.ID.Cloud_Restore : Dlg.ID.Cloud_KeepLocal, confirm ? Box.btnRight : Box.btnLeft);
        // A declined confirmation returns at once, since the question stays open. Otherwise the
        // choice is finished only when nothing is pending and the last dialog has closed.
        game.WaitUntil(() => !confirm || (!CloudPrefs.PendingRestoredFromCloud && !Box.IsActive));
    }
}
