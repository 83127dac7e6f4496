/*
 * Slides the status bar and the pause button between a hidden and a shown offset, and moves the
 * player's name and flag the opposite way. ShowStatusHuds sets the target; UpdateStatusSlide then
 * moves statusHudsVisibiltyLerp towards it call by call and places the elements. FindStatusBar
 * fills the element fields, for the scoreboard and stars too, so it has to run before the rest.
 */
namespace Fieldora;

// The bar that slides in from the top, with the player's name coming from the bottom.
public sealed partial class Hud
{
    private const float SlideTolerance = 0.0001f;
    private const float ScoreDisplaySeconds = 4;

    /// <summary>
    /// The pause button is left out because in a tutorial it slides while these stay at the hidden
    /// offset.
    /// </summary>
    private static readonly string[] SlidingParts =
    [
        "BorderTeam01", "BorderTeam02", "BorderScore", "BorderTime", "BorderExtraTime", "BorderExtraTimeUnits",
        "Border:ChallengeStars", "MatchEvent:Text", "MatchEvent:Flag",
    ];

    public float statusHudsVisibiltyYOffsetShow;

    // Fallbacks only: MatchHud.Build sets these, so change them there.
    public float statusHudsVisiblityLerpIncrPerSec = 0.5f;
    public float statusHudsVisibiltyYOffsetHide = -50;

    private float statusHudsVisibiltyLerp = 1;
    private float statusHudsVisibiltyTargetLerp = 1;
    private UIElement[] statusElements = [];
    private UIElement pauseElement = null!;

    public float gameScoreDisplayTimer { get; private set; }

    public void ShowStatusHuds(bool visible = true, bool immed = false)
    {
        statusHudsVisibiltyTargetLerp = visible ? 1 : 0;
        borderChallengeStars.Visibility = Match.IsChallenge ? UIElement.VisibilityType.Visible : UIElement.VisibilityType.Hidden;
        ShowTutorialPause(visible, immed);
    }

    /// <summary>The pause button goes with the bar, so this can only finish the slide at once.</summary>
    public void ShowTutorialPause(bool visible = true, bool immed = false)
    {
        if (immed)
        {
            statusHudsVisibiltyLerp = statusHudsVisibiltyTargetLerp;
            // Both values are now equal, so without force the tolerance check would skip the
            // placing.
            UpdateStatusSlide(force: true);
        }
    }

    public void DisplayAll() => DisplayGameScore();

    public void DisplayGameScore() => gameScoreDisplayTimer = ScoreDisplaySeconds;

    private void FindStatusBar()
    {
        FindScoreboard();
        borderChallengeStars = Part<UIBorder>("Border:ChallengeStars");
        pauseElement = Part<UIElement>("Button:Pause");
        statusElements = Array.ConvertAll(SlidingParts, Part<UIElement>);
    }

    private void UpdateStatusSlide(bool force)
    {
        bool tutorial = Match.IsTutorial;
        if (force || MathF.Abs(statusHudsVisibiltyTargetLerp - statusHudsVisibiltyLerp) > SlideTolerance)
        {
            // Unscaled time keeps the slide going while the game's time is slowed or stopped. At a
            // share of 0.5, a hide goes 1, 0.5, 0.25, and with offsets of -50 and 0 the bar stands
            // at -25 after the first step. The gap shrinks without closing, which is why the check
            // above has a tolerance.
            float share = statusHudsVisiblityLerpIncrPerSec * Clock.FramesPerSecond * Clock.UnscaledDeltaTime * (tutorial ? 2 : 1);
            statusHudsVisibiltyLerp = Maths.Lerp(statusHudsVisibiltyLerp, statusHudsVisibiltyTargetLerp, share);
            float slid = Maths.Lerp(statusHudsVisibiltyYOffsetHide, statusHudsVisibiltyYOffsetShow, statusHudsVisibiltyLerp);
            pauseElement.Offset = new Vector2(0, slid);
            PlaceStatusBar(new Vector2(0, tutorial ? statusHudsVisibiltyYOffsetHide : slid));
        }
    }

    private void PlaceStatusBar(Vector2 offset)
    {
        foreach (UIElement element in statusElements)
        {
            element.Offset = offset;
        }

        playerInfoText.Offset = playerInfoTextAlt.Offset = playerInfoFlag.Offset = -offset;
    }
}
