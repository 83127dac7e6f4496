/*
 * Plays out two kinds of contact: a foul that brings the player down and a jostle that makes him
 * stagger. Each has a Start method that enters a timed state and an update method that waits for
 * the timer and then returns him to play. StartTackled also records the foul in Match, unless
 * punishment is switched off. jostledBy is set by StartJostled and read until RecoverFromJostle
 * clears it, which lets a player facing the user's side hit back.
 */
namespace Fieldora;

public partial class Player
{
    private const float MinTimeDown = 4;
    private const float MaxTimeDown = 6;
    private const float GlareAtJostlerTime = 0.2f;
    private const float NudgeAngle = 45;

    private static readonly string[] CheersCutByFoul =
        ["Crowd/Oneshot_HereWeGo", "Crowd/Oneshot_Score", "Crowd/Oneshot_NearMiss", "Crowd/Start_Match", "Crowd/Loop_Excited"];

    /// <summary>The opponent he will pay back for knocking him off the ball.</summary>
    public Player? jostledBy;

    private static bool IsLivePlay =>
        !Match.inCoroutineExt && Match.matchState is MatchState.InPlay or MatchState.Tutorial
        && !CelebrationManager.IsCelebrationsActive;

    /// <summary>He is brought down by a foul.</summary>
    public void StartTackled(Player tackler)
    {
        if (Match.debugDisableFoul || Match.inCoroutineExt || Match.IsDisabledForTutorial_Foul())
        {
            return;
        }

        AnnounceFoul();
        animSpeed = 0;
        PickAnimVariant();
        // Holds the trigger down while he lies there; PlayerStateTackled raises it when the timer
        // has run out.
        SetAnimTrigger(false);
        PlayerStateSet_InterruptAI(PlayerStates.Tackled, Rng.Range(MinTimeDown, MaxTimeDown));
        noAttachTimer = 1;
        // Missing launch options count as allowing punishment. Without punishment he still falls,
        // but no foul is recorded.
        if (GameManager.launchOpts is null or { allowFoulPunishment: true } && !Match.debugDisableFoulConsequences)
        {
            ReportFoul(tackler);
        }

        PlayAnimState(AnimStates.FoulGeneric);
    }

    public void PlayerStateTackled(Team team)
    {
        if (playerStateTimer > 0)
        {
            return;
        }

        SetAnimTrigger(true);
        // The timer alone does not end the state. He gets up only once the animator has left the
        // foul clip, so play resumes after that movement and not in the middle of it.
        if (AnimStateFromStateId(animator.CurrentState.FullPathHash) != AnimStates.FoulGeneric)
        {
            PlayerStateTackledEnd();
        }
    }

    public void PlayerStateTackledEnd()
    {
        if (Match.inCoroutineExt)
        {
            MoveToSelf();
        }

        // During a scripted sequence he is left without a state and told to stay put, so that he
        // does not run back into play.
        PlayerStateSet(Match.inCoroutineExt ? PlayerStates.None : PlayerStates.Play);
    }

    /// <summary>He is knocked off balance and staggers aside.</summary>
    public void StartJostled(Player jostler, float dur, bool payback = false)
    {
        // Comes before the checks below, so the contact ends his boost even when no stagger
        // follows.
        InputManager.TapBoostsStopForPlr(this);
        bool computerSide = teamThis == Globals.cpuTeam;
        // A scale of 0 switches staggering off for the computer's side, through the check on dur
        // below.
        dur *= computerSide ? InputManager.CpuJostledDurationScale : 1;
        if (!IsLivePlay || (computerSide && dur <= 0))
        {
            return;
        }

        PlayerStateSet_InterruptAI(PlayerStates.Jostled, dur, now: true);
        SetTargetPos(Position + Nudge(jostler.velocity + velocity), "Jostled");
        // Assigned on every stagger, so a grudge from an earlier one does not carry over.
        jostledBy = payback ? jostler : null;
    }

    public void PlayerStateJostled()
    {
        // He glares only during the last 0.2 of the stagger, or throughout if it is shorter than
        // that.
        if (jostledBy != null && playerStateTimer < GlareAtJostlerTime)
        {
            SetLookAt(LookAtModes.Position, jostledBy.Position);
        }

        if (!IsAnimStateCurrentOrPending(AnimStates.Jostled))
        {
            PlayAnimState(AnimStates.Jostled);
        }

        MoveToTarget();
        if (playerStateTimer <= 0)
        {
            RecoverFromJostle();
        }
    }

    private static void AnnounceFoul()
    {
        AudioEvents.Post("Ball/Tackle");
        GameCameraManager.Instance.PlayShake("Game:Tackle");
        foreach (string cheer in CheersCutByFoul)
        {
            AudioEvents.Post(cheer, AudioAction.Stop);
        }

        AudioEvents.Post("Crowd/Oneshot_Foul");
    }

    private void ReportFoul(Player tackler)
    {
        Match.plrDidFoul = tackler;
        Match.plrGotFoul = this;
        Match.foulPos = Position.WithY(0);
        if (teamOther.controller == ControllerTypes.Touch)
        {
            HUD_TackleBar.LockPower(true, false, HUD_TackleBar.LockPowerReason.TouchTackled);
        }
    }

    /// <summary>The stagger from a collision: the further the faster both ran, and off to one side of their line.</summary>
    private Vector3 Nudge(Vector3 momentum)
    {
        InputManager input = InputManager.Instance;
        Vector4 tuning = input.tapBoostJostleNudgeCtrl;
        // X and Y of the tuning are the speeds between which the distance goes from Z to W. The
        // speed is that of the summed velocities, so two opposite runs largely cancel out.
        float distance = Maths.Lerp(tuning.Z, tuning.W, Maths.InverseLerp(tuning.X, tuning.Y, momentum.Length()));
        float bearing = AIHelp.Bearing(momentum);
        // Moves the bearing 45 degrees further from 0 on its own side. A bearing of 30 becomes 75,
        // and 90 - 75 gives DirectionOf an angle of 15, close to +x.
        bearing += NudgeAngle * Maths.Sign(bearing);
        return DirectionOf(90 - bearing) * distance * (IsOnUserSide ? input.tapBoostJostleUserNudgeDistScl : 1);
    }

    private void RecoverFromJostle()
    {
        PlayerStateSet(PlayerStates.Play);
        PlayAnimState(AnimStates.Move);
        // TryPayBack acts as well as answers, and && lets it run only in live play for a player
        // not on the user's side. If it succeeds, the AI is not switched on here.
        if (IsLivePlay && !IsOnUserSide && !TryPayBack())
        {
            lookAtMode = LookAtModes.Off;
            EnableAIControl(true);
        }

        aiCtrl.tempInPlayerState = false;
        // Cleared last, because TryPayBack reads it.
        jostledBy = null;
    }

    private bool TryPayBack() =>
        jostledBy is { IsOnUserSide: true, canPlay: true }
        && InputManager.TapBoostsStart(this, jostledBy.SceneObject, true) != null;
}
