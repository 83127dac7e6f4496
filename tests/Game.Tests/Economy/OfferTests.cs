/*
 * Follows special offers from their first appearance through countdown, expiry and the rest period
 * before another may start. One test spreads the life of two offers over several runs of the same
 * sandbox, moving the clock on between them, so each run depends on what the earlier ones saved.
 * The other stays in one session and tries the start conditions, the remote commands and a clock
 * that is put back.
 */
using Fieldora.Playtest;
using static Fieldora.OfferManager;

namespace Fieldora.Tests;

/// <summary>When special offers come and go.</summary>
public sealed class OfferTests
{
    private const uint LeagueOffer = 0xF001;

    /// <summary>
    /// Rounding to a tenth of an hour absorbs the seconds that the session itself takes, so 47.99
    /// hours compares equal to 48.
    /// </summary>
    private static double HoursOfRest => Math.Round(TimeSpan.FromTicks(EndCooldownTicks - Clock.UtcNow.Ticks).TotalHours, 1);

    [Fact]
    public void TheWelcomeOfferAppearsCountsDownAndExpires()
    {
        using var sandbox = new Sandbox();
        sandbox.Run(game => MeetAndCloseTheWelcomeOffer(game));

        sandbox.Options = new SessionOptions { ClockOffset = TimeSpan.FromHours(23.5) };
        sandbox.Run(game =>
        {
            game.StartQuietly();
            // The offer began with 24 hours, so half an hour is left and it is still active, yet a
            // plain start does not open its dialog.
            Assert.Equal((WelcomeOfferUid, false), (ActiveUid, Dlg_Offer.IsVisible));
        });

        // Only an offer that the catalogue marks for it opens at the start.
        sandbox.Run(game =>
        {
            game.WaitUntil(() => ActiveShopItem != null);
            ActiveShopItem!.image = "Welcome;10000;50;Money5;Bootable;None;48";
            InitAssets();
            game.WaitUntil(() => Dlg_Offer.IsVisible, 60);
            Assert.Equal(FEManager.OfferMenuName, FEManager.CurrentSceneName);
            // Only the two largest units are shown: 90,061.5 seconds are 86,400 + 3,600 + 61.5,
            // and the odd minute is dropped. The half seconds leave room for the frame that passes
            // before the text is read.
            foreach ((float seconds, string text) in ((float, string)[])[(90_061.5f, "1d 1h left"), (3599.5f, "59m 59s left")])
            {
                ActiveShopItem!.Timer = seconds;
                game.Step();
                Assert.Equal(text, Dlg_Offer.Instance!.timeTxtBl.Text);
            }

            ActiveShopItem!.Timer = 0.5f;
            game.WaitForMenu(FEManager.MainMenuName);
            // Running out clears the active offer and starts the rest, whose 48 hours are the last
            // number of the image text set above.
            Assert.Equal((0u, true, 48, false), (ActiveUid, IsExpired(WelcomeOfferUid), HoursOfRest, Driver.Shows("Button:Offer")));
            Prefs.SetInt("Offer:Uid", 1234);
        });

        // An offer that the catalogue no longer has does not stand in the way of the next.
        sandbox.Options = new SessionOptions { ClockOffset = TimeSpan.FromDays(4) };
        sandbox.Run(game =>
        {
            game.StartQuietly();
            Assert.False(CheckActivateConditionalOffer());
            Currency.Credit(Currency.Denom.Star, 45, "test", save: true);
            // Four days are past the end of the rest, so the 45 stars are all that was lacking for
            // the next offer.
            Assert.Equal((true, LeagueOffer, true), (CheckActivateConditionalOffer(), ActiveUid, InclCoinDoubler));
        });

        sandbox.Options = new SessionOptions { ClockOffset = TimeSpan.FromDays(5) + TimeSpan.FromHours(1) };
        sandbox.Run(game =>
        {
            game.StartQuietly();
            // The clock has moved on 25 hours, so 47 hours of rest put its end 72 hours after the
            // offer began; it is not counted afresh from this start.
            Assert.Equal((0u, true, 47), (ActiveUid, IsExpired(LeagueOffer), HoursOfRest));
        });
    }

