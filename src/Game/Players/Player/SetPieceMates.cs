/*
 * Fills the places for a restart in two stages: PlaceMates first pairs free team-mates with spots
 * claimed from the area, and only then does TakeSetPiecePlace send them off. Keeping the stages
 * apart lets a throw-in drop surplus mates before anyone has been moved.
 */
using static Fieldora.PlayerSetup;

namespace Fieldora;

public partial class Player
{
    /// <summary>
    /// Sends team-mates to their places for a restart, and returns them with the best shooting position first;
    /// kick-offs and penalties have no such places.
    /// </summary>
    public AITargetList? GetSetPieceMates(
        SetPieceTypes type, Vector3 pos, int minCount, int maxCount,
        List<Player>? excludePlrs = null, bool forDefend = false, float? defendNearGoalZ = null)
    {
        // When defending, the area is built for the other side and defendNearGoalZ is not passed
        // on.
        if (SetPieceArea.For(type, pos, forDefend ? teamOther : teamThis, forDefend ? null : defendNearGoalZ) is not { } area)
        {
            return null;
        }

        var placed = new List<(Player Mate, Vector3 Spot)>();
        // Forwards and midfielders claim spots first here, and defenders get what is left. The
        // second pass sees everybody again, so PlaceMates skips those already placed.
        bool defendersWaitTheirTurn = type is SetPieceTypes.FreeKick or SetPieceTypes.Corner;
        PlaceMates(withDefenders: !defendersWaitTheirTurn);
        if (defendersWaitTheirTurn)
        {
            PlaceMates(withDefenders: true);
        }

        // With five placed and a minCount of 2, only the two nearest to their spots go. minCount
        // has no effect on other restarts.
        if (type == SetPieceTypes.ThrowIn && placed.Count > minCount)
        {
            placed = [.. placed.OrderBy(place => place.Mate.SqDistXZTo(place.Spot)).Take(minCount)];
        }

        var targets = new AITargetList();
        foreach ((Player mate, Vector3 spot) in placed)
        {
            targets.list.Add(mate.TakeSetPiecePlace(spot));
        }

        targets.SortByScore();
        return targets;

        void PlaceMates(bool withDefenders)
        {
            foreach (Player mate in teamThis.players)
            {
                if (placed.Count < maxCount && mate != this && mate.IsFreeForSetPiece(withDefenders)
                    && excludePlrs?.Contains(mate) != true && !placed.Exists(place => place.Mate == mate)
                    && area.TryClaimSpot(out Vector3 spot))
                {
                    placed.Add((mate, spot));
                }
            }
        }
    }

    private bool IsFreeForSetPiece(bool withDefenders) =>
        canPlay && !teamThis.IsPlayerPendingOrActiveSub(this)
        && (formationPlrType is PlayerTypes.Forward or PlayerTypes.Midfielder
            || (withDefenders && formationPlrType == PlayerTypes.Defender));

    private AITarget TakeSetPiecePlace(Vector3 spot)
    {
        // Taken first, because CheckExtents may shift him.
        float distance = MathF.Sqrt(SqDistXZTo(spot));
        EnableAIControl(false);
        useOldMoveToTarget = false;
        CheckExtents(fix: true);
        SetTargetPos(spot);
        PlayerStateSet(PlayerStates.MoveToTarget);
        // Queued behind the run, so he warms up once he has reached his place.
        PlayerStateQueue(PlayerStates.Warmup);
        return new AITarget { plr = this, pos = spot, score = teamThis.CalcShotScore(spot), dist = distance };
    }
}
