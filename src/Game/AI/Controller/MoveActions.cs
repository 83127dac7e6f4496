namespace Fieldora;

/// <summary>
/// A footballer's stock of runs and idles. His evaluators propose several of each every frame and drop all but one,
/// so they are handed out in turn and used again. Only his controller may keep one beyond the frame.
/// </summary>
public sealed class MoveActions(AIPlayerController ai)
{
    /// <summary>Well above what one player asks for in a frame.</summary>
    private const int StockSize = 16;

    private readonly Queue<RunToPA> runs = new(StockSize);
    private readonly Queue<IdlePA> idles = new(StockSize);

    public RunToPA Run(Vector3 target, bool absolute, string name, float threshold)
    {
        RunToPA run = Reuse(runs) ?? Keep(runs, new RunToPA(ai.plr, target, absolute, name, threshold));
        run.Aim(target, absolute, name, threshold);
        return run;
    }

    public IdlePA Idle() => Reuse(idles) ?? Keep(idles, new IdlePA(ai.plr));

    private static T Keep<T>(Queue<T> stock, T action)
    {
        stock.Enqueue(action);
        return action;
    }

    private T? Reuse<T>(Queue<T> stock)
        where T : PlayerAction
    {
        while (stock.Count == StockSize)
        {
            T oldest = Keep(stock, stock.Dequeue());
            if (oldest != ai.currPA && oldest != ai.prevPA && oldest != ai.deferredPA)
            {
                oldest.Restart();
                return oldest;
            }
        }

        return null;
    }
}
