namespace Fieldora.Scenes;

/// <summary>The hand in a slide's film: it dips, and shows a ring, while the mouse button is down.</summary>
public sealed class FilmHand : FilmPart
{
    private const float PressedScale = 0.85f;

    public SceneObject ring = null!;

    protected override void OnCue(Cue.Acts act, Vector3 heading, bool restarts)
    {
        ring.SetActive(act == Cue.Acts.Press);
        Transform.LocalScale = new Vector3(act == Cue.Acts.Press ? PressedScale : 1);
    }
}
