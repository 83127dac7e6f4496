namespace Fieldora.Playtest;

/// <summary>Plays friendlies one after another on one profile, and keeps their figures.</summary>
public sealed class Friendlies(Driver game, UserKind user)
{
    /// <summary>Shares no factor with the number of countries, so that a run meets each in turn.</summary>
    private const int OpponentStride = 11;
    private const int ErrorsToGiveUpAt = 200;
    private const float LongestMatchSeconds = 1200f;

    private readonly MatchFigures figures = new();
    private readonly Bot bot = new(game, (uint)game.Host.Seed);

    private static bool IsUnderWay => Driver.InMatch && Globals.ball != null && !Hud.FinalScoreActive;

    public MatchFigures Play(int count, int firstOpponent = 0)
    {
        game.Stepped += () => game.StopAtErrors = game.Errors.Count > ErrorsToGiveUpAt;
        try
        {
            for (int i = 0; i < count; i++)
            {
                PlayOne(Opponent(firstOpponent + i));
            }
        }
        catch (PlaytestFailure failure)
        {
            game.Errors.Add(failure.Message);
        }

        figures.Add("errors", game.Errors.Count);
        foreach (string error in game.Errors.Distinct())
        {
            Console.Error.WriteLine(error);
        }

        // They are in the figures now, and must not fail the run a second time when the game quits.
        game.Errors.Clear();
        return figures;
    }

    // The turn comes from the seed, so it may be negative or huge.
    private static int Opponent(int turn) => (int)((long)(uint)turn * OpponentStride % (Countries.GetCount() - 1));

    private void PlayOne(int opponent)
    {
        game.LaunchFriendly(opponent);
        var observer = new MatchObserver(figures);
        void Watch()
        {
            if (IsUnderWay)
            {
                // The match hands the user's side back to touch control at every kick-off.
                Globals.userTeam.controller = user == UserKind.Cpu ? ControllerTypes.CPU : Globals.userTeam.controller;
                observer.Watch();
            }
        }

        game.Stepped += Watch;
        PlayToTheWhistle();
        game.Stepped -= Watch;
        game.FinishMatch();
        Record(observer.UserGoals, observer.CpuGoals);
    }

    private void PlayToTheWhistle()
    {
        float deadline = Clock.RealTime + LongestMatchSeconds;
        while (IsUnderWay)
        {
            if (Clock.RealTime > deadline)
            {
                throw game.Failure($"The match does not end; it stands at {GameManager.Instance.matchState}");
            }

            if (user == UserKind.Bot)
            {
                bot.Act();
            }
            else
            {
                game.Step();
            }
        }
    }

    private void Record(int userGoals, int cpuGoals)
    {
        figures.Add("finished");
        figures.Add("goals", userGoals + cpuGoals);
        figures.Add("user_goals", userGoals);
        figures.Add("cpu_goals", cpuGoals);
        figures.Add("user_wins", userGoals > cpuGoals ? 1 : 0);
        figures.Add("draws", userGoals == cpuGoals ? 1 : 0);
    }
}
