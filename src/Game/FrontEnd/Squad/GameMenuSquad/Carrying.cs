/*
 * Runs the carrying of a player from pick-up to landing. initCarry with a figure calls PickUp,
 * which shows the carried copy and marks the slots it may go to; initDstCarrySquadPlr then moves
 * the highlight as the target changes, and updateCarry places the copy and advances a drop in
 * progress. initCarry with null puts the states back through StopCarrying. The source, the target
 * and carryPitchPos are shared with the dropping code, which reads them on release.
 */
using static Fieldora.SquadPlayer;

namespace Fieldora;

public sealed partial class GameMenuSquad
{
    /// <summary>The figure that follows the finger.</summary>
    public SquadPlayer carrySquadPlayer = null!;

    public UIBorder selectionMaskBorder = null!;

    /// <summary>The depth of the pitch's front edge; anything nearer is over the strip.</summary>
    public float pitchFrontZ;

    /// <summary>The nearest depth that a carried figure takes.</summary>
    public float scrollPlrZ;

    private const string CarryingSound = "UI/ManagePlayer_PlaceGlowFAST";
    private const string TargetSound = "UI/ManagePlayer_PlaceGlow";
    /// <summary>
    /// The share of the remaining angle covered per update: towards a tilt of 30 degrees the figure
    /// goes 0, 12, 19.2 and so on.
    /// </summary>
    private const float TiltShare = 0.4f;
    private const float UntiltShare = 0.25f;

    /// <summary>
    /// The position before any limit is applied; updateCarry clamps only a copy, and
    /// IsHeldOverPitch judges by this value.
    /// </summary>
    private Vector3 carryPitchPos;
    private float carryTilt;

    /// <summary>The figure whose player is being carried.</summary>
    public SquadPlayer? SrcCarrySquadPlr { get; set; }

    /// <summary>The slot under the carried player.</summary>
    public SquadPlayer? DstCarrySquadPlr { get; set; }

    /// <summary>Picks a figure's player up, or with null ends carrying.</summary>
    private void initCarry(SquadPlayer? squadPlr)
    {
        SelMode = SelModes.None;
        // Must come before PickUp, which gives the slots their carrying states; afterwards it
        // would wipe those out.
        if (SrcCarrySquadPlr != null)
        {
            Array.ForEach(squadPlrs, static slot => slot.SetState(States.PitchSelectable));
        }

        SrcCarrySquadPlr = squadPlr;
        if (squadPlr != null)
        {
            PickUp(squadPlr);
        }
        else
        {
            StopCarrying();
        }

        resetSelectTouch();
        // SrcCarrySquadPlr already has its new value here, so if a target is cleared as carrying
        // ends, the boosts are updated with index -1 and no player.
        initDstCarrySquadPlr(null);
        selectionMaskBorder.SetVisible(squadPlr != null);
    }

    private void PickUp(SquadPlayer source)
    {
        AudioEvents.Post("UI/ManagePlayer_Pickup");
        AudioEvents.Post(CarryingSound);
        carryPitchPos = source.Transform.Position;
        carrySquadPlayer.InitPlrAndState(source.PlrSetup, States.Carried, false);
        carrySquadPlayer.SceneObject.SetActive(true);
        carrySquadPlayer.PlayDangleAnim();
        SelMode = SelModes.CarryingPlr;
        EnableScrolling(false);

        source.SetState(source.OnPitch ? States.PitchCarried : States.ScrollCarried);
        // Passes the source's index with no player, since he is in the air.
        updateSquadBoostStatus(source.PitchPlrIndex, null, true);
        MarkTargets(source);
        // The place in the strip for the carried card, from the same calculation that Bench uses
        // to insert it.
        scrollInsertInd = calcSelectableScrollInsertInd(source.CollectablePlrIndex);
    }

    /// <summary>Leaves only the slots of the carried player's position open to the touch.</summary>
    private void MarkTargets(SquadPlayer source)
    {
        // The source must hold a player. His position comes from his archetype and a slot's from
        // its index; the source itself is skipped below because PickUp has just set its state.
        PlayerSetup.PlayerTypes position = PlayerSetup.PlayerTypeFromArchetype(source.PlrSetup!.archetype);
        foreach (SquadPlayer slot in squadPlrs.Where(slot => slot != source))
        {
            bool suits = PlayerSetup.PlayerTypeForPositionInd(slot.PitchPlrIndex) == position;
            slot.SetState(suits ? States.PitchSelectable : States.PitchUnselectable);
        }

        foreach (SquadPlayer figure in scrollPlrs.Where(figure => figure != source))
        {
            figure.SetState(States.ScrollUnselectable);
        }
    }

    private void StopCarrying()
    {
        AudioEvents.Post(CarryingSound, AudioAction.Stop);
        carrySquadPlayer.SceneObject.SetActive(false);
        EnableScrolling(true);
        foreach (SquadPlayer figure in scrollPlrs)
        {
            SquadPlrLists list = WhichList(figure);
            // Undoes the blanket locking by MarkTargets according to each figure's list. Figures
            // in other lists keep their state.
            if (list is SquadPlrLists.ScrollSelectable or SquadPlrLists.ScrollUnselectable)
            {
                figure.SetState(list == SquadPlrLists.ScrollSelectable ? States.ScrollSelectable : States.ScrollUnselectable);
            }
        }
    }

    private void initDstCarrySquadPlr(SquadPlayer? squadPlr)
    {
        // An unchanged target is left alone, so repeated calls do not restart the sound.
        if (squadPlr == DstCarrySquadPlr)
        {
            return;
        }

        // The source is spared here and below, because it has to keep its carried state even when
        // it is the target.
        if (DstCarrySquadPlr != null && DstCarrySquadPlr != SrcCarrySquadPlr)
        {
            DstCarrySquadPlr.SetState(DstCarrySquadPlr.OnPitch ? States.PitchSelectable : States.ScrollSelectable);
        }

        AudioEvents.Post(TargetSound, AudioAction.Stop);
        if (squadPlr != null && squadPlr != SrcCarrySquadPlr)
        {
            squadPlr.SetState(States.CarryHighlighted);
            AudioEvents.Post(TargetSound);
        }

        DstCarrySquadPlr = squadPlr;
        updateSquadBoostStatus(squadPlr?.PitchPlrIndex ?? -1, SrcCarrySquadPlr?.PlrSetup, true);
    }

    private void updateCarry()
    {
        Vector3 place = carryPitchPos;
        // AdvanceDrop is called only during a transition and may move place; otherwise the figure
        // stays at carryPitchPos.
        bool done = carryTrans != CarryTransitions.None && AdvanceDrop(ref place);
        if (place.Z < pitchFrontZ)
        {
            carryTilt = Maths.Lerp(carryTilt, scrollPlrXRot, TiltShare);
            // Stops the figure coming nearer than scrollPlrZ: with a limit of -5, a depth of -7
            // becomes -5.
            place.Z = MathF.Max(place.Z, scrollPlrZ);
        }
        else
        {
            carryTilt = Maths.Lerp(carryTilt, 0, UntiltShare);
        }

        carrySquadPlayer.Transform.Position = place;
        carrySquadPlayer.Transform.LocalEulerAngles = new Vector3(carryTilt, 0, 0);
        if (done)
        {
            // Left until last, so that the figure stands in its final place when the landing is
            // handled.
            endCarryTrans();
        }
    }
}
