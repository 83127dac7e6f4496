/*
 * Shows and hides the video offer by playing ranges of one shared timeline, whose active range
 * also tells whether the banner is in, out or moving. OnStart must have set that timeline first.
 */
namespace Fieldora;

public sealed partial class _Global
{
    private static TimelineController tapWatchVideoTimelineController = null!;

    /// <summary>
    /// The end is exclusive: for a range from 2 to 3, local time 2 counts as hiding and 3 does not.
    /// </summary>
    public static bool IsTapWatchVideoHideInProgress =>
        tapWatchVideoTimelineController is { ActiveRange: { identifier: FEManager.transitionOutRangeId } range } timeline
        && timeline.GetTimeModifierComponent() is { } clock
        && clock.LocalTime >= range.startTime
        && clock.LocalTime < range.endTime;

    /// <summary>Slides the banner that offers coins for a video in or out; it stays out while no video is ready.</summary>
    public static void ShowTapWatchVideo(bool visible)
    {
        TimelineController timeline = tapWatchVideoTimelineController;
        string? playing = timeline.ActiveRange?.identifier;
        if (visible && KivoAdManager.Instance.IsVideoAvailable(""))
        {
            PrepareBanner(timeline);
            // A banner already in or sliding in is not restarted, though PrepareBanner has just
            // refreshed it.
            if (playing is null or FEManager.transitionOutRangeId)
            {
                timeline.PlayRange(FEManager.transitionInRangeId, true);
            }
        }
        else if (playing is FEManager.defaultRangeId or FEManager.transitionInRangeId)
        {
            // Also reached when visible is true but no video is available; a banner already
            // leaving is left alone.
            timeline.PlayRange(FEManager.transitionOutRangeId, true);
        }
    }

    private static void PrepareBanner(TimelineController timeline)
    {
        timeline.startTime = 0f;
        timeline.GetTimeModifierComponent()?.clampStartTime = 0f;
        if (Helper.FindInChildren<UITextBlock>(Instance.SceneObject, "TextBlock:EarnCoins") is { } caption)
        {
            UIHelp.SetTextWithCurrency(caption, TextMsg("TXT_ClaimPrize_[GET STICKER]", (int)Currency.CoinsEarned.WatchAdvert));
        }

        Instance.DialogCam.SceneObject.ToggleActive_FalseTrue();
    }
}
