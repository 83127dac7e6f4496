/*
 * Turns a release into a transition with a landing action. dropCarry records the carried card,
 * then picks the target slot, the strip or the player's own slot as the destination. The line-up
 * changes only in the landing actions Place, Swap and Bench, which work from MovedCard because the
 * figures may have been reused by then. Their changes set saveOnExit.
 */
using static Fieldora.SquadPlayer;

namespace Fieldora;

// Where a released player goes, and what that does to the line-up once he has landed.
public sealed partial class GameMenuSquad
{
    /// <summary>How far in front of his slot the ground can lie under a click on a player.</summary>
    private const float SlotReach = 1.4f;

    private void dropCarry()
    {
        if (SrcCarrySquadPlr is not { } source)
        {
            return;
        }

        AudioEvents.Post("UI/ManagePlayer_Drop");
        AudioEvents.Post(CarryingSound, AudioAction.Stop);
        // Recorded before any state changes, so the landing action still knows who was carried.
        var carried = new MovedCard(source);
        if (DstCarrySquadPlr is { } target)
        {
            DropOnSlot(carried, target);
        }
        else if (!source.OnPitch)
        {
            // A strip player released over no slot goes back to his own figure, and the line-up is
            // untouched.
            initCarryTrans(CarryTransitions.DropToScroll, source.Transform.Position, source, () => landedPlr = source);
        }
        else if (IsHeldOverPitch(source))
        {
            // Back to his own slot. With the pitch edge at 0, a slot at depth 1 lowers the limit
            // to -0.4, so a release at -0.3 still counts as pitch; a slot at depth 5 leaves the
            // limit at 0.
            initCarryTrans(CarryTransitions.DropToPitch, source.Transform.Position, null, () => ReturnToSlot(carried));
        }
        else
        {
            // The insert figure takes on the player's looks so that the drop has somewhere to
            // land; he leaves the line-up only in Bench.
            ScrollInsertPlr.InitPlrAndState(source.PlrSetup, States.ScrollDrop, false);
            initCarryTrans(CarryTransitions.DropToScroll, ScrollInsertPlr.Transform.Position, ScrollInsertPlr, () => Bench(carried));
        }
    }

    /// <summary>A player's own slot counts as pitch, although the keeper's reaches over the edge.</summary>
    private bool IsHeldOverPitch(SquadPlayer source) =>
        carryPitchPos.Z >= MathF.Min(pitchFrontZ, source.Transform.Position.Z - SlotReach);

    private void DropOnSlot(MovedCard carried, SquadPlayer target)
    {
        // Null for a player from the pitch; it also tells the swap below which side needs
        // preparing.
        SquadPlayer? leftInStrip = carried.From.OnPitch ? null : carried.From;
        target.EnableRarity(carried.Rarity);
        if (target.PlrSetup == null)
        {
            initCarryTrans(CarryTransitions.DropToPitch, target.Transform.Position, leftInStrip, () => Place(carried, target));
            return;
        }

        // Taken before the target changes state, so that Swap knows who has to leave.
        var displaced = new MovedCard(target);
        target.SetState(States.PitchSwapDst, carried.Rarity);
        initCarryTrans(CarryTransitions.DropToPitch_Swap, target.Transform.Position, leftInStrip, () => Swap(carried, displaced));
        if (leftInStrip == null)
        {
            carried.From.SetState(States.PitchSwapSrc);
        }
        else
        {
            scrollTransSwapPlr = target;
        }
    }

    private void Place(MovedCard carried, SquadPlayer target)
    {
        if (carried.From.OnPitch)
        {
            // Nobody takes over the old slot, so it has to be emptied; in a swap the displaced
            // player fills it instead.
            Stickers.UnrecruitUserSticker(carried.From.PitchPlrIndex, false);
            showPitchSwapDstFX(carried.Rarity, target.Transform.Position);
        }
        else
        {
            selectableScrollPlrInds.Remove(carried.Card);
            showScrollSwapSrcFX(carried.Rarity, target.Transform.Position);
        }

        Recruit(carried, target);
        QueueSpeech(Skerrow.Speeches.new_AssigningPlayers2);
        landedPlr = target;
        ShakeCamera();
    }

    private void Swap(MovedCard carried, MovedCard displaced)
    {
        (SquadPlayer source, SquadPlayer target) = (carried.From, displaced.From);
        if (source.OnPitch)
        {
            // The two players trade slots, and the carried one is recruited at the end of the
            // method.
            Recruit(displaced, source);
            showPitchSwapDstFX(carried.Rarity, source.Transform.Position);
            showPitchSwapDstFX(displaced.Rarity, target.Transform.Position);
            landedPlr = target;
            ShakeCamera();
        }
        else
        {
            // The strip has let the card go already, unless the screen was left in the drop's first moments.
            selectableScrollPlrInds.Remove(carried.Card);
            // Must run before the carried player is recruited below, because it empties the slot
            // by index and would otherwise remove the newcomer.
            Bench(displaced);
        }

        Recruit(carried, target);
        QueueSpeech(Skerrow.Speeches.new_AssigningPlayers2);
    }

    private void ReturnToSlot(MovedCard carried)
    {
        // The line-up has not changed, so there is nothing to save.
        showPitchSwapDstFX(carried.Rarity, carried.From.Transform.Position);
        landedPlr = carried.From;
    }

    private void Bench(MovedCard player)
    {
        Stickers.UnrecruitUserSticker(player.From.PitchPlrIndex, false);
        // The list position is worked out at landing, from the list as it then stands.
        selectableScrollPlrInds.Insert(calcSelectableScrollInsertInd(player.Card), player.Card);
        saveOnExit = true;
    }

    private void Recruit(MovedCard player, SquadPlayer slot)
    {
        // Team and player come from the record, not from the figure, which is why Swap can recruit
        // in both directions without losing anyone.
        Stickers.RecruitUserSticker(player.Team, player.Player, slot.PitchPlrIndex, false);
        saveOnExit = true;
    }

    /// <summary>What a figure showed at the moment of the drop; it may show somebody else by the landing.</summary>
    private sealed class MovedCard(SquadPlayer from)
    {
        /// <summary>
        /// The figure itself, whose slot index is read at landing; the values below are copied when
        /// the record is made.
        /// </summary>
        public SquadPlayer From { get; } = from;

        public int Card { get; } = from.CollectablePlrIndex;

        public int Team { get; } = from.SrcTeamIndex;

        public int Player { get; } = from.SrcPlrIndex;

        public Stickers.Rarity Rarity { get; } = from.Rarity;
    }
}
