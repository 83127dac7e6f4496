/*
 * Registers a builder for each team sheet under a scene name made from its code. When the loader
 * calls it, the builder creates the root, fills in the team's setup, adds the lineup and the
 * shared aggression, and then builds one player per squad slot. The custom club's scene gets the
 * catalogue as well.
 */
namespace Fieldora.Scenes;

/// <summary>One scene for each national team, and "Team_Default" for the custom club.</summary>
public sealed class TeamScenes : IContentModule
{
    private const float WeakestTempo = 0.3f;
    private const float StrongestTempo = 0.7f;

    public void Register()
    {
        foreach (TeamSheet sheet in TeamSheet.All)
        {
            SceneLoader.Register(SceneName(sheet), () => Build(sheet));
        }
    }

    private static string SceneName(TeamSheet sheet) => "Team_" + sheet.Code;

    private static void Build(TeamSheet sheet)
    {
        var root = new SceneObject(SceneName(sheet));
        root.AddComponent<TeamSetup>(setup => Describe(setup, sheet));
        root.AddComponent<TeamLineup>().formationType = sheet.Formation;
        root.AddComponent<TeamUpdate_Default>(TeamTactics.SetAggression);
        for (int slot = 0; slot < sheet.Squad.Length; slot++)
        {
            SquadMember.Build(root.Transform, sheet, slot);
        }

        if (sheet.Code == TeamSheet.CustomClubCode)
        {
            Catalogue.Build(root.Transform);
        }
    }

    private static void Describe(TeamSetup setup, TeamSheet sheet)
    {
        // A code that matches no country leaves the name that the setup already has.
        setup.teamName = Countries.SortedByBaseRank(false).Find(country => country.codeName == sheet.Code)?.name ?? setup.teamName;
        setup.worldRanking = sheet.Ranking;
        setup.formation = sheet.Formation;
        // A better ranking starts faster: rank 1 gives 0.7, rank 23 lies 22/44 of the way and
        // gives 0.5, and rank 45 gives 0.3.
        setup.initialTempo = Maths.Lerp(StrongestTempo, WeakestTempo, Maths.InverseLerp(1, TeamSheet.WorstRanking, sheet.Ranking));
        setup.badgeStickerRarity = sheet.BadgeRarity;
        setup.photoStickerRarity = sheet.PhotoRarity;

        setup.homeKitCode = (int)sheet.Kit;
        // Each strip has four colours, so home starts at index 0, away at 4 and the keeper at 8.
        setup.stripColours = [.. sheet.Home.Colours, .. sheet.Away.Colours, .. sheet.Keeper.Colours];
        setup.stripPatternHome = sheet.Home.Pattern;
        setup.stripPatternAway = sheet.Away.Pattern;
        setup.stripPatternGoal = sheet.Keeper.Pattern;
    }
}
