/*
 * Runs the reveal of one chest after another, pull by pull. The showPulls routine begins each pull
 * and then waits for skip, while the events of ballLandingTimeline decide when the prize, its name
 * and its details appear. BeginPull must set prize before those events arrive, because the
 * callback, Unveil and Presentation all read it. A click sets skip only once the timeline has
 * raised CanSkipEvent. When no chest is left, the screen closes and Skerrow gets its turn.
 */
using System.Collections;
using Rarity = Fieldora.Stickers.Rarity;
using RewardType = Fieldora.Gacha2.Reward.Types;

namespace Fieldora;

public sealed partial class Gacha2ChestOpen
{
    public const string FlashRange = "Range:Flash";
    public const string FlashEvent = "Event:Flash";
    public const string NameEvent = "Event:ShowUI1";
    public const string DetailsEvent = "Event:ShowUI2";
    public const string CanSkipEvent = "Event:CanSkip";

    private const int LegendaryCoins = 100_000;
    private const string TextPrefix = "TXT_Menu_GachaReveal_";

    private ChestOpening? opening;
    private Prize prize = null!;

    private bool IsUnlockChest => opening?.Chest.Type == Gacha2.Types.Unlock;

    /// <summary>
    /// Gives the model, panel and effect for the present prize, worked out anew on each read. Coins
    /// count as Legendary from 100,000, so 99,999 is still Epic. A trophy or cup is Epic from an
    /// unlock chest and Legendary from another. A player card has no model here, as fePlayer shows
    /// it.
    /// </summary>
    private (SceneObject? Model, UIElement Panel, Rarity Rarity) Presentation => prize.Type switch
    {
        RewardType.Player => (null, uiXPAndCardCount, prize.Card!.plrSetup.stickerRarity),
        RewardType.Coins => (CoinPrefabGo, gridCoins, prize.Coins >= LegendaryCoins ? Rarity.Legendary : Rarity.Epic),
        RewardType.WorldTrophy => (worldTrophyPrefabGo, gridUnlock, IsUnlockChest ? Rarity.Epic : Rarity.Legendary),
        RewardType.LeagueCup => (leagueCupPrefabGo, gridUnlock, IsUnlockChest ? Rarity.Epic : Rarity.Legendary),
        _ => (coinDoublerPrefabGo, gridCoinDoubler, Rarity.Epic),
    };

    public static bool shouldShowPullCount() => true;

    private IEnumerator showPulls(ChestOpening first)
    {
        // Append makes a new sequence and leaves the queue as it is. A first chest of 3 pulls with
        // one of 2 waiting gives 5, and BeginPull then takes off one at a time.
        SetPullsRemaining(queue.Append(first).Sum(given => given.Chest.NumPulls));
        // TryDequeue sets opening to null when the queue is empty, which ends the loop. Chests
        // that Reveal adds meanwhile are picked up here too.
        for (opening = first; opening != null; queue.TryDequeue(out opening))
        {
            // Before it is next drawn, or the last reveal's darkened end would flash up.
            ballLandingTimeline.Time = 0;
            ballLandingTimeline.Step();
            uiPullCount.SetVisible(shouldShowPullCount());
            while (opening.HasPullsLeft)
            {
                BeginPull(opening);
                while (!skip)
                {
                    yield return null;
                }
            }

            opening.Finish();
        }

        // This also stops the present routine, but with no yield after it the code still runs on
        // to the next call.
        HideImmed(true);
        Skerrow.DequeueAndShow();
    }

    private void BeginPull(ChestOpening chest)
    {
        ClearStage();
        // Later pulls of a chest play only the flash range; the first one uses the timeline that
        // showPulls has just rewound.
        if (chest.PullsShown > 0)
        {
            ballLandingTimeline.PlayRange(FlashRange, forceUpdate: true);
        }

        (skip, canSkip) = (false, false);
        prize = chest.NextPrize();
        SetPullsRemaining(pullsRemaining - 1);
        Describe(chest.Chest);
        AudioEvents.Post("UI/Chest_Fall");
    }

