/*
 * Decides which strip each side wears and dresses the footballers in it. DressTeams asks
 * CalcHomeAwayStrips for the choice, stores it on each team, gives each player his colours and
 * appendages through Dress, and finally merges the team's meshes. The choice goes from kit codes
 * to actual shirt colours to the challenge's override, each able to overrule the one before.
 * Dressing has to come before merging, because the merged mesh is built from the players as they
 * then look.
 */
namespace Fieldora;

// Who wears which strip, and dressing the footballers.
public sealed partial class GameManager
{
    private const string PlayersLayer = "Players";

    /// <summary>The kit code of each swatch of the club customisation screen; equal codes clash.</summary>
    private static readonly int[] SwatchKitCodes = [0, 0, 0, 2, 2, 4, 10, 10, 3, 3, 3, 2, 3, 1, 1];
    /// <summary>
    /// A colour's position is its number, so entries may only be appended; removing or sorting them
    /// would change numbers already given out.
    /// </summary>
    private static readonly List<Colour32> stripAColours = new(33);

    public SceneObject? combinedMeshContainer;

    /// <summary>Whether each of the two sides wears its home strip.</summary>
    public static bool[] CalcHomeAwayStrips(Team[] teams)
    {
        // This can be called with no match controller present, and then no challenge override
        // applies.
        Challenge? challenge = ValidInstance() && Instance.IsChallenge ? ChallengeManager.ActiveChallenge : null;
        // Both codes are refreshed before any comparison, since a custom club may have changed its
        // colours.
        RefreshCustomKitCode(teams[0]);
        RefreshCustomKitCode(teams[1]);
        bool firstAtHome = ApplyKitOverride(challenge, teams[0], true);
        // The first side is at home unless overridden, so a clash is settled by the second side,
        // which changes to away when the kit codes are equal.
        bool secondAtHome = teams[1].setup.homeKitCode != teams[0].setup.homeKitCode;
        if (teams[1].countryIndex != Countries.customTeamIndex)
        {
            // Flips the choice if the shirts still match. With different codes but the same shirt
            // number, home becomes away; with equal codes and a matching away shirt, away goes
            // back to home.
            secondAtHome ^= ShirtColourIndex(teams[0], firstAtHome) == ShirtColourIndex(teams[1], secondAtHome);
        }

        // Applied last, so a challenge can impose a strip on the second side even if it clashes.
        return [firstAtHome, ApplyKitOverride(challenge, teams[1], secondAtHome)];
    }

    /// <summary>A small number that stands for a shirt colour, whatever its alpha, for the whole run.</summary>
    public static int calcStripAColourInd(Colour32 colr)
    {
        // The first colour asked for gets 0 and the next new one gets 1; asking for the first
        // again returns 0 and adds nothing.
        int index = stripAColours.FindIndex(known => (known.R, known.G, known.B) == (colr.R, colr.G, colr.B));
        if (index >= 0)
        {
            return index;
        }

        stripAColours.Add(colr);
        return stripAColours.Count - 1;
    }

    private static int ShirtColourIndex(Team team, bool home) =>
        calcStripAColourInd((Colour32)(home ? team.setup.countryData.coloursHome : team.setup.countryData.coloursAway).stripA);

    private static void RefreshCustomKitCode(Team team)
    {
        if (team.countryIndex != Countries.customTeamIndex)
        {
            return;
        }

        // The club's first colour, like one from the wheel, is no swatch and keeps the kit code that it has.
        int swatch = GameMenuCustomiseClub.SwatchIndexFromColour(team.setup.countryData.coloursHome.stripA);
        if (swatch >= 0 && swatch < SwatchKitCodes.Length)
        {
            team.setup.homeKitCode = SwatchKitCodes[swatch];
        }
    }

    /// <summary>
    /// Without a challenge the ?. yields null, which keeps the strip passed in. An override other
    /// than Off or Home means away.
    /// </summary>
    private static bool ApplyKitOverride(Challenge? challenge, Team team, bool home) =>
        (team == Globals.userTeam ? challenge?.UserKitOverride : challenge?.CpuKitOverride) switch
        {
            null or Challenge.eKitOverride.Off => home,
            Challenge.eKitOverride.Home => true,
            _ => false,
        };

