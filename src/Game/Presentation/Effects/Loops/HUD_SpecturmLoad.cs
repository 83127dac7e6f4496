/*
 * Adds up real time, picks a pattern and a sound from the total, and sets the row heights anew in
 * each frame. Tone stripes run for a second, data flashes for 0.05 seconds, then come silence,
 * plain cyan from 1.4 and stripes from 1.8, until data takes over for good at 3.2. The sound field
 * holds what is playing, so that disabling can stop it before the music and crowd events are
 * posted.
 */
namespace Fieldora;

/// <summary>
/// The stripes and sounds of a loading tape, on a grid of 49 rows: 24 for data, 24 for the lead tone, and a blank one.
/// </summary>
public sealed class HUD_SpecturmLoad : Behaviour
{
    private const int FirstToneRow = 24;
    private const int LastToneRow = 47;
    private const int BlankRow = 48;
    private const float ScrollPerSecond = 0.5f;
    private const string ToneSound = "Load_Tone";
    private const string DataSound = "Load_Data";

    private float scroll = 1;
    private float totalTime;
    private float previousRealTime;
    private string? sound;

    private enum Pattern
    {
        RedCyan,
        YellowBlue,
        White,
        Cyan,
    }

    protected override void OnStart() => previousRealTime = Clock.RealTime;

    protected override void OnFrame()
    {
        float seconds = Clock.RealTime - previousRealTime;
        previousRealTime = Clock.RealTime;
        totalTime += seconds;
        (Pattern pattern, string? wantedSound) = totalTime switch
        {
            < 1f => (Pattern.RedCyan, ToneSound),
            < 1.05f or >= 3.2f => (Pattern.YellowBlue, DataSound),
            < 1.4f => (Pattern.White, null),
            < 1.8f => (Pattern.Cyan, ToneSound),
            _ => (Pattern.RedCyan, ToneSound),
        };
        // Cyan holds the scroll at 1, so the stripes after it start unshifted; 1.4 seconds later
        // it is down to 0.3.
        scroll = pattern == Pattern.Cyan ? 1 : MathF.Max(0, scroll - (ScrollPerSecond * seconds));
        ChangeSound(wantedSound);
        Draw(pattern);
    }

    protected override void OnDisable()
    {
        ChangeSound(null);
        AudioEvents.Post("Music");
        AudioEvents.Post("Crowd/Loop_Neutral");
    }

    private void ChangeSound(string? wanted)
    {
        // OnFrame asks in every frame, and without this the sound would be posted again each time.
        if (wanted == sound)
        {
            return;
        }

        if (sound != null)
        {
            AudioEvents.Post(sound, AudioAction.Stop);
        }

        sound = wanted;
        if (sound != null)
        {
            AudioEvents.Post(sound);
        }
    }

    private void Draw(Pattern pattern)
    {
        UIGrid grid = GetComponent<UIGrid>()!;
        for (int row = 0; row <= BlankRow; row++)
        {
            grid.RowDefinitions[row].Height = new UIGridLength(ShareOf(row, pattern), UIGridUnitType.Star);
        }

        grid.InvalidateGrid(arrange: true);
    }

    /// <summary>
    /// The stripes total 23 shares at any scroll: 22 full rows, and a first and last that add up to
    /// 1. A scroll of 0.3 gives those two 0.3 and 0.7, so the stripes slide without changing size.
    /// </summary>
    private float ShareOf(int row, Pattern pattern) => (pattern, row) switch
    {
        (Pattern.RedCyan, FirstToneRow) => scroll,
        (Pattern.RedCyan, > FirstToneRow and < LastToneRow) => 1,
        (Pattern.RedCyan, LastToneRow) => 1 - scroll,
        (Pattern.YellowBlue, < FirstToneRow) => Rng.Range(0f, 2f),
        (Pattern.White, BlankRow) or (Pattern.Cyan, FirstToneRow) => 1,
        _ => 0,
    };
}
