namespace Fieldora.Playtest;

/// <summary>The ways through the menus that many scripts share.</summary>
public static class MenuJourneys
{
    private const float BootSeconds = 60f;

    private static readonly Vector2 ScreenMiddle = new(320, 480);

    /// <summary>Whether the menu is the current one and has finished sliding in.</summary>
    public static bool IsOn(string menu) => FEManager.CurrentSceneName == menu && !FEManager.IsSwitching;

    extension(Driver game)
    {
        /// <summary>Waits for start-up to end on the main menu, and hears the guide out.</summary>
        public void ReachMainMenu() => game.WaitForMenu(FEManager.MainMenuName, BootSeconds);

        /// <summary>Waits until the menu has arrived and takes input, clicking through whatever the guide says on the way.</summary>
        public void WaitForMenu(string name, float seconds = 30f)
        {
            game.WaitUntil(() => IsOn(name) && TeamsStore.isInit, seconds, $"the menu {name}");
            game.Step(2);
            game.HearGuideOut();
        }

        /// <summary>Waits until the menu has arrived and is uncovered, and leaves the guide alone.</summary>
        public void SettleOn(string menu) =>
            game.WaitUntil(() => IsOn(menu) && !ScreenWiper.IsWipeInProgress(true), what: $"the menu {menu}");

        /// <summary>Turns down the special offer on show.</summary>
        public void CloseOffer()
        {
            game.Tap("Button:OfferBack");
            game.WaitUntil(() => !Dlg_Offer.IsVisible && FEManager.CurrentMenu is not GameMenuOffer && !FEManager.IsSwitching);
        }

        /// <summary>Clicks a button and waits for the menu that it leads to.</summary>
        public void Open(string button, string menu)
        {
            game.Tap(button);
            game.WaitForMenu(menu);
        }

        /// <summary>From the main menu to the friendly screen.</summary>
        public void OpenFriendly()
        {
            game.Open("Button:Play", GameMenuMatchTypes.SceneName);
            game.Tap("Button:Friendly");
            game.Step(2);
            if (!FEManager.IsSwitching)
            {
                // A newcomer's first click only brings the guide's advice to learn the game first.
                game.HearGuideOut();
                game.Tap("Button:Friendly");
            }

            game.WaitForMenu(GameMenuPlayFriendly.SceneName);
        }

        /// <summary>From the main menu through the screens into a friendly, some places down the list of opponents.</summary>
        public void StartFriendly(int opponentsOn = 0)
        {
            game.OpenFriendly();
            game.Choose("Grid:Team2", opponentsOn);
            game.PlayChosenFriendly();
        }

        /// <summary>Clicks the friendly screen's Play and waits for the walk-on.</summary>
        public void PlayChosenFriendly()
        {
            game.Tap("Button:Play");
            game.WaitUntil(
                () => Driver.InMatch && GameManager.Instance.gameHalf == (int)MatchHalf.FirstHalf, BootSeconds, "the walk-on");
        }

        /// <summary>Clicks a selector's arrows; a negative number of steps goes back.</summary>
        public void Choose(string selector, int steps)
        {
            for (int step = 0; step < Math.Abs(steps); step++)
            {
                game.Tap(game.Find(selector).Part<UIButton>(steps < 0 ? "Button:Previous" : "Button:Next"));
            }
        }

        public string ChoiceOf(string selector) => game.Find(selector).Part<UITextBlock>("TextBlock:Value").RichTextStrippedText;

        /// <summary>Replaces the text of a name field and presses Enter.</summary>
        public void Rename(string field, string text)
        {
            game.Tap(game.Find(field).Part<UIButton>("Button:Edit"));
            for (int letter = OSKHelper.Instance.Text.Length; letter > 0; letter--)
            {
                game.PressKey(Key.Backspace);
            }

            game.Type(text);
            game.PressKey(Key.Enter);
            game.Step(2);
        }

        /// <summary>Clicks through whatever the guide has to say, until the menu takes input.</summary>
        public void HearGuideOut()
        {
            for (int page = 0; !game.TryWaitUntil(() => FEManager.IsInputAllowed(null) && !Skerrow.IsBusy, 0.5f); page++)
            {
                if (page > 40)
                {
                    throw game.Failure("The menu does not take input");
                }

                if (Skerrow.IsActive)
                {
                    game.TapAt(ScreenMiddle);
                }
            }
        }
    }
}
