namespace Fieldora;

// Moments in which the user's ball carrier cannot be robbed: just after a touch, and on receiving a pass.
public partial class InputManager
{
    public const float postTouchProtectTimerResetVal = -999f;

    private static float postTouchProtectTimer = postTouchProtectTimerResetVal;
    private static Player? lastProtectedPlayer;

    /// <summary>
    /// The duration (X), the radius in which it cancels boosts (Y to Z; negative for none), and that radius's scale
    /// for a long press (W).
    /// </summary>
    public Vector4 postTouchProtectCtrl = new(0.5f, -1f, -1f, 1f);

    /// <summary>Seconds of protection for the receiver of each pass in a quick chain; the last entry repeats.</summary>
    public float[] consecutivePassProtectedMults = [];
    public float consecutivePassProtectedMultNearGoal = 0.2f;
    public float consecutivePassDur = 3f;
    public int consecutivePassIndex = -1;
    public float consecutivePassTimer = Off;

    public static float PostTouchProtectDuration { get; set; }

    public static float PostTouchProtectCancelBoostRadius { get; set; }

    public static float PostTouchProtectLongPressRadiusScale { get; set; }

    public static bool IsPostTouchProtected => postTouchProtectTimer > 0f;

    public static void initPostTouchProtect(bool notIfLastPlrSame, float cancelBoostRadiusScale)
    {
        Player? carrier = Globals.ball.AttachedPlayer;
        if (carrier != null && carrier.teamThis == Globals.userTeam && !(notIfLastPlrSame && carrier == lastProtectedPlayer))
        {
            postTouchProtectTimer = PostTouchProtectDuration;
            float radius = PostTouchProtectCancelBoostRadius * cancelBoostRadiusScale;
            if (radius >= 0f)
            {
                TapBoostsGetCpuSeekingWithinRange(carrier.SceneObject, radius).ForEach(boost => boost.Stop());
            }
        }

        lastProtectedPlayer = carrier;
    }

    public static void ResetPostTouchProtect()
    {
        postTouchProtectTimer = postTouchProtectTimerResetVal;
        lastProtectedPlayer = null;
    }

    public float CurrConsecutivePassProtectedMult(bool nearGoal) =>
        nearGoal
            ? consecutivePassProtectedMultNearGoal
            : consecutivePassProtectedMults[Math.Clamp(consecutivePassIndex, 0, consecutivePassProtectedMults.Length - 1)];

    private static void updatePostTouchProtect() =>
        postTouchProtectTimer = IsPostTouchProtected ? postTouchProtectTimer - Clock.DeltaTime : postTouchProtectTimerResetVal;

    private void ExtendPassChain()
    {
        consecutivePassIndex++;
        consecutivePassTimer = consecutivePassDur;
    }

    private void AgePassChain()
    {
        if (consecutivePassTimer > 0f && (consecutivePassTimer -= Match.DeltaTime) <= 0f)
        {
            consecutivePassIndex = -1;
        }
    }
}
