/*
 * Fills the panel for a pulled player card and animates its level, copy count and upgrade bar.
 * DescribeCard writes the fixed texts when a pull begins; the timeline's details event later
 * starts anim, which runs the level and meter routines side by side and waits for both. The shared
 * corouts array holds the routines by their Corouts id. Each routine empties its own slot as its
 * last step, and the wait in anim depends on that.
 */
using System.Collections;
using static Kivo.EasingFunctions;

namespace Fieldora;

public sealed partial class Gacha2ChestOpen
{
    private const float LevelDelay = 0.1f;
    private const float MeterDelay = 0.3f;
    private const int MeterFrames = 50;

    public UIElement uiXPAndCardCount = null!;
    public UITextBlock txtBlCardCount = null!;
    public UITextBlock txtBlUpgradeAvailable = null!;
    public UITextBlock txtBlNewCardUnlocked = null!;
    public UITextBlock txtBlXP = null!;
    public UITextBlock txtBlPlayerName = null!;
    public UIButton? btnUpgrade;
    public UIElement? xpGrid;
    public UITextBlock txtBlRarity = null!;
    public UITextBlock txtBlPos = null!;
    public UITextBlock txtBlRank2 = null!;
    public UIElement gridUpgradeMeter = null!;
    public UITextBlock txtBlPlayerRating = null!;
    public UIBorder borderUpgradeMeter = null!;

    private readonly Routine?[] corouts = new Routine?[(int)Corouts._Max];

    public enum Corouts
    {
        Anim,
        AnimRank2,
        AnimUpgradeMeter,
        _Max,
    }

    public bool isAnyCoroutActive => Enumerable.Range(0, corouts.Length).Any(id => isCoroutActive((Corouts)id));

    public Routine? getCorout(Corouts id) => corouts[(int)id];

    public bool isCoroutActive(Corouts id) => getCorout(id) != null;

    /// <summary>
    /// Does nothing when the present prize is not a player card.
    /// </summary>
    public void onTapUpgrade(UIControl? uiControl) => prize.Card?.TryUpgrade();

    private void DescribeCard(PulledCard card)
    {
        PlayerSetup player = card.plrSetup;
        fePlayer.InitFromPlrSetup(player, FEPlayer.Usage.None);
        fePlayer.PlayBreatheAnim(0, 3, 12);

        UIHelp.SetText(txtBlPlayerName, player.plrName);
        UIHelp.SetTextAndColour(txtBlRarity, player.stickerRarity.Word, player.stickerRarity.TextColour, null,
            UIHelp.TextColour.White);
        UIHelp.SetText(txtBlPos, player.PlayerTypeLongDisplayStr);
        UIHelp.SetText(txtBlCardCount, $"X{card.cardCount}");
        UIHelp.SetText(txtBlPlayerRating, $"{player.CalcCardStatsTotalDisplayOnly(card.rank2)}");
        // Levels are shown counting from one: an owned card with rank2 of 2 reads 3. A new card
        // reads 0 until animRank2 raises it.
        UIHelp.SetText(txtBlRank2, $"{(card.newCard ? 0 : card.rank2 + 1)}");
        // A bounce stopped midway would otherwise leave its scale on the next card's label.
        txtBlRank2.Scale = Vector2.One;
        txtBlNewCardUnlocked.SetVisible(card.newCard);
        txtBlUpgradeAvailable.SetVisible(card.upgradeAvail);
        xpGrid?.SetVisible(card.collectable);
    }

    private void ShowProgress(PulledCard card, int copies, float share)
    {
        UIHelp.SetText(txtBlXP, $"{copies}/{card.upgradeRankCostStr}");
        UIHelp.SetMeterFill(gridUpgradeMeter, borderUpgradeMeter, share);
        borderUpgradeMeter.SetVisible(share > 0);
    }

    private IEnumerator anim(PulledCard card)
    {
        // DescribeCard may already have shown this note; it stays off until the level and the bar
        // have finished.
        txtBlUpgradeAvailable.SetVisible(false);
        startCorout(Corouts.AnimRank2, animRank2(card));
        startCorout(Corouts.AnimUpgradeMeter, animUpgradeMeter(card));
        while (isCoroutActive(Corouts.AnimRank2) || isCoroutActive(Corouts.AnimUpgradeMeter))
        {
            yield return null;
        }

        txtBlUpgradeAvailable.SetVisible(card.upgradeAvail);
        onCoroutExit(Corouts.Anim);
    }

    private IEnumerator animRank2(PulledCard card)
    {
        // Only a new card has a level to raise; for an owned one the routine goes straight to its
        // exit.
        if (card.newCard)
        {
            yield return Wait.Seconds(LevelDelay);
            UIHelp.SetText(txtBlRank2, $"{card.rank2 + 1}");
            var bounce = new Easer(EaseType.BounceEaseOut, EaseType.SineEaseOut, 1f, 2f, 1f, 0.4f, 0.3f, 0.1f);
            while (!bounce.completed)
            {
                txtBlRank2.Scale = new Vector2(bounce.Update());
                yield return null;
            }
        }

        onCoroutExit(Corouts.AnimRank2);
    }

    /// <summary>The count rises by one a frame, while the bar always takes the same time.</summary>
    private IEnumerator animUpgradeMeter(PulledCard card)
    {
        (float from, float to) = (card.ShareOfUpgrade(card.origRank), card.ShareOfUpgrade(card.newRank));
        // The starting values are written before the wait, or the previous card's count and bar
        // would stay on view during it.
        ShowProgress(card, card.origRank, from);
        yield return Wait.Seconds(MeterDelay);

        // Runs long enough for both count and bar. From origRank 3 to newRank 7 with a growing
        // share, the count stops at 7 on frame 4 while the bar goes on to frame 50. If the share
        // does not grow, cardCount alone sets the length.
        int frames = Math.Max(card.cardCount, to > from ? MeterFrames : 0);
        for (int frame = 1; frame <= frames; frame++)
        {
            ShowProgress(card, Math.Min(card.origRank + frame, card.newRank), Maths.Lerp(from, to, (float)frame / MeterFrames));
            yield return null;
        }

        onCoroutExit(Corouts.AnimUpgradeMeter);
    }

    private void startCorout(Corouts id, IEnumerator steps)
    {
        // Frees the slot first, so that two routines with the same id never write to the same
        // labels together.
        killCorout(id);
        corouts[(int)id] = StartRoutine(steps);
    }

    private void killCorout(Corouts id)
    {
        if (getCorout(id) is { } routine)
        {
            StopRoutine(routine);
        }

        // A stopped routine does not reach its own exit call, so the slot is emptied here for it.
        onCoroutExit(id);
    }

    /// <summary>
    /// Stopping Anim does not stop the two routines it started, so each slot is handled on its own.
    /// </summary>
    private void killCorouts()
    {
        for (Corouts id = 0; id < Corouts._Max; id++)
        {
            killCorout(id);
        }
    }

    private void onCoroutExit(Corouts id) => corouts[(int)id] = null;
}
