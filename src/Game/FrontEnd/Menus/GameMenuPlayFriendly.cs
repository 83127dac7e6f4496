/*
 * Builds a sorted list of opponents without the player's own country, dresses two models and their
 * flags, and passes the pairing to the match scene. Countries are known by their index in
 * Countries, while the selector counts positions in opponents, so the two must be converted
 * through CountryIndexFromOption and OptionIndexFromCountry. OnFrame watches the selector and
 * ChooseOpponent applies a change. Strips are worked out for the pair together, so a new opponent
 * can also change what the player's side wears.
 */
namespace Fieldora;

/// <summary>Sets the club against a national team of the player's choice and launches the friendly.</summary>
public sealed class GameMenuPlayFriendly : FEMenu
{
    public const string SceneName = "Menus_PlayFriendly";

    private const int UserSide = 0;
    private const int OpponentSide = 1;
    private const int ShownSlot = 9;
    private const float AuthoredAspect = 2f / 3f;
    private const string FallbackFlag = "USR";

    /// <summary>Where the opponent's model stands; the user's is mirrored.</summary>
    public Vector3 plrPos;
    public UIAtlas uiAtlasFlags = null!;
    public SceneObject ui3DGo = null!;
    public UITextBlock cpuRankTextBlock = null!;

    private readonly XUIOption optionTeam2 = new();
    private FEPlayer[] models = [];
    /// <summary>
    /// Indexed by side, like models, and replaced whole by UpdateUseHomeStrips.
    /// </summary>
    private bool[] useHomeStrips = [true, true];

    /// <summary>The country behind each of the selector's entries.</summary>
    private int[] opponents = [];
    /// <summary>
    /// Negative until an opponent has first been chosen, which is how OnActivateMenu knows to set
    /// the default.
    /// </summary>
    private int oppositionOptionIndex = -1;
    private int mappedTeam2Index;

    private static GameOptions Options => _Global.Instance.gameOptions;

    public static void OnTapTeam1(UIControl control) => GotoMenu(FEManager.CountryMenuName);

    public override void OnStartMenu()
    {
        models = [ui3DGo.Part<FEPlayer>("Modal:Player1"), ui3DGo.Part<FEPlayer>("Modal:Player2")];
        // Scales the models' distance to the screen's shape. At 1080 by 1920 the ratio is 0.5625,
        // and divided by two thirds it gives about 0.84, so x and z shrink to 84%. The cast avoids
        // an integer division that would yield 0 in portrait.
        float spread = (float)Screen.Width / Screen.Height / AuthoredAspect;
        Place(models[UserSide], plrPos * new Vector3(-spread, 1f, spread), speed: 0.3f);
        Place(models[OpponentSide], plrPos * new Vector3(spread, 1f, spread), speed: 0f);
        Part<XUIButton>("Button:Back").SetTapHandler(OnTapBack);
        Part<XUIButton>("Button:Play").SetTapHandler(OnTapPlay);
    }

    public override void OnActivateMenu()
    {
        int userCountry = Options.teamIndex;
        string[] teamNames =
            [.. Enumerable.Range(0, Countries.GetCount()).Select(index => Countries.GetData(index).DisplayName.ToUpperInvariant())];
        var textOrder = StringComparer.Create(LanguageManager.Instance.GameCulture, ignoreCase: false);
        // Holds country indexes in name order. If the player has country 1 and the others sort as
        // 3, 0, 2, option 0 means country 3, country 2 is option 2, and country 1 is not found.
        opponents = [.. Enumerable.Range(0, teamNames.Length).Where(index => index != userCountry)
            .OrderBy(index => teamNames[index], textOrder)];
        // Only the first visit takes the default. If that country is missing, or is the player's
        // own, the lookup below gives -1 and the first entry is used; the same happens when the
        // player has since switched to the remembered opponent's country.
        if (oppositionOptionIndex < 0)
        {
            mappedTeam2Index = Array.IndexOf(teamNames, _Global.TextMsg("TXT_TeamName_[ALGERIA]").ToUpperInvariant());
        }

        // The list is sorted afresh in the current language, so the country is what is remembered.
        int option = Math.Max(0, OptionIndexFromCountry(mappedTeam2Index));
        optionTeam2.Bind(Part<UIGrid>("Grid:Team2").SceneObject, option, [.. opponents.Select(index => teamNames[index])]);
        UIHelp.SetText(Part<UITextBlock>("TextBlock:Team1"), teamNames[userCountry]);
        // Comes before the player's own model is dressed, because it decides the strips. It also
        // records the option, so OnFrame does not see the freshly bound selector as a change.
        ChooseOpponent(option);
        SetupFlag(UserSide, userCountry);
        SetupPlayer(UserSide, userCountry);
    }

    public override void OnTapBack(UIControl? uiControl) => GotoMenu(GameMenuMatchTypes.SceneName);

    /// <summary>
    /// Hides the 3D models for as long as the chest is open.
    /// </summary>
    public override void OnChestOpen(bool show) => ui3DGo.SetActive(!show);

