namespace Fieldora;

/// <summary>How far a kind of restart can send the ball, and how long the ball is then in the air.</summary>
/// <param name="MinDistance">The inner radius of the aiming sector; anything this near takes <paramref name="MinTime"/>.</param>
/// <param name="MaxDistance">The outer radius of the aiming sector.</param>
/// <param name="Span">The distance beyond the inner radius at which the flight takes <paramref name="MaxTime"/>.</param>
/// <param name="MinTime">The shortest flight, in seconds.</param>
/// <param name="MaxTime">The longest flight, in seconds.</param>
public readonly record struct RestartRange(float MinDistance, float MaxDistance, float Span, float MinTime, float MaxTime)
{
    public static readonly RestartRange PlaceKick = new(10, 70, 70, 1, 3.5f);
    public static readonly RestartRange Throw = new(4, 25, 21, 0.5f, 2);
    public static readonly RestartRange FreeKick = new(8, 50, 50, 1.5f, 3);

    public float FlightTime(float distance) => Maths.Lerp(MinTime, MaxTime, (distance - MinDistance) / Span);
}
