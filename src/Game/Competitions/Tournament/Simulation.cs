/*
 * Decides a match by drawing a lead, turning its size into a goal margin, giving both sides the
 * same few consolation goals and spreading the total over the match. SimulateMatch records the
 * result but does not save it; SimulateCurrentMatch does both. For whole numbers Rng.Range leaves
 * out its upper bound, hence the + 1 in several calls.
 */
namespace Fieldora;

// A match without the user is decided in a moment, by a noisy comparison of the teams' strengths.
public partial class Tournament
{
    public const int MatchMinutes = 90;

    private const int FormSwing = 10;
    private const float WidestMargin = 5f;
    private const float LeastShareOfMargin = 0.6f;
    private const int MostConsolationGoals = 2;
    private const int OutfieldPlayers = 10;

    public Match? SimulateCurrentMatch()
    {
        if (CurrentMatch() is not { } match)
        {
            Log.Error("SimulateCurrentMatch: Null match");
            return null;
        }

        SimulateMatch(match);
        Save();
        return match;
    }

    public void SimulateMatch(Match match)
    {
        int lead = DrawLead(match.teams[0].team.gappyRank, match.teams[1].team.gappyRank);
        int margin = DrawMargin(Math.Abs(lead));
        int consolation = Rng.Range(0, MostConsolationGoals + 1);
        int[] scores = [consolation, consolation];
        scores[lead > 0 ? 0 : 1] += margin;
        match.Record(scores[0], scores[1], DrawGoals(match, scores));
        // A result between other teams can also put the user out, for instance in a group.
        NoteUserElimination();
    }

    /// <summary>How much stronger side 0 is on the day; never 0.</summary>
    private static int DrawLead(int strength0, int strength1)
    {
        int lead = OnTheDay(strength0) - OnTheDay(strength1);
        // A tie goes to the stronger side, and to side 1 if the strengths are equal.
        return lead != 0 ? lead : strength0 > strength1 ? 1 : -1;

        static int OnTheDay(int strength) => strength + Rng.Range(-FormSwing, FormSwing + 1);
    }

    /// <summary>Each goal falls in its own share of the match, so they come in order.</summary>
    private static Match.Goal[] DrawGoals(Match match, int[] scores)
    {
        var goals = new Match.Goal[scores.Sum()];
        int[] toScore = [.. scores];
        // Three goals get 30 minutes each, starting at 1, 31 and 61. At 0-0 this is infinity, but
        // the loop does not run.
        float spell = (float)MatchMinutes / goals.Length;
        for (int i = 0; i < goals.Length; i++)
        {
            int side = Rng.Range(0, 2);
            // If the drawn side has no goals left to score, the other must have, as the loop runs
            // once per goal.
            side = toScore[side] > 0 ? side : 1 - side;
            toScore[side]--;
            int scorer = Rng.Range(1, OutfieldPlayers + 1);
            goals[i] = new Match.Goal
            {
                teamIndex = side,
                playerIndex = scorer,
                playerName = match.teams[side].team.allPlayers[scorer].setup.plrName,
                time = (int)Rng.Range(1f + i * spell, 1f + (i + 1) * spell),
            };
        }

        return goals;
    }

    private int DrawMargin(int gap)
    {
        // At half the rank range this is 5 * 0.75, rounded to 4, and the margin is then drawn from
        // 2 to 4.
        int widest = Maths.RoundToInt(EasingFunctions.QuadEaseOut((float)gap / TeamsStore.gappyRankRange, 0f, WidestMargin, 1f));
        int margin = Rng.Range(Maths.RoundToInt(LeastShareOfMargin * widest), widest + 1);
        // Outside the league a margin of 0, which only a small gap gives, becomes 1 or 2 so that
        // somebody wins.
        return margin == 0 && type != Type.WorldLeague ? Rng.Range(1, 3) : margin;
    }
}
