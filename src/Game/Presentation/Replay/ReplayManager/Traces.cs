/*
 * Recreates skid marks and boost trails from the bits that ShowTeam gathers for each footballer.
 * SkidState remembers whether a replayed skid is attached, and ReplayBoostInd which borrowed
 * emitter follows the player, or NoBoost. InitBoosts frees the emitters at cuts in time and at the
 * end of playback.
 */
namespace Fieldora;

// Skid marks and boost trails during playback. The trails are borrowed from the match input, one at a time.
public sealed partial class ReplayManager
{
    private const int NoBoost = -1;

    private static void ShowSkid(Player player, PlayerSnapshot.Bits bits)
    {
        // The bits are merged from several slots, so both marks can arrive together; adding first
        // lets a short skid be attached and detached in one call. The state test stops a mark seen
        // on several frames from attaching twice.
        if ((bits & PlayerSnapshot.Bits.Skid_Add) != 0 && player.SkidState != Player._SkidState.Replaying)
        {
            Skids.AttachSkid(player, false);
            player.SkidState = Player._SkidState.Replaying;
        }

        if ((bits & PlayerSnapshot.Bits.Skid_Detach) != 0 && player.SkidState == Player._SkidState.Replaying)
        {
            Skids.DetachSkid(player, false);
            player.SkidState = Player._SkidState.Reset;
        }
    }

    private static void ShowBoost(Player player, bool boosted)
    {
        if (player.ReplayBoostInd == NoBoost)
        {
            if (boosted && !IsAnyBoostShown())
            {
                StartBoost(player);
            }

            return;
        }

        ParticleEmitter trail = InputManager.GetTapBoostParticles(player.ReplayBoostInd);
        if (boosted)
        {
            trail.Transform.Position = player.Position;
        }
        else
        {
            // Switching emission off is enough to free the emitter, as StartBoost looks for that.
            trail.EmissionEnabled = false;
            player.ReplayBoostInd = NoBoost;
        }
    }

    private static bool IsAnyBoostShown() =>
        Array.Exists(Globals.teams, static team => team.players.Exists(static player => player.ReplayBoostInd != NoBoost));

    private static void StartBoost(Player player)
    {
        // If no emitter is free, the index stays NoBoost and the next boosted frame tries again.
        for (int index = 0; index < InputManager.NumTapBoosts; index++)
        {
            ParticleEmitter trail = InputManager.GetTapBoostParticles(index);
            if (!trail.SceneObject.ActiveSelf || !trail.EmissionEnabled)
            {
                // The emitter is moved while inactive, so emission starts at the footballer and
                // not where it was last used.
                trail.SceneObject.SetActive(false);
                trail.Transform.Position = player.Position;
                trail.SceneObject.SetActive(true);
                trail.EmissionEnabled = true;
                player.ReplayBoostInd = index;
                return;
            }
        }
    }

    private static void InitBoosts()
    {
        foreach (Team team in Globals.teams)
        {
            team.allPlayers.ForEach(static player => player.ReplayBoostInd = NoBoost);
        }

        for (int index = 0; index < InputManager.NumTapBoosts; index++)
        {
            ParticleEmitter trail = InputManager.GetTapBoostParticles(index);
            trail.EmissionEnabled = false;
            trail.SceneObject.SetActive(false);
        }
    }
}
