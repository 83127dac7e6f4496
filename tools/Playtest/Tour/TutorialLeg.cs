namespace Fieldora.Playtest;

/// <summary>A new player's first minutes: the guide, every slide and lesson, the first chest and the first pick.</summary>
internal sealed class TutorialLeg : ITourLeg
{
    public void Play(Driver game, Action<string> picture) => new Newcomer(game, picture).PlayUpToFirstRealMatch();
}
