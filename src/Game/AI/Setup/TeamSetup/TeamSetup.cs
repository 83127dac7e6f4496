namespace Fieldora;

/// <summary>A team's authored data: name, formation, kit, ranking and tactics.</summary>
public partial class TeamSetup : Behaviour
{
    public enum StripColourPart
    {
        HomeA,
        HomeB,
        HomeShorts,
        HomeSocks,
        AwayA,
        AwayB,
        AwayShorts,
        AwaySocks,
        GoalA,
        GoalB,
        GoalShorts,
        GoalSocks,
        _Max_,
    }

    public enum StripPattern
    {
        Gunners,
        Halves,
        Harlequin,
        Hoop,
        Plain,
        Quarter,
        Stripe,
        Villains,
        EngM2,
        HalfTop,
    }

    public string id = "";
    public string teamName = "?";
    public Formations formation = Formations.Formation_4_4_2;

    public Colour[] stripColours = new Colour[(int)StripColourPart._Max_];
    public StripPattern stripPatternHome;
    public StripPattern stripPatternAway;
    public StripPattern stripPatternGoal;

    /// <summary>Home kits with the same code clash.</summary>
    public int homeKitCode;

    /// <summary>1 is the best.</summary>
    public int worldRanking;
    public Stickers.Rarity badgeStickerRarity;
    public Stickers.Rarity photoStickerRarity;

    public Team team = null!;
    public Countries.CountryData countryData = null!;

    public Colour StripColour(StripColourPart part) => stripColours[(int)part];

    public Stickers.Rarity StickerRarity(int stickerIndex) => team.StickerRarity(stickerIndex);

    public void OverrideCountryDataColours(Countries.CountryData cd)
    {
        Override(cd.coloursHome, StripColourPart.HomeA);
        Override(cd.coloursAway, StripColourPart.AwayA);
        Override(cd.coloursGoal, StripColourPart.GoalA);

        void Override(Countries.CountryData.StripColours strip, StripColourPart first) =>
            strip.Override(StripColour(first), StripColour(first + 1), StripColour(first + 2), StripColour(first + 3));
    }

    protected override void OnCreate()
    {
        if (Transform.Parent == null)
        {
            SceneObject.MakePersistent();
        }

        if (defaults == null)
        {
            defaults = SceneObject.Find("TeamSetupDefaults")?.GetComponent<TeamSetupDefaults>();
        }
    }

    protected override void OnStart() => ApplyDefaults();
}
