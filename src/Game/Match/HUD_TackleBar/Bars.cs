/*
 * Lays out the power bar and the snapshot bar behind it, and colours both by the card that their
 * level would earn. FindBars has to run first, since it looks up the borders and places the card
 * marks. RefreshBars then works on the power values that the frame has just moved, and returns the
 * level shown so that the caller can decide about hiding the meter.
 */
namespace Fieldora;

// The meter's own bars. The player reads the meter from the HUD's card border, so they are laid out but not drawn.
public sealed partial class HUD_TackleBar
{
    private const float RisingAlpha = 0.2f;

    public SceneObject powerBarGo = null!;
    public SceneObject snapshotBarGo = null!;
    public UIBorder outerBorder = null!;
    public Colour barColourN;
    public Colour barColourY;
    public Colour barColourR;
    public float snapshotAlpha;
    public float snapshotAlphaInterp = 0.5f;

    private UIBorder powerBarBorder = null!;
    private UIBorder snapshotBarBorder = null!;
    private UIGrid yellowCardGrid = null!;
    private UIGrid redCardGrid = null!;

    /// <summary>Puts the middle column of a card's grid at the given fraction along the bar.</summary>
    public void PositionCard(UIGrid cardGrid, float posVal)
    {
        var columns = cardGrid.ColumnDefinitions;
        // The two outer weights add up to 2, so 0.3 gives 0.6 against 1.4. A value outside 0..1
        // would make one of them negative.
        columns[0].Width = new UIGridLength(2 * posVal, UIGridUnitType.Star);
        columns[2].Width = new UIGridLength(2 - 2 * posVal, UIGridUnitType.Star);
        cardGrid.ColumnDefinitions = columns;
    }

    public Colour ColourForPower(float val) => CardFor(val) switch
    {
        Card.Red => barColourR,
        Card.Yellow => barColourY,
        _ => barColourN,
    };

    private void FindBars()
    {
        powerBarBorder = powerBarGo.GetComponent<UIBorder>()!;
        snapshotBarBorder = snapshotBarGo.GetComponent<UIBorder>()!;
        yellowCardGrid = SceneObject.Part<UIGrid>("Grid:YellowCard");
        redCardGrid = SceneObject.Part<UIGrid>("Grid:RedCard");
        PositionCard(yellowCardGrid, yellowVal);
        PositionCard(redCardGrid, redVal);
    }

    private void HideGrid() => GetComponent<UIGrid>()!.Visibility = UIElement.VisibilityType.Hidden;

    /// <summary>Lays both bars out and returns the power that they show.</summary>
    private float RefreshBars()
    {
        float shown = MathF.Max(power, targetPower);
        SetBarLength(powerBarBorder, shown);
        powerBarGo.SetActive(shown > 0);
        // While power is still climbing, the bar already has the target's length but is drawn
        // faint, in the colour of the level reached so far.
        powerBarBorder.Colour = ColourForPower(power) with { A = power < targetPower ? RisingAlpha : 1 };

        // JumpToTarget marks a cleared snapshot with -1, which becomes 0 here before it is used as
        // a length.
        snapshotPower = Maths.Clamp01(snapshotPower);
        // A ghost longer than the bar has lost its meaning, for example after ApplyCardDecr.
        // Zeroing it also lets Decay run again.
        if (shown < snapshotPower)
        {
            snapshotPower = 0;
        }

        SetBarLength(snapshotBarBorder, snapshotPower);
        snapshotBarGo.SetActive(snapshotPower > EmptyPower);
        if (snapshotPower > EmptyPower)
        {
            snapshotBarBorder.Colour = ColourForPower(snapshotPower) with { A = snapshotAlpha };
        }

        // Only the alpha fades, by halves at the default setting: 1, 0.5, 0.25. snapshotPower
        // stays, so decay remains held after the ghost is too faint to see.
        snapshotAlpha = Maths.Lerp(snapshotAlpha, 0, snapshotAlphaInterp);
        return shown;
    }

    private void SetBarLength(UIBorder bar, float fraction)
    {
        // The unfilled part becomes the right margin: 0.25 of a 200 wide border leaves 150. Whole
        // numbers let the test below skip the write when the bar has moved by less than one unit.
        int gap = (int)((1 - fraction) * outerBorder.RenderSize.Width);
        if (bar.Margin.Left != 0 || bar.Margin.Right != gap)
        {
            bar.Margin = new Inset(0, gap, bar.Margin.Top, bar.Margin.Bottom);
        }
    }
}
