/*
 * Fills a team's rating bar, either at once or as a short slide from the figures on show to the
 * new ones. Init computes the ratings, then draws them with updateDisp or starts the anim
 * coroutine, which runs animBar and animRating beside it. Those two write to animRatings, and anim
 * draws that object frame by frame until both have ended, then draws toRatings. fromRatings and
 * toRatings are set before the coroutines start and give them their end points and duration.
 */
using System.Collections;
using static Kivo.EasingFunctions.EaseType;

namespace Fieldora;

/// <summary>Works out a team's rating, and shows it as a number beside a bar with a segment for each position group.</summary>
public sealed partial class TeamRatingBar : Behaviour
{
    /// <summary>Its grid has two columns for each group, the second for a selected player, and one for the rest.</summary>
    public UIBorder borderGK = null!;

    public UIBorder borderDF = null!;
    public UIBorder borderMD = null!;
    public UIBorder borderST = null!;
    public UITextBlock textBlGK = null!;
    public UITextBlock textBlDF = null!;
    public UITextBlock textBlMD = null!;
    public UITextBlock textBlST = null!;
    public UITextBlock textBlTotal = null!;
    /// <summary>
    /// Compared with a segment's width in bar units, the scale of BarUnits, and not with pixels.
    /// </summary>
    public float hideTextColumnWidth;

    private const float UnitsPerSlot = 512;
    private const float BarUnits = SlotCount * UnitsPerSlot;
    private const float PointsPerSecond = 5;
    private const float ShortestSlide = 0.25f;
    private const float LongestSlide = 1.5f;
    private const float SlideDelay = 0.2f;
    private const float RiseScale = 2;
    private const float FallScale = 0.5f;

    private static readonly int[] SlotsPerGroup = [1, 3, 4, 3];

    private Ratings? dispRatings;
    private Ratings fromRatings = new();
    private Ratings toRatings = new();
    private Ratings animRatings = new();

    public int teamIndex { get; private set; } = -1;

    public bool IsAnimating => corouts.IsAnyRunning();

    private Corouts corouts => field ??= new Corouts(this, nameof(anim), nameof(animBar), nameof(animRating));

    private int animRatingDelta => toRatings.AverageTotal - fromRatings.AverageTotal;

    /// <summary>
    /// A change of 4 points takes 4 / 5 = 0.8 seconds. No change still takes 0.25, since the
    /// segments may move while the average stays, and 10 points are cut from 2 seconds to 1.5.
    /// </summary>
    private float animDur => Maths.Clamp(Math.Abs(animRatingDelta) / PointsPerSecond, ShortestSlide, LongestSlide);

    public void Init(int teamInd, int selectedStickerInd, PlayerSetup?[]? plrSetups, bool anim)
    {
        teamIndex = teamInd;
        // With no team or no ratings the bar keeps its figures, its visibility and any slide in
        // progress, though teamIndex has already changed.
        if (teamInd < 0 || CalcRatings(teamInd, selectedStickerInd, plrSetups) is not { } ratings)
        {
            return;
        }

        corouts.KillAll();
        textBlTotal.Scale = Vector2.One;
        // A slide needs figures to start from, so the first showing is drawn at once. dispRatings
        // may be the animRatings of a slide just killed; the new slide then starts from what was
        // on show.
        if (anim && dispRatings != null && SceneObject.ActiveInHierarchy)
        {
            (fromRatings, toRatings) = (new Ratings(dispRatings), ratings);
            corouts.Start(nameof(this.anim));
        }
        else
        {
            updateDisp(ratings);
        }

        SceneObject.SetActive(true);
    }

    public void HideImmed() => SceneObject.SetActive(false);

    // Nothing refreshes a bar that comes back, so it must not be left half way to its figures.
    protected override void OnDisable()
    {
        if (IsAnimating)
        {
            corouts.OnOwnerDisable();
            textBlTotal.Scale = Vector2.One;
            updateDisp(toRatings);
        }
    }

    /// <summary>
    /// A group at half of its full total gets a width midway between its two shares: three slots
    /// are full at 1536, so a total of 768 gives 0.5.
    /// </summary>
    private static float SegmentWidth(int group, int total) => BarUnits * Maths.Lerp(
        StickerAttribs.Instance.teamRatingBarArchetypeMinShares[group],
        StickerAttribs.Instance.teamRatingBarArchetypeMaxShares[group],
        total / (SlotsPerGroup[group] * UnitsPerSlot));

    private void updateDisp(Ratings ratings)
    {
        UIGrid grid = borderGK.Transform.Parent!.GetComponent<UIGrid>()!;
        ReadOnlySpan<UITextBlock> labels = [textBlGK, textBlDF, textBlMD, textBlST];
        float remainder = BarUnits;
        for (int group = 0; group < GroupCount; group++)
        {
            int total = ratings.ArchetypeTotals[group];
            float width = SegmentWidth(group, total);
            // The selected player's part is proportional: a width of 600 for a total of 300, of
            // which the player has 75, gives 150 and leaves 450. The test for a total above zero
            // prevents a division by zero.
            float selected = group == ratings.SelectedPlrArchetype && total > 0 ? width / total * ratings.SelectedPlrTotal : 0;
            SetShare(2 * group, width - selected);
            SetShare((2 * group) + 1, selected);
            labels[group].SetVisible(width > hideTextColumnWidth);
            remainder -= width;
        }

        SetShare(2 * GroupCount, remainder);
        grid.NotifyPropertyChanged(nameof(UIGrid.ColumnDefinitions));
        textBlTotal.ForceText = ratings.AverageTotal.Digits();
        dispRatings = ratings;

        void SetShare(int column, float share) =>
            grid.ColumnDefinitions[column].Width = new UIGridLength(MathF.Max(share, 0), UIGridUnitType.Star);
    }

    private IEnumerator anim()
    {
        animRatings = new Ratings(fromRatings);
        corouts.Start(nameof(animBar));
        corouts.Start(nameof(animRating));
        yield return null;
        while (corouts.IsRunning(nameof(animBar)) || corouts.IsRunning(nameof(animRating)))
        {
            updateDisp(animRatings);
            yield return null;
        }

        // animBar cuts the totals to whole numbers and does not touch the selected player's
        // figures, so the last drawing takes the target itself.
        updateDisp(toRatings);
        corouts.OnExit(nameof(anim));
    }

    private IEnumerator animBar()
    {
        yield return Wait.Seconds(SlideDelay);
        var slide = new Easer(Linear, 0, 1, animDur);
        while (!slide.completed)
        {
            float progress = slide.Update();
            for (int group = 0; group < GroupCount; group++)
            {
                animRatings.ArchetypeTotals[group] =
                    (int)Maths.Lerp(fromRatings.ArchetypeTotals[group], toRatings.ArchetypeTotals[group], progress);
            }

            yield return null;
        }

        corouts.OnExit(nameof(animBar));
    }

    private IEnumerator animRating()
    {
        if (animRatingDelta != 0)
        {
            // The number changes in one step; what moves is its scale, by way of 2 for a rise or
            // 0.5 for a fall.
            animRatings.AverageTotal = toRatings.AverageTotal;
            var pop = new Easer(
                BounceEaseOut, SineEaseOut, 1, animRatingDelta > 0 ? RiseScale : FallScale, 1, 0.5f, 0.4f, midDelayVal: 0.2f);
            while (!pop.completed)
            {
                textBlTotal.Scale = new Vector2(pop.Update());
                yield return null;
            }
        }

        corouts.OnExit(nameof(animRating));
    }
}
