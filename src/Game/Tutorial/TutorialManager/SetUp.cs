/*
 * Builds the pitch for one attempt at a step from the named markers directly under the step's
 * object. ResetStepState has to run first, to empty what the last attempt collected.
 * SetupGameForStep then takes everybody out, reads the markers, and lets the placed footballers
 * back in. The placed map leads from a marker to the footballer or ball it positioned, and through
 * it the step's references give the controlled footballer, the ball carrier and the camera's
 * target. Run-to markers fill the route that AIPlayerAct follows.
 */
namespace Fieldora;

// Laying the pitch out from a step's markers.
public sealed partial class TutorialManager
{
    public const string UserMarker = "Pos:Plr:Usr:";
    public const string CpuMarker = "Pos:Plr:Cpu:";
    public const string BallMarker = "Pos:Ball";
    public const string RunToMarker = "Pos:RunTo:";
    public const string AreaName = "Area:SubStep";

    private const int RunToCapacity = 16;
    private const int TeamSize = 11;
    private const float AreaHeight = 0.05f;

    private static readonly Vector3 OffThePitch = new(float.MaxValue, 0.25f, float.MaxValue);

    private readonly List<Player> participatingPlrs = new(2 * TeamSize);
    /// <summary>
    /// Index 0 holds the side of the Usr markers, index 1 that of the Cpu markers.
    /// </summary>
    private readonly List<Player>[] participatingTeamPlrs = [new(TeamSize), new(TeamSize)];

    /// <summary>The footballer or ball that each marker has placed.</summary>
    private readonly Dictionary<SceneObject, Component> placed = [];

    private Vector3[]? runToPoints;
    /// <summary>
    /// The highest marker number, not a count: markers 0, 1 and 2 give 2, and AIPlayerAct goes 0,
    /// 1, 2, 0. Numbers should run from 0 without a gap, since an unfilled entry stays at the zero
    /// point and is part of the route.
    /// </summary>
    private int maxRunToIndex;
    private int runToIndex;

    public Player? stickerPlr { get; private set; }

    internal Player? currStepInitialActivePlr { get; private set; }

    private static IEnumerable<Player> Everybody => Globals.teams.SelectMany(team => team.allPlayers);

    public bool IsParticipating(Player player) => participatingPlrs.Contains(player);

    public Player? ParticipatingPlr(int index) => participatingPlrs.ElementAtOrDefault(index);

    public bool IsParticipatingTeamPlr(int teamInd, Player player) => participatingTeamPlrs[teamInd].Contains(player);

    public int NumParticipatingTeamPlrs(int teamInd) => participatingTeamPlrs[teamInd].Count;

    /// <summary>
    /// Needs a current step. The order matters: clearing first, then markers, then everything that
    /// looks up what the markers placed.
    /// </summary>
    public void SetupGameForStep()
    {
        TutorialStep step = CurrStep!;
        Anal.Post(Anal.Event.Session_Location, "TutorialStep", step.Name);
        TitleText = step.titleText;
        ClearPitch(step);
        HideGuidance(step);
        step.SceneObject.SetActive(true);
        foreach (Transform marker in step.Transform.Children)
        {
            ReadMarker(marker);
        }

        FieldParticipants();
        // Null when the reference is unset, its marker placed nobody, or it placed the ball. The
        // user's humanPlrId then becomes -1.
        currStepInitialActivePlr = PlacedBy(step.activePlayerRefGo) as Player;
        stickerPlr = PlacedBy(step.stickerPlayerRefGo) as Player;
        Globals.userTeam.humanPlrId = currStepInitialActivePlr?.id ?? -1;
        if (PlacedBy(step.ballPlayerRefGo) is Player carrier)
        {
            GiveBall(carrier);
        }

        AimCamera(step);
        // No sub-step runs until LetPlay starts number 0.
        currSubStep = -1;
    }

