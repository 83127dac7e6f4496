/*
 * On each frame, finds the cue for the looping time, moves the part in a straight line towards the
 * next cue's place, and calls OnCue when the cue changes.
 */
namespace Fieldora.Scenes;

/// <summary>Something that moves in a slide's film, straight from cue to cue and over again.</summary>
public class FilmPart : Behaviour
{
    public const float FilmSeconds = 3.6f;

    public Cue[] cues = [];

    private float time;
    private int shownCue;

    /// <summary>
    /// With -1 even cue 0 counts as a change, so OnCue runs on the first frame.
    /// </summary>
    protected override void OnEnable() => (time, shownCue) = (0, -1);

    protected override void OnFrame()
    {
        int index = 0;
        // Needs at least one cue, in order of time. After the last, the part stays put.
        while (index + 1 < cues.Length && cues[index + 1].Time <= time)
        {
            index++;
        }

        (Cue from, Cue to) = (cues[index], cues[Math.Min(index + 1, cues.Length - 1)]);
        Transform.LocalPosition = Maths.Lerp(from.Place, to.Place, Maths.InverseLerp(from.Time, to.Time, time));
        if (index != shownCue)
        {
            shownCue = index;
            OnCue(from.Act, to.Place - from.Place, restarts: index == 0);
        }

        time = Maths.Repeat(time + Clock.DeltaTime, FilmSeconds);
    }

    protected virtual void OnCue(Cue.Acts act, Vector3 heading, bool restarts)
    {
    }
}
