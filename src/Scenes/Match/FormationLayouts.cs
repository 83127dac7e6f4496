using Formations = Fieldora.TeamSetup.Formations;
using PlayerSubtypes = Fieldora.PlayerSetup.PlayerSubtypes;

namespace Fieldora.Scenes;

/// <summary>
/// The match scene's "Formations" object, laid out for a side attacking +z. The computer chases the ball only inside
/// a player's outer area, so between them the areas of every shape must cover the whole pitch.
/// </summary>
public static class FormationLayouts
{
    private const float OuterScale = 2.5f;

    // The keeper runs at any loose ball in his area, so it stays small.
    private static readonly Role Keeper = new(PlayerSubtypes.goalkeeper, PlayerSubtypes.goalkeeper, -50f, 18f, 9f, 0f, 0.09f, 1.1f);
    private static readonly Role Back = new(PlayerSubtypes.centreBack, PlayerSubtypes.fullBack, -35f, 16f, 20f, 0f, 0.56f);
    private static readonly Role Middle =
        new(PlayerSubtypes.centreMidfield, PlayerSubtypes.centreMidfield, -10f, 16f, 22f, 0.12f, 0.8f);
    private static readonly Role Holding = Middle with { Z = -20f, BandStart = 0.06f, BandLength = 0.7f };
    private static readonly Role Advanced = Middle with { Z = 4f, BandStart = 0.25f, BandLength = 0.72f };
    private static readonly Role Front = new(PlayerSubtypes.striker, PlayerSubtypes.wing, 18f, 24f, 22f, 0.4f, 0.6f);

    /// <summary>Where the players of a line stand across the pitch, by how many there are.</summary>
    private static readonly float[][] LineSpread =
        [[], [0], [-8, 8], [-17, 0, 17], [-21, -7, 7, 21], [-22, -11, 0, 11, 22], [-23, -14, -5, 5, 14, 23]];

    /// <summary>Everybody but the front two at a kick-off. Players also wait here during a penalty.</summary>
    private static readonly Vector2[] KickOffSpots =
    [
        new(0, -53.7f),
        new(-18, -34), new(-6, -34), new(6, -34), new(18, -34),
        new(-20, -20), new(-7, -20), new(7, -20), new(20, -20),
    ];

    public static void Build(Transform? parent = null)
    {
        var root = new SceneObject("Formations", parent);
        root.AddComponent<FormationEditor>();
        foreach (Formations formation in Enum.GetValues<Formations>())
        {
            var holder = new SceneObject(TeamSetup.ObjectName(formation), root.Transform);
            Vector2[]? spots = Spots(formation);
            foreach ((int index, Slot slot) in Slots(formation).Index())
            {
                AddSlot(new SceneObject($"Slot{index}", holder.Transform), slot, spots?[index] ?? new Vector2(slot.X, slot.Role.Z));
            }
        }
    }

    private static Vector2[]? Spots(Formations formation) => formation switch
    {
        Formations.Formation_KickOff => [.. KickOffSpots, new(-0.8f, -0.3f), new(3, -1)],
        Formations.Formation_KickOffOpp => [.. KickOffSpots, new(-6, -14), new(6, -14)],
        _ => null,
    };

    private static Slot[] Slots(Formations formation) => formation switch
    {
        Formations.Formation_4_3_3_Flat => Shape(4, [Middle, Middle, Middle], 3),
        Formations.Formation_4_3_3_Triangular => Shape(4, [Middle, Holding, Middle], 3),
        Formations.Formation_3_4_3_Flat => Shape(3, [Middle, Middle, Middle, Middle], 3),
        Formations.Formation_3_5_2 => Shape(3, [Middle, Middle, Middle, Middle, Middle], 2),
        Formations.Formation_4_5_1 => Shape(4, [Middle, Middle, Middle, Middle, Middle], 1),
        Formations.Formation_3_6_1 => Shape(3, [Middle, Middle, Middle, Middle, Middle, Middle], 1),
        Formations.Formation_3_4_2_1 => Shape(3, [Middle, Advanced, Middle, Middle, Advanced, Middle], 1),
        Formations.Formation_5_2_2_1 => Shape(5, [Advanced, Middle, Middle, Advanced], 1),
        _ => Shape(4, [Middle, Middle, Middle, Middle], 2),
    };

    private static Slot[] Shape(int defenders, Role[] midfield, int forwards) =>
    [
        new(Keeper, 0),
        .. Line([.. Enumerable.Repeat(Back, defenders)]),
        .. Line(midfield),
        .. Line([.. Enumerable.Repeat(Front, forwards)]),
    ];

    private static IEnumerable<Slot> Line(Role[] roles) => roles.Zip(LineSpread[roles.Length], (role, x) => new Slot(role, x));

    private static void AddSlot(SceneObject holder, Slot slot, Vector2 spot)
    {
        Role role = slot.Role;
        holder.Transform.LocalPosition = spot.Vector3XZ();
        holder.Transform.LocalScale = new Vector3(slot.X, role.Width, role.Length);
        holder.Transform.LocalEulerAngles = new Vector3(role.BandStart, role.BandLength, role.Outer);
        bool wide = MathF.Abs(slot.X) > TeamSetup.areaHalfPitchWidth / 2;
        holder.AddComponent<FormationPlayer>().subType = wide ? role.Wide : role.Central;
    }

    /// <summary>A line's area in metres, and the band it slides in as shares of the pitch's length.</summary>
    private sealed record Role(
        PlayerSubtypes Central,
        PlayerSubtypes Wide,
        float Z,
        float Width,
        float Length,
        float BandStart,
        float BandLength,
        float Outer = OuterScale);

    private sealed record Slot(Role Role, float X);
}
