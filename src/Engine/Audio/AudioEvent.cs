namespace Engine;

/// <summary>What posting a sound event does to it.</summary>
public enum AudioAction
{
    Play,
    Stop,
    Pause,
    Unpause,

    /// <summary>Plays, or turns a fading sound round, rising over the event's fade time.</summary>
    FadeIn,

    /// <summary>Falls silent over the event's fade time and then stops.</summary>
    FadeOut,
}

/// <summary>A named sound. With no clips it is silent.</summary>
public sealed record AudioEvent(string Name)
{
    /// <summary>Variants, played in turn.</summary>
    public IReadOnlyList<AudioClip> Clips { get; init; } = [];

    /// <summary>An action posted to a group's name, and its volume, apply to all its members.</summary>
    public IReadOnlyList<string> Groups { get; init; } = [];

    /// <summary>The events and groups that give way when this starts.</summary>
    public IReadOnlyList<string> Replaces { get; init; } = [];

    public float Volume { get; init; } = 1f;

    /// <summary>Each play is detuned by up to this fraction.</summary>
    public float PitchSpread { get; init; }

    /// <summary>Posting a loop that is already playing neither restarts nor doubles it.</summary>
    public bool Loop { get; init; }

    public float FadeSeconds { get; init; } = 0.5f;

    internal bool AnswersTo(string name) => Name == name || Groups.Contains(name);
}
