namespace Fieldora;

/// <summary>Notes where the user's players stand at the start of each frame, for touch handling to pick them by.</summary>
[UpdateOrder(UpdateOrder.Touches)]
public class EarlyGameScript : Behaviour
{
    /// <summary>By player id.</summary>
    public static readonly Vector3[] userPlayerPositionsCache = new Vector3[Team.SquadCapacity];

    public static Vector3 CachedUserPlayerPosition(int index) => userPlayerPositionsCache[index];

    public static Vector3[] FetchPositions(Team team, Vector3[]? cache = null)
    {
        cache ??= new Vector3[Team.SquadCapacity];
        foreach (Player player in team.allPlayers)
        {
            cache[player.id] = player.Position;
        }

        return cache;
    }

    /// <summary>The nearest player by a snapshot of positions: by default the user's side, as it stood this frame.</summary>
    public static Player? NearestCachedPlayerTo(
        Vector3 pos,
        out float dist,
        Player? exclude = null,
        Player? exclude2 = null,
        bool fromSetPiece = false,
        Vector3[]? cache = null,
        Team? team = null)
    {
        dist = float.MaxValue;
        team ??= Globals.userTeam;
        if (!GameManager.ValidInstance() || team == null)
        {
            return null;
        }

        cache ??= userPlayerPositionsCache;
        Player? nearest = null;
        float nearestSq = float.MaxValue;
        foreach (Player player in team.players)
        {
            float distanceSq = AIHelp.FlatDistanceSq(cache[player.id], pos);
            if (distanceSq < nearestSq && player != exclude && player != exclude2
                && !(fromSetPiece && team.IsPlayerPendingOrActiveSub(player)))
            {
                nearest = player;
                nearestSq = distanceSq;
            }
        }

        dist = MathF.Sqrt(nearestSq);
        return nearest;
    }

    protected override void OnFrame()
    {
        if (GameManager.ValidInstance() && Globals.userTeam != null)
        {
            FetchPositions(Globals.userTeam, userPlayerPositionsCache);
        }
    }
}
