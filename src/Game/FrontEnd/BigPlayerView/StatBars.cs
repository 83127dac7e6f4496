/*
 * Shows the player's stats as six upright bars, three for defence and three for attack.
 * initStatBars wraps the grids found in the scene once, and refreshStatBars recomputes the values
 * for the current level, boosts included, whenever the stats are opened. The two agree on one
 * order of bars, side first and stat second.
 */
using static Fieldora.PlayerSetup;

namespace Fieldora;

public sealed partial class BigPlayerView
{
    public const string StatBarName = "BigPlayer_StatBar";

    public UIGrid statsGrid = null!;

    private const int StatsPerSide = 3;

    /// <summary>Skill, strength and speed in defence, then the same in attack.</summary>
    private statBar[] statBars = [];

    /// <summary>
    /// The bars are sorted by column, so their place on screen and not in the scene tree decides
    /// which stat they show.
    /// </summary>
    private void initStatBars() => statBars =
    [
        .. statsGrid.SceneObject.FindAllInChildren<UIGrid>(StatBarName)!
            .OrderBy(bar => bar.Column).Select((bar, index) => new statBar(bar, index)),
    ];

    private void refreshStatBars()
    {
        foreach (CardStatType stat in Enum.GetValues<CardStatType>())
        {
            plrSetup.CalcCardStats(stat, rank2, out float defence, out float attack, applyBoost: true);
            ShowSide(CardStatSide.Defence, defence);
            // Attack follows the three defence bars: its second stat goes to bar 1 × 3 + 1 = 4.
            ShowSide(CardStatSide.Attack, attack);

            void ShowSide(CardStatSide side, float value) =>
                statBars[((int)side * StatsPerSide) + (int)stat].Show(
                    GetStickerStatType(plrSetup.PlayerType(), stat, (int)side), value);
        }
    }

    /// <summary>An upright bar with its stat's name and value.</summary>
    private sealed class statBar
    {
        private const int Steps = 100;

        private readonly UIGrid powerGrid;
        private readonly UITextBlock valTxtBl;
        private readonly UITextBlock typeTxtBl;

        public statBar(UIGrid rootGrid, int index)
        {
            rootGrid.Name = $"Stat:{index}";
            powerGrid = rootGrid.Part<UIGrid>("Grid:Power");
            valTxtBl = rootGrid.Part<UITextBlock>("TextBlock:Val");
            typeTxtBl = rootGrid.Part<UITextBlock>("TextBlock:Type");
        }

        public void Show(StickerStatType type, float value)
        {
            // The value is a fraction of 1: 0.72 gives 72 filled steps, so the rows share the
            // height as 28 to 72.
            int filled = Maths.RoundToInt(value * Steps);
            powerGrid.RowDefinitions[0].Height = new UIGridLength(Steps - filled, UIGridUnitType.Star);
            powerGrid.RowDefinitions[1].Height = new UIGridLength(filled, UIGridUnitType.Star);
            // The heights are changed inside the existing rows, so the grid is notified
            // explicitly.
            powerGrid.NotifyPropertyChanged(nameof(UIGrid.RowDefinitions));
            // Uses the rounded steps, so number and bar agree. It multiplies first, because filled
            // / Steps in whole numbers would be 0 for any bar that is not full.
            valTxtBl.ForceText = (filled * DisplayStatsTotalMax / Steps).Digits();
            UIHelp.SetTextMgrMsg(typeTxtBl, StickerStatTypeStrKey(type));
        }
    }
}
