/*
 * Orders the collectable cards and flips the strip over when the player picks another order.
 * sortCollectablePlrInds works out a pending order, which is either adopted at once or handed to
 * the animSortedScroll routine. The routine waits for a running drop, tilts the figures away,
 * adopts the order at the midpoint, where Refresh rebuilds the lists, and tilts them back.
 * scrollSortAnimState refuses new sorts until EndFlip has reset it. The insert positions used by
 * the strip lists come from the adopted order, not the pending one.
 */
using System.Collections;
using static Kivo.EasingFunctions.EaseType;

namespace Fieldora;

public sealed partial class GameMenuSquad
{
    public UIGrid gridSort = null!;

    /// <summary>At this tilt the figures are hidden behind their platforms.</summary>
    private const float TurnedAwayDegrees = 160;

    private const float EdgeOnDegrees = 67;
    private const float LabelFlipDegrees = -90;

    /// <summary>
    /// The option control's index points into this array, so its order is also the order of the
    /// choices.
    /// </summary>
    private static readonly ScrollSort[] OfferedSorts =
        [ScrollSort.Position, ScrollSort.Rarity, ScrollSort.Rating, ScrollSort.Upgrades];

    private readonly XUIOption sortOpt = new();
    private int[] sortedCollectablePlrInds = [];
    private int[] pendingSortedCollectablePlrInds = [];
    private ScrollSortAnimState scrollSortAnimState;
    private ScrollSort currScrollSort = ScrollSort.Invalid;

    /// <summary>
    /// A sort that is not offered, such as Invalid, gives -1 and falls back to the first choice.
    /// </summary>
    private int SortOptionIndex => Math.Max(Array.IndexOf(OfferedSorts, currScrollSort), 0);

    /// <summary>
    /// Tuples compare item by item, so later items only break ties. Negated values put the highest
    /// first: a total of 80 becomes -80 and comes before -75. Upgrades puts cards that can be
    /// upgraded in front.
    /// </summary>
    private static (int, int, int, int) SortKey(ScrollSort sort, PlayerSetup player)
    {
        int position = (int)player.PlayerType();
        int strongest = -player.CalcCardStatsTotalDisplayOnly(player.InGameStickerRank2);
        int rarest = -(int)player.stickerRarity;
        return sort switch
        {
            ScrollSort.Position => (0, position, strongest, rarest),
            ScrollSort.Rarity => (0, rarest, position, strongest),
            ScrollSort.Rating => (0, strongest, rarest, position),
            ScrollSort.Upgrades => (player.CanUpgrade() ? 0 : 1, strongest, rarest, position),
            _ => default,
        };
    }

    private void initSort()
    {
        sortedCollectablePlrInds = pendingSortedCollectablePlrInds = [.. Enumerable.Range(0, nCollectablePlrs)];
        // No refresh is asked for here, because init runs a full one straight afterwards.
        sortCollectablePlrInds(GameOptions.SquadScrollSort, true, false);
        initSortOpts();
    }

    private void initSortOpts()
    {
        sortOpt.AllowLoop = true;
        sortOpt.Bind(
            gridSort.SceneObject, SortOptionIndex,
            Array.ConvertAll(OfferedSorts, sort => _Global.TextMsg($"TXT_[SQUAD SORT {sort}]")));
    }

    private void onChangeLanguage() => initSortOpts();

    private int getSortedCollectablePlrInd(int ind) => sortedCollectablePlrInds[ind];

    private CollectablePlayerData getSortedCollectablePlr(int ind) => shopStore.GetCollectablePlayer(getSortedCollectablePlrInd(ind));

    private int calcSelectableScrollInsertInd(int cpi) => SortedInsertIndex(selectableScrollPlrInds, cpi);

    private int calcUnselectableScrollInsertInd(int cpi) => SortedInsertIndex(unselectableScrollPlrInds, cpi);

    /// <summary>
    /// The list must already be in sorted order, as counting stops at the first card that ranks
    /// later. With ranks 2, 5 and 9 in the list, a card of rank 6 goes in at index 2; an empty list
    /// gives 0.
    /// </summary>
    private int SortedInsertIndex(List<int> cards, int card)
    {
        int rank = Array.IndexOf(sortedCollectablePlrInds, card);
        return cards.TakeWhile(other => Array.IndexOf(sortedCollectablePlrInds, other) < rank).Count();
    }

