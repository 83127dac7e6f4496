/*
 * Keeps a label on the screen at its squad figure. Init ties the label and the figure to each
 * other; SquadPlayer.SetState then calls InitConfig, which picks a layout by the figure's state
 * and fills in the player's data. UpdatePos moves the label, and while a swap is previewed it goes
 * to the slot where the player would end up. Texts and marks change only when InitConfig runs, not
 * with the frames.
 */
using static Fieldora.SquadPlayer;

namespace Fieldora;

/// <summary>The label that follows a squad figure: position, rating and name, with marks for an upgrade and a swap.</summary>
public sealed class SquadPlayerUI2D : Behaviour
{
    /// <summary>One layout for each <see cref="Config"/>.</summary>
    public UIGrid?[] configGrids = [];

    private const string RatingName = "TextBlock:Rating";
    private const string PlayerName = "TextBlock:Name";
    private const float ReachBelowFeet = 50;

    /// <summary>The goalkeeper stands at the pitch's edge, so his label goes beside him.</summary>
    private static readonly Vector2 goalieUIOffs = new(80, -80);

    private UIElement[]? shiftedParts;
    private bool usingGKOffs;

    /// <summary>
    /// The values are indices into configGrids, so their order has to match that array.
    /// </summary>
    public enum Config
    {
        None,
        Pitch,
        Scroll,
        Carried,
        CarryHighlighted,
    }

    public SquadPlayer? SquadPlr { get; private set; }

    public Config Cfg { get; private set; }

    public UIElement Element => GetComponent<UIElement>()!;

    private static GameMenuSquad Squad => GameMenuSquad.Instance!;

    private static bool IsCarrying => Squad.SelMode == GameMenuSquad.SelModes.CarryingPlr;

    public void Init(SquadPlayer? squadPlr)
    {
        shiftedParts ??= [.. configGrids.OfType<UIGrid>().SelectMany(PartsOf).OfType<UIElement>()];
        SquadPlr = squadPlr;
        squadPlr?.PlrUI2D = this;
        bool hasPlayer = squadPlr?.PlrSetup != null;
        if (hasPlayer)
        {
            InitConfig();
            UpdatePos();
        }

        Show(hasPlayer);
    }

    public void Show(bool visible) => Element.SetVisible(visible);

    public void InitConfig()
    {
        Cfg = ChooseConfig();
        for (int config = 0; config < configGrids.Length; config++)
        {
            configGrids[config]?.SetVisible(config == (int)Cfg);
        }

        // A Config other than None means that ChooseConfig has found both a figure and a player,
        // so neither is null here.
        if (Cfg != Config.None && configGrids[(int)Cfg] is { } layout)
        {
            Fill(layout, SquadPlr!, SquadPlr!.PlrSetup!);
        }
    }

    public void UpdatePos()
    {
        if (SquadPlr is not { } figure)
        {
            SetOffsets(false);
            return;
        }

        // A null result hides the label: a highlighted slot has no partner when the carried player
        // comes from the strip.
        SquadPlayer? followed = figure.State switch
        {
            States.ScrollCarried or States.PitchCarried or States.PitchSwapSrc => Squad.DstCarrySquadPlr ?? figure,
            States.CarryHighlighted or States.PitchSwapDst => figure.SwapPartner,
            _ => figure,
        };

        UIElement element = Element;
        Vector2 feet = Squad.UIOffetFrom3DPos((followed ?? figure).Transform.Position);
        // Centres the label on the feet and lets its bottom reach below them: if it is 100 wide
        // and 200 high at a scalar of 1, it starts 50 to the left of the feet and 150 above them.
        element.OffsetXY = feet - (UIManager.DefinitionScalar * new Vector2(element.Width / 2, element.Height - ReachBelowFeet));
        // The width follows the figure's scale, so a strip figure and its label shrink together.
        element.Scale = new Vector2(followed != null ? figure.Transform.LocalScale.X : 0, 1);
        // A card from the strip has no slot of its own, so the slot it is held over decides; slot
        // 0 is the goalkeeper's.
        SetOffsets((figure.State == States.ScrollCarried ? followed! : figure).PitchPlrIndex == 0);
    }

    public void SetOffsets(bool gk)
    {
        if (gk == usingGKOffs)
        {
            return;
        }

        usingGKOffs = gk;
        foreach (UIElement part in shiftedParts ?? [])
        {
            part.Offset = gk ? goalieUIOffs : Vector2.Zero;
        }
    }

    protected override void OnFrame()
    {
        if (!GameMenuSquad.TransitioningIn)
        {
            UpdatePos();
        }
    }

    private static UIElement?[] PartsOf(UIGrid layout) =>
    [
        layout.SceneObject.FindInChildren<UIBorder>(),
        layout.FindInChildren<UITextBlock>(RatingName),
        layout.FindInChildren<UITextBlock>(PlayerName),
    ];

    private Config ChooseConfig() => SquadPlr?.PlrSetup == null ? Config.None : SquadPlr.State switch
    {
        States.ScrollSelectable or States.ScrollUnselectable => Config.Scroll,
        States.PitchSelectable => IsCarrying && SquadPlr == Squad.SrcCarrySquadPlr ? Config.Carried : Config.Pitch,
        States.Carried or States.ScrollCarried or States.PitchCarried => Config.Carried,
        States.CarryHighlighted => Config.CarryHighlighted,
        _ => Config.None,
    };

    private void Fill(UIGrid layout, SquadPlayer figure, PlayerSetup player)
    {
        int level = Stickers.Rank2(figure.SrcTeamIndex, figure.SrcPlrIndex, false, false);
        // Boosts belong to a place on the pitch, so a card in the strip shows its plain rating.
        bool boosted = figure.State is States.PitchSelectable or States.PitchCarried or States.CarryHighlighted;
        int rating = player.CalcCardStatsTotalDisplayOnly(level, boosted);
        layout.FindInChildren<UITextBlock>(RatingName)?.ForceText =
            FormattableString.Invariant($"{player.PlayerTypeDisplayStr} {rating}");
        layout.FindInChildren<UITextBlock>(PlayerName)?.ForceText = player.plrName;
        layout.FindInChildren<UIImage>("Image:Upgrade")?.SetVisible(player.CanUpgrade());
        // The slot that the carried player came from has the Carried layout, and so gets no swap
        // mark.
        layout.FindInChildren<UIImage>("Image:Swap")?.SetVisible(Cfg == Config.Pitch && IsCarrying);
    }
}
