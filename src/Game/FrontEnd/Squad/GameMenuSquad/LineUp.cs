/*
 * Keeps the line-up and the two strip lists in step with the sticker collection. Refresh reads the
 * slots, works out boosts and rating, shows the slots, and last sorts the remaining cards into
 * owned and not owned. The lists follow the order held in sortedCollectablePlrInds, so a change of
 * that order calls for a refresh from scratch. WhichList answers where a card is now, and
 * updateSquadBoostStatus previews a line-up during a carry without changing assignedColPlrInds.
 */
namespace Fieldora;

// Cards are known by their index in the catalogue's list of collectable players.
public sealed partial class GameMenuSquad
{
    private const int SlotCount = Stickers.NumPlayerStickers;
    private const int NoCard = -1;
    /// <summary>
    /// Differs from any card index and from NoCard, so after a reset even an empty slot (-1 against
    /// -999) counts as changed and is set up again.
    /// </summary>
    private const int SlotNotRead = -999;

    private readonly SquadPlayer[] squadPlrs = new SquadPlayer[SlotCount];
    private readonly SquadPlayerUI2D[] pitchPlrUI2Ds = new SquadPlayerUI2D[SlotCount];
    private readonly int[] assignedColPlrInds = new int[SlotCount];

    /// <summary>Owned cards that are not on the pitch, in sort order.</summary>
    private readonly List<int> selectableScrollPlrInds = [];

    /// <summary>Cards that are not owned, in sort order.</summary>
    private readonly List<int> unselectableScrollPlrInds = [];

    public void OnPlayerUpgraded(PlayerSetup plrSetup)
    {
        // Slot -1 means that no player is being tried in a slot. This call also redraws the pitch
        // labels, so only the strip label is left to do.
        updateSquadBoostStatus(-1, null, true);
        Array.Find(scrollPlrUI2Ds, label => label.SquadPlr?.PlrSetup == plrSetup)?.InitConfig();
    }

    public SquadPlrLists WhichList(int colPlrInd) => WhichList(colPlrInd, out _);

    public SquadPlrLists WhichList(SquadPlayer squadPlr) => WhichList(squadPlr, out _);

    public SquadPlrLists WhichList(int colPlrInd, out int ind)
    {
        // The negative test comes first because -1 would otherwise match an empty slot in
        // assignedColPlrInds. On a hit, ind is the position within the list returned; otherwise it
        // is -1.
        ind = -1;
        return colPlrInd < 0 ? SquadPlrLists.None
            : (ind = Array.IndexOf(assignedColPlrInds, colPlrInd)) >= 0 ? SquadPlrLists.Pitch
            : (ind = selectableScrollPlrInds.IndexOf(colPlrInd)) >= 0 ? SquadPlrLists.ScrollSelectable
            : (ind = unselectableScrollPlrInds.IndexOf(colPlrInd)) >= 0 ? SquadPlrLists.ScrollUnselectable
            : SquadPlrLists.None;
    }

    public SquadPlrLists WhichList(SquadPlayer squadPlr, out int ind)
    {
        if (squadPlr.CollectablePlrIndex >= 0)
        {
            return WhichList(squadPlr.CollectablePlrIndex, out ind);
        }

        // A figure without a card can still be an empty slot, so it is looked up by reference.
        ind = Array.IndexOf(squadPlrs, squadPlr);
        return ind >= 0 ? SquadPlrLists.Pitch : SquadPlrLists.None;
    }

    private void CreateSlots()
    {
        for (int slot = 0; slot < SlotCount; slot++)
        {
            squadPlrs[slot] = squadPlrsParentGo.Part<SquadPlayer>($"SquadPlayer:{slot}");
            squadPlrs[slot].Init();
            squadPlrs[slot].PitchPlrIndex = slot;
            // Slot 0 uses the source label itself, and the others get copies of it.
            pitchPlrUI2Ds[slot] = slot == 0 ? srcSquadPlayerUI2D : CopyLabel("");
            pitchPlrUI2Ds[slot].Name = $"PlrUI2D:{slot}";
        }
    }

    /// <summary>Reads the line-up and the owned cards from the collection, from scratch or only as far as they changed.</summary>
    private void Refresh(bool reInit)
    {
        if (reInit)
        {
            Array.Fill(assignedColPlrInds, SlotNotRead);
            selectableScrollPlrInds.Clear();
            unselectableScrollPlrInds.Clear();
        }
        else if (carryTrans != CarryTransitions.None)
        {
            // A drop still holds changes that are not applied. endCarryTrans sets carryTrans to
            // None before its own refresh, so that one gets through.
            return;
        }

        // All slots are read before the boosts are worked out, since reading can throw a card out
        // of the team.
        int[] cards = [.. Enumerable.Range(0, SlotCount).Select(ReadSlot)];
        Stickers.BoostedStatsInfo boosts = Stickers.CalcTeamBoostedStatsEligibilty(Countries.customTeamIndex, log: true);
        teamRatingBar.Init(Countries.customTeamIndex, -1, null, !reInit);
        for (int slot = 0; slot < SlotCount; slot++)
        {
            ShowSlot(slot, cards[slot], boosts.boostedByPlrInds[slot]);
        }

        FillStripLists(reInit);
    }

