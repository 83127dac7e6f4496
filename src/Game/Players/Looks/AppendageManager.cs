/*
 * Registers the template models among its children and hangs copies of them on the head and wrist
 * bones of footballers. OnStart sorts the templates into static lists by type; Attach finds the
 * bone, clears the old appendage and copies a template by name. Remove and GetAppendages later
 * recognise the copies by the name prefix given there. Until OnStart has run the lists are empty
 * and Attach can only remove. Init must set instance before hair or faces are attached, as they
 * take their offset from it.
 */
namespace Fieldora;

/// <summary>Keeps the hair, face and glove models and the kit patterns, and fits copies of the models to footballers.</summary>
public class AppendageManager : Behaviour
{
    /// <summary>A child named this, a type, one separator and a name is a template.</summary>
    public const string TemplatePrefix = "e_PLAY_";

    /// <summary>
    /// Copies are named with this, the type and the template's name, such as Appendage_Glove_L.
    /// Searching for the prefix plus a type finds one kind, and for the prefix alone finds them
    /// all.
    /// </summary>
    private const string AttachedPrefix = "Appendage_";
    /// <summary>
    /// Indexed by AttachTo, so both must keep the same order.
    /// </summary>
    private static readonly string[] AttachPaths = [Skeleton.Head, Skeleton.LeftWrist, Skeleton.RightWrist];

    public static AppendageManager instance = null!;

    /// <summary>Where hair and faces sit on the head bone.</summary>
    public Vector3 attachOffset;
    /// <summary>
    /// Indexed by the number of the strip pattern; a pattern beyond the end throws in
    /// StripPatternTexture.
    /// </summary>
    public Texture?[] stripPatternTextures = [null];

    private static readonly List<SceneObject> hairGos = [];
    private static readonly List<SceneObject> faceGos = [];
    private static readonly List<SceneObject> gloveGos = [];

    public enum Type { Hair, Face, Glove }

    public enum AttachTo { Head, WristL, WristR, _Max }

    public static int HairCount => hairGos.Count;

    public static int FaceCount => faceGos.Count;

    public static int GloveCount => gloveGos.Count;

    public static void Init(AppendageManager inst) => instance = inst;

    public static Texture? StripPatternTexture(TeamSetup.StripPattern pattern) => instance.stripPatternTextures[(int)pattern];

    public static SceneObject? AttachHair(string name, SceneObject plrGo, string? layerName = null) =>
        Attach(Type.Hair, name, plrGo, layerName);

    public static SceneObject? AttachFace(string name, SceneObject plrGo, string? layerName = null) =>
        Attach(Type.Face, name, plrGo, layerName);

    public static void AttachGloves(SceneObject plrGo, string? layerName = null)
    {
        Attach(Type.Glove, "L", plrGo, layerName);
        Attach(Type.Glove, "R", plrGo, layerName);
    }

    /// <summary>
    /// Replaces the model's appendage of a type by a copy of the named template, or by nothing when there is none.
    /// </summary>
    public static SceneObject? Attach(Type type, string name, SceneObject plrGo, string? layerName = null)
    {
        // Without a place or a bone nothing changes, and the model keeps what it wears. A glove
        // name other than L or R has no place.
        if (PlaceOf(type, name) is not { } place || PlayerAttachToTr(plrGo, place) is not { } bone)
        {
            return null;
        }

        // Comes before the template lookup, so that an unknown name leaves the bone bare.
        Remove(type, bone);
        if (GetGo(TemplatesOf(type), name, instantiate: true) is not { } appendage)
        {
            return null;
        }

        appendage.Name = $"{AttachedPrefix}{type}_{name}";
        // The pose and scale are set after parenting, since they are relative to the bone.
        appendage.Transform.SetParent(bone, keepWorld: false);
        appendage.Transform.SetLocalPose(type == Type.Glove ? Vector3.Zero : instance.attachOffset, Quaternion.Identity);
        appendage.Transform.LocalScale = Vector3.One;
        if (!string.IsNullOrEmpty(layerName))
        {
            appendage.SetLayer(Layers.ByName(layerName));
        }

        // The copy comes from a switched-off template and is only switched on below, so inactive
        // renderers must be included.
        foreach (Renderer renderer in appendage.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            renderer.CastShadows = false;
            renderer.ReceiveShadows = false;
        }

        appendage.SetActive(true);
        return appendage;
    }

