namespace Fieldora.Scenes;

/// <summary>Where something in a slide's film is at a time, and what it does from then until its next cue.</summary>
public readonly record struct Cue(float Time, float X, float Z, Cue.Acts Act = Cue.Acts.Stand)
{
    public enum Acts
    {
        Stand,
        Run,
        Kick,
        Slide,
        Stagger,
        Cheer,

        /// <summary>The hand has the mouse button down.</summary>
        Press,
    }

    public Vector3 Place => new(X, 0, Z);
}