    /// <summary>The card in a slot. One that cannot be collected is thrown out.</summary>
    private int ReadSlot(int slot)
    {
        int[] source = Stickers.UserStickerInfo(slot);
        if (source.Contains(Stickers.unsetUserRank))
        {
            // An unset slot ends here, before its values could be looked up as a card.
            return NoCard;
        }

        int card = shopStore.CollectablePlayerIndex(source[0], source[1]);
        if (card < 0)
        {
            Stickers.UnrecruitUserSticker(slot, false);
            // The removal is only noted here; OnExitMenu writes it to storage once.
            saveOnExit = true;
        }

        return card;
    }

    private void ShowSlot(int slot, int card, int boostedBy)
    {
        SquadPlayer figure = squadPlrs[slot];
        PlayerSetup? player = PlayerOf(card);
        pitchPlrUI2Ds[slot].Init(figure);
        figure.BoostedByPlrIndex = boostedBy;
        // The same card can come with another setup object, so both are compared. An unchanged
        // slot only has its state put back.
        if (card != assignedColPlrInds[slot] || figure.PlrSetup != player)
        {
            assignedColPlrInds[slot] = card;
            figure.InitPlrAndState(player, SquadPlayer.States.PitchSelectable, true);
        }
        else
        {
            figure.SetState(SquadPlayer.States.PitchSelectable);
        }
    }

    /// <summary>
    /// Relies on assignedColPlrInds being up to date. A partial refresh adds owned cards that are
    /// in neither place, such as one just taken off the pitch, but does not remove cards that have
    /// gone onto it; ExchangeWithStrip does that for a swap.
    /// </summary>
    private void FillStripLists(bool fromScratch)
    {
        for (int place = 0; place < nCollectablePlrs; place++)
        {
            int card = getSortedCollectablePlrInd(place);
            if (assignedColPlrInds.Contains(card) || selectableScrollPlrInds.Contains(card))
            {
                continue;
            }

            CollectablePlayerData record = getSortedCollectablePlr(place);
            if (Stickers.IsOwned(record.teamIndex, record.playerIndex))
            {
                selectableScrollPlrInds.Insert(calcSelectableScrollInsertInd(card), card);
                // Matters when a card has become owned since the last full read; otherwise the
                // card is not in that list and nothing happens.
                unselectableScrollPlrInds.Remove(card);
            }
            else if (fromScratch)
            {
                unselectableScrollPlrInds.Insert(calcUnselectableScrollInsertInd(card), card);
            }
        }
    }

    private PlayerSetup? PlayerOf(int card) => card < 0 ? null : shopStore.GetCollectablePlayer(card).GetPlayerSetup();

    private bool isAnyPlrAssigned() => Array.Exists(assignedColPlrInds, static card => card >= 0);

    /// <summary>Shows the boosts and the rating that the club would have with a player in a slot.</summary>
    private void updateSquadBoostStatus(int overrPlrInd1, PlayerSetup? overrPlrSetup1, bool anim)
    {
        (int Slot, PlayerSetup? Player) first = (overrPlrInd1, overrPlrSetup1);
        (int Slot, PlayerSetup? Player) second = (-1, null);
        // A player carried from slot 3 over slot 7 makes two overrides: slot 3 gets the player of
        // slot 7, or nobody if there is none, and slot 7 gets the player passed in.
        if (SrcCarrySquadPlr is { OnPitch: true } vacated)
        {
            (first, second) = ((vacated.PitchPlrIndex, DstCarrySquadPlr?.PlrSetup), first);
            if (vacated.State == SquadPlayer.States.PitchCarried)
            {
                vacated.SetState(SquadPlayer.States.PitchCarried, doInitStateGos: false);
            }
        }
        else if (SrcCarrySquadPlr != null)
        {
            // A card carried from the strip vacates no slot, so one override is enough, and the
            // carried player replaces the one passed in.
            first.Player = SrcCarrySquadPlr.PlrSetup;
        }

        Stickers.BoostedStatsInfo boosts = Stickers.CalcTeamBoostedStatsEligibilty(
            Countries.customTeamIndex, first.Slot, first.Player, second.Slot, second.Player);
        for (int slot = 0; slot < SlotCount; slot++)
        {
            // The booster's index is set before the figure and then its label are redrawn from it.
            squadPlrs[slot].BoostedByPlrIndex = boosts.boostedByPlrInds[slot];
            squadPlrs[slot].InitBoostStates();
            pitchPlrUI2Ds[slot].InitConfig();
        }

        // Passing the previewed setups makes the bar rate the line-up being tried; Refresh passes
        // null instead.
        teamRatingBar.Init(Countries.customTeamIndex, -1, boosts.plrSetups, anim);
    }
}
