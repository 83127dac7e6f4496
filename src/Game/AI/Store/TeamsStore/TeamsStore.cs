namespace Fieldora;

/// <summary>Keeps one team per country for the whole run. Matches play on copies of them.</summary>
public partial class TeamsStore : Behaviour
{
    /// <summary>By country index. A slot is empty while its team is being built, so read it only once <see cref="isInit"/>.</summary>
    public static List<Team> teams = [];
    public static bool isInit;
    public static int teamsCount;

    /// <summary>The best gappy rank minus the worst.</summary>
    public static int gappyRankRange;

    public static SceneObject? go;
    public static TeamsStore? instance;
    public static Transform teamsRoot = null!;
    public static SceneObject? aitDefaults;

    public static Team? GetTeam(string codeName) => teams.Find(team => team != null && team.shortTeamName == codeName);

    public static Team? GetTeam(int cdIndex) => cdIndex >= 0 && cdIndex < teams.Count ? teams[cdIndex] : null;

    public static Team? GetTeamByTeamName(string teamName, bool userTeamNotCustom = false) => teamName switch
    {
        "User Team" when userTeamNotCustom => GetTeam(_Global.Instance.gameOptions.teamIndex),
        "User Team" or "Custom Team" => GetTeam(Countries.customTeamIndex),
        _ => teams.Find(team => team != null && team.setup.teamName.Equals(teamName, StringComparison.OrdinalIgnoreCase)),
    };

    /// <summary>Ranks every team from -1 (the best) down; of two equals the later country is ahead.</summary>
    public static void RefreshTeamRanks()
    {
        if (instance == null || !isInit)
        {
            return;
        }

        for (int i = 0; i < teams.Count; i++)
        {
            teams[i].gappyRank = teams[i].setup.countryData.baseRank + Stickers.TeamRankBoost(i);
        }

        List<Team> worstFirst = [.. teams.OrderBy(team => team.gappyRank)];
        for (int i = 0; i < worstFirst.Count; i++)
        {
            worstFirst[i].rank = i - worstFirst.Count;
        }

        gappyRankRange = worstFirst[^1].gappyRank - worstFirst[0].gappyRank;
    }

    /// <summary>Rebuilds from their scenes the teams that a match or the club editor changed.</summary>
    public static void ResetDirtyTeams()
    {
        isInit = false;
        for (int i = 0; i < teams.Count; i++)
        {
            Team team = teams[i];
            if (team != null && team.dirty)
            {
                teams[i] = null!;
                team.SceneObject.Destroy();
                teamsCount--;
                instance!.StartRoutine(SetupTeam(Countries.GetData(i)));
            }
        }
    }

    protected override void OnCreate()
    {
        if (instance != null)
        {
            return;
        }

        instance = this;
        go = SceneObject;
        go.MakePersistent();
        teams = [.. new Team[Countries.GetCount()]];
    }

    protected override void OnStart()
    {
        if (instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        if (teamsCount != 0)
        {
            return;
        }

        teamsRoot = SceneObject.Find("TeamsRoot")!.Transform;
        TeamSetup.defaults = Helper.FindInChildren(teamsRoot.SceneObject, "TeamSetupDefaults")!.GetComponent<TeamSetupDefaults>();
        aitDefaults = teamsRoot.Find("AITDefaults")?.SceneObject;

        // The custom club comes first: its scene carries the shop catalogue that every footballer looks himself up in.
        StartRoutine(SetupTeam(Countries.userCountryData));
        for (int i = 0; i < Countries.GetCount() - 1; i++)
        {
            StartRoutine(SetupTeam(Countries.GetData(i)));
        }
    }

    protected override void OnFrame()
    {
        if (isInit || teamsCount < Countries.GetCount() || !Stickers.Initialised)
        {
            return;
        }

        Countries.OnTeamsStoreInit();
        isInit = true;
        RefreshTeamRanks();
        _Global.InitOptions();
        Stickers.InitFreqs();
    }
}
