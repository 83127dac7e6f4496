namespace Fieldora;

/// <summary>Scores one thing a computer player could do, and builds the action that would do it.</summary>
public abstract class AIAction(Player plr)
{
    public const float NotApplicable = -1f;

    private static readonly Comparison<AIAction> ByHighestScore = (a, b) => b.score.CompareTo(a.score);

    public readonly Player plr = plr;
    public float score = NotApplicable;

    /// <summary>The score before the player's tactics weighed it.</summary>
    public float preCoeffScore = NotApplicable;
    public PlayerAction? plrAction;
    public int calcFrame = -1;

    protected Team Side => plr.teamThis;

    /// <summary>The player's position on the ground.</summary>
    protected Vector3 Here => plr.Position.WithY(0f);

    /// <summary>
    /// Chooses the best candidate and leaves the rest, ranked, with the player's controller. Ties go to the earlier
    /// candidate, and so does any contest between scores of 1 or more.
    /// </summary>
    public static AIAction Pick(List<AIAction> actions, Player plr)
    {
        actions.RemoveAll(static action => action == null);
        AIAction? best = null;
        foreach (AIAction action in actions)
        {
            if (best == null || MathF.Min(action.score, 1f) > best.score)
            {
                best = action;
            }
        }

        AIPlayerController ai = plr.aiCtrl;
        ai.deferredAIA = best;
        if (best == null)
        {
            return ai.nullAIA.Calc();
        }

        actions.Remove(best);
        actions.Sort(ByHighestScore);
        ai.lastAIAChoices = actions;
        best.plrAction ??= plr.aiCtrl.moves.Idle();
        return best;
    }

    public static AIAction? RemoveActionOfType(List<AIAction> actions, Type type)
    {
        for (int i = 0; i < actions.Count; i++)
        {
            AIAction action = actions[i];
            if (action?.GetType() == type)
            {
                actions.RemoveAt(i);
                return action;
            }
        }

        return null;
    }

    /// <summary>Evaluates at most once a frame.</summary>
    public AIAction Calc()
    {
        if (calcFrame != Clock.FrameCount)
        {
            score = preCoeffScore = NotApplicable;
            plrAction = null;
            DoCalc();
            calcFrame = Clock.FrameCount;
        }

        return this;
    }

    protected abstract void DoCalc();

    protected void SetScore(AITactics.AC kind, float raw)
    {
        preCoeffScore = raw;
        score = plr.aiTactics.EvalActionCoeff(kind, raw);
    }
}
