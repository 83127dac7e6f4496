/*
 * Finds the match scene's objects, clears what belongs to one match and starts the routine that
 * runs it. InitConstantProperties fills Globals by object name and has to run before OnStart,
 * which uses the pitch and the goal nets. OnStart leaves the front end, resets everything through
 * PreMatchInit, applies the launch options and ends with StartFlow. That order matters, because
 * StartFlow asks IsTutorial, which depends on an object that the launch options activate.
 */
namespace Fieldora;

// Finding the scene's objects, and the start of the match.
public sealed partial class GameManager
{
    /// <summary>
    /// These names must match the scene and its resources exactly. GoalName is only a stem, to
    /// which the goal's index is added.
    /// </summary>
    private const string FootballerTemplate = "PrefabPlayer3";
    private const string PitchName = "Pitch2";
    private const string GoalName = "PrefabGoal";

    public void InitConstantProperties()
    {
        // A missing object ends the set-up with an exception that names it, and nothing after it
        // gets bound.
        Globals.radarGo = FindRequired("Radar");
        Globals.radar = Globals.radarGo.GetComponent<Radar>()!;
        Globals.ballGo = FindRequired("Ball");
        Globals.ball = Globals.ballGo.GetComponent<Ball>()!;
        Globals.ballColGo = FindRequired("BallCol");
        Globals.ballCol = Globals.ballColGo.GetComponent<BallCol>()!;
        Globals.ballColRadius = Globals.ballColGo.GetComponent<SphereCollider>()!.Radius;
        // Read from the footballer template, so no footballer has to be in the scene yet.
        Globals.plrColRadius =
            Resources.Load<SceneObject>(FootballerTemplate)!.Part<CapsuleCollider>("Root").Radius;

        Globals.setPieceMarkerGo = FindRequired("SetPieceMarker");
        Globals.spBallTrail0 = FindRequired("SetPieceBallTrail0");
        Globals.spBallTrail1 = FindRequired("SetPieceBallTrail1");
        Globals.passMarkerGo = FindRequired("PassMarker");
        Globals.hudGo = FindRequired("Hud");
        Globals.hud = Globals.hudGo.GetComponent<Hud>()!;
        Globals.uiGrid = FindRequired("Grid:Game");

        Globals.pitchGo = FindRequired(PitchName);
        // The grass is optional: without a matching mesh both pitch texture sizes fall back to 1.
        // The name is only searched for a part, so different pitch looks can match.
        MeshRenderer? grass = Globals.pitchGo.GetComponentsInChildren<MeshRenderer>()
            .FirstOrDefault(renderer => renderer.Name.Contains("STAD_Pitch_", StringComparison.Ordinal));
        Globals.pitchTexW = grass?.Bounds.Extents.X ?? 1;
        Globals.pitchTexH = grass?.Bounds.Extents.Z ?? 1;
        Globals.MeasurePitch(marker => FindRequired(marker).Transform.Position);

        // Finds PrefabGoal0 and PrefabGoal1 for the two entries and tells each net its own index.
        for (int i = 0; i < Globals.goalNets.Length; i++)
        {
            Globals.goalNets[i] = FindRequired(GoalName + i).GetComponent<AnimatedGoalNet>()!;
            Globals.goalNets[i].Index = i;
        }
    }

    /// <summary>Resets everything that belongs to one match.</summary>
    public void PreMatchInit()
    {
        ResetSetPiece();
        ResetReferee();
        TeamSetup.InitFormations(false);
        ResetProgress();
        ResetPresentation();

        ChallengeManager.ResetObjectiveTracker();
        CelebrationManager.Reset();
        UserTackleSwipes = UserInterceptSwipes = UserChaseSwipes = UserPasses = 0;
        waitForSecondsSkipped = skipToNextHalf = false;
        // Stops a tap watcher that may still be running, which would otherwise consume a tap in
        // the new match, and clears the flag it shares with the skippable waits.
        stopCheckForSkip();
        InputManager.touchInterceptGo = null;
        InputManager.ResetNoCPUFetchDTimer(false);
        InputManager.UserPossessionishTimer = 0;
    }

    protected override void OnStart()
    {
        // Comes first because it fetches the challengeManager that is used below and in StartFlow.
        LeaveFrontEnd();
        GameOptions.TotalMatchesPlayed++;
        pitchGo = Globals.pitchGo;
        PreMatchInit();
        Fader.Disable();
        offsideLineGo.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        offsideLineGo.Transform.LocalPosition = new Vector3(2000, 0, 0);
        goalColliders.AddRange(Globals.goalNets.SelectMany(net => net.GetComponents<MeshCollider>()));
        EnableGoalColliders(true);
        Globals.exitingToMenus = false;
        // Switched off for every match; StartFlow switches it on again when a challenge is
        // launched.
        challengeManager?.SceneObject.SetActive(false);
        if (launchOpts != null)
        {
            ApplyLaunchOptions(launchOpts);
        }

        StartFlow();
    }

