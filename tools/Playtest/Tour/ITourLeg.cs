namespace Fieldora.Playtest;

/// <summary>One area's share of the tour. Every class that implements this is found, and played on a new profile of its own.</summary>
internal interface ITourLeg
{
    /// <summary>The game has just been started; <paramref name="picture"/> saves what is on screen under a name.</summary>
    void Play(Driver game, Action<string> picture);
}
