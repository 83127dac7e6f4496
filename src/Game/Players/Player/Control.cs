/*
 * Decides who steers a player and which moves that allows, and takes him in and out of play.
 * EnableAIControl hands him to or from the AI, while IsControllable works out from the side's
 * controller, humanPlrId and his state whether the user has him. UpdateSpecialAction turns one
 * button into a header or a slide. Disqualify and Undisqualify change the team's lists first and
 * then call OnPlayingStatusChange, which brings his components, colliders and scene object into
 * line.
 */
namespace Fieldora;

public partial class Player
{
    private const float SpecialActionReach = 3;
    private const float MinHeaderBallHeight = 0.9f;
    private const float MinHeaderBallDistance = 0.25f;
    private const float MaxHeaderAngle = 45;
    /// <summary>
    /// Compared with a squared value, so it stands for 0.1 before squaring.
    /// </summary>
    private const float MinSlideStepSq = 0.01f;

    public float minSpecialActionBallVeloc = 8;

    /// <summary>He is the one his side's user would steer.</summary>
    public bool IsHumanPlayer => teamThis.humanPlrId == id;

    private bool IsUserSteeredSide => teamThis.controller is ControllerTypes.Human or ControllerTypes.Tap or ControllerTypes.Touch;

    private bool IsTouchSide => teamThis.controller == ControllerTypes.Touch;

    public ControllerTypes GetController(Team team) => team.controller;

    public void EnableAIControl(bool enable)
    {
        if (!enable)
        {
            // Has to run before aiCtrl.enabled is overwritten below, since it resets the tactics
            // overrides only if the AI was in charge until now.
            ReleaseFromAI();
        }
        else if (playerState != PlayerStates.Play)
        {
            PlayerStateSet(PlayerStates.Play);
        }

        if (enable != aiCtrl.enabled)
        {
            // Drops the target left by whoever steered him before; skipped when control does not
            // change hands, so a repeated call leaves his run alone.
            MoveToSelf();
        }

        aiCtrl.enabled = enable;
        useOldMoveToTarget = !enable;
    }

    /// <summary>Whether the user steers him right now.</summary>
    public bool IsControllable(bool kickIsTrue = false, bool movementOnly = false) =>
        IsUserSteeredSide && IsHumanPlayer && EffectiveState switch
        {
            PlayerStates.Kick => kickIsTrue,
            PlayerStates.None or PlayerStates.Warmup or PlayerStates.Play or PlayerStates.TackleSliding
                or PlayerStates.HeaderGeneric or PlayerStates.HeaderDiving or PlayerStates.Volley or PlayerStates.OverheadKick
                or PlayerStates.GoaliePenalty => true,
            PlayerStates.Wait or PlayerStates.MoveToTarget => !Match.inCoroutineExt && Match.matchState == MatchState.InPlay,
            var state => IsTakerState(state) && !movementOnly && Match.spInputReady,
        };

    public bool CanStateSwitchToBeControlled() =>
        EffectiveState is PlayerStates.None or PlayerStates.MoveToTarget or PlayerStates.Warmup or PlayerStates.Play;

    public bool CanStateSwitchToHumanSlideTackle() => EffectiveState is PlayerStates.None or PlayerStates.Play;

    /// <summary>The one-button move at a fast ball nearby: a header when it is high, a slide when it is low.</summary>
    public void UpdateSpecialAction(InputManager.InputData input)
    {
        if (iHaveBall || !input.button0Debounced || playerState != PlayerStates.Play
            || ballDist > SpecialActionReach || Ball.Velocity.Length() <= minSpecialActionBallVeloc)
        {
            return;
        }

        if (Ball.Position.Y >= MinHeaderBallHeight)
        {
            // The ball must be within 45 degrees of his facing and not right on top of him: facing
            // 350 with the ball at 20 is a turn of 30, so he heads it. A high ball that fails this
            // test does not lead to a slide.
            if (ballDist > MinHeaderBallDistance && MathF.Abs(Maths.DeltaAngle(plrCurAng, ballAngle)) <= MaxHeaderAngle)
            {
                StartHeaderGeneric();
            }
        }
        else if (lastSqrVel >= MinSlideStepSq && !IsTouchSide)
        {
            // A slide needs some movement of his own, and a touch-controlled side does not get it
            // from this button.
            StartSlidingTackle(null, null, noFoul: false);
        }
    }

    public void OnPlayingStatusChange()
    {
        bool playing = teamThis.IsPlayerPlaying(this);
        setup.Enabled = playing;
        aiTactics.Enabled = playing;
        stats.Enabled = playing;
        EnableColliders(playing);
        if (!playing && aiCtrl is { enabled: true })
        {
            EnableAIControl(false);
        }

        bool sentOff = teamThis.IsPlayerDisqual(this);
        // Comes after EnableColliders, so a returning player's colliders are switched on while his
        // object is still inactive.
        SceneObject.SetActive(!sentOff);
        if (sentOff)
        {
            Position = Globals.pitchDatumTunnel;
        }
    }

    public void Disqualify()
    {
        // Only a player who was in the active list joins the disqualified one, so a second call
        // adds no duplicate.
        if (teamThis.players.Remove(this))
        {
            teamThis.disqualPlayers.Add(this);
        }

        OnPlayingStatusChange();
    }

    public void Undisqualify()
    {
        // The guard keeps a player who is already playing from being listed twice. He rejoins at
        // the end of the list, whatever index he had before.
        if (!teamThis.IsPlayerPlaying(this))
        {
            teamThis.disqualPlayers.Remove(this);
            teamThis.players.Add(this);
            OnPlayingStatusChange();
        }
    }

    public void EnableColliders(bool enable)
    {
        // Inactive children are included because a sent-off player's object is inactive when he is
        // brought back.
        foreach (Collider collider in GetComponentsInChildren<Collider>(includeInactive: true))
        {
            collider.Enabled = enable;
        }
    }

    public void ShowCardIndicator(bool visible) => cardIndicator?.Show(visible);

    private static bool IsTakerState(PlayerStates state) =>
        state is PlayerStates.ThrowIn or PlayerStates.Corner or PlayerStates.GoalKick or PlayerStates.FreeKick
            or PlayerStates.Penalty or PlayerStates.GoalieHold or PlayerStates.KickOff;

    private void ReleaseFromAI()
    {
        if (aiCtrl.enabled)
        {
            aiTactics.ResetOverrides();
        }

        // With no state and nothing queued, he would have no state to act in once the AI lets go.
        if (playerState == PlayerStates.None && playerStateQueue.Count == 0)
        {
            PlayerStateSet(PlayerStates.Play);
        }

        Height = 0;
    }
}
