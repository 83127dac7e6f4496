/*
 * Owns the match scene's frame and physics loops. OnFrame deals with a pending exit, lost focus
 * and pause, sets deltaTime for the frame, then updates the camera, the deferred AI and the live
 * match. OnPhysicsStep steps the ball on its own clock, fixedDeltaTime. The match coroutines run
 * beside these loops and share state with them: inCoroutineExt marks a stretch that a coroutine
 * controls, spPlr names the player it features, and sleepDuration carries a hit-stop request to
 * PlayGame.
 */
namespace Fieldora;

/// <summary>The match controller: one lives in the match scene, drives the sides and the ball, and referees.</summary>
[UpdateOrder(UpdateOrder.Match)]
public sealed partial class GameManager : MonoSingleton<GameManager>
{
    /// <summary>Nearer the halfway line than this share of a half, a dribbler cannot reach a goal frame.</summary>
    private const float GoalFreeBand = 0.4f;

    private readonly List<MeshCollider> goalColliders = [];
    /// <summary>
    /// Zero or less means that no hit-stop is waiting. PlayGame serves a request once per frame and
    /// drops it while the match is paused.
    /// </summary>
    private float sleepDuration = -1;

    public bool isPaused
    {
        get;
        // Acts only on a change, so repeating the same value does not switch the teams or tell the
        // HUD a second time.
        set
        {
            if (field == value)
            {
                return;
            }

            field = value;
            EnableTeamsAndPlayersUpdate(!value);
            Hud.OnGameTimeScaleChange(value ? 0 : 1);
        }
    }

    private static Ball Ball => Globals.ball;

    private static Hud Hud => Globals.hud;

    private static InputManager InputManager => InputManager.Instance;

    private static GameCameraManager CameraRig => GameCameraManager.Instance;

    private static GameOptions GameOptions => _Global.Instance.gameOptions;

    /// <summary>
    /// Unlike isPaused, this leaves UpdateLiveMatch running; time stands still there only because
    /// deltaTime becomes 0.
    /// </summary>
    private bool IsHeldByVariant => (IsTutorial && tutorialManager.Paused) || (IsChallenge && ChallengeManager.Paused);

    public static bool IsPaused() => ValidInstance() && Instance.isPaused;

    public static void EnablePitch(bool enable)
    {
        if (ValidInstance() && pitchGo != null)
        {
            pitchGo.SetActive(enable);
        }
    }

    /// <summary>Asks for a hit-stop of this many real seconds.</summary>
    public void Sleep(float duration) => sleepDuration = duration;

    public void EnableGoalColliders(bool enable)
    {
        foreach (MeshCollider collider in goalColliders)
        {
            collider.Enabled = enable;
        }
    }

    public void ShowHud(bool visible)
    {
        Globals.hudGo.SetActive(visible);
        Globals.uiGrid.SetActive(visible);
        Globals.radarGo.SetActive(visible);
    }

    protected override void OnCreate()
    {
        ValidInstance(canCreate: true);
        App.TargetFrameRate = _Global.InGameTargetFrameRate;
        SetEngineTimeScale(1);
        InitConstantProperties();
        lastExitReason = ExitReason.None;
    }

    protected override void OnDestroy()
    {
        // The team copies live under the persistent team store, so the scene does not take them along.
        DestroyTeams();
        CalmCrowd();
        // The clock is static and outlives the scene, so slow motion or a hit-stop in force at
        // exit would otherwise carry over.
        SetEngineTimeScale(1);
        GameMenu.Exit();
        base.OnDestroy();
    }

    protected override void OnFrame()
    {
        if (PendingExit)
        {
            CancelCoroutineExts();
            return;
        }

        if (!App.HasFocus)
        {
            PauseForAbsence();
        }

        if (isPaused || (spInputReady && ScreenWiper.IsWipeInProgress(true)))
        {
            StrayClicks.Expect();
        }

        if (applyForceStickerRanks)
        {
            DoApplyForceStickerRanks();
            applyForceStickerRanks = false;
        }

        // Set before anything else in the frame uses it, so the AI delay, the team updates and the
        // match clock all freeze together.
        deltaTime = isPaused || IsHeldByVariant ? 0 : Clock.DeltaTime;
        float wantedSize = isPaused ? pauseCameraOrthoSize : gameCameraOrthoSize;
        // Eases from the present size, so code that wants a zoom only sets gameCameraOrthoSize. It
        // runs during a pause too, which lets the pause zoom animate.
        CameraRig.orthographicSize = Maths.Lerp(gameCamera.OrthographicSize, wantedSize, gameCameraOrthoLerp);
        UpdateDeferredAIControl();
        UpdateCount++;
        if (!ReplayManager.isPlaying && !isPaused)
        {
            UpdateLiveMatch();
        }
    }

    protected override void OnPhysicsStep()
    {
        SetEngineTimeScale(TimeScale);
        if (isPaused)
        {
            fixedDeltaTime = 0;
            return;
        }

        // A replay moves the ball itself, so neither the physics totals nor the ball's own step
        // may advance here.
        if (ReplayManager.isPlaying)
        {
            Ball.UpdateTrail();
            return;
        }

        fixedDeltaTime = Clock.PhysicsStep;
        totalFixedTime += fixedDeltaTime;
        FixedUpdateCount++;
        Globals.ballCol.MyFixedUpdate();
        Ball.MyFixedUpdate(fixedDeltaTime);
    }

    /// <summary>Slow motion shortens the physics step too, so the ball is stepped as often as ever.</summary>
    private static void SetEngineTimeScale(float scale)
    {
        Clock.TimeScale = scale;
        Clock.PhysicsStep = scale / _Global.PhysicsFrameRate;
    }

    private void UpdateLiveMatch()
    {
        totalUpdateTime += deltaTime;
        UpdateCheckOffside();
        foreach (Team team in Globals.teams)
        {
            if (team != null && team.SceneObject.ActiveSelf)
            {
                team.GMUpdate(deltaTime);
            }
        }

        EnableGoalColliders(CanBallHitGoalFrame());
        if (matchState == MatchState.InPlay && IsChallenge)
        {
            InPlayUpdate();
        }
    }

    /// <summary>
    /// A loose ball can always hit the frame. The featured player of a stoppage never does while he
    /// holds it, and another holder only from 0.4 of the half outwards: with a half of 50, a ball
    /// at Z -15 gives false and one at Z 25 gives true.
    /// </summary>
    private bool CanBallHitGoalFrame()
    {
        Player? holder = Ball.AttachedPlayer;
        if (holder == null)
        {
            return true;
        }

        return !(inCoroutineExt && holder == spPlr) && MathF.Abs(Ball.Position.Z) >= GoalFreeBand * Globals.playingHalfH;
    }

    private void UpdateDeferredAIControl()
    {
        // A negative timer means that no hand-over is due; while a coroutine has control the timer
        // does not run down.
        if (inCoroutineExt || deferPostSetPieceAITimer < 0)
        {
            return;
        }

        deferPostSetPieceAITimer -= deltaTime;
        // A player on the ball ends the wait early. The timer is not cleared, so the hand-over
        // then repeats each frame until it drops below zero, which also reaches players who were
        // still in a tackle or kick the first time.
        if (deferPostSetPieceAITimer >= 0 && Ball.AttachedPlayer == null)
        {
            return;
        }

        ForEachPlayer(static player =>
        {
            if (player.playerState is not (Player.PlayerStates.TackleSliding or Player.PlayerStates.Tackled
                or Player.PlayerStates.Kick or Player.PlayerStates.Jostled))
            {
                player.EnableAIControl(true);
            }
        });
    }
}