    private void ClearStage()
    {
        ParkPlayer();
        // A card animation still running would go on writing the last card's numbers over the next
        // one.
        killCorouts();
        showRarity(Rarity.None);
        UIElement?[] panels = [uiXPAndCardCount, txtBlPlayerName, xpGrid, gridCoins, gridUnlock, gridCoinDoubler];
        foreach (UIElement? panel in panels)
        {
            panel?.SetVisible(false);
        }

        foreach (SceneObject model in (SceneObject[])[CoinPrefabGo, worldTrophyPrefabGo, leagueCupPrefabGo, coinDoublerPrefabGo])
        {
            model.SetActive(false);
        }
    }

    private void Describe(Gacha2 chest)
    {
        switch (prize.Type)
        {
            case RewardType.Player:
                DescribeCard(prize.Card!);
                break;
            case RewardType.Coins:
                UIHelp.SetTextWithCurrency(txtBlCoins, $"{prize.Coins}@");
                break;
            // The condition covers both prize types. Other chests fall to the next case, which
            // names the chest as a tournament win.
            case RewardType.WorldTrophy or RewardType.LeagueCup when IsUnlockChest:
                string mode = prize.Type == RewardType.WorldTrophy ? "WORLD TROPHY" : "LEAGUE CUP";
                UIHelp.SetTextMgrMsg(txtBlUnlock, $"{TextPrefix}[{mode} UNLOCKED]");
                break;
            case RewardType.WorldTrophy or RewardType.LeagueCup:
                UIHelp.SetText(txtBlUnlock, _Global.TextMsg(TextPrefix + "[TOURNAMENT WIN]", chest.DisplayName));
                break;
        }
    }

    /// <summary>
    /// Events with no name or an unknown one change nothing, and the timeline continues.
    /// </summary>
    private TimelineEventCallbackData.ReturnType ballLandingEventCallback(TimelineEventCallbackData cbData)
    {
        switch (cbData.TimelineEvent?.Name)
        {
            case FlashEvent:
                Unveil();
                break;
            case NameEvent:
                txtBlPlayerName.SetVisible(prize.Card != null);
                break;
            case DetailsEvent:
                Presentation.Panel.SetVisible(true);
                if (prize.Card is { } card)
                {
                    startCorout(Corouts.Anim, anim(card));
                }

                break;
            case CanSkipEvent:
                // Clicks before this point are ignored, so the range played for later pulls has to
                // raise this event as well.
                canSkip = true;
                break;
        }

        return TimelineEventCallbackData.ReturnType.Continue;
    }

    private void Unveil()
    {
        (SceneObject? model, _, Rarity rarity) = Presentation;
        model?.SetActive(true);
        showRarity(rarity);
        AudioEvents.Post("UI/Chest_Burst");
        AudioEvents.Post($"UI/Reveal_{rarity}");
        if (prize.Card != null)
        {
            // From here OnLateFrame puts the player at the anchor instead of the parked position;
            // ClearStage parks him again.
            hidePlr = false;
            // Only Rare and Epic draw a variant; a Legendary card plays
            // Sticker_Reveal_Legendary_01.
            int variant = rarity is Rarity.Rare or Rarity.Epic ? Rng.Range(1, 3) : 1;
            fePlayer.PlayAnim($"Sticker_Reveal_{rarity}_0{variant}", 0, false);
        }
    }

    /// <summary>
    /// Turns off the effects and then starts one from its beginning; None only clears. The rarity's
    /// number is the index, so rarityTimelineGos must follow the order of the enum.
    /// </summary>
    private void showRarity(Rarity rarity)
    {
        Array.ForEach(rarityTimelineGos, effect => effect.SetActive(false));
        if (rarity != Rarity.None)
        {
            SceneObject effect = rarityTimelineGos[(int)rarity];
            effect.GetComponent<TimelineController>()!.Time = 0;
            effect.SetActive(true);
        }
    }
}
