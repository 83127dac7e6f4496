/*
 * Builds the map and moves the view over it. BindMap finds the pitches and fills icons and
 * iconTrails, two arrays that share the ladder index; BindIcon ties each icon to its challenge and
 * collects its dots. Later calls only restyle these: selection marks an icon and scrolls to it,
 * refreshTrail colours dots by progress, and setScrollMax limits how far the player can scroll.
 * Slots without an icon stay null, so lookups go through GetIcon or null checks.
 */
namespace Fieldora;

// The icons, the trails of dots between them, and scrolling.
public sealed partial class GameMenuChallenge
{
    public UIScrollViewer scrollViewer = null!;
    public int iconsPerPitch = 15;

    private UIGrid[] pitchGrids = [];
    private LadderChallengeIcon?[] icons = [];

    /// <summary>The dots that lead from each icon to the next.</summary>
    private List<UIImage>[] iconTrails = [];

    /// <summary>
    /// Gives null for an index outside the map as well as for an empty slot, so callers may pass
    /// -1.
    /// </summary>
    public LadderChallengeIcon? GetIcon(int index) => index >= 0 && index < icons.Length ? icons[index] : null;

    public int getChallengePitchIndex(int index) => index / iconsPerPitch;

    private static IEnumerable<UIImage> Dots(LadderChallengeIcon icon, string prefix) =>
        icon.GetComponentsInChildren<UIImage>(true).Where(image => image.Name.StartsWith(prefix, StringComparison.Ordinal));

    /// <summary>There is always a pitch beyond the last challenge.</summary>
    private void BindMap()
    {
        // With 15 icons a pitch, 44 challenges give 3 pitches and 45 give 4, so at least one slot
        // lies past the last challenge.
        int numPitches = getChallengePitchIndex(ChallengeManager.NumChallenges) + 1;
        pitchGrids =
            [.. Enumerable.Range(0, numPitches).Select(pitch => scrollViewer.Part<UIGrid>($"Pitch:{pitch}"))];
        icons = new LadderChallengeIcon?[numPitches * iconsPerPitch];
        iconTrails = [.. icons.Select(_ => new List<UIImage>())];
        for (int index = 0; index < icons.Length; index++)
        {
            UIGrid pitch = pitchGrids[getChallengePitchIndex(index)];
            // Names start again on each pitch: index 17 is Challenge:2 on Pitch:1.
            if (Helper.FindInChildren<LadderChallengeIcon>(pitch, $"Challenge:{index % iconsPerPitch}") is { } icon)
            {
                BindIcon(icon, index);
            }
        }
    }

    private void BindIcon(LadderChallengeIcon icon, int index)
    {
        Challenge? chal = ChallengeManager.GetChallenge(index);
        icons[index] = icon;
        icon.menu = this;
        icon.Init(chal, chal == null ? index + 1 : -1);
        icon.SceneObject.Name = $"Chal[{index}]:{index + 1}";
        iconTrails[index].AddRange(Dots(icon, "Dot"));
        if (index > 0 && index % iconsPerPitch == 0)
        {
            // The first icon of a pitch also holds the dots that lead up to it from the pitch
            // before, so those of icon 15 join the trail of icon 14.
            iconTrails[index - 1].AddRange(Dots(icon, "PreDot"));
        }
    }

    private void SetCurrentSelectedLevel(int index, bool forceSet)
    {
        if (index == CurrentSelectedLevel && !forceSet)
        {
            return;
        }

        LadderChallengeIcon? previous = GetIcon(CurrentSelectedLevel);
        CurrentSelectedLevel = index;
        // Deselecting comes before selecting, so that a forced choice of the same icon leaves it
        // selected.
        previous?.OnSelected(false);
        GetIcon(index)?.OnSelected(true);
        scrollToIcon(index, immed: false);
        RefreshIcons();
    }

    private void RefreshIcons() => Array.ForEach(icons, icon => icon?.Refresh());

    private void refreshTrail()
    {
        for (int index = 0; index < ChallengeManager.NumChallenges; index++)
        {
            // With NextLevel 5 and progress at 8, trails 0 to 4 are green, 5 to 7 yellow and the
            // rest white.
            string sprite = index < NextLevel ? "GreenDot" : index >= UnlockedToLevelIncl ? "WhiteDot" : "YellowDot";
            iconTrails[index].ForEach(dot => dot.AtlasSprite = sprite);
        }
    }

    /// <summary>The map scrolls as far as the lock at the top of the pitch that has been reached.</summary>
    private void setScrollMax()
    {
        int reached = getChallengePitchIndex(Math.Max(UnlockedToLevelIncl, 0));
        // Pitch 0 and lock 0 stand for the size of all. With heights of 900 and 100 and pitch 1
        // reached, the limit is 2 * 1000 = 2000.
        scrollViewer.VerticalLimitMax = (reached + 1) * (pitchGrids[0].RenderSize.Height + lockBtns[0].RenderSize.Height);
        for (int pitch = 1; pitch < pitchGrids.Length; pitch++)
        {
            pitchGrids[pitch].Part<UIBorder>("Border:PitchLocked").SetVisible(pitch > reached);
        }
    }

    private void scrollToIcon(int index, bool immed)
    {
        if (GetIcon(index) is not { } icon)
        {
            return;
        }

        UIGrid pitch = pitchGrids[getChallengePitchIndex(index)];
        float iconY = pitch.FinalRect.Y + pitch.PivotPoint.Y + icon.GetComponent<UIElement>()!.Offset.Y;
        // Centres the icon in the view: with a view 800 high and iconY at 1000, the target is 400
        // - 1000 = -600.
        scrollViewer.SetTargetPosition(new Vector3(0, scrollViewer.RenderSize.Height / 2 - iconY, 0), immed);
    }
}
