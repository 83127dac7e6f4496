/*
 * Handles a tap on the card's upgrade button, from the refusal dialogs to the paid level-up and
 * its animations. A tap that can be paid for starts the upgrade routine, which stores the values
 * on show, pays, recalculates the display and then runs three animations side by side. These count
 * from the stored animFrom values to the live ones, so the store must come before the payment. The
 * upgrade routine ends only after all three have reported their exit, and then tells the screen
 * underneath.
 */
using System.Collections;
using static Kivo.EasingFunctions.EaseType;

namespace Fieldora;

public sealed partial class BigPlayerView
{
    public const string LevelUpRange = "LevelUp";

    private const int rank2Incr = 1;
    private const float LevelPopDelay = 0.1f;
    private const float MeterDelay = 0.3f;
    private const float RatingDelay = 0.2f;
    private const float RatingStepSeconds = 0.0175f;
    private const float LongestCountFrames = 150;
    private const float MeterFrames = 50;
    private const float PopScale = 2;

    /// <summary>
    /// The animFrom fields hold what the card showed before the payment. The upgrade routine writes
    /// them once per run, and the animations only read them.
    /// </summary>
    private int animFromUnboostedRating;
    private int animFromBoost;
    private int animFromRank;
    private float animFromUpgradeT;

    /// <summary>Whether an upgrade has been completed since the card opened.</summary>
    public bool upgraded { get; private set; }

    private static void Refuse(Dlg.ID id, Dlg.Type layout, string title, string text, Action left, Action? middle, Action? right) =>
        _Global.GetDlg(Dlg.ID.None).Enqueue(id, layout, title, text, left, middle, right, busy: false, replaceGroupRoot: true);

    private void onTapUpgrade(UIControl uiControl)
    {
        // While the upgrade routine runs, further taps are ignored, so one level cannot be paid
        // for twice.
        if (!upgradeAvail || IsUpgrading)
        {
            return;
        }

        if (canAffordCoins)
        {
            startCorout(Corouts.Upgrade);
            return;
        }

        // The message quotes the shortfall, not the price: a cost of 500 with a balance of 320
        // gives 180.
        string text = _Global.TextMsg("TXT_Dlg_[NOT ENOUGH COINS UPGRADE]", upgradeCoinCost - Currency.Balance(Currency.Denom.Coin));
        Refuse(
            Dlg.ID.BigPlayer_CantUpgrade_Coins, Dlg.Type.Play_GetCoins_Cancel, "TXT_Dlg_[NOT ENOUGH COINS TITLE]", text,
            () => LeaveFor(GameMenuMatchTypes.SceneName), LeaveForCoinShop, HideImmed);
    }

    private void onTapUpgradeDisabled(UIControl uiControl)
    {
        // Only a shortage of cards gets an answer here. A player at the top level, or one in the
        // middle of an upgrade, gets no dialog.
        if (!maxLevelled && rank < upgradeRankCost && !IsUpgrading)
        {
            Refuse(
                Dlg.ID.BigPlayer_CantUpgrade_Cards, Dlg.Type.GetCards_Cancel,
                "TXT_Dlg_[NOT ENOUGH CARDS TITLE]", "TXT_Dlg_[NOT ENOUGH CARDS]", LeaveForCardPacks, null, null);
        }
    }

    private void LeaveForCoinShop()
    {
        GameMenuGacha.Visit();
        HideImmed();
    }

    private void LeaveForCardPacks()
    {
        // The card is also opened from the packs themselves, whose back button must not come to lead to them again.
        if (FEManager.CurrentSceneName != FEManager.CardPackMenuName)
        {
            GameMenuSquad.GotoCardPacks();
        }

        HideImmed();
    }

    private void LeaveFor(string menu)
    {
        FEMenu.GotoMenu(menu);
        HideImmed();
    }

    private IEnumerator upgrade()
    {
        Celebrate();
        (animFromUnboostedRating, animFromBoost, animFromRank, animFromUpgradeT) = (unboostedPlrStatsTotal, Boost, rank, upgradeT);
        // The old values are captured just above because the payment and the recalculation after
        // it replace them. Captured any later, the animations would start at their targets.
        PayForLevel();
        calcDisplayInfo();
        startCorout(Corouts.AnimRank2);
        startCorout(Corouts.AnimUpgradeMeter);
        startCorout(Corouts.AnimRating);
        // Polls until each animation has called onCoroutExit. An animation that left without that
        // call could hold the card in its upgrading state.
        while (isCoroutActive(Corouts.AnimRank2) || isCoroutActive(Corouts.AnimUpgradeMeter) || isCoroutActive(Corouts.AnimRating))
        {
            yield return null;
        }

        // Celebrate hid this label. It returns only if the cards and level that remain allow
        // another upgrade.
        txtBlUpgradeAvailable.SetVisible(upgradeAvail);
        initBtns();
        upgraded = true;
        if (IsOnSquadScreen)
        {
            GameMenuSquad.Instance!.OnPlayerUpgraded(plrSetup);
        }
        else if (FEManager.CurrentMenu is GameMenuGacha2 packs)
        {
            packs.OnPlayerUpgraded();
        }

        // Comes last because IsUpgrading stays true until here, which keeps taps out while the
        // buttons and the screen below are brought up to date.
        onCoroutExit(Corouts.Upgrade);
    }

