/*
 * Slides the pitch, the slots and the strip between places off the stage and their resting places
 * while the menu comes and goes. FEManager's status drives it: Arrive poses the stage on the way
 * in, and PoseStage runs the same path backwards on the way out. RememberRestingPlaces has to run
 * first, since the poses aim at the positions it stores.
 */
namespace Fieldora;

public sealed partial class GameMenuSquad
{
    private const float StripDropHeight = 15;
    private const float StripHaste = 1.1f;

    private static readonly Vector3 PitchAwayPos = new(0, 0, 30);
    private static readonly Vector3 SlotsAwayPos = new(0, 10, 0);

    private Vector3 pitchPos;
    private Vector3 scrollPlrsPos;
    private Vector3 squadlPlrsPos;

    /// <summary>
    /// While this is set, SquadPlayerUI2D skips its own update in each frame, as Arrive places the
    /// labels.
    /// </summary>
    public static bool TransitioningIn { get; private set; }

    public override void OnTransitionLateUpdate(FEManager.Status status)
    {
        TransitioningIn = status == FEManager.Status.Transitioning_In;
        switch (status)
        {
            case FEManager.Status.Transitioning_In:
                Arrive(FEManager.TransitionT);
                break;
            case FEManager.Status.Transitioning_Out or FEManager.Status.Transition_Out_Complete:
                PoseStage(1 - FEManager.TransitionT);
                break;
            case FEManager.Status.Transition_Complete when IsCurrentMenu:
                Arrive(1);
                OfferAdvice();
                break;
            case FEManager.Status.Transition_Complete:
                cancelScrollSortAnim(true);
                break;
        }
    }

    private static float Settled(float progress) => EasingFunctions.CircEaseOut(progress, 0, 1, 1);

    private void RememberRestingPlaces()
    {
        pitchPos = pitchGo.Transform.LocalPosition;
        scrollPlrsPos = scrollPlrsParentGo.Transform.LocalPosition;
        squadlPlrsPos = squadPlrsParentGo.Transform.LocalPosition;
    }

    private void Arrive(float progress)
    {
        PoseStage(progress);
        ScrPosScale = new Vector2(front2DCanvas.FinalRect.Width / Screen.Width, front2DCanvas.FinalRect.Height / Screen.Height);
        // The labels take their offsets from the figures' positions, so they come after the stage
        // is posed.
        Array.ForEach(scrollPlrUI2Ds, static label => label.UpdatePos());
        Array.ForEach(pitchPlrUI2Ds, static label => label.UpdatePos());
        hideAllFX();
    }

    private void PoseStage(float progress)
    {
        pitchGo.Transform.LocalPosition = Maths.LerpUnclamped(PitchAwayPos, pitchPos, Settled(progress));
        squadPlrsParentGo.Transform.LocalPosition = Maths.LerpUnclamped(SlotsAwayPos, squadlPlrsPos, Settled(progress));

        Transform strip = scrollPlrsParentGo.Transform;
        float scrolled = strip.LocalPosition.X;
        // Only height and depth are eased, and X stays as scrolled. With a haste of 1.1 the strip
        // lands once progress reaches about 0.91, and the cap holds it there.
        strip.LocalPosition = Maths.LerpUnclamped(
            new Vector3(scrolled, StripDropHeight, 0), scrollPlrsPos.WithX(scrolled), Settled(MathF.Min(progress * StripHaste, 1)));
    }
}
