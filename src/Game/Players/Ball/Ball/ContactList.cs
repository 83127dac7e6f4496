namespace Fieldora;

public partial class Ball
{
    /// <summary>The contact time credited to computer players just after the user robbed one of them.</summary>
    private const float ShutOutContactTime = -999;

    /// <summary>Footballers this near count as touching the ball.</summary>
    public float increasedCollideStealRadius;
    public int lateUpdateCount = -1;
    public readonly List<CollidingPlayer> collidingPlayers = new(6);

    public CollidingPlayer? GetCollidingPlayer(Player plr)
    {
        foreach (CollidingPlayer record in collidingPlayers)
        {
            if (ReferenceEquals(record.plr, plr))
            {
                return record;
            }
        }

        return null;
    }

    public void RemoveCPUCollidingPlayers(bool exclGoalie) =>
        collidingPlayers.RemoveAll(record => record.plr.teamThis == Globals.cpuTeam && !(exclGoalie && record.plr.isGoalie));

    /// <summary>Refreshes a footballer's record and returns how long he has been in contact.</summary>
    private float NoteContact(Player player)
    {
        if (PostStealFromCPUCountdown > 0 && !IsUsers(player) && !player.IsSliding && !player.isGoalie)
        {
            return ShutOutContactTime;
        }

        CollidingPlayer record = GetCollidingPlayer(player) ?? AddCollidingPlayer(player);
        record.dirtyFrame = lateUpdateCount;
        return record.timer;
    }

    private CollidingPlayer AddCollidingPlayer(Player player)
    {
        var record = new CollidingPlayer(player) { dirtyFrame = lateUpdateCount };
        collidingPlayers.Add(record);
        return record;
    }

    private bool IsWithinStealRadius(Player player) =>
        Vector3.DistanceSquared(player.Position, Position) < increasedCollideStealRadius * increasedCollideStealRadius;

    private void UpdateCollidingPlayers()
    {
        for (int i = collidingPlayers.Count - 1; i >= 0; i--)
        {
            CollidingPlayer record = collidingPlayers[i];
            if (record.dirtyFrame == lateUpdateCount || record.plr.iHaveBall || IsWithinStealRadius(record.plr))
            {
                record.timer += Match.UpdateDeltaTime;
            }
            else
            {
                collidingPlayers.RemoveAt(i);
            }
        }

        GameManager.ForEachPlayer(static player =>
        {
            Ball ball = Globals.ball;
            if (ball.IsWithinStealRadius(player) && ball.GetCollidingPlayer(player) is null)
            {
                ball.AddCollidingPlayer(player);
            }
        });
    }

    /// <summary>A footballer touching the ball or standing close to it, and for how long.</summary>
    public class CollidingPlayer(Player player)
    {
        /// <summary>A keeper never has to wait for the ball.</summary>
        private const float KeeperHeadStart = 100;

        public float timer = player.isGoalie ? KeeperHeadStart : 0;

        /// <summary>The ball's late-update count at the last contact.</summary>
        public int dirtyFrame = -1;

        public Player plr { get; } = player;
    }
}
