using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>
/// A person's hand on a mouse. It rests after pressing and before letting go, gathers and loses speed, and springs back.
/// Its lengths are pixels of the window, so the larger the window, the less of the game's screen a flick covers.
/// </summary>
internal sealed class Hand(Driver game, int windowWidth)
{
    private const float RecoilSeconds = 0.05f;

    private readonly Rand.RandomFastClass whim = new(1);
    private readonly float windowPixel = (float)Screen.Width / windowWidth;
    private Vector2 place;

    public float Between(float least, float most) => whim.RandomFloat(least, most);

    /// <summary>Where a stroke must begin to end on a point.</summary>
    public Vector2 ShortOf(Vector2 point, float bearing, float pixels) => point - Towards(bearing) * pixels * windowPixel;

    public void Click(Vector2 point, float seconds, float drift)
    {
        game.Press(place = OnPixel(point));
        Stroke(Between(-180, 180), drift, seconds);
        game.Release();
    }

    /// <summary>A bent flick ends that share of its length to the right of where it set out for.</summary>
    public void Flick(Vector2 from, float bearing, float bend = 0f)
    {
        Press(from);
        Stroke(bearing, Between(80, 300), Between(0.06f, 0.25f), bend);
        LetGo(bearing);
    }

    public void Press(Vector2 point)
    {
        game.Press(place = OnPixel(point));
        Rest(Between(0.05f, 0.15f));
    }

    public void Stroke(float bearing, float pixels, float seconds, float bend = 0f)
    {
        Vector2 start = place;
        int frames = Frames(seconds);
        for (int frame = 1; frame <= frames; frame++)
        {
            float time = (float)frame / frames;
            float share = time * time * (3 - 2 * time);
            Vector2 way = Towards(bearing) * share + Towards(bearing + 90) * bend * share * share;
            game.MoveTo(place = OnPixel(start + way * pixels * windowPixel));
            game.Step();
        }
    }

    /// <summary>Ends a stroke that went along this bearing.</summary>
    public void LetGo(float bearing)
    {
        Stroke(bearing + Between(160, 200), Between(0, 25), RecoilSeconds);
        Rest(Between(0.03f, 0.1f));
        game.Release();
    }

    private static Vector2 Towards(float bearing) => AIHelp.FromBearing(bearing).Vector2XZ();

    private static int Frames(float seconds) => (int)MathF.Round(seconds * Clock.FramesPerSecond);

    private void Rest(float seconds) => game.Step(Frames(seconds));

    private Vector2 OnPixel(Vector2 point) => Vector2.Round(point / windowPixel) * windowPixel;
}
