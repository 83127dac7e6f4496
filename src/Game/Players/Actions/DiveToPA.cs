/*
 * Chooses the clip and the reaching body part once, in the constructor, then works through
 * Reaching, Landing and Finished as OnApply is called each frame. Reaching steers the body part to
 * targetPos until the clip raises animEvent0, Landing lowers the keeper to the ground, and Finish
 * restores the animation trigger and lets the action be left.
 */
namespace Fieldora;

/// <summary>A goalkeeper's dive or smothering slide, carried to the save point by target matching.</summary>
public class DiveToPA : PlayerAction
{
    private const int Finished = 0;
    private const int Reaching = 1;
    private const int Landing = 2;
    private const float SmotherStartTime = 0.125f;

    /// <summary>How high his middle must stay, or his feet would go into the grass.</summary>
    private const float LowestBody = 0.95f;

    /// <summary>The keeper is down within a tenth of what is left of the clip.</summary>
    private const float LandingRate = 10;

    public Vector3 targetPos;
    public float saveAnimTime;
    public float startNormTime;

    public DiveToPA(Player p, float diveDistMin, float diveHeightMin, Vector3 minPos)
        : base(p)
    {
        // The cross product is level and of unit length, so this is the sideways distance in world
        // units and height plays no part. Facing (0, 0, 1) the axis is (-1, 0, 0), and a save
        // point 2 units towards -X gives 2, a dive to the left.
        float toLeft = Vector3.Dot(minPos - p.Position, Vector3.Cross(p.plrFwdVec, Vector3.Up).Normalised);
        if (Ball.AttachedPlayer != null)
        {
            Begin(AnimStates.GoalieSlide, BodyPart.Body);
            startNormTime = SmotherStartTime;
            p.capsuleColl.Radius = Match.slideTackleCollRadius;
        }
        else if (MathF.Abs(toLeft) < diveDistMin)
        {
            Begin(AnimStates.GoalieSlide, BodyPart.Body);
        }
        else if (toLeft > 0)
        {
            Begin(AnimStates.GoalieDiveLeftCatch, BodyPart.LeftHand);
        }
        else
        {
            Begin(AnimStates.GoalieDiveRightCatch, BodyPart.RightHand);
        }

        targetPos = minPos;
        state = Reaching;
        canExit = false;
    }

    public override void OnApply()
    {
        if (state == Reaching)
        {
            Reach();
        }

        // A separate test and not an else, so the frame that ends the reach also starts the
        // landing.
        if (state == Landing)
        {
            Land();
        }

        // A clip that is interrupted never reports its end.
        if (state != Finished && (plr.animEnd || timer >= plr.goalieSaveMaxTime))
        {
            Finish();
        }

        if (state == Finished)
        {
            canExit = true;
        }
    }

    private void Begin(AnimStates animation, BodyPart reachWith)
    {
        plr.SetAnimTrigger(false);
        plr.PlayAnimState(animation);
        plr.goalieSaveAvatarTarget = reachWith;
    }

    private void Reach()
    {
        Vector3 reach = plr.goalieSaveAvatarTarget == BodyPart.Body
            ? targetPos.WithY(MathF.Max(targetPos.Y, LowestBody))
            : targetPos;
        plr.MatchTarget(plr.goalieSaveAvatarTarget, reach, startNormTime, plr.goalieTarMatchEnd);
        plr.ReachWithHands(targetPos);
        if (plr.animEvent0)
        {
            state = Landing;
            // From here Land sets the height, and root motion would work against it.
            plr.animator.ApplyRootMotion = false;
            saveAnimTime = plr.AnimTime;
        }
    }

    private void Land()
    {
        plr.ReachWithHands(targetPos);
        // The result feeds the next frame, so the fall is quicker than linear. With saveAnimTime
        // 0.5 and AnimTime 0.52 the factor is 0.4, which leaves 60% of the current height.
        plr.Height = Maths.Lerp(plr.Height, 0, Maths.InverseLerp(saveAnimTime, 1, plr.AnimTime) * LandingRate);
    }

    private void Finish()
    {
        plr.animator.ApplyRootMotion = false;
        plr.Height = 0;
        plr.SetAnimTrigger(true);
        state = Finished;
    }
}
