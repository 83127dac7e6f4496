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
        game.Open("Button:Links", "Menus_Links");
        picture("links");
        game.Open("Button:Back", GameMenuOptions_New.SceneName);
        game.Open("Button:Back", FEManager.MainMenuName);

        EditClub(game, picture);

        game.OpenFriendly();
        game.Choose("Grid:Team2", 5);
        picture("friendly");
        game.Open("Button:Back", GameMenuMatchTypes.SceneName);
        picture("match-types");
        game.Tap("Button:WorldTrophy");
        game.Wait(0.6f);
        picture("mode-locked");
    }

    private static void EditClub(Driver game, Action<string> picture)
    {
        game.Open("Button:Customise", "Menus_CustomiseClub");
        picture("customise");
        game.Rename("Option:ClubName", "Red Comets");
        game.Tap("Button:Player0");
        game.Tap("Swatch:09");
        game.Choose("Grid:Strip", 1);
        game.Tap("Swatch:00");
        game.Tap(game.Find("Option:ShortName").FindInChildren<UIButton>("Button:Edit")!);
        picture("customise-editing");
        game.PressKey(Key.Enter);
        game.Open("Button:Back", FEManager.MainMenuName);
        game.Wait(1);
        picture("main-recoloured");
    }
}
