/*
 * Move picks one action, by typing, by purpose or by weight, and runs it through the Driver or
 * straight through InputFeed and App. Most actions get their point from Anywhere, Somewhere or
 * OnButton. OnButton favours buttons that lead onward and have been clicked less, and adds the
 * button's name to the target, which LastMove shows after the move's own name.
 */
namespace Fieldora.Playtest;

/// <summary>Does one random thing after another with the mouse, the keyboard and the window.</summary>
internal sealed class Paw
{
    private const float BeyondEdge = 40f;
    private const float OnButtonShare = 0.4f;
    private const float KeepTypingChance = 0.6f;
    private const float OnPitchButtonShare = 0.12f;
    private const float OnwardLiking = 4f;
    private const float RetreatLiking = 0.25f;
    private const float GlanceSeconds = 1.5f;
    private const float LongAbsenceSeconds = 15f;
    private const float LongAbsenceChance = 0.2f;
    private const int MostMinutesAway = 600;

    /// <summary>
    /// Besides plain words these hold separators, an unclosed brace, markup, a surrogate pair, a
    /// combining accent, a right-to-left override and a line of 80 wide letters.
    /// </summary>
    private static readonly string[] Texts =
        ["a", "Rovers", " ", "|/\\\",:¬", "{0}{", "<b>[c=", "@*", "İıßÖé", "日本⚽😀", "e\u0301\u202E", "TXT_[", new('W', 80)];

    /// <summary>Without a taste for these, a random walk would rarely get as far as a kick-off, let alone a final whistle.</summary>
    private static readonly string[] Onward = ["Play", "Ladder", "World", "Friendly", "Continue", "Sim", "Override", "Chal["];
    private static readonly string[] Retreats = ["Back", "Quit", "Restart", "Pause", "Exit", "Close", "Outside"];

    private readonly Driver game;
    private readonly Rand.RandomFastClass whim;
    private readonly (float Weight, string Name, Action Make)[] moves;
    /// <summary>
    /// Counts the clicks by screen and button name together, so a button worn out on one screen is
    /// still fresh on another.
    /// </summary>
    private readonly Dictionary<string, int> clicks = [];
    private string target = "";

    public Paw(Driver game, Rand.RandomFastClass whim)
    {
        (this.game, this.whim) = (game, whim);
        // The weights add up to 100, so each is the percentage of the moves that are drawn from
        // this table.
        moves =
        [
            (44, "click", () => game.TapAt(OnButton())),
            (8, "click", () => game.TapAt(Anywhere())),
            (6, "instant click", () => ClickInstantly(OnButton())),
            (6, "double click", () => DoubleClick(OnButton())),
            (6, "two quick clicks", () => Array.ForEach([OnButton(), OnButton()], ClickInstantly)),
            (8, "flick", () => game.Swipe(Somewhere(), Anywhere(), whim.RandomInt(1, 12))),
            (5, "drag", () => game.Drag(Somewhere(), Anywhere(), whim.RandomFloat(0.5f), whim.RandomInt(4, 30))),
            (3, "hold", () => game.Hold(Somewhere(), whim.RandomFloat(1.5f))),
            (3, "interrupted press", InterruptPress),
            (2, "wheel", TurnWheel),
            (2, "typing", Type),
            (2, "Escape", PressEscape),
            (1, "click and Escape", ClickAndEscape),
            (1, "focus change", LoseFocus),
            (1, "minimising", Minimise),
            (2, "rest", () => game.Wait(whim.RandomFloat(4f))),
        ];
    }

    /// <summary>Names the move that is being made, or was made last.</summary>
    public string LastMove { get => field + target; private set; } = "";

    public void Move(bool purposeful)
    {
        (_, LastMove, Action make) = InputFeed.WantsText && whim.Chance(KeepTypingChance) ? (0, "typing", Type)
            : purposeful ? (0, "click", ClickOnward)
            : whim.OneOf(moves, move => move.Weight);
        // Cleared before the action runs, because OnButton appends to it: two quick clicks leave
        // both names.
        target = "";
        make();
    }

    /// <summary>
    /// Names with "Player" contain "Play" too, but do not lead to a match.
    /// </summary>
    private static bool IsOnward(string button) => Onward.Any(button.Contains) && !button.Contains("Player");

    /// <summary>
    /// No frame is stepped between press and release, so the game gets both at once.
    /// </summary>
    private static void ClickInstantly(Vector2 point)
    {
        InputFeed.MouseMove(point);
        InputFeed.MouseButton(point, down: true);
        InputFeed.MouseButton(point, down: false);
    }

    private Vector2 Anywhere() =>
        new(whim.RandomFloat(-BeyondEdge, Screen.Width + BeyondEdge), whim.RandomFloat(-BeyondEdge, Screen.Height + BeyondEdge));

