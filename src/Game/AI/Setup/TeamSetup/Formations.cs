namespace Fieldora;

// The formation table, read once from the match scene's "Formations" object.
public partial class TeamSetup
{
    public enum Formations
    {
        Formation_KickOff,
        Formation_KickOffOpp,
        Formation_4_4_2,
        Formation_4_3_3_Flat,
        Formation_3_4_3_Flat,
        Formation_3_6_1,
        Formation_3_4_2_1,
        Formation_4_5_1,
        Formation_5_2_2_1,
        Formation_4_3_3_Triangular,
        Formation_3_5_2,
    }

    public const float areaPitchHeight = 108.59029f;
    public const float areaHalfPitchHeight = 54.295143f;
    public const float areaPitchWidth = 59.146408f;
    public const float areaHalfPitchWidth = 29.573204f;

    private const float CentreLaneHalfWidth = areaHalfPitchWidth * 0.33333f;

    public static List<Formation>? formations;

    /// <summary>The name of the scene object that holds a formation's slots.</summary>
    public static string ObjectName(Formations formType) => formType.ToString()["Formation_".Length..];

    public static void InitFormations(bool overwrite = false)
    {
        if (formations == null || overwrite)
        {
            Transform? root = SceneObject.Find("Formations")?.Transform;
            formations = [];
            foreach (Formations type in Enum.GetValues<Formations>())
            {
                formations.Add(new Formation(type, root?.Find(ObjectName(type))));
            }
        }
    }

    public static Formation GetFormation(Formations formType)
    {
        InitFormations();
        return formations![(int)formType];
    }

    public static Formation GetFormation(Player plr) => plr.teamThis.setup.GetFormation();

    public Formation GetFormation() => GetFormation(formation);

    public static Vector3 GetPosition(Formations formIndex, int plrFormIndex, bool swapEnd)
    {
        Vector2 slot = GetFormation(formIndex).positions[plrFormIndex];
        return new Vector3(slot.X, 0f, swapEnd ? -slot.Y : slot.Y);
    }

    public static FormationArea GetFormationArea(Player plr)
    {
        Formation form = GetFormation(plr);
        return new FormationArea(form.areas[plr.formationIndex], form.clamps[plr.formationIndex]);
    }

    public float PlayerScoreForFormationIndex(Player plr, Formations formType, int plrFormIndex) =>
        PlayerScoreForFormationIndex(plr, GetFormation(formType), plrFormIndex);

    /// <summary>How well a player suits a slot, by its side of the pitch and its role.</summary>
    public float PlayerScoreForFormationIndex(Player plr, Formation form, int plrFormIndex)
    {
        int lane = form.positions[plrFormIndex].X switch
        {
            < -CentreLaneHalfWidth => 0,
            > CentreLaneHalfWidth => 2,
            _ => 1,
        };
        return plr.setup.pitchSideAffinity[lane] * plr.setup.SubtypeAffinity(form.plrSubtypes[plrFormIndex]);
    }

    /// <summary>The ground one formation slot covers, for a side attacking +z.</summary>
    /// <param name="area">The x centre, width and length of the slot's rectangle.</param>
    /// <param name="clamp">Start and length of the band it slides in, in pitch lengths, and the outer area's scale.</param>
    public readonly record struct FormationArea(Vector3 area, Vector3 clamp);

    /// <summary>The eleven slots of one formation.</summary>
    public class Formation
    {
        public readonly Formations type;
        public readonly Vector2[] positions = new Vector2[TeamLineup.numStarting];
        public readonly Vector3[] areas = new Vector3[TeamLineup.numStarting];
        public readonly Vector3[] clamps = new Vector3[TeamLineup.numStarting];
        public readonly PlayerSetup.PlayerSubtypes[] plrSubtypes = new PlayerSetup.PlayerSubtypes[TeamLineup.numStarting];

        /// <summary>Reads the children of <paramref name="slots"/>: scale is the area and rotation the clamp.</summary>
        public Formation(Formations type, Transform? slots)
        {
            this.type = type;
            for (int i = 0; slots != null && i < TeamLineup.numStarting; i++)
            {
                Transform slot = slots.GetChild(i);
                Vector3 angles = slot.LocalEulerAngles;
                positions[i] = new Vector2(slot.Position.X, slot.Position.Z);
                areas[i] = slot.LocalScale;
                clamps[i] = new Vector3(Signed(angles.X), Signed(angles.Y), Signed(angles.Z));
                plrSubtypes[i] = slot.GetComponent<FormationPlayer>()?.subType ?? PlayerSetup.PlayerSubtypes.unset;
            }
        }

        private static float Signed(float degrees) => MathMisc.MakeAngleDegBiPolar(degrees);
    }
}
