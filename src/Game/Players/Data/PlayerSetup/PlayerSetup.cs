namespace Fieldora;

/// <summary>A footballer's authored data: name, position, looks and player card.</summary>
public partial class PlayerSetup : Component
{
    private const int SquadSlots = 11;

    public string plrName = "";
    public PlayerSubtypes subtype;
    public Footed footed;
    public int index;
    public int shirtNumber;

    /// <summary>Fitness for the left, central and right third of the pitch.</summary>
    public Vector3 pitchSideAffinity = Vector3.One;
    public string faceTypeName = "";
    public string hairTypeName = "";
    public string trimmedName = "";
    public string nickname = "";
    public string unrankedNickname = "";
    public Colour32 eyeColour;
    public Colour32 skinTone;
    public Colour boots;
    public Colour32[] hairRGB = [new(0, 255, 255, 255)];
    public Colour32 unrankedEyeColour;
    public Colour32 unrankedSkinTone;
    public Colour32[] unrankedHairColour = [];
    public Stickers.Rarity stickerRarity;

    /// <summary>The six stats on the card, in the order of the catalogue's starting values.</summary>
    public StickerStatType[] stickerStats = [];
    public int freq;
    public Archetypes archetype;
    public int gachaIndex;
    public Player plr = null!;

    /// <summary>Index among the catalogue's collectable players, or -1.</summary>
    public int CollectablePlrIndex { get; set; } = -1;

    /// <summary>Above 0 while the squad boost applies to this footballer.</summary>
    public float BoostableToStatsTotal { get; set; } = -1;

    /// <summary>The footballer in a team's slot; the custom club's slots hold cards of other nations.</summary>
    public static PlayerSetup? GetPlayerSetupForTeam(Team team, int plrIndex, bool nullNonRemap = false)
    {
        if (plrIndex >= SquadSlots)
        {
            return null;
        }

        int teamIndex = team.countryIndex;
        if (teamIndex != Countries.customTeamIndex)
        {
            return team.allPlayers[plrIndex].setup;
        }

        int cardIndex = plrIndex;
        if (Stickers.RemapUserStickerIndexes(ref teamIndex, ref cardIndex))
        {
            return TeamsStore.GetTeam(teamIndex)?.allPlayers[cardIndex].setup;
        }

        return nullNonRemap ? null : team.allPlayers[plrIndex].setup;
    }

    public static bool GetTeamAndPlayerIndex(PlayerSetup plrSetup, out int teamIndex, out int playerIndex)
    {
        for (teamIndex = 0; teamIndex < Stickers.numTeams; teamIndex++)
        {
            Team? team = TeamsStore.GetTeam(teamIndex);
            for (playerIndex = 0; team != null && playerIndex < SquadSlots; playerIndex++)
            {
                if (GetPlayerSetupForTeam(team, playerIndex, true) == plrSetup)
                {
                    return true;
                }
            }
        }

        teamIndex = -1;
        playerIndex = -1;
        return false;
    }

    /// <summary>Finds this footballer's record among the catalogue's collectable players.</summary>
    public void Init()
    {
        ShopStore store = ShopManager.Store!;
        int teamIndex = plr.teamThis.countryIndex;
        for (int i = 0; i < store.NumCollectablePlayers; i++)
        {
            var collectable = store.GetCollectablePlayer(i);
            if (collectable.teamIndex == teamIndex && collectable.playerIndex == index)
            {
                CollectablePlrIndex = i;
                return;
            }
        }

        CollectablePlrIndex = -1;
    }

    /// <summary>A hook for balancing work; it prints nothing.</summary>
    public void LogStats()
    {
    }
}
