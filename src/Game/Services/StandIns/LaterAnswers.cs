namespace Fieldora;

/// <summary>Delivers the stand-ins' answers on the frame after they were asked, whatever the time scale.</summary>
internal sealed class LaterAnswers : Behaviour
{
    private readonly Queue<(int Frame, Action Answer)> waiting = new();

    public void Add(Action answer) => waiting.Enqueue((Clock.FrameCount, answer));

    protected override void OnFrame()
    {
        while (waiting.TryPeek(out (int Frame, Action Answer) next) && next.Frame < Clock.FrameCount)
        {
            waiting.Dequeue().Answer();
        }
    }
}