    /// <summary>The footballer behind the card in one of the custom club's slots, if there is one.</summary>
    private static PlayerSetup? RecruitedSetup(Player player)
    {
        // Copies, because the remap rewrites both by reference: before it they name the card's
        // slot in the custom club, afterwards the footballer's own team and place. The && keeps
        // other teams from being remapped at all.
        int teamIndex = player.teamThis.countryIndex;
        int slot = player.id;
        return teamIndex == Countries.customTeamIndex && Stickers.RemapUserStickerIndexes(ref teamIndex, ref slot)
            ? TeamsStore.GetTeam(teamIndex)!.allPlayers[slot].setup
            : null;
    }

    private static void Dress(Player player, bool showRankedLooks)
    {
        Team team = player.teamThis;
        bool ranked = showRankedLooks && Stickers.IsRank2Displayable(player.setup.InGameStickerRank2);
        PlayerSetup.RGBs colours = player.setup.GetRGBs(ranked, false);
        // A recruited footballer is judged a second time by his own rank for this team, and his
        // colours replace those of the card. He may therefore lose the ranked look that the card's
        // rank allowed.
        if (ranked && RecruitedSetup(player) is { } recruited)
        {
            ranked = Stickers.IsRank2Displayable(recruited.StickerRank2ForTeam(team));
            colours = recruited.GetRGBs(ranked, true);
        }

        AttachAppendages(player, ranked);
        // The keeper's pattern comes first, whichever strip the team wears.
        TeamSetup.StripPattern pattern = IsKeeper(player) ? team.setup.stripPatternGoal
            : team.useHomeStrip ? team.setup.stripPatternHome : team.setup.stripPatternAway;
        Countries.ColourPlayer(
            player.SceneObject, team.kitIndex, team.useHomeStrip, IsKeeper(player), colours.CountryPlayerColors, pattern);
    }

    private static void AttachAppendages(Player player, bool ranked)
    {
        if (ranked)
        {
            AppendageManager.AttachHair(player.setup.hairTypeName, player.SceneObject, PlayersLayer);
            AppendageManager.AttachFace(player.setup.faceTypeName, player.SceneObject, PlayersLayer);
        }
        else
        {
            AppendageManager.RemoveAll(player.SceneObject);
        }

        // Comes after the branch above, because RemoveAll would take the gloves off an unranked
        // keeper again.
        if (player.setup.subtype == PlayerSetup.PlayerSubtypes.goalkeeper)
        {
            AppendageManager.AttachGloves(player.SceneObject, PlayersLayer);
        }
    }

    private void DressTeams()
    {
        int layer = Layers.ByName(PlayersLayer);
        // Dressing again replaces the old container, so the earlier merged meshes do not stay in
        // the scene beside the new ones.
        combinedMeshContainer?.Destroy();
        combinedMeshContainer = new SceneObject("Combined Meshes", Transform.Parent) { Layer = layer };
        bool[] atHome = CalcHomeAwayStrips(Globals.teams);
        foreach (Team team in Globals.teams)
        {
            team.useHomeStrip = atHome[team.playIndex];
            // The user's side may show its ranked looks in every mode; the opponents do not in a
            // tutorial or a beginner challenge.
            bool showRankedLooks = team == Globals.userTeam || !(IsTutorial || IsBeginnerChallenge);
            foreach (Player player in team.allPlayers)
            {
                Dress(player, showRankedLooks);
            }

            var merged = new SceneObject(team.Name, combinedMeshContainer.Transform) { Layer = layer };
            if (!Intro.DebugBtn_MeshCombineOff)
            {
                // Runs once the whole team is dressed; a change to one player's look after this
                // would need a new merge.
                SkinnedMeshCombiner.Combine(merged, team.SceneObject);
            }
        }
    }
}