    [Fact]
    public void ConditionsAndRemoteCommandsDecideWhichOfferRuns() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        GameOptions.TotalMatchesPlayed = 4;
        Currency.Credit(Currency.Denom.Star, 5, "test", save: false);
        (string Condition, bool Holds)[] conditions =
        [
            ("Condition:stars=30,matchesplayed=4", true), ("Condition:STARS=5", true), ("Condition:stars=6,matchesplayed=5", false),
            ("Condition:stars", false), ("Condition:stars=x,stars=1", true), ("Condition:goals=0", false), ("stars=1", false),
        ];
        // With 4 matches and 5 stars, one fulfilled part is enough and reaching the number exactly
        // counts. Names ignore case, unreadable parts are passed over, and an unknown name or a
        // missing prefix never holds.
        Assert.All(conditions,
            row => Assert.Equal(row.Holds, CheckCondition(new ShopItem { image = "A;1;1;B;;;1;" + row.Condition })));

        Assert.True(ActivateOffer(WelcomeOfferUid));
        OnFuseConfig("", "expire;expire=f000;force=f001");
        // Commands that arrive while an offer is active wait until the deferred check, so the
        // offer is unchanged here.
        Assert.Equal(WelcomeOfferUid, ActiveUid);
        CheckDeferredFuseConfig();
        Assert.Equal((0u, false), (ActiveUid, ActivateOffer(LeagueOffer)));

        Currency.Credit(Currency.Denom.CoinDoubler, 1, "test", save: false);
        OnFuseConfig("", "UNEXPIRE=F000;force=f001;cooldown=a");
        // With no offer active the commands take effect at once. Their numbers are hexadecimal,
        // hence 10 hours for "a".
        Assert.Equal((LeagueOffer, false, 10), (ActiveUid, IsExpired(WelcomeOfferUid), HoursOfRest));
        Assert.Equal((false, SafeModelName), (InclCoinDoubler, PackModelName));

        // With a single player left in the pack, the second place in the dialog must be hidden.
        ActiveShopItem!.contents = ActiveShopItem.contents[..1];
        Assert.True(ShowDlg());
        Assert.Equal([true, false], Dlg_Offer.Instance!.fePlrParents.Select(place => place.ActiveSelf));

        // Putting the clock back does not stretch it.
        game.Host.StartTime -= TimeSpan.FromDays(3);
        Assert.True(RefreshTimer());
        // After three days backwards the time left is held at the full duration of the offer.
        Assert.Equal(ActiveShopItem.duration * 3600f, ActiveShopItem.Timer);
    });

    private static void MeetAndCloseTheWelcomeOffer(Driver game)
    {
        game.StartQuietly();
        GameOptions.TotalMatchesPlayed = 6;
        _Global.StoreOptions();
        game.Tap("Button:Options");
        game.WaitUntil(() => Dlg_Offer.IsVisible);
        // Asking again while the dialog is open succeeds, and the checks after it show the dialog
        // at normal scale with the menu behind it switched off.
        Assert.True(Dlg_Offer.Show());
        game.Wait(1);
        Assert.Equal((1f, false), (Dlg_Offer.Instance!.Transform.LocalScale.X, FEManager.CurrentScene!.SceneObject.ActiveSelf));
        Assert.Equal(("23h 59m left", 72), (game.TextOf("TextBlock:Time"), HoursOfRest));

        Gacha2ChestOpen.Show(Gacha2.GenerateCoinPack("Gift", 1, Gacha2.ObtainedFroms.Gift), true);
        game.WaitForPrize();
        // Escape goes to the topmost layer: the first press closes the chest and leaves the offer,
        // the second closes the offer and leaves the options menu.
        game.PressKey(Key.Escape);
        game.Wait(1);
        Assert.Equal((false, true), (Gacha2ChestOpen.Active, Dlg_Offer.IsVisible));
        game.PressKey(Key.Escape);
        game.Wait(1);
        Assert.Equal((false, GameMenuOptions_New.SceneName), (Dlg_Offer.IsVisible, FEManager.CurrentSceneName));
        game.Open("Button:Back", FEManager.MainMenuName);
        game.Find("Button:Offer");
    }
}
