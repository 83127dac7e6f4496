/*
 * Turns cues into a facing and an animation on a footballer's model. FilmPart supplies the timing
 * and the movement and calls OnCue when the cue changes; the first such call also dresses the
 * model. The actors share one animator graph, whose states bear the names of the acts, so OnCue
 * finds a state by the act's own name.
 */
namespace Fieldora.Scenes;

/// <summary>A footballer in a slide's film. He wears the kit of one of the sides on the pitch.</summary>
public sealed class FilmActor : FilmPart
{
    private const float BlendShare = 0.15f;

    public bool isOpponent;
    public int playerId;
    public FEPlayer model = null!;

    private bool isDressed;

    public static AnimatorGraph Graph => field ??= BuildGraph();

    protected override void OnCue(Cue.Acts act, Vector3 heading, bool restarts)
    {
        if (!isDressed)
        {
            // Dressing waits until here because FilmSet fills in the side and player after adding
            // the component.
            Dress();
        }

        if (heading != Vector3.Zero || restarts || act == Cue.Acts.Cheer)
        {
            // Someone cheering on the spot turns to -z, where the film's camera stands. A still
            // cue in mid-film keeps the last facing.
            Vector3 facing = heading != Vector3.Zero ? heading : act == Cue.Acts.Cheer ? Vector3.Back : Vector3.Forward;
            Transform.LocalRotation = Quaternion.LookRotation(facing);
        }

        // The first cue cuts without a blend, as the film has just jumped back to its start.
        model.GetComponent<Animator>()!.CrossFade($"{act}", restarts ? 0 : BlendShare, 0);
    }

    private static AnimatorGraph BuildGraph()
    {
        var graph = new AnimatorGraph();
        Add(Cue.Acts.Stand, Running.Idle, 1.2f);
        Add(Cue.Acts.Run, Running.Stride(1), 0.5f);
        Add(Cue.Acts.Kick, BallSkills.Shoot, 0.6f).ExitTo(nameof(Cue.Acts.Stand));
        Add(Cue.Acts.Slide, BallSkills.Slide, 0.9f);
        Add(Cue.Acts.Stagger, Running.Stagger, 0.6f);
        Add(Cue.Acts.Cheer, Celebrating.Cheer, 0.8f);
        return graph;

        AnimatorState Add(Cue.Acts act, Motion motion, float seconds) => graph.Add($"{act}", motion.ToClip($"{act}", seconds));
    }

    private void Dress()
    {
        Team side = isOpponent ? Globals.cpuTeam : Globals.userTeam;
        PlayerSetup looks = side.GetPlayerFromAll(playerId)!.setup;
        model.PlrSetup = looks;
        Countries.ColourPlayer(
            model.SceneObject, side.kitIndex, side.useHomeStrip, isGoalie: false, looks.GetRGBs(true, !isOpponent).CountryPlayerColors,
            side.useHomeStrip ? side.setup.stripPatternHome : side.setup.stripPatternAway);
        isDressed = true;
    }
}
