/*
 * Chooses the colours for a footballer's model. GetRGBs first asks MissingLink whether the needed
 * objects exist, then picks the ranked or unranked set, with boots decided separately for the
 * custom club. Faults are logged, and whatever colours were filled in by then are returned.
 */
namespace Fieldora;

public partial class PlayerSetup
{
    /// <summary>
    /// Also serves as a marker: ClubBoots treats boots of exactly this colour as not his own.
    /// </summary>
    public static readonly Colour blackBootsColr = new Colour32(24, 16, 24, 255);

    public Colour eyeColourRGB => eyeColour;

    public Colour skinToneRGB => skinTone;

    /// <summary>
    /// Needs at least one hair colour; an empty array throws.
    /// </summary>
    public Colour hairColourRGB => hairRGB[0];

    /// <summary>The colours to dress the model in, with or without a collected card.</summary>
    public RGBs GetRGBs(bool ranked, bool forCustomTeam = false)
    {
        // Hair is set first so that an early return still has some. The array is shared with the
        // setup, so changing an entry changes both.
        var colours = new RGBs { newHair = hairRGB };
        if (MissingLink(ranked) is { } fault)
        {
            Log.Error("PlayerSetup.GetRGBs: " + fault);
            return colours;
        }

        try
        {
            // The null tests matter for ranked requests, which MissingLink lets through without a
            // footballer or team.
            bool custom = forCustomTeam
                || (plr != null && plr.teamThis != null && plr.teamThis.countryIndex == Countries.customTeamIndex);
            colours.eye = ranked ? eyeColour : unrankedEyeColour;
            colours.skin = ranked ? skinTone : unrankedSkinTone;
            colours.newHair = ranked ? hairRGB : unrankedHairColour;
            // The custom club comes first, so there even an unranked footballer gets club boots or
            // his own, not the black ones.
            colours.boots = custom ? ClubBoots() : ranked ? boots : blackBootsColr;
        }
        catch (Exception exception) when (!ranked)
        {
            Log.Error($"PlayerSetup.GetRGBs: Exception={exception}, plrName={plrName}");
        }

        return colours;
    }

    private string? MissingLink(bool ranked)
    {
        if (IsDestroyed)
        {
            return "this==null";
        }

        // Ranked colours come from the setup itself, so no team link is required.
        if (ranked)
        {
            return null;
        }

        return plr == null ? "plr==null, plrName=" + plrName
            : plr.teamThis == null ? "plr.teamThis==null, plrName=" + plrName
            : null;
    }

    /// <summary>Only a collected star keeps boots of his own at the user's club.</summary>
    private Colour ClubBoots() => CollectablePlrIndex < 0 || boots == blackBootsColr ? GameOptions.userBootsColour : boots;

    /// <summary>One footballer's eye, skin, boot and hair colours.</summary>
    public class RGBs
    {
        public Colour eye;
        public Colour skin;
        public Colour boots;
        public Colour32[] newHair = [];

        public Countries.CountryData.PlayerColours CountryPlayerColors =>
            new() { eyes = eye, skin = skin, boots = boots, newHair = newHair };
    }
}