    /// <summary>The areas of the first sub-steps, laid on the grass and hidden; null where a sub-step has none.</summary>
    public List<SceneObject?> getAreaSubStepGos(int count) => [.. Enumerable.Range(0, count).Select(PrepareArea)];

    internal SceneObject? PrepareArea(int subStep)
    {
        SceneObject? area = FindHidden(AreaName + subStep);
        area?.Transform.LocalPosition = area.Transform.LocalPosition.WithY(AreaHeight);
        return area;
    }

    /// <summary>Finds a part of the current step, and switches it off.</summary>
    internal SceneObject? FindHidden(string name)
    {
        // The whole name must match, so asking for sub-step 1 does not find the area of sub-step
        // 10. The result is null when the step has no such part.
        SceneObject? part = CurrStep!.SceneObject.Tree().FirstOrDefault(each => each.Name == name);
        part?.SetActive(false);
        return part;
    }

    private static void ClearPitch(TutorialStep step)
    {
        Match.kickOffTeam = 0;
        Match.matchState = MatchState.Tutorial;
        CameraRig.Enabled = true;
        InputManager.Instance.Reset();
        Globals.ball.ResetAll();
        Globals.ball.Position = OffThePitch;
        Globals.ballGo.SetActive(false);
        Match.SetBallInPlay(false);
        foreach (Team team in Globals.teams)
        {
            (team.inputData.stickAng, team.inputData.stickVec, team.inputData.button0) = (0, default, false);
            team.kickOffPlr = null;
        }

        if (step.activePlayerRefGo == null)
        {
            Globals.userTeam.humanPlrId = -1;
        }

        // Takes out both whole teams; FieldParticipants lets back in only those whom a marker has
        // placed.
        foreach (Player player in Everybody)
        {
            player.Disqualify();
        }
    }

    /// <summary>An earlier attempt may have left hints and areas showing, and the script only starts after the title.</summary>
    private static void HideGuidance(TutorialStep step)
    {
        foreach (SceneObject part in step.SceneObject.Tree())
        {
            if (LessonHints.IsHint(part) || part.Name.StartsWith(AreaName, StringComparison.Ordinal))
            {
                part.SetActive(false);
            }
        }
    }

    private static void GiveBall(Player carrier)
    {
        Globals.ball.Attach(carrier);
        Globals.ball.attachStart = false;
        carrier.OnPositionAttachedBall(false);
        Globals.ball.attachStart = true;
    }

    /// <summary>
    /// Cuts by the prefix's length without comparing it. "Pos:Plr:Usr:9" loses 12 characters and
    /// gives 9, while a name with nothing after the prefix gives -1.
    /// </summary>
    private static int NumberAfter(string prefix, string name) =>
        name.Length > prefix.Length ? CmdParser.ParseInt(name[prefix.Length..], -1) : -1;

    private void ResetStepState()
    {
        TitleText = "";
        runToPoints = null;
        // The goal target goes back to 0 for each attempt, and until it is set again
        // IsPracticeComplete answers -1.
        maxRunToIndex = runToIndex = practiceTargetGoals = 0;
        participatingPlrs.Clear();
        Array.ForEach(participatingTeamPlrs, side => side.Clear());
        placed.Clear();
        ResetSharedState();
        setTopText("");
    }

    private Component? PlacedBy(SceneObject? marker) => marker == null ? null : placed.GetValueOrDefault(marker);

    private void ReadMarker(Transform marker)
    {
        string name = marker.Name;
        if (!name.StartsWith("Pos:", StringComparison.Ordinal))
        {
            return;
        }

        // A footballer's marker that is switched off places nobody. Ball and run-to markers are
        // read whether active or not.
        if (name.Contains(":Plr:") && marker.SceneObject.ActiveSelf)
        {
            ReadPlayerMarker(marker);
        }
        else if (name.Contains(":Ball"))
        {
            PlaceBall(marker);
        }
        else if (name.Contains(":RunTo"))
        {
            ReadRunToMarker(marker);
        }
    }

