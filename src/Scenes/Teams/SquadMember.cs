/*
 * Turns one slot of a team's sheet into a player object under the team. Build seeds a member from
 * the team code and slot, then runs Describe for his name, card and position, and Dress for his
 * looks. That order matters: Dress reads the rarity that Describe sets, and both draw from one
 * random sequence, so an added or moved draw changes the features drawn after it.
 */
using static Fieldora.PlayerSetup;

namespace Fieldora.Scenes;

/// <summary>Builds a footballer's record in a team scene. What the tables leave open is drawn from a seed of his own.</summary>
public sealed class SquadMember
{
    /// <summary>
    /// Indexed by slot, in step with ShirtNumbers: slot 0 is the goalkeeper, slot 9 the striker in
    /// shirt 9.
    /// </summary>
    private static readonly PlayerSubtypes[] Positions =
    [
        PlayerSubtypes.goalkeeper,
        PlayerSubtypes.fullBack, PlayerSubtypes.centreBack, PlayerSubtypes.fullBack,
        PlayerSubtypes.midfield, PlayerSubtypes.defensiveMidfield, PlayerSubtypes.offensiveMidfield, PlayerSubtypes.midfield,
        PlayerSubtypes.wing, PlayerSubtypes.striker, PlayerSubtypes.forward,
    ];

    private static readonly int[] ShirtNumbers = [1, 3, 5, 2, 6, 4, 8, 7, 11, 9, 10];
    private static readonly Footed[] Feet = [Footed.Right, Footed.Right, Footed.Right, Footed.Left, Footed.Both];

    /// <summary>
    /// Must stay above the two arrays that spread it: static fields are initialised in written
    /// order, and it would still be null.
    /// </summary>
    private static readonly StickerStatType[] AttackStats =
        [StickerStatType.Att_OnBallSpeed, StickerStatType.Att_OnBallStrength, StickerStatType.Att_ShotStrength];

    private static readonly StickerStatType[] KeeperStats =
        [StickerStatType.Def_StepSpeed, StickerStatType.Def_DiveChance, StickerStatType.Def_CatchChance, .. AttackStats];

    private static readonly StickerStatType[] OutfieldStats =
        [StickerStatType.Def_PursuitSpeed, StickerStatType.Def_JostleTime, StickerStatType.Def_SafeSlide, .. AttackStats];

    private static readonly string[] Hairstyles =
        ["Crop", "Buzz", "Spiky", "Quiff", "Curly", "Afro", "Mohawk", "Long", "Ponytail", "Parting", "Dreads", "Balding"];

    private static readonly string[] Faces = ["Grin", "Stern", "Smirk", "Shout", "Stubble", "Moustache", "Goatee", "Beard"];

    // Skin runs from light to dark, and so does hair.
    private static readonly int[] Skins = [0xFFD9BD, 0xF5C6A0, 0xE8B488, 0xD69E6E, 0xBC8252, 0x9A643C, 0x7A4A2A, 0x5E3820];
    private static readonly int[] Hairs = [0xE8C45A, 0xD2691E, 0xA87B3E, 0x70482A, 0x4A2F1E, 0x2E2420];
    private static readonly int[] Eyes = [0x2F7BD6, 0x2E8B57, 0x5A3A1E, 0x2A1C12];
    private static readonly int[] Boots = [0xFF4F3C, 0x2D8CFF, 0xFFC933, 0xFFFFFF, 0xFF4FB0, 0x1FE0D0];

    /// <summary>From the shadow in a head of hair to its highlight.</summary>
    private static readonly float[] HairShades = [0.55f, 0.7f, 0.85f, 1f, 1.12f, 1.25f];

    private readonly Rand.RandomFastClass random;

    /// <summary>
    /// The hash depends on the letters alone, whereas string.GetHashCode differs between runs and
    /// would change the players. "A0" gives 65 * 31 + 48 = 2063.
    /// </summary>
    private SquadMember(string seed) =>
        random = new Rand.RandomFastClass(seed.Aggregate(0u, (hash, letter) => hash * 31 + letter));