    /// <summary>
    /// On the pitch OnButton itself mostly falls back to Anywhere, so a button is aimed at in about
    /// 0.4 * 0.12, or 5%, of the calls.
    /// </summary>
    private Vector2 Somewhere() => whim.Chance(OnButtonShare) ? OnButton() : Anywhere();

    private Vector2 OnButton()
    {
        if (Whereabouts.Buttons() is not [_, ..] buttons || (Whereabouts.OnPitch && !whim.Chance(OnPitchButtonShare)))
        {
            return Anywhere();
        }

        string screen = Whereabouts.Screen;
        (string name, Vector2 point) = whim.OneOf(buttons, button => Liking(screen, button.Name));
        clicks[screen + name] = clicks.GetValueOrDefault(screen + name) + 1;
        target += $" on {name}";
        return point;
    }

    /// <summary>
    /// A fresh "Play" button weighs 4, then 2 after one click and 1 after three, so that no button
    /// holds the walk for good. Retreats are tested first, so a name that fits both lists weighs
    /// 0.25. Back on the pause screen is the exception, as it leads back into the match.
    /// </summary>
    private float Liking(string screen, string button)
    {
        float taste = Retreats.Any(button.Contains) ? RetreatLiking : IsOnward(button) ? OnwardLiking : 1f;
        return (screen == "Pause" && button == "Button:Back" ? OnwardLiking : taste) / (1 + clicks.GetValueOrDefault(screen + button));
    }

    /// <summary>
    /// Picks evenly among the onward buttons and does not count the click. On the pitch with no
    /// such button it does nothing, and the caller's step lets the match run on.
    /// </summary>
    private void ClickOnward()
    {
        if (Array.FindAll(Whereabouts.Buttons(), button => IsOnward(button.Name)) is [_, ..] ways)
        {
            (string name, Vector2 point) = whim.OneOf(ways);
            target = $" on {name}";
            game.TapAt(point);
        }
        else if (!Whereabouts.OnPitch)
        {
            LastMove = "Escape or a click";
            whim.OneOf<Action>([PressEscape, () => game.TapAt(OnButton())])();
        }
    }

    private void DoubleClick(Vector2 point)
    {
        game.TapAt(point);
        game.Step(whim.RandomInt(8));
        game.TapAt(point);
    }

    private void PressEscape() => game.PressKey(Key.Escape);

    private void ClickAndEscape()
    {
        ClickInstantly(OnButton());
        game.Step(whim.RandomInt(4));
        PressEscape();
    }

    private void InterruptPress()
    {
        // The button stays down through the interruption and is released last, so the game meets a
        // release whose press began before it.
        game.Press(Somewhere());
        game.Step(whim.RandomInt(30));
        game.GlideTo(Somewhere(), whim.RandomInt(12));
        whim.OneOf<Action>([PressEscape, LoseFocus, Minimise, TurnWheel])();
        game.Step(whim.RandomInt(30));
        game.Release();
    }

    private void TurnWheel()
    {
        game.MoveTo(Anywhere());
        game.Wheel(whim.RandomInt(-12, 13));
    }

    private void Type()
    {
        game.Type(whim.OneOf(Texts));
        // A third of the time each: Enter, Backspace or any key at all. Backspace is pressed 0 to
        // 23 times, so it may clear the text or leave part of it.
        Key key = whim.OneOf([Key.Enter, Key.Backspace, whim.OneOf(Enum.GetValues<Key>())]);
        for (int presses = key == Key.Backspace ? whim.RandomInt(24) : 1; presses > 0; presses--)
        {
            game.PressKey(key);
        }
    }

    /// <summary>A long absence outlasts a wipe, a banner or a stoppage, and so meets the pause that they have put off.</summary>
    private void LoseFocus()
    {
        App.SetFocus(false);
        game.Wait(whim.RandomFloat(whim.Chance(LongAbsenceChance) ? LongAbsenceSeconds : GlanceSeconds));
        App.SetFocus(true);
    }

    /// <summary>A minimised window runs no frames, while the wall clock goes on.</summary>
    private void Minimise()
    {
        App.SetFocus(false);
        App.SetPaused(true);
        // Four times in five a single minute passes, otherwise 0 to 599. The clock jumps between
        // the two SetPaused calls, so the game finds the time gone when it resumes.
        game.Host.StartTime += TimeSpan.FromMinutes(whim.Chance(0.2f) ? whim.RandomInt(MostMinutesAway) : 1);
        App.SetPaused(false);
        // Steps 0 or 1 frames, so the focus comes back either before or after the first frame.
        game.Step(whim.RandomInt(2));
        App.SetFocus(true);
    }
}
