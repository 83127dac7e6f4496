namespace Fieldora.Playtest;

/// <summary>Collecting cards and working the squad screen. A card is an index into the catalogue's collectable players.</summary>
public static class SquadJourneys
{
    private const float ChestHeight = 0.8f;
    private const float StripSwipeY = 200;
    private const float StripMargin = 56;
    private const int MostStripSwipes = 60;

    public static GameMenuSquad Squad => GameMenuSquad.Instance!;

    public static PlayerSetup PlayerOf(int card) => ShopManager.Store!.GetCollectablePlayer(card).GetPlayerSetup()!;

    /// <summary>The cards that a slot accepts, commonest first.</summary>
    public static int[] CardsFor(int slot) =>
    [
        .. Enumerable.Range(0, ShopManager.Store!.NumCollectablePlayers)
            .Where(card => PlayerOf(card).PlayerType() == PlayerSetup.PlayerTypeForPositionInd(slot))
            .OrderBy(card => PlayerOf(card).stickerRarity),
    ];

    /// <summary>Adds copies to the collection as a chest would, and saves it.</summary>
    public static void GiveCard(int card, int copies = 1)
    {
        CollectablePlayerData record = ShopManager.Store!.GetCollectablePlayer(card);
        Stickers.IncrementRank(record.teamIndex, record.playerIndex, copies, false);
        if (!Stickers.IsOwned(record.teamIndex, record.playerIndex))
        {
            Stickers.IncrementRank2(record.teamIndex, record.playerIndex, 1);
        }

        Stickers.Save();
    }

    /// <summary>Gives a card and puts it into the line-up without the screen.</summary>
    public static void Field(int card, int slot)
    {
        GiveCard(card);
        CollectablePlayerData record = ShopManager.Store!.GetCollectablePlayer(card);
        Stickers.RecruitUserSticker(record.teamIndex, record.playerIndex, slot, true);
    }

    /// <summary>The card that the collection holds in a slot, or -1.</summary>
    public static int CardIn(int slot) =>
        Stickers.UserStickerInfo(slot) is [not Stickers.unsetUserRank and var team, var player]
            ? ShopManager.Store!.CollectablePlayerIndex(team, player)
            : -1;

    public static SquadPlayer Slot(int slot) => Squad.squadPlrsParentGo.Part<SquadPlayer>($"SquadPlayer:{slot}");

    /// <summary>The strip's figures that are well on the screen, from the left.</summary>
    public static SquadPlayer[] StripInView() =>
    [
        .. Squad.scrollPlrsParentGo.GetComponentsInChildren<SquadPlayer>()
            .Where(figure => figure.PlrSetup != null && PointOf(figure).X is > StripMargin and var x && x < Screen.Width - StripMargin)
            .OrderBy(figure => PointOf(figure).X),
    ];

    public static Vector2 PointOf(SquadPlayer figure) =>
        Squad.cam3D.WorldToScreenPoint(figure.Transform.TransformPoint(Vector3.Up * ChestHeight)).XY;

    extension(Driver game)
    {
        /// <summary>From the main menu.</summary>
        public void OpenSquad() => game.Open("Button:Squad", GameMenuSquad.SceneName);

        /// <summary>Drags the strip by some pixels without flinging it; a positive distance brings later cards.</summary>
        public void ScrollStrip(float distance)
        {
            var start = new Vector2((Screen.Width + distance) / 2, StripSwipeY);
            game.Press(start);
            game.GlideTo(start - new Vector2(distance, 0), 8);
            game.Step(4);
            game.Release();
        }

        /// <summary>The figure that shows a card, on the pitch or scrolled to in the strip.</summary>
        public SquadPlayer FindFigure(int card)
        {
            if (Squad.WhichList(card, out int index) == GameMenuSquad.SquadPlrLists.Pitch)
            {
                return Slot(index);
            }

            for (int swipe = 0; swipe < MostStripSwipes; swipe++)
            {
                SquadPlayer[] shown = StripInView();
                if (Array.Find(shown, figure => figure.CollectablePlrIndex == card) is { } found)
                {
                    return found;
                }

                bool ahead = Squad.WhichList(shown[0], out int first) == GameMenuSquad.SquadPlrLists.ScrollSelectable && first < index;
                game.ScrollStrip(Screen.Width / (ahead ? 2f : -2f));
            }

            throw game.Failure($"Card {card} is not in the strip");
        }

        /// <summary>Picks a card up and keeps holding it over a point.</summary>
        public void CarryCard(int card, Vector2 to)
        {
            game.Press(PointOf(game.FindFigure(card)));
            game.WaitUntil(() => Squad.SelMode == GameMenuSquad.SelModes.CarryingPlr, 1);
            game.GlideTo(to, 12);
            game.Step(2);
        }

        /// <summary>Lets go, waits for the landing and hears the guide out.</summary>
        public void DropCard()
        {
            game.Release();
            game.WaitUntil(() => Squad.SelMode == GameMenuSquad.SelModes.None, 2);
            game.WaitForMenu(GameMenuSquad.SceneName);
        }

        public void DragIntoLineUp(int card, int slot)
        {
            game.CarryCard(card, PointOf(Slot(slot)));
            game.DropCard();
        }

        /// <summary>Clicks a card's figure and waits for the reveal to end.</summary>
        public void OpenCard(int card)
        {
            game.TapAt(PointOf(game.FindFigure(card)));
            game.Find("Grid:Buttons");
            game.Wait(0.3f);
        }

        /// <summary>Clicks the open card's upgrade button and waits for the celebration to end.</summary>
        public void UpgradeCard()
        {
            game.Tap("Button:AssignRight");
            game.WaitUntil(() => !BigPlayerView.Instance.IsUpgrading, 10);
        }

        public void CloseCard()
        {
            game.Find("Grid:Buttons");
            game.Tap("Grid:Card/Border:Close");
            game.WaitUntil(() => !BigPlayerView.Active, 1);
            game.Step(2);
        }
    }
}