    public static void Build(Transform team, TeamSheet sheet, int slot)
    {
        var member = new SquadMember($"{sheet.Code}{slot}");
        var holder = new SceneObject($"Plr{slot}", team);
        PlayerSetup setup = holder.AddComponent<PlayerSetup>();
        member.Describe(setup, sheet.Squad[slot], slot);
        member.Dress(setup, sheet.Looks);

        holder.AddComponent<PlayerStats>();
        // Follow needs the subtype, which Describe has set by now.
        holder.AddComponent<AITactics>(tactics => TeamTactics.Follow(tactics, PlayerTypeFromSubtype(setup.subtype)));
    }

    /// <summary>
    /// Range ends are exclusive: Dark takes skins 5 to 7 and only hair 5. Mixed falls to the last
    /// arm, with every skin and hairs 2 to 5.
    /// </summary>
    private static (Range Skins, Range Hairs) Palette(TeamSheet.LookRange looks) => looks switch
    {
        TeamSheet.LookRange.Fair => (0..3, 0..5),
        TeamSheet.LookRange.Olive => (1..4, 3..6),
        TeamSheet.LookRange.Tan => (2..6, 4..6),
        TeamSheet.LookRange.Dark => (5..8, 5..6),
        TeamSheet.LookRange.East => (1..3, 4..6),
        _ => (.., 2..6),
    };

    /// <summary>
    /// Dropping the fraction gives the index: of five options, 3.7 picks index 3. Min covers a draw
    /// equal to the length. An empty array leads to index -1 and throws.
    /// </summary>
    private T OneOf<T>(T[] options) => options[Math.Min((int)random.RandomFloat(options.Length), options.Length - 1)];

    private void Describe(PlayerSetup setup, TeamSheet.Footballer footballer, int slot)
    {
        setup.plrName = $"{footballer.GivenName} {footballer.FamilyName}";
        setup.trimmedName = setup.nickname = setup.unrankedNickname = footballer.FamilyName;
        setup.stickerRarity = footballer.Rarity;
        setup.freq = footballer.Freq;
        setup.index = setup.gachaIndex = slot;
        setup.shirtNumber = ShirtNumbers[slot];
        setup.subtype = Positions[slot];

        PlayerTypes type = PlayerTypeFromSubtype(setup.subtype);
        setup.stickerStats = type == PlayerTypes.Goalie ? KeeperStats : OutfieldStats;
        // Matches on the broad type, so positions that share a type draw from the same styles. A
        // type without any style would make OneOf throw.
        setup.archetype = OneOf(Array.FindAll(Enum.GetValues<Archetypes>(), style => PlayerTypeFromArchetype(style) == type));
        setup.footed = OneOf(Feet);
    }

    private void Dress(PlayerSetup setup, TeamSheet.LookRange looks)
    {
        (Range skins, Range hairs) = Palette(looks);
        Colour hair = Colour.Hex(OneOf(Hairs[hairs]));
        setup.hairRGB = setup.unrankedHairColour = Array.ConvertAll(HairShades, shade => (Colour32)hair.Shaded(shade));
        setup.skinTone = setup.unrankedSkinTone = Colour.Hex(OneOf(Skins[skins]));
        setup.eyeColour = setup.unrankedEyeColour = Colour.Hex(OneOf(looks == TeamSheet.LookRange.Fair ? Eyes : Eyes[2..]));
        setup.hairTypeName = OneOf(Hairstyles);
        setup.faceTypeName = OneOf(Faces);
        // Drawn last, so that skipping the draw for a card below Rare shifts none of his other
        // features.
        setup.boots = setup.stickerRarity >= Stickers.Rarity.Rare ? Colour.Hex(OneOf(Boots)) : blackBootsColr;
    }
}
