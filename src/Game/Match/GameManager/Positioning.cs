/*
 * Chooses who takes a set piece and sends the other players to sensible places. Takers are picked
 * by player type first and by distance second. Players who stand too close to a point are moved
 * into a ring around it, within the quadrants that fit on the pitch, and defenders are spread over
 * attackers in the same way. Players without a part in the set piece go to the centre of their
 * tactical area.
 */
namespace Fieldora;

// Who takes a set piece, and where everybody else goes.
public sealed partial class GameManager
{
    private static readonly Vector2 WideSupportSpread = new(5, 7);

    /// <summary>
    /// The order of the types is the order of preference. A set piece type not listed here gives an
    /// empty list and so null, as does a side with nobody available; ChooseTaker then falls back on
    /// the first player.
    /// </summary>
    public Player? ChooseSetPiecePlayerThisTeam(int teamId, SetPieceTypes setPieceType, Vector3 pos)
    {
        const PlayerSetup.PlayerTypes Forward = PlayerSetup.PlayerTypes.Forward;
        const PlayerSetup.PlayerTypes Midfielder = PlayerSetup.PlayerTypes.Midfielder;
        const PlayerSetup.PlayerTypes Defender = PlayerSetup.PlayerTypes.Defender;
        List<PlayerSetup.PlayerTypes> preferred = setPieceType switch
        {
            SetPieceTypes.KickOff or SetPieceTypes.Penalty => [Forward, Midfielder, Defender],
            SetPieceTypes.GoalKick => [PlayerSetup.PlayerTypes.Goalie],
            SetPieceTypes.Corner => [Midfielder, Forward, Defender],
            SetPieceTypes.ThrowIn or SetPieceTypes.FreeKick => [Midfielder, Defender, Forward],
            _ => [],
        };
        List<Player> nearest = [];
        FindNearestPlayersByTypeForSetPiece(preferred, Globals.teams[teamId], pos, nearest);
        return nearest.FirstOrDefault();
    }

    /// <summary>
    /// Flipping the lowest bit turns side 0 into 1 and 1 into 0, so the id must be one of these
    /// two.
    /// </summary>
    public Player? ChooseSetPiecePlayerOtherTeam(int teamId, SetPieceTypes setPieceType, Vector3 pos) =>
        ChooseSetPiecePlayerThisTeam(teamId ^ 1, setPieceType, pos);

    /// <summary>Adds the available players of the first type that has any, nearest first.</summary>
    public void FindNearestPlayersByTypeForSetPiece(
        List<PlayerSetup.PlayerTypes> plrTypes, Team team, Vector3 pos, List<Player> plrs)
    {
        // Type outranks distance: at a corner, a midfielder 40 away is chosen before a forward 2
        // away. Later types are looked at only when nobody of the earlier ones is available.
        foreach (PlayerSetup.PlayerTypes type in plrTypes)
        {
            List<Player> available = team.players.FindAll(
                p => p.formationPlrType == type && p.canPlay && !team.IsPlayerPendingOrActiveSub(p));
            if (available.Count > 0)
            {
                // Appends to the caller's list, so pass an empty one if its first entry is to be
                // the nearest player.
                plrs.AddRange(available.OrderBy(player => Vector3.DistanceSquared(PositionOf(player), pos)));
                return;
            }
        }
    }

    /// <summary>The quadrants round a point, clockwise from +z, in which the outer radius stays on the pitch.</summary>
    public List<int> GetAwayFromValidQuads(Vector3 fromPos, float minRadius, float maxRadius)
    {
        // Clamped first, because a point off the pitch could rule out every quadrant.
        Vector3 centre = Player.ClampToPitch(fromPos).WithY(0);
        // Two neighbouring directions that fit make the quadrant between them fit on a rectangular
        // pitch. Only the outer radius matters: 3 from the east touchline with a radius of 5,
        // quadrants 0 and 1 drop out.
        bool north = Player.IsOnPitch(centre + Vector3.Forward * maxRadius);
        bool east = Player.IsOnPitch(centre + Vector3.Right * maxRadius);
        bool south = Player.IsOnPitch(centre + Vector3.Back * maxRadius);
        bool west = Player.IsOnPitch(centre + Vector3.Left * maxRadius);
        (int Quadrant, bool Fits)[] quadrants = [(0, north && east), (3, north && west), (1, south && east), (2, south && west)];
        return [.. quadrants.Where(q => q.Fits).Select(q => q.Quadrant)];
    }

    public void MovePlayersAwayFrom(
        Vector3 fromPos, float minRadius, float maxRadius, List<Player>? excludePlrs, bool keepWithinMaxRadius)
    {
        Vector3 centre = Player.ClampToPitch(fromPos).WithY(0);
        // Worked out once and shared, as the centre is the same for all players.
        List<int> quadrants = GetAwayFromValidQuads(centre, minRadius, maxRadius);
        ForEachPlayer(player =>
        {
            if (excludePlrs?.Contains(player) != true)
            {
                MovePlayerAwayFrom(player, centre, minRadius, maxRadius, quadrants, keepWithinMaxRadius: false);
            }
        });
    }