    /// <summary>Looks in the match scene only: wipes and menus that outlive scenes have balls and goals of their own.</summary>
    private SceneObject FindRequired(string name) =>
        SceneObject.Scene.Roots.SelectMany(root => root.Tree()).FirstOrDefault(each => each.Name == name)
        ?? throw new InvalidOperationException($"The match scene has no object \"{name}\".");

    private void LeaveFrontEnd()
    {
        PostLocation("Game");
        FBManager.Instance?.Enabled = false;
        challengeManager = _Global.challengeManager;
        _Global.SetHUDFpsLayer("Game");
        Intro.ClearActiveFlags();
        FEBackground.Enable(false);
        GameCameraManager.GameScreenOrientation();
    }

    private void ApplyLaunchOptions(Tournament.LaunchOpts options)
    {
        if (options.tutorial && tutorialManager != null)
        {
            // The step order is set before the tutorial is activated, so it is already in place
            // when the object wakes.
            TutorialManager.StepOrder = options.tutorialStepIDs;
            tutorialManager.SceneObject.SetActive(true);
        }

        if (Helper.FindInChildren<MeshRenderer>(Globals.pitchGo, "STAD_Pitch_A_MOD") is { } grass)
        {
            // Wraps the index round the available looks: 5 with three materials gives 2. The same
            // index picks the goal shadow, so that array must be at least as long, and pitchInd
            // must not be negative.
            int look = options.pitchInd % pitchMaterials.Length;
            grass.SharedMaterials = [pitchMaterials[look], pitchGoalShadowMaterials[look]];
        }
    }

    private void StartFlow()
    {
        // The tutorial is tested first and so wins over a challenge. A challenge needs its manager
        // and a hash of at least 1; without launch options, or with a hash of 0, the ordinary flow
        // runs.
        if (IsTutorial)
        {
            StartRoutine(GameFlow_Tutorial());
        }
        else if (challengeManager != null && launchOpts is { challengeHash: >= 1 and int hash })
        {
            challengeManager.SceneObject.SetActive(true);
            StartRoutine(GameFlow_Challenge(hash));
        }
        else
        {
            StartRoutine(GameFlow());
        }
    }

    private void ResetSetPiece()
    {
        EnableSpBallTrail(false);
        ShowPassMarker(false);
        SetPieceMarkerDisable();
        spPlr = null;
        spInputReady = false;
        spTargets = null;
        spTimer = float.MaxValue;
        freeKickWall = false;
        deferPostSetPieceAITimer = -1;
    }

    private void ResetReferee()
    {
        offside = false;
        offsidePlayersAtKick.Clear();
        offsideOffender = offsideKicker = null;
        offsideTTime = offsideKickTTime = -1;
        ShowOffsideLine(Vector3.Zero, false);
        plrDidFoul = plrGotFoul = null;
        matchForfeitTeam = null;
        // Zeroes the counts in place and keeps the array.
        Array.Clear(foulCounts);
        HUD_TackleBar.instance?.Reset();
    }

    private void ResetProgress()
    {
        totalFixedTime = totalUpdateTime = 0;
        TimeScale = 1;
        sleepDuration = -1;
        isInPlay = false;
        matchState = MatchState.OffPlay;
        PendingExit = pauseLocked = false;
        pendingExitReason = ExitReason.None;
        goals.Clear();
        userScorers.Clear();
        cpuScorers.Clear();
        exitAwardSticker = Stickers.Rarity.None;
        matchCompleteExitMenuName = null;
        resultSaved = userWinsWC = false;
        SuddenDeathActive = false;
        // Allowed outside a tournament and in its rounds other than Group and League.
        SuddenDeathAllowed = tournament == null || LaunchedRound is not (Tournament.Round.Group or Tournament.Round.League);
    }

    private void ResetPresentation()
    {
        // The camera's current size and the one kept for the pause both start from
        // gameCameraOrthoSize.
        CameraRig.orthographicSize = pauseCameraOrthoSize = gameCameraOrthoSize;
        restoreGameCamOrthoSize = -1;
        CalmCrowd();
        ReplayManager.Reset();
        Dlg_RecordReplay.ResetFlags();
        Skids.KillAllSkids();
        Hud.ShowAlert(null, false);
        Hud.ShowCardBorder(false, null);
        Hud.InitMatchEvent();
        Hud.InitPlayerInfo();
        Hud.Reset();
    }
}