    /// <summary>A choice made during a flip is refused, and so comes round again until that has ended.</summary>
    private void UpdateSortChoice()
    {
        ScrollSort chosen = OfferedSorts[sortOpt.Update()];
        if (chosen != currScrollSort)
        {
            sortCollectablePlrInds(chosen, false, true);
        }
    }

    /// <summary>Answers whether the order changed.</summary>
    private bool sortCollectablePlrInds(ScrollSort mode, bool immed, bool immedRefresh)
    {
        if (scrollSortAnimState != ScrollSortAnimState.None)
        {
            return false;
        }

        // Recorded even if the order turns out the same, or UpdateSortChoice would ask for this
        // sort again in every frame.
        currScrollSort = mode;
        if (mode is >= ScrollSort.None and <= ScrollSort.Upgrades)
        {
            // OrderBy is stable, so cards with equal keys stay in catalogue order.
            pendingSortedCollectablePlrInds =
                [.. Enumerable.Range(0, nCollectablePlrs).OrderBy(card => SortKey(mode, PlayerOf(card)!))];
        }

        bool changed = !pendingSortedCollectablePlrInds.SequenceEqual(sortedCollectablePlrInds);
        if (changed && immed)
        {
            AdoptPendingOrder(immedRefresh);
        }
        else if (changed)
        {
            StartRoutine(nameof(animSortedScroll));
        }

        return changed;
    }

    private void AdoptPendingOrder(bool refresh)
    {
        sortedCollectablePlrInds = pendingSortedCollectablePlrInds;
        if (refresh)
        {
            // The strip lists were built in the old order, so they must be filled again from
            // scratch.
            Refresh(true);
        }
    }

    private IEnumerator animSortedScroll()
    {
        scrollSortAnimState = ScrollSortAnimState.Pending;
        // Adopting an order rebuilds the lists and slots, which a drop in progress is still
        // working with.
        while (carryTrans != CarryTransitions.None)
        {
            yield return null;
        }

        scrollSortAnimState = ScrollSortAnimState.Animating;
        // Runs from 0 to 1 in 0.5 seconds, halts there for the change of cards, and returns to 0
        // in 0.4.
        var flip = new Easer(BackEaseOut, BounceEaseOut, 0, 1, 0, 0.5f, 0.4f, pauseMid: true);
        bool layersFixed = false;
        while (!flip.completed)
        {
            updateSortedScrollRots(flip.Update());
            // Done once per flip, in the first frame where the tilt reaches 67 degrees.
            if (!layersFixed && scrollPlrXRot >= EdgeOnDegrees)
            {
                Array.ForEach(scrollPlrs, figure => figure.FixLayersForSortTransition());
                layersFixed = true;
            }

            yield return null;
            // Tested after the yield, so the figures have had a frame turned away before their
            // cards change. Without the call to continue, the easer would stay paused and the loop
            // would not end.
            if (flip.isPausedAtMidway)
            {
                AdoptPendingOrder(refresh: true);
                flip.ContinueFromMidway();
            }
        }

        EndFlip();
    }

    private void EndFlip()
    {
        scrollSortAnimState = ScrollSortAnimState.None;
        updateSortedScrollRots(0);

        // A figure that kept its card has not been set up again, and still has the layers of the flip.
        Array.ForEach(scrollPlrs, figure => figure.SetState(figure.State));
    }

    private void updateSortedScrollRots(float t)
    {
        // The easing overshoots 1, which carries the figures a little past 160 degrees; the labels
        // are clamped and stop at -90.
        scrollPlrXRot = Maths.LerpUnclamped(saveScrollPlrXRot, TurnedAwayDegrees, t);
        foreach (SquadPlayerUI2D label in scrollPlrUI2Ds)
        {
            label.Element.Rotation = new Vector3(LabelFlipDegrees * Maths.Clamp01(t), 0, 0);
        }
    }

    private void cancelScrollSortAnim(bool onExit)
    {
        if (scrollSortAnimState == ScrollSortAnimState.None)
        {
            return;
        }

        // The routine is stopped first, so it cannot go on to adopt the order itself. If it was
        // already past the midpoint, adopting again just assigns the same array.
        StopRoutine(nameof(animSortedScroll));
        AdoptPendingOrder(refresh: !onExit);
        ReInitOnActivateMenu |= onExit;
        // The stopped routine no longer reaches its own call, and until the state is None any new
        // sort is refused, including the one OnActivateMenu makes next.
        EndFlip();
    }
}
