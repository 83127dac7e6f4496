/*
 * Answers who has the ball, which players are busy with a given action, and who is nearest a goal
 * end. The listing methods clear and refill a list owned by the caller. GetPlayersInAction also
 * gathers boosted tacklers in a shared static list, which it empties at the start of each call.
 */
namespace Fieldora;

// Questions about a whole side.
public static partial class AIHelp
{
    private static readonly Comparison<Player> ByLongestInAction = (a, b) => b.aiCtrl.timeInAIA.CompareTo(a.aiCtrl.timeInAIA);
    private static readonly List<Player> BoostedTacklers = new(TeamLineup.numStarting);

    public static bool IsMyTeamInControl(Player p)
    {
        GameManager match = GameManager.Instance;
        // While inCoroutineExt is set, spPlr stands in for a missing holder. With neither, no side
        // is in control.
        Player? holder = Globals.ball.AttachedPlayer ?? (match.inCoroutineExt ? match.spPlr : null);
        return holder != null && holder.teamThis == p.teamThis;
    }

    public static bool IsOpponentAttacking(Player p)
    {
        if (!IsMyTeamInControl(p))
        {
            return true;
        }

        p.teamThis.NearestPlayerTo(Globals.ball.Position, out float ours);
        p.teamThis.NearestOpponentTo(Globals.ball.Position, out float theirs);
        // Even with the ball under control, a nearer opponent counts as attacking. Equal distances
        // do not.
        return theirs < ours;
    }

    /// <summary>Fills the list with the players busy with one kind of evaluator; boosted tacklers count as fetchers, first.</summary>
    public static void GetPlayersInAction(Team team, Type actionType, List<Player> list, bool sort, bool deferred)
    {
        list.Clear();
        BoostedTacklers.Clear();
        bool boostsCount = team == Globals.cpuTeam && actionType == typeof(FetchBallAIA);
        foreach (Player player in team.players)
        {
            AIPlayerController ai = player.aiCtrl;
            if (boostsCount && InputManager.TapBoostsGetForPlr(player) is { Tackler: true })
            {
                // Added whatever the player is doing. The else keeps him from being listed twice.
                BoostedTacklers.Add(player);
            }
            else if (ai.IsDeciding && (deferred ? ai.deferredAIA : ai.currAIA)?.GetType() == actionType)
            {
                // The type must match exactly, so an evaluator derived from the requested type is
                // not listed.
                list.Add(player);
            }
        }

        if (sort)
        {
            list.Sort(ByLongestInAction);
        }

        // The boosted players are ordered even when the caller asked for no sorting.
        BoostedTacklers.Sort(ByLongestInAction);
        list.InsertRange(0, BoostedTacklers);
    }

    public static void GetTacklingPlayers(Team team, List<Player> list, bool deferred)
    {
        list.Clear();
        if (GameManager.Instance.inCoroutineExt)
        {
            return;
        }

        foreach (Player player in team.players)
        {
            AIPlayerController ai = player.aiCtrl;
            bool goingIn = (deferred ? ai.deferredAIA : ai.currAIA) is TackleAIA || (deferred ? ai.deferredPA : ai.currPA) is TacklePA;
            // A player already sliding counts even when his controller is not deciding.
            if ((ai.IsDeciding && goingIn) || player.IsInPlayerState(Player.PlayerStates.TackleSliding, true))
            {
                list.Add(player);
            }
        }
    }

    /// <summary>The z of the listed player, or of his movement target, that is nearest to a goal end.</summary>
    public static float NearGoalZ(int goalEnd, List<Player> plrList, bool checkTargetPos, float? initialNearZ, out Player? nearZPlr) =>
        NearGoalZ(goalEnd, plrList.ConvertAll(p => (p, checkTargetPos ? p.targetPos.Z : p.Position.Z)), initialNearZ, out nearZPlr);

    internal static float NearGoalZ(int goalEnd, List<(Player Player, float Z)> places, float? initialNearZ, out Player? nearZPlr)
    {
        nearZPlr = null;
        float goalLine = Globals.endsPitchDatumPost0[goalEnd].Z;
        // Starts from the opposite goal line so that players on the pitch can beat it. With a goal
        // line at -50 and players at 10 and -20, end 1 yields -20. Given an initial value of -30
        // neither is nearer, so -30 comes back with a null player.
        float nearest = initialNearZ ?? (places.Count == 0 ? goalLine : -goalLine);
        foreach ((Player player, float z) in places)
        {
            if (goalEnd == 1 ? z < nearest : z > nearest)
            {
                nearest = z;
                nearZPlr = player;
            }
        }

        return nearest;
    }
}
