/*
 * Lets the taker of a set piece aim with a cursor that is kept inside a sector of the pitch.
 * SetPieceSetBounds stores the sector and starts the clock, and has to come before
 * SetPieceUpdateCursor, which is then called step by step. Each step moves and limits the cursor,
 * places the marker, steers the camera, looks for a team-mate close by and runs the clock down.
 * SetPieceMarkerDisable ends the aiming. The sector, the cursor and the clock live in fields
 * shared with the rest of GameManager.
 */
namespace Fieldora;

// The aiming sector of a set piece, the cursor inside it, its marker and the time left to aim.
public sealed partial class GameManager
{
    private const float AimingTime = 10;
    /// <summary>
    /// A third of a unit per step at full stick. It is not scaled by deltaTime, so sixty steps
    /// cover 20 units however long they take.
    /// </summary>
    private const float CursorStep = 20f / 60;
    private const float CursorStillDistance = 0.1f;
    private const float NearPlayerRadius = 1.6f;
    private const float MarkerHeight = 0.03f;
    private const float MinUprightMarkerHeight = 0.02f;
    private const float FlatMarkerScale = 3;
    private const string TintProperty = "_TintColor";

    private static readonly Colour UserTint = new(0, 1, 1, 1);

    private MeshRenderer[]? markerRenderers;

    public void SetPieceSetBounds(
        Vector3 basePos, float baseAng, float maxAng, float minRadius, float maxRadius, float startRadius, bool userControlled)
    {
        spUserControlled = userControlled;
        spBasePos = basePos;
        spBaseAng = baseAng;
        spMaxAng = maxAng;
        spMinRadius = minRadius;
        spMaxRadius = maxRadius;
        // Starts on the middle line of the sector, startRadius from the apex. The radius is not
        // limited here, so it should lie between minRadius and maxRadius, or the first clamped
        // step will pull the cursor in.
        setPieceCursor = basePos + DirectionOf(baseAng) * startRadius;
        setpieceCursorVec = Vector3.Zero;
        spCursorStillTime = 0;
        spTimer = AimingTime;
        spNearPlrShown = false;
        spCursorCpu = spPlr != null && spPlr.teamThis == Globals.cpuTeam;
        spShowCursor = true;
    }

    /// <summary>Moves the cursor one step along <paramref name="stick"/>, inside the sector, and returns where it is.</summary>
    public Vector3 SetPieceUpdateCursor(Vector3 stick, bool lookat, bool show, float lookatInterp, float speedMult)
    {
        // Remembered so that the still time below can measure the whole step, after clamping and
        // projection.
        Vector3 before = setPieceCursor;
        bool onGoalPlane = false;
        if (CameraRig.IsTopDownForTouch())
        {
            // Outside the top-down view the stick is ignored and the cursor stays where it was
            // put. A cursor flagged as the computer's moves twice as far per step, 2/3 of a unit
            // against 1/3 at a speedMult of 1.
            setPieceCursor = ClampToSector(setPieceCursor + stick.WithY(0) * (speedMult * CursorStep * (spCursorCpu ? 2 : 1)));
            // The projection runs for penalties only, and it moves setPieceCursor itself when it
            // succeeds.
            onGoalPlane = matchState == MatchState.OutPenaltykick && ProjectCursorOntoGoalPlane();
        }

        // A cursor on the goal plane keeps the height it was given there; in other cases the
        // marker's height is chosen afresh.
        SetSetPieceCursorGoPos(overwriteY: !onGoalPlane);
        OrientMarker(upright: onGoalPlane || (!CameraRig.IsTopDownForTouch() && setPieceCursor.Y > MinUprightMarkerHeight));
        // Time adds up while a step is shorter than 0.1 and starts again from 0 otherwise. A
        // quarter of full stick moves the user's cursor about 0.083 and still counts as standing
        // still.
        spCursorStillTime = Vector3.Distance(before, setPieceCursor) < CursorStillDistance ? spCursorStillTime + deltaTime : 0;
        if (lookat)
        {
            CameraRig.SetTrackPos(spPlr != null ? Maths.Lerp(PositionOf(spPlr), setPieceCursor, lookatInterp) : setPieceCursor);
        }

        Player? near = IntroducePlayerNearCursor();
        ActivateSetPieceMarker(
            spShowCursor && show, star: near != null && Stickers.IsRank2Displayable(near.setup.InGameStickerRank2));
        // The clock runs as part of the cursor step, so a caller that also calls UpdateSpTimer in
        // the same frame would use up the time twice.
        UpdateSpTimer();
        return setPieceCursor;
    }

    public void SetSetPieceCursorGoPos(bool overwriteY)
    {
        // From above the marker lies at a fixed 0.03. In other views it takes the cursor's own
        // height but at least 0.02, so a cursor at 1.2 puts it at 1.2.
        float height = !overwriteY ? setPieceCursor.Y
            : CameraRig.IsTopDownForTouch() ? MarkerHeight : MathF.Max(MinUprightMarkerHeight, setPieceCursor.Y);
        Globals.setPieceMarkerGo.Transform.Position = setPieceCursor.WithY(height);
    }

    public bool IsPointWithinCursorBounds(Vector3 point)
    {
        // Height is dropped from the offset, so a point in the air is judged by the spot below it.
        // The limits themselves count as inside.
        Vector3 offset = SectorOffset(point);
        float distance = offset.Length();
        return distance >= spMinRadius && distance <= spMaxRadius && MathF.Abs(AIHelp.Bearing(offset)) <= spMaxAng;
    }

