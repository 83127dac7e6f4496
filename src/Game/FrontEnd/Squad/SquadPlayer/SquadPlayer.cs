namespace Fieldora;

/// <summary>A footballer on a platform of his card's rarity. The squad screen tells it whom to show and in what state.</summary>
public sealed partial class SquadPlayer : Behaviour
{
    public const string BoostedMarkerName = "MSC_FootballGroundBoostee";

    public FEPlayer? fePlr;

    /// <summary>One for each rarity. The first child is the base, and children named after a state are that state's effects.</summary>
    public SceneObject?[] rarityPlatforms = [];

    public Collider collider = null!;
    public SceneObject boosterGo = null!;

    private SceneObject? activePlatformGo;
    private Stickers.Rarity activeRarity = Stickers.Rarity.None;

    public PlayerSetup? PlrSetup { get; private set; }

    public SquadPlayerUI2D? PlrUI2D { get; set; }

    /// <summary>Keeps <see cref="InitPlrAndState"/> from cutting the running clip short.</summary>
    public bool DontSetIdle { get; set; }

    public States State { get; private set; }

    public int SrcTeamIndex { get; private set; } = -1;

    public int SrcPlrIndex { get; private set; } = -1;

    public int CollectablePlrIndex { get; private set; } = -1;

    /// <summary>The slot that boosts him, or the complement of his own slot when he boosts others.</summary>
    public int BoostedByPlrIndex { get; set; }

    public int PitchPlrIndex { get; set; }

    public bool OnPitch => PitchPlrIndex >= 0;

    public bool IsBooster => OnPitch && BoostedByPlrIndex == ~PitchPlrIndex;

    public Stickers.Rarity Rarity => RarityOf(this);

    /// <summary>The slot on which this figure's player is shown while a swap with it is previewed.</summary>
    public SquadPlayer? SwapPartner =>
        State is States.CarryHighlighted or States.PitchSwapDst && Squad.SrcCarrySquadPlr is { OnPitch: true } source ? source : null;

    private static GameMenuSquad Squad => GameMenuSquad.Instance!;

    public void Init()
    {
        fePlr = GetComponentInChildren<FEPlayer>(true);
        BoostedByPlrIndex = Stickers.BoostedStatsInfo.NotBoosted;
        PitchPlrIndex = -1;
    }

    public void InitPlrAndState(PlayerSetup? plrSetup, States state, bool playIdle)
    {
        if (PlrSetup != null && plrSetup != PlrSetup)
        {
            initStateGos(States.Normal, Rarity);
        }

        PlrSetup = plrSetup;
        SrcTeamIndex = SrcPlrIndex = CollectablePlrIndex = -1;
        if (plrSetup != null)
        {
            int kitTeam = WearsClubKit(state) ? Countries.customTeamIndex : -1;
            fePlr?.InitFromPlrSetup(plrSetup, FEPlayer.Usage.Modal, kitTeam, playIdle && !DontSetIdle);
            PlayerSetup.GetTeamAndPlayerIndex(plrSetup, out int team, out int player);
            (SrcTeamIndex, SrcPlrIndex, CollectablePlrIndex) = (team, player, ShopManager.Store!.CollectablePlayerIndex(team, player));
        }

        EnableRarity(Rarity);
        SetState(state);
        PlrUI2D?.Init(this);
    }

    public void PlayIdleAnim()
    {
        fePlr?.PlayRandomIdle(0, false, false);
        fePlr?.usage = FEPlayer.Usage.Modal;
        DontSetIdle = false;
    }

    public void PlayDangleAnim() => PlayAlone("Select_Dangle");

    public void PlayDangleDropAnim() => PlayAlone("Select_Dangle_Drop");

    public bool Carry() => State == States.Normal;

    public void Drop() => State = States.Normal;

    protected override void OnFrame()
    {
        updatePlrPos();
        if (OnPitch && fePlr is { usage: FEPlayer.Usage.Modal })
        {
            fePlr.usage = FEPlayer.Usage.WarmupAndIdle;
            fePlr.PlayRandomIdle(0, true, false);
        }
    }

    private static Stickers.Rarity RarityOf(SquadPlayer? figure) => figure?.PlrSetup?.stickerRarity ?? Stickers.Rarity.Common;

    private static bool WearsClubKit(States state) => state is >= States.PitchSelectable and <= States.PitchSwapSrc
        || (state == States.Carried
            && Squad.SrcCarrySquadPlr?.State is States.PitchSelectable or States.PitchCarried or States.CarryHighlighted);

    private void PlayAlone(string clip)
    {
        fePlr?.PlayAnim(clip, 0, false);
        fePlr?.usage = FEPlayer.Usage.None;
        DontSetIdle = false;
    }

    // The model's parent is turned half round, which brings this offset down on the other slot.
    private void updatePlrPos() =>
        fePlr?.Transform.LocalPosition = SwapPartner is { } partner ? Transform.Position - partner.Transform.Position : Vector3.Zero;
}