    private void ReadPlayerMarker(Transform marker)
    {
        // UserMarker serves for Cpu names too, because both prefixes are 12 characters long and
        // only the length is used.
        int id = NumberAfter(UserMarker, marker.Name);
        int side = marker.Name.Contains(":Usr:") ? 0 : marker.Name.Contains(":Cpu:") ? 1 : -1;
        // Both values are checked before the lookup, since a side of -1 would index outside the
        // teams.
        if (id < 0)
        {
            Log.Error("Couldn't parse player index from: " + marker.Name);
        }
        else if (side < 0)
        {
            Log.Error("Couldn't determine team index from: " + marker.Name);
        }
        else if (Globals.teams[side].GetPlayerFromAll(id) is { } player)
        {
            PlacePlayer(marker, player, side);
        }
        else
        {
            Log.Error($"Couldn't find player with index {id} on team {side}");
        }
    }

    private void PlacePlayer(Transform marker, Player player, int side)
    {
        placed[marker.SceneObject] = player;
        participatingPlrs.Add(player);
        participatingTeamPlrs[side].Add(player);
        player.Position = player.homePos = marker.Position;
        // Turns the marker's yaw into the footballer's angle, which runs the other way and starts
        // a quarter turn off: yaw 0 gives 90, 90 gives 0, and 270 gives -180. It must be set
        // before SetModelRotation.
        player.plrCurAng = 90 - marker.EulerAngles.Y;
        player.SetModelRotation();
        player.SceneObject.SetActive(true);
        player.Enabled = true;
    }

    private void PlaceBall(Transform marker)
    {
        Ball ball = Globals.ball;
        placed[marker.SceneObject] = ball;
        ball.ResetTrailRendr(false);
        // A marker lying on the grass would sink the ball's centre, so the height is at least the
        // ball's radius.
        ball.Position = marker.Position.WithY(MathF.Max(marker.Position.Y, Globals.ballColRadius));
        ball.Rotation = marker.Rotation;
        Globals.ballGo.SetActive(true);
        // Undoes what ClearPitch did. Without a ball marker, this method never switches the ball
        // on or puts it in play.
        Match.SetBallInPlay(true);
    }

    private void ReadRunToMarker(Transform marker)
    {
        int number = NumberAfter(RunToMarker, marker.Name);
        // Numbers 0 to 15 fit the array; "Pos:RunTo:16" is logged and left out.
        if (number is < 0 or >= RunToCapacity)
        {
            Log.Error("Couldn't parse run to index from: " + marker.Name);
            return;
        }

        // Created by the first valid marker. While it is null, AIPlayerAct keeps the computer's
        // footballers idle.
        runToPoints ??= new Vector3[RunToCapacity];
        runToPoints[number] = marker.Position.Y0();
        maxRunToIndex = Math.Max(maxRunToIndex, number);
    }

    private void FieldParticipants()
    {
        foreach (Player player in Everybody)
        {
            // Everybody's target becomes the spot where he stands, so that nobody sets off for one
            // left from earlier play.
            player.SetTargetPos(player.Position, "TutorialStart");
            if (IsParticipating(player))
            {
                player.Undisqualify();
            }
        }
    }

    private void AimCamera(TutorialStep step)
    {
        // Zero or less, such as the default of -1, leaves the camera size as it is.
        if (step.cameraOrthoSizeLock > 0)
        {
            Match.gameCameraOrthoSize = CameraRig.orthographicSize = CameraRig.cam.OrthographicSize = step.cameraOrthoSizeLock;
        }

        // Tracks the footballer or ball that the referenced marker placed, else the referenced
        // object itself, else the ball.
        CameraRig.SetTrackGo(PlacedBy(step.cameraTargetRefGo)?.SceneObject ?? step.cameraTargetRefGo ?? Globals.ballGo);
        CameraRig.SetNow();
    }
}