    /// <summary>The cursor's angle from the middle of the sector, in degrees.</summary>
    public float GetSetPieceCursorRelAng() => AIHelp.Bearing(SectorOffset(setPieceCursor));

    public void ActivateSetPieceMarker(bool active, bool star)
    {
        SceneObject marker = Globals.setPieceMarkerGo;
        marker.SetActive(active);
        if (!active)
        {
            return;
        }

        // The two looks are told apart by child order: child 0 is the plain marker and child 1 the
        // star, so the order in the scene must stay as it is.
        marker.Transform.GetChild(0).SceneObject.SetActive(!star);
        marker.Transform.GetChild(1).SceneObject.SetActive(star);
        // Collected on first use and kept, so the marker object must not be replaced later.
        // Inactive children are included because one of the two looks has just been switched off.
        foreach (MeshRenderer renderer in markerRenderers ??= [.. marker.GetComponentsInChildren<MeshRenderer>(true)])
        {
            renderer.Material!.SetColour(TintProperty, TintFor(spUserControlled));
        }
    }

    public void ActivateSetPieceMarkerForUserKickOff(Vector3 destPos)
    {
        // Set before the marker is activated, because the tint is chosen from it.
        spUserControlled = true;
        ActivateSetPieceMarker(true, false);
        setPieceCursor = destPos;
        OrientMarker(upright: false);
        SetSetPieceCursorGoPos(true);
    }

    public void SetPieceMarkerDisable()
    {
        ActivateSetPieceMarker(false, false);
        CameraRig.SetTrackGo(Globals.ballGo);
        // Moves the apex so far away that IsPointWithinCursorBounds turns down any point on the
        // pitch until new bounds are set.
        spBasePos.X = float.MinValue;
        spUserControlled = false;
    }

    public void InitSpTimer(float duration) => spTimer = duration;

    public void UpdateSpTimer()
    {
        // An open pause menu stops the clock, so no aiming time is lost behind it.
        if (GameMenu.IsAnyPauseMenuVisible())
        {
            return;
        }

        // Compared with the value after the subtraction, this shows the countdown banner only in
        // the step that crosses CountdownTime and not in each step below it.
        bool wasAboveCountdown = spTimer >= CountdownTime;
        spTimer -= deltaTime;
        bool userAims = spPlr != null && spPlr.teamThis == Globals.userTeam && spPlr.teamThis.IsUserControlled(true);
        if (userAims && wasAboveCountdown && spTimer < CountdownTime)
        {
            ShowBanner(Hud.MatchEvent.Countdown_54321);
        }
    }

    private static Colour TintFor(bool userControlled) => userControlled ? UserTint : Colour.White;

    private static void OrientMarker(bool upright)
    {
        Transform marker = Globals.setPieceMarkerGo.Transform;
        marker.LocalEulerAngles = new Vector3(upright ? 180 : 90, 0, 0);
        marker.LocalScale = new Vector3(upright ? 1 : FlatMarkerScale);
    }

    /// <summary>A point's flat offset from the apex, turned so that the middle of the sector is +z.</summary>
    private Vector3 SectorOffset(Vector3 point) => (MathMisc.RotatePointXZ(point, spBasePos, -spBaseAng) - spBasePos).WithY(0);

    /// <summary>
    /// Distance and angle are limited separately and the point is then rebuilt from the apex. With
    /// a base of 90 degrees, a limit of 42 and radii of 5 to 40, a point 50 away and 60 degrees off
    /// the middle ends up 40 away at 132 degrees. Its height is kept.
    /// </summary>
    private Vector3 ClampToSector(Vector3 point)
    {
        Vector3 offset = SectorOffset(point);
        float distance = Maths.Clamp(offset.Length(), spMinRadius, spMaxRadius);
        float angle = Maths.Clamp(AIHelp.Bearing(offset), -spMaxAng, spMaxAng);
        return (spBasePos + DirectionOf(spBaseAng + angle) * distance).WithY(point.Y);
    }

    /// <summary>
    /// Pulls a cursor beyond the goal line back along the aim to the plane of the goal. From a spot
    /// at x 0, z 40 with posts at z 50, a cursor at x 4, z 60 becomes x 2, z 50 at height 1. A
    /// cursor short of the line is left alone and the result is false.
    /// </summary>
    private bool ProjectCursorOntoGoalPlane()
    {
        Vector3 post = Globals.endsPitchDatumPost0[PitchLines.EndOf(setPieceCursor)];
        if (MathF.Abs(setPieceCursor.Z) <= MathF.Abs(post.Z))
        {
            return false;
        }

        Vector3 aim = (setPieceCursor - spBasePos).WithY(0).Normalised;
        if (!MathMisc.LinePlaneIntersection(out Vector3 hit, spBasePos, aim, Vector3.Back * Maths.Sign(post.Z), post))
        {
            return false;
        }

        setPieceCursor = hit.WithY(1);
        return true;
    }

    private Player? IntroducePlayerNearCursor()
    {
        if (spPlr == null)
        {
            return null;
        }

        Player? nearest = spPlr.teamThis.NearestPlayerTo(setPieceCursor, out float distance, spPlr, null, true);
        Player? near = distance < NearPlayerRadius ? nearest : null;
        // Stays set once a team-mate has come near. From then on ShowPlayerInfo is called on every
        // step, with null when nobody is close; before that the panel is left untouched.
        spNearPlrShown |= near != null;
        if (spNearPlrShown)
        {
            ShowPlayerInfo(near);
        }

        return near;
    }
}
