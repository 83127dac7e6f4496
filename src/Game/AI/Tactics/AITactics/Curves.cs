/*
 * Gives each kind of action an optional curve, taken from the player's own fields or from a shared
 * default object. An object whose name starts with the prefix registers itself through
 * DefaultHook, and any other looks up the default it names. GetCurve then reads through that
 * reference, while CloneFromDefault fills the player's own fields. The static defaults and
 * defaultNames must change together, because a name's index is one more than its object's.
 */
namespace Fieldora;

// The curves over the attack depth, and the named default objects that players share them from.
public partial class AITactics
{
    private const string DefaultPrefix = "Default_";

    public static readonly List<AITactics> defaults = [];

    /// <summary>"&lt;None&gt;" followed by the name of each of <see cref="defaults"/>.</summary>
    public static string[] defaultNames = [];

    public string useDefaultName = "";

    public KeyCurve? blockActionCoeff;
    public KeyCurve? blockPassActionCoeff;
    public KeyCurve? guardActionCoeff;
    public KeyCurve? guardAreaActionCoeff;
    public KeyCurve? tackleActionCoeff;
    public KeyCurve? shootActionCoeff;
    public KeyCurve? clearActionCoeff;
    public KeyCurve? dribbleActionCoeff;
    public KeyCurve? passActionCoeff;
    public KeyCurve? longPassActionCoeff;
    public KeyCurve? fetchBallActionCoeff;
    public KeyCurve? pauseActionCoeff;
    public KeyCurve? areaXMultCoeff;
    public KeyCurve? areaWMultCoeff;
    public KeyCurve? areaZMultCoeff;

    public AITactics? useDefaultObj { get; set; }

    public static int DefaultIndex(string name) => Array.IndexOf(defaultNames, name);

    public static KeyCurve? CloneCurve(KeyCurve? curve) => curve?.Copy();

    public void DefaultHook()
    {
        if (!SceneObject.Name.StartsWith(DefaultPrefix, StringComparison.Ordinal))
        {
            // The default must have registered by now, or the player uses his own curves until
            // UpdateDefault runs again.
            UpdateDefault();
            return;
        }

        defaults.RemoveAll(other => other == null);
        // The first object of a given name keeps its place; a later one with the same name is left
        // out.
        if (!defaults.Exists(other => other.SceneObject.Name == SceneObject.Name))
        {
            defaults.Add(this);
        }

        defaultNames = ["<None>", .. defaults.Select(other => other.SceneObject.Name)];
        useDefaultName = "";
    }

    /// <summary>
    /// If the first default is called Default_Wing, its name has index 1 and gives defaults[0].
    /// Index 0, the none entry, and -1, an unknown name, both give null.
    /// </summary>
    public void UpdateDefault() => useDefaultObj = DefaultIndex(useDefaultName) is > 0 and int index ? defaults[index - 1] : null;

    public void SetUseDefault(int i)
    {
        useDefaultName = i < 1 ? "" : defaultNames[i];
        UpdateDefault();
    }

    /// <summary>
    /// Turns false once DefaultHook has dropped the object from the list, even if the reference is
    /// still held.
    /// </summary>
    public bool IsUsingDefault() => useDefaultObj != null && defaults.Contains(useDefaultObj);

    public bool CloneFromDefault()
    {
        if (useDefaultObj == null)
        {
            return false;
        }

        for (AC kind = 0; kind < AC._Max_; kind++)
        {
            CloneDefaultCurve(kind);
        }

        return true;
    }

    /// <summary>
    /// Reads from the followed default but writes to the player's own field. GetCurve goes on
    /// returning the default's curve while he follows it, so the copy counts once he stops.
    /// </summary>
    public void CloneDefaultCurve(AC kind) => SetCurve(kind, CloneCurve(GetCurve(kind)));

    /// <summary>The curve of the default object he follows, or else his own. A curve without keys counts as none.</summary>
    public KeyCurve? GetCurve(AC kind, bool localOnly = false)
    {
        KeyCurve? curve = (localOnly || useDefaultObj == null ? this : useDefaultObj).CurveField(kind);
        return curve is { KeyCount: > 0 } ? curve : null;
    }

    public void SetCurve(AC kind, KeyCurve? curve) => CurveField(kind) = curve;

    /// <summary>
    /// Clears his own fields only; a followed default still supplies its curves.
    /// </summary>
    public void NullCurves()
    {
        for (AC kind = 0; kind < AC._Max_; kind++)
        {
            SetCurve(kind, null);
        }
    }

    public bool AreCurvesNull() => Enumerable.Range(0, (int)AC._Max_).All(kind => GetCurve((AC)kind, localOnly: true) == null);

    /// <summary>
    /// Returning a reference lets GetCurve and SetCurve share one mapping from kind to field.
    /// </summary>
    private ref KeyCurve? CurveField(AC kind)
    {
        switch (kind)
        {
            case AC.Block:
                return ref blockActionCoeff;
            case AC.BlockPass:
                return ref blockPassActionCoeff;
            case AC.Guard:
                return ref guardActionCoeff;
            case AC.GuardArea:
                return ref guardAreaActionCoeff;
            case AC.Tackle:
                return ref tackleActionCoeff;
            case AC.Shoot:
                return ref shootActionCoeff;
            case AC.Clear:
                return ref clearActionCoeff;
            case AC.Dribble:
                return ref dribbleActionCoeff;
            case AC.Pass:
                return ref passActionCoeff;
            case AC.LongPass:
                return ref longPassActionCoeff;
            case AC.FetchBall:
                return ref fetchBallActionCoeff;
            case AC.Pause:
                return ref pauseActionCoeff;
            case AC.AreaXMult:
                return ref areaXMultCoeff;
            case AC.AreaWMult:
                return ref areaWMultCoeff;
            case AC.AreaZMult:
                return ref areaZMultCoeff;
            default:
                throw new ArgumentOutOfRangeException(nameof(kind));
        }
    }
}
