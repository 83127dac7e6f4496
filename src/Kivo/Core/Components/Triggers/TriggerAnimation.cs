namespace Kivo;

/// <summary>Lets a link start the animation on or below its object.</summary>
public sealed class TriggerAnimation : Trigger
{
    [TriggerFunction]
    public void PlayDefaultAnimation()
    {
        if (GetComponentInChildren<Animator>() is { Graph.States: [var state, ..] } animator)
        {
            animator.Play(state.ShortNameHash, 0f);
        }
    }
}