    private void Celebrate()
    {
        fePlayer.PlayAnim("Sticker_Level_Up", 0, false);
        RarityTimeline(plrSetup.stickerRarity).PlayRange(LevelUpRange);
        AudioEvents.Post("UI/LevelUp");
        ShowStats(false);
        Array.ForEach(RowButtons, button => button.Enable(false));
        txtBlUpgradeAvailable.SetVisible(false);
    }

    /// <summary>
    /// Groups the debit, the new level and the spent cards in one save. Cards are spent through a
    /// negative increment: 12 cards at a cost of 10 leave 2.
    /// </summary>
    private void PayForLevel() => CloudPrefs.SaveTogether(() =>
    {
        Currency.Debit(Currency.Denom.Coin, (uint)upgradeCoinCost, "Big Player Upgrade", true);
        Stickers.IncrementRank2(teamIndex, plrIndex, rank2Incr);
        Stickers.IncrementRank(teamIndex, plrIndex, -upgradeRankCost, false);
        Stickers.Save();
    });

    private IEnumerator animRank2()
    {
        yield return Wait.Seconds(LevelPopDelay);
        txtBlRank2.ForceText = rank2Str;
        var pop = new Easer(BounceEaseOut, SineEaseOut, 1, PopScale, 1, 0.4f, 0.3f, midDelayVal: 0.1f);
        while (!pop.completed)
        {
            txtBlRank2.Scale = new Vector2(pop.Update());
            yield return null;
        }

        onCoroutExit(Corouts.AnimRank2);
    }

    private IEnumerator animUpgradeMeter()
    {
        yield return Wait.Seconds(MeterDelay);
        (float cards, float fill) = (animFromRank, animFromUpgradeT);
        // Moves at least one card per frame, and faster for large changes so that the count takes
        // about 150 frames at most: a change of 10 steps by 1, a change of 600 by 4.
        float cardStep = MathF.Max(1, MathF.Abs(rank - cards) / LongestCountFrames);
        // The bar takes about 50 frames whatever the distance: from 1 to 0.2 it moves 0.016 a
        // frame.
        float fillStep = MathF.Abs(upgradeT - fill) / MeterFrames;
        // The body runs before the test, so the count and bar are drawn at least once even if
        // nothing changed. The loop ends only when both have arrived.
        do
        {
            cards = Maths.MoveTowards(cards, rank, cardStep);
            fill = Maths.MoveTowards(fill, upgradeT, fillStep);
            ShowCardCount((int)cards);
            ShowMeter(fill);
            yield return null;
        }
        while ((int)cards != rank || !Maths.Approximately(fill, upgradeT));

        onCoroutExit(Corouts.AnimUpgradeMeter);
    }

    private IEnumerator animRating()
    {
        if (unboostedPlrStatsTotal != animFromUnboostedRating)
        {
            yield return Wait.Seconds(RatingDelay);
            (int rating, int boost) = (animFromUnboostedRating, animFromBoost);
            var pop = new Easer(BounceEaseOut, SineEaseOut, 1, PopScale, 1, 0.3f, 0.2f, midDelayVal: 0.05f);
            while (rating != unboostedPlrStatsTotal || boost != Boost || !pop.completed)
            {
                ScaleRating(pop.Update());
                // Sign gives -1, 0 or 1, so each number moves one point per pass in either
                // direction and rests on its target. Going from 80 to 83 takes three passes,
                // though the loop also waits for the pop to finish.
                rating += Math.Sign(unboostedPlrStatsTotal - rating);
                boost += Math.Sign(Boost - boost);
                setRatingsStrs(rating, boost);
                yield return Wait.Seconds(RatingStepSeconds);
            }
        }

        // Also serves the case where the rating did not change and the count above was skipped, so
        // the final text is set either way.
        setRatingsStrs(unboostedPlrStatsTotal, Boost);
        onCoroutExit(Corouts.AnimRating);
    }
}
