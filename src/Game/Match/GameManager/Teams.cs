/*
 * Gives the rest of the game one way to reach the sides in Globals.teams and their footballers.
 * The loops pass over empty team slots, so they can run while only some sides have been fielded.
 * The team lookups read Globals directly, and UserTeamId needs a user team to be set.
 */
namespace Fieldora;

// Access to the sides and their footballers.
public sealed partial class GameManager
{
    public static void ForEachTeam(Action<Team> action)
    {
        foreach (Team team in Globals.teams)
        {
            if (team != null)
            {
                action(team);
            }
        }
    }

    /// <summary>
    /// Visits side 0 completely before side 1, and needs an array of at least two slots, though
    /// either may be null.
    /// </summary>
    public static void ForEachPlayer(Action<Player> action)
    {
        ForEachPlayer(Globals.teams[0], action);
        ForEachPlayer(Globals.teams[1], action);
    }

    public static void ForEachPlayer(Team? team, Action<Player> action)
    {
        // The null test in the condition makes a missing team a loop of no passes. Count is read
        // again on each pass, so an action that removes the current player makes the loop skip the
        // next one.
        for (int i = 0; team != null && i < team.players.Count; i++)
        {
            action(team.players[i]);
        }
    }

    public static void ForEachPlayerInclNonPlaying(Action<Player> action)
    {
        foreach (Team team in Globals.teams)
        {
            for (int i = 0; team != null && i < team.allPlayers.Count; i++)
            {
                action(team.allPlayers[i]);
            }
        }
    }

    /// <summary>The user's side; there is none until the match has been set up.</summary>
    public Team UserTeam() => Globals.userTeam;

    public int UserTeamId() => Globals.userTeam.playIndex;

    /// <summary>
    /// FindIndex gives -1 when no side is under user control, which becomes null here.
    /// </summary>
    public Team? HumanControlledTeam() => HumanControlledTeamIndex() is int index and >= 0 ? Globals.teams[index] : null;

    public int HumanControlledTeamIndex() => Array.FindIndex(Globals.teams, team => team != null && team.IsUserControlled(true));

    public void EnableTeamsAndPlayersUpdate(bool enable)
    {
        ForEachTeam(team => team.Enabled = enable);
        // Goes through allPlayers, not just players, so that those not playing are switched along
        // with the rest. An animator is optional.
        ForEachPlayerInclNonPlaying(player =>
        {
            player.Enabled = enable;
            if (player.GetComponent<Animator>() is { } animator)
            {
                animator.Enabled = enable;
            }
        });
    }

    public void SnapPlayersToTarget() => ForEachTeam(team => team.SnapPlayersToTarget());
}
