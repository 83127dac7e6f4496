/*
 * Lets a side's formation, attacking depth and aggression be changed from a pause overlay.
 * LoadAndShow records the team, then either refreshes the instance that exists or loads the scene,
 * whose OnStart does the same work. ShowTeam sets the controls from the team and keeps their
 * reading in shown. From then on OnFrame polls the controls, and Apply writes a differing reading
 * to the team and redraws the pitch.
 */
namespace Fieldora;

/// <summary>The pause overlay on which a side's formation, depth and aggression are shown and changed.</summary>
public sealed partial class GameMenuPauseFormation : MonoSingleton<GameMenuPauseFormation>
{
    public const string sceneName = "Menus_PauseFormation";

    /// <summary>The two kick-off formations come first and cannot be chosen.</summary>
    private const int FirstChoice = 2;

    /// <summary>
    /// Static, because LoadAndShow sets these two before the scene has loaded and an instance
    /// exists.
    /// </summary>
    public static bool fromPause = true;
    public static Team team = null!;

    private readonly XUIOption optionFormation = new();
    private readonly XUIOption optionTeam = new();
    private readonly XUIOption optionPlayer = new();
    private UIDragControl depthDragCtrl = null!;
    private UIDragControl aggroDragCtrl = null!;
    private List<Player> plrs = [];

    public static void LoadAndShow(bool fromPause, Team team)
    {
        GameMenuPauseFormation.fromPause = fromPause;
        GameMenuPauseFormation.team = team;
        if (ValidInstance())
        {
            Instance.SceneObject.SetActive(true);
            Instance.ShowTeam();
        }
        else
        {
            // ShowTeam is not called here, since the instance comes with the scene and calls it
            // from OnStart.
            Globals.gameMenu.LoadMenu(sceneName);
        }
    }

    public static void UnloadAndHide()
    {
        if (!ValidInstance())
        {
            return;
        }

        SceneHelper.UnloadScene(sceneName);
        if (fromPause)
        {
            // Brings back the pause screen that OnStart hid.
            GameMenuPause.Show(true);
        }
    }

    public static bool IsVisible() => ValidInstance() && Instance.SceneObject.ActiveSelf;

    /// <summary>Turns "Formation_4_3_3_Flat" into "4-3-3 FLAT".</summary>
    public static string LabelOf(TeamSetup.Formations formation) =>
        formation.ToString().Split('_')[1..]
            .Aggregate((label, part) => label + (char.IsDigit(part[0]) ? '-' : ' ') + part)
            .ToUpperInvariant();

    protected override void OnStart()
    {
        ValidInstance(canCreate: true);
        this.Part<XUIButton>("Button:Back").SetTapHandler(_ => UnloadAndHide());
        if (fromPause)
        {
            GameMenuPause.Show(false);
        }

        depthDragCtrl = this.Part<UIDragControl>("DragControl:Depth");
        aggroDragCtrl = this.Part<UIDragControl>("DragControl:Aggro");
        ShowTeam();
    }

    protected override void OnFrame()
    {
        // A switch of team has to be handled before the controls are read, or the values of the
        // old team would be applied to the new one. It relies on playIndex being the team's
        // position in Globals.teams.
        if (optionTeam.GetIndex() != team.playIndex)
        {
            team = Globals.teams[optionTeam.GetIndex()];
            ShowTeam();
        }

        optionTeam.Update();
        optionFormation.Update();
        optionPlayer.Update();
        Choice chosen = ReadControls();
        // Choice is a record struct, so this compares its four values, and the two floats without
        // any tolerance.
        if (chosen != shown)
        {
            Apply(chosen);
        }
    }

    protected override void OnDestroy()
    {
        // Goes over the teams and not just the one on display, since the team option may have led
        // to edits on either side.
        GameManager.ForEachTeam(RefreshTempo);
        base.OnDestroy();
    }

    /// <summary>
    /// The slider's position counts from the top: 0.25 down means 0.75. ShowTeam inverts the value
    /// in the same way when it sets the slider.
    /// </summary>
    private static float ValueOf(UIDragControl slider) => 1 - slider.NormalisedPosition.Y;

    private static void RefreshTempo(Team side) => side.setup.UpdateTempAggro(side.tempo, side.aggro, side.tempoAggroVals);

    private void Bind(XUIOption option, string gridName, int index, IEnumerable<string> labels) =>
        option.Bind(this.Part<UIGrid>(gridName).SceneObject, index, [.. labels]);

    private void ShowTeam()
    {
        // The order ties the player option's index, the icons and plrs together, and keeps a
        // selected slot in place when the team changes.
        plrs = [.. team.players.OrderBy(player => player.formationIndex)];
        // ReadControls turns the option's index back into an enum value by adding FirstChoice, so
        // the formations that pass must run on from 2 without gaps: index 0 is value 2, index 1 is
        // value 3.
        IEnumerable<string> formations = Enum.GetValues<TeamSetup.Formations>()
            .Where(formation => (int)formation >= FirstChoice)
            .Where(formation => formation.ToString().StartsWith("Formation_", StringComparison.Ordinal))
            .Select(LabelOf);
        Bind(optionFormation, "Grid:FormationBtn", (int)team.setup.formation - FirstChoice, formations);
        Bind(optionTeam, "Grid:TeamBtn", team.playIndex, Globals.teams.Select(side => side.DisplayTeamName));
        IEnumerable<string> names = plrs.Select(player => player.setup.plrName.ToUpperInvariant());
        // Keeps the selected slot across teams but cuts it to the last player: index 10 with nine
        // players becomes 8.
        Bind(optionPlayer, "Grid:PlayerBtn", Math.Min(optionPlayer.GetIndex(), plrs.Count - 1), names);
        depthDragCtrl.NormalisedPosition = new Vector2(0, 1 - team.attackDepth);
        aggroDragCtrl.NormalisedPosition = new Vector2(0, 1 - team.aggro);
        // Read back from the controls and not copied from the team, so that rounding in the
        // sliders cannot look like a change on the next frame.
        shown = ReadControls();
        RefreshFormation();
    }

    private Choice ReadControls()
    {
        var formation = (TeamSetup.Formations)(FirstChoice + optionFormation.GetIndex());
        return new Choice(formation, plrs[optionPlayer.GetIndex()], ValueOf(depthDragCtrl), ValueOf(aggroDragCtrl));
    }

    private void Apply(Choice chosen)
    {
        // Set first, because RefreshFormation draws from it and OnFrame would otherwise apply the
        // same choice again.
        shown = chosen;
        team.setup.formation = chosen.Formation;
        team.attackDepth = chosen.Depth;
        team.aggro = chosen.Aggro;
        // Takes the side's aggro as an argument, so it has to follow the assignment above.
        RefreshTempo(team);
        RefreshFormation();
    }

    /// <summary>What the controls stand at.</summary>
    private readonly record struct Choice(TeamSetup.Formations Formation, Player Player, float Depth, float Aggro);
}
