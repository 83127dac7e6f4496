/*
 * Calls the methods named by a state's events, once for each event time that the playhead crossed
 * in a step, all with one reused AnimationEvent.
 */
namespace Engine;

public sealed partial class Animator
{
    private const int MostLoopsPerStep = 8;

    private readonly AnimationEvent raised = new();

    private void RaiseEvents(Playhead reached, float from)
    {
        if (reached.State is not { } state || reached.Time <= from)
        {
            return;
        }

        foreach (ClipEvent clipEvent in state.Events)
        {
            // Counts crossings with from included and reached excluded: an event at 0.2, going
            // from 0.9 to 2.3, gives ceil(2.1) - ceil(0.7) = 3 - 1 = 2.
            int passes = state.Loops
                ? (int)(MathF.Ceiling(reached.Time - clipEvent.Time) - MathF.Max(0, MathF.Ceiling(from - clipEvent.Time)))
                : from <= clipEvent.Time && clipEvent.Time < reached.Time ? 1 : 0;
            for (int pass = 0; pass < Math.Min(passes, MostLoopsPerStep); pass++)
            {
                raised.Text = clipEvent.Text;
                raised.State = Describe(reached);
                SceneObject.Send(clipEvent.Method, raised);
            }
        }
    }
}
