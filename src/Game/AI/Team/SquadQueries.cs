/*
 * Looks up the side's players by distance, role, id or name, and answers questions about its
 * cards. The NearestPlayerTo overloads end in Nearest, and the NearestOpponentTo versions put the
 * same question to teamOther. Searches by id run through IndexOfId, whose -1 for no match becomes
 * null in PlayingPlayerAtIndex. Substitutions change the players list, so an index into it holds
 * only until the next change; keep an id instead.
 */
using System.Runtime.InteropServices;

namespace Fieldora;

// Finding the side's players. Distances are measured in the pitch plane, and ties go to the earlier player.
public partial class Team
{
    private const int BadgeSticker = 11;

    /// <summary>
    /// The span is a view of the list's own storage, so nothing is copied, and the list must not
    /// change size during the search.
    /// </summary>
    public Player? NearestPlayerTo(Vector3 pos, out float dist, List<Player> excludes, bool fromSetPiece = false) =>
        Nearest(pos, out dist, CollectionsMarshal.AsSpan(excludes), fromSetPiece);

    public Player? NearestPlayerTo(
        Vector3 pos, out float dist, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        Nearest(pos, out dist, [exclude, exclude2], fromSetPiece);

    public Player? NearestPlayerTo(Vector3 pos, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        NearestPlayerTo(pos, out _, exclude, exclude2, fromSetPiece);

    public Player? NearestPlayerTo(
        SceneObject go, out float dist, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        NearestPlayerTo(go.Transform.Position, out dist, exclude, exclude2, fromSetPiece);

    public Player? NearestPlayerTo(SceneObject go, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        NearestPlayerTo(go, out _, exclude, exclude2, fromSetPiece);

    public Player? NearestOpponentTo(
        Vector3 pos, out float dist, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        teamOther.NearestPlayerTo(pos, out dist, exclude, exclude2, fromSetPiece);

    public Player? NearestOpponentTo(Vector3 pos, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        teamOther.NearestPlayerTo(pos, exclude, exclude2, fromSetPiece);

    public Player? NearestOpponentTo(
        SceneObject go, out float dist, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        teamOther.NearestPlayerTo(go, out dist, exclude, exclude2, fromSetPiece);

    public Player? NearestOpponentTo(SceneObject go, Player? exclude = null, Player? exclude2 = null, bool fromSetPiece = false) =>
        teamOther.NearestPlayerTo(go, exclude, exclude2, fromSetPiece);

    /// <summary>
    /// Reads a result stored on Ball and does no search, so it is only as fresh as the last filling
    /// of that array.
    /// </summary>
    public Player? NearestPlayerToBall() => Ball.NearestPlayersTo[playIndex];

    /// <summary>
    /// Flips to the other side: playIndex 0 reads entry 1, and 1 reads entry 0.
    /// </summary>
    public Player? NearestOpponentToBall() => Ball.NearestPlayersTo[playIndex ^ 1];

    /// <summary>Everybody within <paramref name="maxDist"/>, unsorted.</summary>
    public List<PlayerWithDistSq> PlayersClosestTo(Vector3 pos, float maxDist, bool fromSetPiece = false) =>
    [
        .. players
            .Where(player => !fromSetPiece || !(player.isGoalie || IsPlayerPendingOrActiveSub(player)))
            .Select(player => new PlayerWithDistSq(player, AIHelp.FlatDistanceSq(player.Position, pos)))
            .Where(entry => entry.distSq < maxDist * maxDist),
    ];

    /// <summary>
    /// With excludeSub, both the leaving and the entering player of a listed substitution are left
    /// out; for a while both are in players with the same role.
    /// </summary>
    public List<Player> PlayersOfType(PlayerSetup.PlayerTypes type, bool excludeSub = false) =>
        players.FindAll(player => player.formationPlrType == type && !(excludeSub && IsPlayerPendingOrActiveSub(player)));

    /// <summary>
    /// Null if nobody fits. First means first in players, where an entering outfield player is
    /// added at the end.
    /// </summary>
    public Player? FirstPlayerOfType(PlayerSetup.PlayerTypes type, bool excludeSub = false) =>
        PlayersOfType(type, excludeSub).FirstOrDefault();

    public List<Player> PlayersOfSubtype(PlayerSetup.PlayerSubtypes subtype, bool excludeSub = false) =>
        players.FindAll(player => player.formationPlrSubtype == subtype && !(excludeSub && IsPlayerPendingOrActiveSub(player)));

    public Player? FirstPlayerOfSubtype(PlayerSetup.PlayerSubtypes subtype, bool excludeSub = false) =>
        PlayersOfSubtype(subtype, excludeSub).FirstOrDefault();

    public bool IsPlayerPlaying(Player plr) => players.Contains(plr);

    public bool IsPlayerBenched(Player plr) => benchedPlayers.Contains(plr);

    public bool IsPlayerDisqual(Player plr) => disqualPlayers.Contains(plr);

    public int PlayingIndex(Player plr) => players.IndexOf(plr);

    public int PlayingIndex(int id) => IndexOfId(players, id);

    public Player? PlayingPlayer(int id) => PlayingPlayerAtIndex(PlayingIndex(id));

    /// <summary>
    /// Only a negative index gives null; one at or past Count throws.
    /// </summary>
    public Player? PlayingPlayerAtIndex(int index) => index < 0 ? null : players[index];

    /// <summary>
    /// The fallback to allPlayers lets an id be resolved after its player has left the players
    /// list.
    /// </summary>
    public Player? PlayerPlayingOrNot(int id) => PlayingPlayer(id) ?? GetPlayerFromAll(id);

    /// <summary>
    /// Builds a new list on each call. Players moved to disqualPlayers, such as those substituted
    /// off, are not in it.
    /// </summary>
    public List<Player> PlayersIncludingBenched() => [.. players, .. benchedPlayers];

    public Player? GetPlayer(string name) => players.Find(player => player.SceneObject.Name == name);

    public Player? GetPlayer(int id) => PlayingPlayer(id);

    public Player? GetPlayerFromAll(int id) => IndexOfId(allPlayers, id) is >= 0 and int index ? allPlayers[index] : null;

    /// <summary>Cards 0 to 10 are the players, 11 is the badge and the rest are the team photo.</summary>
    public Stickers.Rarity StickerRarity(int stickerIndex) => stickerIndex switch
    {
        < BadgeSticker => allPlayers[stickerIndex].setup.stickerRarity,
        BadgeSticker => setup.badgeStickerRarity,
        _ => setup.photoStickerRarity,
    };

    /// <summary>
    /// Take accepts a shorter list, so fewer than OnPitch entries cause no error.
    /// </summary>
    public List<PlayerSetup> PlayerSetupsForStickerRarity(Stickers.Rarity rarity) =>
        [.. allPlayers.Take(OnPitch).Select(player => player.setup).Where(playerSetup => playerSetup.stickerRarity == rarity)];

    /// <summary>
    /// A slash follows each name, the last one included, as in A/B/.
    /// </summary>
    public string GetPlayerNamesStr() => string.Concat(allPlayers.Take(OnPitch).Select(player => player.setup.plrName + "/"));

    public void SnapPlayersToTarget()
    {
        foreach (Player player in players)
        {
            player.SnapToTarget();
        }
    }

    private static int IndexOfId(List<Player> list, int id)
    {
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].id == id)
            {
                return i;
            }
        }

        return -1;
    }

    /// <summary>
    /// Null entries match nobody, so callers can pass on optional excludes that were not set.
    /// </summary>
    private static bool IsAmong(Player player, ReadOnlySpan<Player?> list)
    {
        foreach (Player? other in list)
        {
            if (other == player)
            {
                return true;
            }
        }

        return false;
    }

    private Player? Nearest(Vector3 pos, out float dist, ReadOnlySpan<Player?> excludes, bool fromSetPiece)
    {
        Player? nearest = null;
        float nearestSq = float.MaxValue;
        foreach (Player player in players)
        {
            float distanceSq = AIHelp.FlatDistanceSq(player.Position, pos);
            // The exclusions are checked only for a player who would become the new nearest. At a
            // set piece this leaves out players being substituted but keeps the goalkeeper, unlike
            // PlayersClosestTo.
            if (distanceSq < nearestSq && !IsAmong(player, excludes) && !(fromSetPiece && IsPlayerPendingOrActiveSub(player)))
            {
                nearest = player;
                nearestSq = distanceSq;
            }
        }

        // The loop compares squares, so one root is enough. If nobody qualified, dist is the root
        // of float.MaxValue, about 1.8E19, and the result is null.
        dist = MathF.Sqrt(nearestSq);
        return nearest;
    }
}
