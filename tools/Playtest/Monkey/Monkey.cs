/*
 * Repeats three steps until its time is up: Look notes the screen and any finished match, Act
 * makes one move, and CheckProgress watches that the game gets somewhere. On the pitch Act mostly
 * hands over to the Pupil in a lesson or the Bot in a match; elsewhere it follows the guide's
 * finger or lets the Paw do something random. The Paw and the Sweep draw from the monkey's own
 * seeded generator, so one more or one fewer draw anywhere changes the rest of the run for that
 * seed.
 */
namespace Fieldora.Playtest;

/// <summary>Plays at random, with just enough sense to follow the guide, pass the lessons and finish matches.</summary>
public sealed class Monkey
{
    private const float PatienceSeconds = 60f;
    private const float MoodSeconds = 20f;
    private const float FollowFingerChance = 0.4f;
    private const int LongestPauseFrames = 40;
    private const int RememberedMoves = 16;

    private static readonly Mood[] Moods =
    [
        new(Football: 0.3f, Purpose: 0f, Haste: 0.9f),
        new(Football: 0.8f, Purpose: 0.1f, Haste: 0.3f),
        new(Football: 0.95f, Purpose: 0.6f, Haste: 0.3f),
    ];

    private readonly Driver game;
    private readonly Rand.RandomFastClass whim;
    private readonly Paw paw;
    private readonly Pupil pupil;
    private readonly Bot bot;
    private readonly Queue<string> moves = new();
    /// <summary>
    /// A match shows several end screens, each for many rounds of the loop, so its id goes into a
    /// set to count it once.
    /// </summary>
    private readonly HashSet<long> finishedMatches = [];
    private string progress = "";
    private float progressTime;
    private float moodEnd;
    private Mood mood;

    public Monkey(Driver game, long seed)
    {
        this.game = game;
        whim = Whims.From(seed);
        (paw, pupil, bot) = (new Paw(game, whim), new Pupil(game), new Bot(game, whim.Random32()));
    }

    public HashSet<string> ScreensVisited { get; } = [];

    public int MatchesFinished => finishedMatches.Count;

    /// <summary>Set when the monkey has failed because no input led anywhere.</summary>
    public bool IsStuck { get; private set; }

    /// <summary>The latest random moves, a line each.</summary>
    public string Trail => string.Join('\n', moves);

    public void Play(float seconds)
    {
        // Time spent before this call, such as on becoming a veteran, must not count as standing
        // still.
        progressTime = Clock.RealTime;
        for (float end = Clock.RealTime + seconds; Clock.RealTime < end;)
        {
            Look();
            Act();
            CheckProgress();
        }
    }

    private void Look()
    {
        string screen = Whereabouts.Screen;
        ScreensVisited.Add(screen);
        if (screen is "FinalScore" or "MatchAward" or "ChallengeAward")
        {
            finishedMatches.Add(GameManager.Instance.InstanceId);
        }
    }

    private void Act()
    {
        // The mood holds for 20 seconds, so that play has stretches of one character instead of
        // averaging out move by move.
        if (Clock.RealTime > moodEnd)
        {
            (moodEnd, mood) = (Clock.RealTime + MoodSeconds, whim.OneOf(Moods));
        }

        if (Whereabouts.OnPitch && whim.Chance(mood.Football))
        {
            PlayFootball();
        }
        else if (Newcomer.GuideFinger is { } finger && whim.Chance(FollowFingerChance))
        {
            game.TapAt(finger);
        }
        else
        {
            MoveAtRandom();
        }
    }

    private void PlayFootball()
    {
        if (Whereabouts.InLesson)
        {
            pupil.Act();
        }
        else
        {
            bot.Act();
        }
    }

    private void MoveAtRandom()
    {
        string moment = $"{Clock.FrameCount,6} {Whereabouts.Screen}";
        // The line is written even when the move throws, so that the trail ends with the move that
        // failed. The frame and screen are read beforehand, since the move may change both.
        try
        {
            paw.Move(purposeful: whim.Chance(mood.Purpose));
            game.Step(whim.Chance(mood.Haste) ? 1 : whim.RandomInt(2, LongestPauseFrames));
        }
        finally
        {
            string line = $"{moment}: {paw.LastMove}";
            game.Remark(line);
            moves.Enqueue(line);
            if (moves.Count > RememberedMoves)
            {
                moves.Dequeue();
            }
        }
    }

    private void CheckProgress()
    {
        // With the last progress at 100 seconds, the sweep starts after 160. If it finds a way
        // out, the next check sees the new progress and restarts the wait.
        if (Whereabouts.Progress != progress)
        {
            (progress, progressTime) = (Whereabouts.Progress, Clock.RealTime);
        }
        else if (Clock.RealTime > progressTime + PatienceSeconds && !new Sweep(game, whim, PlayFootball).FindsWayOut())
        {
            // Set before the throw, because the run's report uses it to count this failure as
            // stuck and not as an error.
            IsStuck = true;
            string buttons = string.Join(", ", Whereabouts.Buttons().Select(button => button.Name));
            throw game.Failure($"No input leads on from {Whereabouts.Screen} ({progress}), which shows: {buttons}");
        }
    }

    /// <summary>The chances of playing the ball properly, of heading for a match, and of not waiting after a move.</summary>
    private readonly record struct Mood(float Football, float Purpose, float Haste);
}
