using Touches = Kivo.InputManager;

namespace Fieldora;

public sealed partial class GameMenuSquad
{
    /// <summary>In screen diagonals a second; a faster touch is a flick.</summary>
    public float maxSelectTouchNormSpeed;

    /// <summary>A figure held for longer is picked up.</summary>
    public float selectTouchDuration;

    /// <summary>A figure let go sooner opens its card.</summary>
    public float tapTouchDuration;

    private const float UpwardFlickDegrees = 50;
    private const float DragDiagonals = 0.015f;
    private const float HeldLongEnough = 10;
    private const float RayLength = 100;

    private float selectTouchTimer = -1;
    private SquadPlayer? selectTouchSquadPlr;

    /// <summary>The touch has begun to scroll, and selects nothing any more.</summary>
    private bool debounce;

    private RayHit[] lastRayHits = [];
    private RayHit? pitchHit;
    private RayHit? plrHit;

    public SelModes SelMode { get; private set; }

    private static Vector3 Travel => Touches.TouchPosition(0) - Touches.TouchStartPosition(0);

    /// <summary>A player who is only held still stays where he is, although his head may reach over a slot.</summary>
    private static bool IsDragging => InDiagonals(Travel) > DragDiagonals;

    private static SquadPlayer? FigureOf(RayHit? hit) => hit?.Collider.GetComponent<SquadPlayer>();

    private static float InDiagonals(Vector3 pixels) => pixels.Length() / Screen.Size.Length();

    private void UpdateInput()
    {
        bool blocked = BigPlayerView.Active || !FEManager.IsInputAllowed(null);
        teamRatingBar.SceneObject.SetActive(!blocked);
        if (blocked)
        {
            ForgetTouch();
        }
        else if (!Touches.TouchActive(0) || _Global.IsAnyDlgActive || scrollSortAnimState != ScrollSortAnimState.None)
        {
            EndTouch();
        }
        else
        {
            JudgeFlick();
            JudgeDrag();
            if (SelMode != SelModes.Disabled)
            {
                FollowTouch();
            }
        }
    }

    private void resetSelectTouch() => (selectTouchTimer, selectTouchSquadPlr) = (-1, null);

    private void ForgetTouch()
    {
        resetSelectTouch();
        debounce = false;
    }

    private void EndTouch()
    {
        bool tapped = selectTouchTimer > 0 && selectTouchTimer < tapTouchDuration && !debounce && !UIButton.GetHasPressureTouch();
        if (SelMode == SelModes.CarryingPlr)
        {
            dropCarry();
        }
        else if (SelMode == SelModes.None && tapped && selectTouchSquadPlr is { PlrSetup: not null } figure)
        {
            BigPlayerView.Show(figure.SrcTeamIndex, figure.SrcPlrIndex);
        }

        ForgetTouch();
    }

    private void JudgeFlick()
    {
        // A mouse also moves while its button is up, and that run-up is no part of the touch.
        Vector3 velocity = Touches.TouchBegan(0) ? Vector3.Zero : Touches.TouchVelocity(0);
        if (InDiagonals(velocity) > maxSelectTouchNormSpeed)
        {
            if (PullsFigure(velocity))
            {
                selectTouchTimer = HeldLongEnough;
            }
            else
            {
                debounce = true;
            }
        }

        if (debounce)
        {
            resetSelectTouch();
        }
    }

    /// <summary>A drag too slow for a flick would be off its figure before the hold picked him up.</summary>
    private void JudgeDrag()
    {
        if (selectTouchSquadPlr != null && IsDragging && PullsFigure(Travel))
        {
            selectTouchTimer = HeldLongEnough;
        }
    }

    /// <summary>The pitch does not scroll, so a player there is dragged away in any direction.</summary>
    private bool PullsFigure(Vector3 movement) =>
        selectTouchSquadPlr is { OnPitch: true } || Vector3.Angle(movement, Vector3.Up) < UpwardFlickDegrees;

    private void FollowTouch()
    {
        CastTouchRay();
        TouchFigure(lastRayHits.Length > 0 ? FigureOf(lastRayHits[0]) : null);
        if (SelMode == SelModes.CarryingPlr)
        {
            carryPitchPos = pitchHit?.Point.WithY(0) ?? carryPitchPos;
            initDstCarrySquadPlr(IsDragging ? FigureOf(plrHit) : null);
        }
        else if (selectTouchSquadPlr != null && (selectTouchTimer > selectTouchDuration || UIButton.GetHasPressureTouch())
            && WhichList(selectTouchSquadPlr.CollectablePlrIndex) is SquadPlrLists.Pitch or SquadPlrLists.ScrollSelectable)
        {
            initCarry(selectTouchSquadPlr);
        }

        if (selectTouchSquadPlr != null)
        {
            selectTouchTimer += Clock.DeltaTime;
        }
    }

    private void CastTouchRay()
    {
        int mask = SelMode == SelModes.CarryingPlr ? Layers.Mask(PlrColLayer, PitchColLayer) : Layers.Mask(PlrColLayer);
        lastRayHits = Collisions.RaycastAll(cam3D.ScreenPointToRay(Touches.TouchPosition(0)), RayLength, mask);
        foreach (RayHit hit in lastRayHits)
        {
            if (hit.Collider.SceneObject.Layer == PitchColLayer)
            {
                pitchHit ??= hit;
            }
            else
            {
                plrHit ??= hit;
            }
        }
    }

    private void TouchFigure(SquadPlayer? figure)
    {
        if (figure == null)
        {
            resetSelectTouch();
        }
        else if (selectTouchTimer < 0 || figure != selectTouchSquadPlr)
        {
            (selectTouchTimer, selectTouchSquadPlr) = (0, figure);
        }
    }
}
