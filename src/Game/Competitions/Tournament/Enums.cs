namespace Fieldora;

public partial class Tournament
{
    /// <summary>The kind of competition; a friendly is only ever a launch type.</summary>
    public enum Type
    {
        None = -1,
        Friendly,
        WorldCup,
        WorldLeague,
    }

    /// <summary>The stage a tournament has reached; Exit marks one that the player has left.</summary>
    public enum Round
    {
        Exit = -2,
        None = -1,
        Group,
        RoundOf16,
        QuarterFinals,
        SemiFinals,
        ThirdPlace,
        Final,
        League = 100,
    }
}
