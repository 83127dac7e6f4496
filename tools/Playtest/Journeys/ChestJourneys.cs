namespace Fieldora.Playtest;

/// <summary>Buying chests and getting through their opening.</summary>
public static class ChestJourneys
{
    extension(Driver game)
    {
        /// <summary>
        /// Waits for a chest to open, then clicks through its pulls and those of all queued chests. Counts the pulls.
        /// </summary>
        public int ClickThroughChest(Action? atEachPrize = null)
        {
            game.WaitUntil(() => Gacha2ChestOpen.Active, what: "a chest to open");
            int pulls = 0;
            for (; Gacha2ChestOpen.Active; pulls++)
            {
                game.WaitForPrize();
                atEachPrize?.Invoke();
                game.Tap("Button:SkipPull");
            }

            return pulls;
        }

        /// <summary>On the card-pack screen, brings the card of a type of chest into view.</summary>
        public void ScrollToPack(Gacha2.Types type)
        {
            GameMenuGacha2.Instance!.scrollTo(type, immed: false);
            game.Wait(1.5f);
        }

        /// <summary>On the card-pack screen, clicks the buy button of one row of a card.</summary>
        public void BuyPack(Gacha2.Types type, int row = 0)
        {
            game.ScrollToPack(type);
            game.Tap($"Card:{type}/Button:Buy{row}");
        }

        public void WaitForPrize() => game.WaitUntil(() => Gacha2ChestOpen.Active && _Global.ChestOpen.canSkip, 10, "a chest's prize");
    }
}
