/*
 * Goes round the menus from the main menu and pictures each screen. EditClub starts and ends on
 * the main menu, and ShowShopStrip needs the match types screen that Play has opened by then.
 * AskAboutAdverts leaves that screen to start a friendly, so it comes last.
 */
using static Fieldora.GameMenuMatchTypes;

namespace Fieldora.Playtest;

/// <summary>The main menu and the screens round it: match types, friendly, club editor, options and links.</summary>
internal sealed class MenusLeg : ITourLeg
{
    public void Play(Driver game, Action<string> picture)
    {
        game.ReachMainMenu();
        game.Wait(1);
        picture("main");

        game.Open("Button:Options", GameMenuOptions_New.SceneName);
        picture("options");
        game.Open("Button:Links", GameMenuLinks.SceneName);
        picture("links");
        game.Open("Button:Back", GameMenuOptions_New.SceneName);
        game.Open("Button:Back", FEManager.MainMenuName);

        EditClub(game, picture);

        game.OpenFriendly();
        game.Choose("Grid:Team2", 5);
        picture("friendly");
        // SceneName comes from the static import, so this is the match types screen, as is
        // Instance in ShowShopStrip.
        game.Open("Button:Back", SceneName);
        picture("match-types");
        game.Tap("Button:WorldTrophy");
        game.Wait(0.6f);
        picture("mode-locked");
        game.Tap("Button:Mid");

        ShowShopStrip(game, picture);
        AskAboutAdverts(game, picture);
    }

    private static void ShowShopStrip(Driver game, Action<string> picture)
    {
        SquadJourneys.GiveCard(0, 10);
        OfferManager.ActivateOffer(OfferManager.WelcomeOfferUid);
        foreach (Config offer in (Config[])[Config.CoinDoubler, Config.GetCoins, Config.Offer, Config.RemoveAds, Config.UpgradeTeam])
        {
            // Switches each strip on by code, so the pictures do not depend on which one the game
            // would pick.
            Instance!.enableConfig(offer);
            game.Wait(0.2f);
            picture($"strip-{offer}".ToLowerInvariant());
        }
    }

    private static void AskAboutAdverts(Driver game, Action<string> picture)
    {
        game.Open("Button:Friendly", GameMenuPlayFriendly.SceneName);
        // The match count and the coins for removing adverts must be in place before Play is
        // tapped, since the question comes up on the way into the match.
        GameOptions.TotalMatchesPlayed = 20;
        Currency.Credit(Currency.Denom.Coin, AdManager.RemoveAdsCoinCost, "Playtest", true);
        game.Tap("Button:Play");
        game.WaitUntil(() => Skerrow.IsActive);
        // Looks up to two seconds for the Yes button before each press of Escape, and gives up
        // after ten presses. Once the button shows, Escape is not pressed again, so the question
        // stays open for its picture.
        for (int page = 0; page < 10 && !game.TryWaitUntil(() => Driver.Shows("Button:Yes"), 2f); page++)
        {
            game.PressKey(Key.Escape);
        }

        game.Wait(1f);
        picture("advert-question");
    }

    private static void EditClub(Driver game, Action<string> picture)
    {
        game.Open("Button:Customise", GameMenuCustomiseClub.SceneName);
        picture("customise");
        game.Rename("Option:ClubName", "Red Comets");
        game.Tap("Button:Player0");
        game.Tap("Swatch:09");
        game.Choose("Grid:Strip", 1);
        game.Tap("Swatch:00");
        // Leaves the short name open for editing while the picture is taken; Enter then ends the
        // edit before Back is tapped.
        game.Tap(game.Find("Option:ShortName").Part<UIButton>("Button:Edit"));
        picture("customise-editing");
        game.PressKey(Key.Enter);
        game.Open("Button:Back", FEManager.MainMenuName);
        game.Wait(1);
        picture("main-recoloured");
    }
}