    /// <summary>
    /// The index must lie within opponents; the reverse lookup below answers -1 for a country that
    /// is not listed.
    /// </summary>
    public int CountryIndexFromOption(int optionIndex) => opponents[optionIndex];

    public int OptionIndexFromCountry(int countryIndex) => Array.IndexOf(opponents, countryIndex);

    protected override void OnFrame()
    {
        if (FEManager.TransitionStatus == FEManager.Status.None)
        {
            OfferVideoBanner();
        }

        if (optionTeam2.Update() != oppositionOptionIndex)
        {
            ChooseOpponent(optionTeam2.GetIndex());
        }
    }

    private static void Place(FEPlayer model, Vector3 position, float speed)
    {
        model.Transform.Parent!.LocalPosition = position;
        model.GetComponent<Animator>()!.SetFloat("Speed", speed);
    }

    private void ChooseOpponent(int optionIndex)
    {
        (oppositionOptionIndex, mappedTeam2Index) = (optionIndex, CountryIndexFromOption(optionIndex));
        // The player's model is dressed again only if its strip changed; the opponent's is always
        // redone, after the strips are known.
        if (UpdateUseHomeStrips(mappedTeam2Index))
        {
            SetupPlayer(UserSide, Options.teamIndex);
        }

        SetupPlayer(OpponentSide, mappedTeam2Index);
        SetupFlag(OpponentSide, mappedTeam2Index);
    }

    /// <summary>Answers whether the user's side has changed strip.</summary>
    private bool UpdateUseHomeStrips(int team1Index)
    {
        bool before = useHomeStrips[UserSide];
        // The player's team goes first so that the results line up with UserSide and OpponentSide.
        // The parameter is the opponent's country.
        useHomeStrips = GameManager.CalcHomeAwayStrips([TeamsStore.GetTeam(Options.teamIndex)!, TeamsStore.GetTeam(team1Index)!]);
        return useHomeStrips[UserSide] != before;
    }

    private void SetupFlag(int side, int countryIndex)
    {
        // A country whose flag is not in the atlas gets the fallback sprite, which must therefore
        // exist there.
        UIAtlas.SpriteUVs sprite =
            uiAtlasFlags.GetNamedSpriteUVs(Countries.GetData(countryIndex).FlagName) ?? uiAtlasFlags.GetNamedSpriteUVs(FallbackFlag)!;
        Renderer flag = models[side].Transform.Parent!.Part<Renderer>("Flag");
        flag.SharedMaterial = uiAtlasFlags.GetActiveMaterial();
        // Turns the vertical coordinate round: a bottom of 0.25 becomes an offset of 0.75.
        flag.Material!.SetTextureOffset("_MainTex", new Vector2(sprite.left, 1f - sprite.bottom));
        flag.Material.SetTextureScale("_MainTex", new Vector2(sprite.width, sprite.height));
    }

    private void SetupPlayer(int side, int countryIndex)
    {
        Team team = TeamsStore.GetTeam(countryIndex)!;
        PlayerSetup footballer = PlayerSetup.GetPlayerSetupForTeam(team, ShownSlot)!;
        FEPlayer model = models[side];
        model.team = team;
        model.PlrSetup = footballer;

        bool ranked = Stickers.IsRank2Displayable(footballer.StickerRank2ForTeam(team));
        Countries.ColourPlayer(
            model.SceneObject,
            countryIndex,
            useHomeStrips[side],
            false,
            footballer.GetRGBs(ranked, countryIndex == Countries.customTeamIndex).CountryPlayerColors,
            useHomeStrips[side] ? team.setup.stripPatternHome : team.setup.stripPatternAway);
        if (side == OpponentSide)
        {
            // The sign of the rank is dropped for display, so -12 and 12 both read as 12.
            UIHelp.SetText(cpuRankTextBlock, _Global.TextMsg("TXT_Team_[Rank {0}]", Math.Abs(team.rank)));
        }
    }

    private void OnTapPlay(UIControl control)
    {
        Options.oppositionIndex = mappedTeam2Index;
        _Global.StoreOptions();

        // The player's team is listed first to agree with UserSide. The pitch index is the sum of
        // the two country indexes, so 4 against 9 gives 13 whichever of them is the player's.
        GameManager.launchOpts = new Tournament.LaunchOpts
        {
            type = Tournament.Type.Friendly,
            teams = [new(Countries.GetData(Options.teamIndex)), new(Countries.GetData(mappedTeam2Index))],
            gameMinutes = Options.MatchLength,
            pitchInd = Options.teamIndex + mappedTeam2Index,
        };
        GameManager.launchOpts.SetUserSide(UserSide, Options);
        // Cleared so that a tournament left from earlier is not attached to this friendly; these
        // statics are set before the scene change.
        GameManager.tournament = null;
        GameManager.fromFrontend = true;
        Dialog_ClaimPrize.CancelPreTapWatchAndTapWatch();
        GotoMenu(FEManager.MatchSceneName);
    }
}