    public void MovePlayerAwayFrom(
        Player plr, Vector3 fromPos, float minRadius, float maxRadius, List<int>? validQuads, bool keepWithinMaxRadius)
    {
        // A caller that passes its own quadrants must also pass the clamped, flat point they were
        // worked out for.
        if (validQuads == null)
        {
            fromPos = Player.ClampToPitch(fromPos).WithY(0);
            validQuads = GetAwayFromValidQuads(fromPos, minRadius, maxRadius);
        }

        float distance = FlatDistance(PositionOf(plr), fromPos);
        bool misplaced = distance < minRadius || (keepWithinMaxRadius && distance > maxRadius);
        // With no quadrant left there is nowhere to go, and the player stays. Keepers hold their
        // place and a sliding tackle is not interrupted.
        if (!misplaced || validQuads.Count == 0 || IsKeeper(plr) || plr.IsInPlayerState(Player.PlayerStates.TackleSliding, true))
        {
            return;
        }

        // Quadrant 2 with a draw of 45 gives 225 degrees, which is south-west. The draw stops 1
        // degree short of the quadrant's edges.
        float angle = validQuads[Rng.Range(0, validQuads.Count)] * 90 + Rng.Range(1f, 89f);
        SendTo(plr, fromPos + DirectionOf(angle) * Rng.Range(minRadius, maxRadius), "AwayFrom");
        plr.PlayerStateQueue(Player.PlayerStates.None);
    }

    /// <summary>Sends a side's outfield players who have no part in the set piece to their areas, and returns them.</summary>
    public List<Player> MoveNonSpTargetsToSupport(
        Team team, bool defending, AITargetList? teamSpTargets, float xr, float zr,
        float? defendNearGoalZ, List<Player>? excludePlrs)
    {
        // A player counts as spare if he is not the taker, a goalkeeper, excluded by the caller or
        // already a target. Without a target list, that last test is passed by all.
        List<Player> spare = team.players.FindAll(player =>
            player != spPlr
            && player.setup.subtype != PlayerSetup.PlayerSubtypes.goalkeeper
            && excludePlrs?.Contains(player) != true
            && (teamSpTargets == null || teamSpTargets.TargetIndex(player) < 0));
        foreach (Player player in spare)
        {
            string targetName = defending ? "AreaCentre" : "AreaCentre(defNearZ clamp)";
            SendToArea(player, new Vector2(xr, zr), defending ? null : defendNearGoalZ, targetName);
        }

        return spare;
    }

    /// <summary>Spreads the defenders over the attackers, one each in turn.</summary>
    public void InitDefendersMarking(
        AITargetList? defenders, AITargetList? attackers, float minRadius, float maxRadius, Player? nearGoalDefender)
    {
        // Also keeps the remainder below from dividing by zero.
        if (defenders == null || attackers == null || attackers.NumTargets() == 0)
        {
            return;
        }

        for (int i = 0; i < defenders.NumTargets(); i++)
        {
            Player defender = defenders.Target(i)!.plr;
            if (defender != nearGoalDefender)
            {
                // Wraps round when defenders outnumber attackers: five on three mark 0, 1, 2, 0,
                // 1. The defender near the goal is passed over but still uses up his turn.
                // Quadrants are left null because each attacker is a new centre, and defenders
                // beyond the outer radius are drawn in as well.
                MovePlayerAwayFrom(defender, attackers.Target(i % attackers.NumTargets())!.pos, minRadius, maxRadius, null, true);
            }
        }
    }

    private static void SendToArea(Player player, Vector2 spread, float? lastDefenderZ, string targetName)
    {
        player.useOldMoveToTarget = false;
        Vector3 spot = player.aiTactics.GetCentreOfAreaPos(true, player.teamThis.attackDepth, spread.X, spread.Y, lastDefenderZ);
        SendToWarmUpAt(player, spot, targetName);
    }

    /// <summary>A side with nobody of a fitting type leaves the set piece to its first player.</summary>
    private Player ChooseTaker(Team team, SetPieceTypes type, Vector3 spot) =>
        ChooseSetPiecePlayerThisTeam(team.playIndex, type, spot) ?? team.players[0];

    /// <summary>Sends everybody upfield who is not waiting for the keeper's kick or throw.</summary>
    private void SendOthersToSupport() => ForEachPlayer(player =>
    {
        // A negative index means the player is not a target. If there is no target list at all,
        // the comparison with null is false and nobody is sent.
        if (player != spPlr && spTargets?.TargetIndex(player) < 0)
        {
            SendToArea(player, WideSupportSpread, null, "AreaCentre");
        }
    });
}
