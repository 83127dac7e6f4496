/*
 * Runs a player's headers, volleys and overhead kicks as player states. The Start methods enter a
 * state; the two header states then work through UpdateHeader, which steps hdrstate from waiting
 * to rising to landing. The body is drawn to a predicted ball position until the clip's contact
 * event, then lowered to the grass. Land sets hdrstate back to waiting, which the next header
 * needs in order to pick its own target.
 */
namespace Fieldora;

public partial class Player
{
    private const int HeaderWaiting = 0;
    private const int HeaderRising = 1;
    private const int HeaderLanding = 2;

    public int hdrstate;
    public Vector3 hdrpos;
    public float hdrtime;

    /// <summary>Each header meets the ball this many physics steps ahead, at this normalised time of its clip.</summary>
    public int hdrgenericfrm = 16;
    public float hdrgenericmatchtar = 0.46f;
    public int hdrdivingfrm = 15;
    public float hdrdivingmatchtar = 0.15f;
    public int headerTimer;
    public Vector3 headerPosOrg;

    public void StartHeaderGeneric() => StartHeader(PlayerStates.HeaderGeneric);

    public void StartDivingHeader()
    {
        StartHeader(PlayerStates.HeaderDiving);
        NoteTakeOff();
    }

    public void StartVolley()
    {
        PlayerStateSet_InterruptAI(PlayerStates.Volley);
        CrossFadeAnimState(ByFoot(AnimStates.KickShootRight, AnimStates.KickShootLeft));
        KillVel();
    }

    public void StartOverheadKick()
    {
        PlayerStateSet_InterruptAI(PlayerStates.OverheadKick);
        NoteTakeOff();
        CrossFadeAnimState(ByFoot(AnimStates.KickOverheadRight, AnimStates.KickOverheadLeft));
        KillVel();
    }

    public void PlayerStateHeaderGeneric(Team team) => UpdateHeader(AnimStates.HeaderGeneric, hdrgenericfrm, hdrgenericmatchtar);

    public void PlayerStateHeaderDiving(Team team) => UpdateHeader(AnimStates.HeaderDiving, hdrdivingfrm, hdrdivingmatchtar);

    public void PlayerStateHeaderGenericEnd() => PlayerStateSet(PlayerStates.Play);

    public void PlayerStateHeaderDivingEnd() => PlayerStateHeaderGenericEnd();

    public void PlayerStateVolleyEnd() => PlayerStateSet(PlayerStates.Play);

    public void PlayerStateOverheadKickEnd() => PlayerStateSet(PlayerStates.Play);

    private void StartHeader(PlayerStates header)
    {
        animSpeed = 0;
        PlayerStateSet_InterruptAI(header);
    }

    /// <summary>Puts him back on the grass, however his header ended.</summary>
    private void Land()
    {
        animator.InterruptMatchTarget(complete: false);
        animator.ApplyRootMotion = false;
        Height = 0;
        hdrstate = HeaderWaiting;
    }

    private void NoteTakeOff()
    {
        headerTimer = 0;
        headerPosOrg = Position;
    }

    private void UpdateHeader(AnimStates animation, int stepsAhead, float contactTime)
    {
        // He stays waiting while there is no predicted flight. The target is picked once and then
        // kept: with 16 steps wanted and only 10 positions predicted, index 9, the last, is used.
        if (hdrstate == HeaderWaiting && Ball.rb.FuturePositions is { } flight)
        {
            PlayAnimState(animation);
            hdrpos = flight[Math.Min(stepsAhead, flight.Length - 1)];
            hdrstate = HeaderRising;
        }

        // The tests are separate ifs, not a chain, so the rise begins in the same call that picked
        // the target.
        if (hdrstate == HeaderRising)
        {
            RiseToBall(contactTime);
        }

        if (hdrstate == HeaderLanding)
        {
            // The fraction runs from 0 at contact to 1 at the clip's end, but applies to the
            // height already lowered. After contact at 0.4, a clip time of 0.7 halves whatever
            // height is left.
            Height = Maths.Lerp(Height, 0, Maths.InverseLerp(hdrtime, 1, AnimTime));
        }
    }

    private void RiseToBall(float contactTime)
    {
        MatchTarget(BodyPart.Body, hdrpos, 0, contactTime);
        if (animEvent0)
        {
            animator.InterruptMatchTarget(complete: true);
            animator.ApplyRootMotion = false;
            hdrtime = AnimTime;
            hdrstate = HeaderLanding;
        }
    }
}