    public static void Remove(Type type, Transform? attachPoint)
    {
        // Takes only the first match, which is enough while appendages come from Attach, as that
        // removes before it adds. A null attach point does nothing.
        if (Attached(attachPoint, AttachedPrefix + type).FirstOrDefault() is { } old)
        {
            // It lives until the frame ends, and must not be found again meanwhile.
            old.SetActive(false);
            old.Transform.SetParent(null);
            old.Destroy();
        }
    }

    public static void RemoveAll(SceneObject plrGo)
    {
        Remove(Type.Hair, PlayerAttachToTr(plrGo, AttachTo.Head));
        Remove(Type.Face, PlayerAttachToTr(plrGo, AttachTo.Head));
        Remove(Type.Glove, PlayerAttachToTr(plrGo, AttachTo.WristL));
        Remove(Type.Glove, PlayerAttachToTr(plrGo, AttachTo.WristR));
    }

    public static List<SceneObject> GetAppendages(SceneObject plrGo) =>
        [.. Enumerable.Range(0, (int)AttachTo._Max)
            .SelectMany(place => Attached(PlayerAttachToTr(plrGo, (AttachTo)place), AttachedPrefix))];

    /// <summary>
    /// Tries the bone path directly below the object first, as in a menu model, then below a PLAY_A
    /// child, as in a match. Gives null if neither path exists.
    /// </summary>
    public static Transform? PlayerAttachToTr(SceneObject plrGo, AttachTo attachTo) =>
        plrGo.Transform.Find(AttachPaths[(int)attachTo])
        ?? plrGo.Transform.Find($"{Skeleton.ModelName}/{AttachPaths[(int)attachTo]}");

    public static SceneObject? GetGo(IEnumerable<SceneObject> list, string name, bool instantiate)
    {
        // Names must match exactly, and the template registered first wins if two share a name.
        SceneObject? template = list.FirstOrDefault(candidate => candidate.Name == name);
        return instantiate ? template?.Instantiate() : template;
    }

    protected override void OnStart()
    {
        // A second manager destroys its object and returns before touching the lists, which are
        // shared.
        if (instance != null && instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        // The lists are static and can outlive a manager, so its entries must go before new ones
        // are added.
        hairGos.Clear();
        faceGos.Clear();
        gloveGos.Clear();
        // ToList fixes the matches before Register renames them, as the filter goes by name.
        foreach (SceneObject template in Attached(Transform, TemplatePrefix).ToList())
        {
            Register(template);
        }
    }

    private static List<SceneObject> TemplatesOf(Type type) => type switch
    {
        Type.Hair => hairGos,
        Type.Face => faceGos,
        _ => gloveGos,
    };

    private static AttachTo? PlaceOf(Type type, string name) => (type, name) switch
    {
        (Type.Hair or Type.Face, _) => AttachTo.Head,
        (Type.Glove, "L") => AttachTo.WristL,
        (Type.Glove, "R") => AttachTo.WristR,
        _ => null,
    };

    private static IEnumerable<SceneObject> Attached(Transform? parent, string prefix) => parent is null
        ? []
        : parent.Children.Where(child => child.Name.StartsWith(prefix, StringComparison.Ordinal))
            .Select(child => child.SceneObject);

    private static void Register(SceneObject template)
    {
        template.SetActive(false);
        template.GetComponent<Animator>()?.Destroy();
        template.Name = template.Name[TemplatePrefix.Length..];
        foreach (Type type in Enum.GetValues<Type>())
        {
            string typeName = type.ToString();
            // The type must be followed by at least one character, the separator, which the next
            // step skips. For example, e_PLAY_Hair_Curly is Hair_Curly by now, and dropping five
            // characters registers it as Curly. A template of no known type stays switched off and
            // in no list.
            if (template.Name.Length > typeName.Length && template.Name.StartsWith(typeName, StringComparison.Ordinal))
            {
                template.Name = template.Name[(typeName.Length + 1)..];
                TemplatesOf(type).Add(template);
                return;
            }
        }
    }
}
