using System.Collections;

namespace Fieldora;

// Turning a team scene into a stored team.
public partial class TeamsStore
{
    public const string DefaultTeamScene = "Team_Default";

    private const string CustomClubName = "ALL-STARS";

    public static IEnumerator SetupTeam(Countries.CountryData cd)
    {
        bool isCustomClub = cd.index == Countries.customTeamIndex;
        string objectName = "Team_" + cd.codeName;

        // The custom club's code is typed by the user and may be a country's, so it never picks the scene.
        string sceneName = !isCustomClub && SceneLoader.Exists(objectName) ? objectName : DefaultTeamScene;
        if (!SceneLoader.Exists(sceneName))
        {
            Log.Error($"TeamsStore.SetupTeam: Can't load default team {sceneName} for country {cd.codeName}");
            App.Quit();
            yield break;
        }

        yield return SceneLoader.LoadAsync(sceneName, additive: true);

        SceneObject? root;
        while ((root = SceneObject.Find(sceneName)) == null)
        {
            yield return null;
        }

        // Renaming claims the object: several countries may be waiting for a copy of the default scene.
        root.Name = objectName;
        root.Transform.SetParent(teamsRoot);
        if (isCustomClub)
        {
            root.GetComponentInChildren<ShopStore>(true)?.Start();
            root.GetComponent<TeamSetup>()!.teamName = CustomClubName;
        }

        Team team = BuildTeam(root, cd);
        AddPlayers(team);
        root.SetActive(false);

        teams[cd.index] = team;
        team.setup.OverrideCountryDataColours(cd);
        cd.baseRank = -team.setup.worldRanking;
        teamsCount++;
    }

    private static Team BuildTeam(SceneObject root, Countries.CountryData cd)
    {
        // The shared defaults under the teams' root serve every team.
        Helper.FindInChildren(root, "AITDefaults")?.Destroy();
        Helper.FindInChildren(root, "TeamSetupDefaults")?.Destroy();

        Team team = root.AddComponent<Team>();
        team.Enabled = false;

        team.setup = root.GetComponent<TeamSetup>()!;
        team.setup.team = team;
        team.setup.countryData = cd;
        team.setup.id = team.setup.teamName;

        // The object is deactivated before the setup gets to start, and a match reads its values while it is.
        team.setup.ApplyDefaults();

        TeamUpdateBase driver = root.GetComponent<TeamUpdateBase>() ?? root.AddComponent<TeamUpdate_Default>();
        driver.Enabled = false;
        driver.team = team;

        team.stats = Helper.GetOrAddComponent<TeamStats>(root);
        team.stats.team = team;

        team.lineup = root.GetComponent<TeamLineup>()!;
        team.lineup.team = team;
        team.lineup.benched.Clear();
        team.lineup.unavailable.Clear();

        team.kitIndex = cd.index;
        team.teamName = team.setup.teamName;
        team.shortTeamName = cd.codeName;
        team.coachName = cd.coachName;
        return team;
    }

    private static void AddPlayers(Team team)
    {
        for (int slot = 0; slot < Team.SquadCapacity; slot++)
        {
            SceneObject? child = team.Transform.Find($"Plr{slot}")?.SceneObject;
            if (child == null)
            {
                continue;
            }

            if (slot < TeamLineup.numStarting)
            {
                AddPlayer(team, child, slot);
            }
            else
            {
                child.Destroy();
            }
        }
    }

    private static void AddPlayer(Team team, SceneObject child, int slot)
    {
        // A footballer must not wake outside a match.
        child.SetActive(false);
        Player player = child.AddComponent<Player>();
        player.Enabled = false;
        team.allPlayers.Add(player);

        player.controller = ControllerTypes.Team;
        player.teamIndex = 0;
        player.teamThis = team;
        player.id = (byte)slot;
        player.formationScore = 1f;

        player.setup = child.GetComponent<PlayerSetup>()!;
        player.aiTactics = child.GetComponent<AITactics>()!;
        player.stats = child.GetComponent<PlayerStats>()!;
        player.setup.plr = player;
        player.aiTactics.plr = player;
        player.stats.plr = player;

        player.formationPlrSubtype = player.setup.subtype;
        player.formationPlrType = PlayerSetup.PlayerTypeFromSubtype(player.setup.subtype);
        player.setup.Init();
    }
}
