namespace Fieldora.Playtest;

/// <summary>
/// Tries every input in turn to get on from where the game stands: Escape, each shown button, clicks and flicks all over the
/// screen, and proper football. Giving a match up through its pause menu does not count as getting on.
/// </summary>
internal sealed class Sweep(Driver game, Rand.RandomFastClass whim, Action playFootball)
{
    private const int Rounds = 4;
    private const int Columns = 5;
    private const int Rows = 8;
    private const int MostCovers = 12;
    private const int FootballMoves = 150;
    private const float ReactionSeconds = 0.5f;

    private readonly string start = Whereabouts.Progress;

    private static IEnumerable<Vector2> Grid =>
        from row in Enumerable.Range(0, Rows)
        from column in Enumerable.Range(0, Columns)
        select new Vector2((column + 0.5f) / Columns, (row + 0.5f) / Rows) * Screen.Size;

    private bool IsOut => Whereabouts.Progress != start;

    public bool FindsWayOut() => Enumerable.Range(0, Rounds).Any(_ =>
        PlaysOn()
        || Tries(() => game.PressKey(Key.Escape))
        || ClicksEveryButton(MostCovers)
        || Grid.Any(point => Tries(() => game.TapAt(point)) || Tries(() => game.Swipe(point, Screen.Size - point))));

    private bool PlaysOn()
    {
        Resume();
        for (int move = 0; move < FootballMoves && Whereabouts.OnPitch && !IsOut; move++)
        {
            playFootball();
        }

        return IsOut;
    }

    /// <summary>
    /// Goes on with whatever a click brings up or uncovers. The order varies, so that no two panels can keep it
    /// circling.
    /// </summary>
    private bool ClicksEveryButton(int coversLeft)
    {
        string screen = Whereabouts.Screen;
        foreach ((_, Vector2 point) in Whereabouts.Buttons().OrderBy(_ => whim.Random32()))
        {
            if (Tries(() => game.TapAt(point)))
            {
                return true;
            }

            if (Whereabouts.Screen != screen)
            {
                return coversLeft > 0 && ClicksEveryButton(coversLeft - 1);
            }
        }

        return false;
    }

    private bool Tries(Action input)
    {
        if (Whereabouts.Screen != "Pause")
        {
            input();
        }

        game.TryWaitUntil(() => IsOut, ReactionSeconds);
        Resume();
        return IsOut;
    }

    private void Resume()
    {
        if (Whereabouts.Screen == "Pause")
        {
            game.TapIfShown("Button:Back");
            game.Wait(ReactionSeconds);
        }
    }
}
