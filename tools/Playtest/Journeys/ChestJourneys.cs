namespace Fieldora.Playtest;

/// <summary>Getting through the chest-opening screen.</summary>
public static class ChestJourneys
{
    extension(Driver game)
    {
        /// <summary>Waits for a chest to open, then clicks through its pulls and those of all queued chests. Counts the pulls.</summary>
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

        public void WaitForPrize() => game.WaitUntil(() => Gacha2ChestOpen.Active && _Global.ChestOpen.canSkip, 10, "a chest's prize");
    }
}
