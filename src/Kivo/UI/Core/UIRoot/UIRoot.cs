namespace Kivo;

/// <summary>
/// The top of a UI tree: it sets up the tree's camera, lays it out when something has changed, and routes touches.
/// </summary>
[UpdateOrder(UpdateOrder.UIRoots)]
public partial class UIRoot : UIDecorator
{
    private static readonly List<UIRoot> ActiveRoots = [];

    public enum DisplayModeType
    {
        Orthographic,
        Perspective,
    }

    /// <summary>The enabled roots, passthrough ones aside, in the order they were enabled.</summary>
    public static IReadOnlyList<UIRoot> ActiveUIRoots => ActiveRoots;

    /// <summary>The render layer of the whole tree.</summary>
    public int Layer
    {
        get;
        set
        {
            if (Set(ref field, value))
            {
                PreviousLayer = value;
            }
        }
    }

    /// <summary>The layer that the tree's objects were last moved from; -1 before the root has woken.</summary>
    public int PreviousLayer { get; private set; } = -1;

    /// <summary>The camera that films the tree. Without one it is the main camera, which the root leaves alone.</summary>
    public Camera? CameraUI
    {
        get;
        set
        {
            if (Set(ref field, value))
            {
                FindUICamera();
            }
        }
    }

    public DisplayModeType DisplayMode { get; set => Set(ref field, value); }

    public string Skin { get; set => Set(ref field, value); } = "";

    /// <summary>A modal root stands in front of all others and takes every touch.</summary>
    public bool Modal { get; set => Set(ref field, value); }

    /// <summary>A passthrough root does nothing itself: its elements belong to the root that encloses it.</summary>
    public bool Passthrough { get; set => Set(ref field, value); }

    public float MinimumSize { get; set => Set(ref field, value); } = 640;

    /// <summary>How far a held touch must travel, in layout units, before a scroll viewer takes it over.</summary>
    public float ScrollTolerance { get; set => Set(ref field, value); } = 25;

    public bool UpdateOnEnable { get; set => Set(ref field, value); }

    /// <summary>Keeps the camera's rectangle on the screen, so that the tree is cut by the edge and not squeezed.</summary>
    public bool ViewportClipAdjust { get; set => Set(ref field, value); }

    public bool PreserveCameraZ { get; set => Set(ref field, value); }

    public float ZIndexScale { get; set => Set(ref field, value); } = 1;

    public bool Is3DUI { get; set => Set(ref field, value); }

    public bool ReleaseSkinOnDestroy { get; set; }

    public bool ExcludeFromModalDepth { get; set; }

    public bool AllowMultiTouch { get; set; }

    public bool AttachToViewInVR { get; set; }

    /// <summary>While set, the tree's elements are switched off and on without a new layout.</summary>
    public bool Deactivated { get; private set; }

    public void Activate(bool setActiveState) => SetDeactivated(false, setActiveState);

    public void Deactivate(bool setActiveState) => SetDeactivated(true, setActiveState);

    /// <summary>A mask of the layers of all active roots.</summary>
    public int CalculateRootLayers()
    {
        int mask = 0;
        foreach (var root in ActiveRoots)
        {
            mask |= 1 << root.Layer;
        }

        return mask;
    }

    public override string ToString() => $"{SceneObject.Name} : {Transform.Root.SceneObject.Name} {SceneObject.InstanceId}";

    protected override void OnCreate()
    {
        base.OnCreate();
        RegisterPropertyChangedSubscribers();
        Width = float.IsNaN(Width) ? ProjectGlobals.uiReferenceWidth : Width;
        Height = float.IsNaN(Height) ? ProjectGlobals.uiReferenceHeight : Height;
        PreviousLayer = Layer;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Passthrough)
        {
            Width = Height = float.NaN;
            return;
        }

        ScaleUI();
        ActiveRoots.AddUnique(this);
        CalculateModalZIndex();
        processInput = false;
        FindUICamera();
        if (UpdateOnEnable)
        {
            UpdateUI();
        }
    }

    protected override void OnDisable()
    {
        ActiveRoots.Remove(this);
        InputControl = null;
        if (inputRoot == this)
        {
            inputRoot = null;
        }

        base.OnDisable();
    }

    protected override void OnDestroy()
    {
        ResetAllEvents();
        if (ReleaseSkinOnDestroy)
        {
            ReleaseSkinChain();
        }

        base.OnDestroy();
    }

    private static void RegisterPropertyChangedSubscribers()
    {
        const InvalidateFlags Everything =
            InvalidateFlags.Measure | InvalidateFlags.Arrange | InvalidateFlags.Render | InvalidateFlags.Mesh;
        if (!ClaimSubscribers(PropertyChangedSubscriberFlags.UIRoot))
        {
            return;
        }

        Subscribe<UIRoot>(root => root.TraverseApplyLayer(), nameof(Layer));
        Subscribe<UIRoot>(root => root.InvalidateRecursive(Everything), nameof(Skin), nameof(ZIndexScale), nameof(Is3DUI));
        Subscribe<UIRoot>(root => root.CalculateModalZIndex(), nameof(Modal));
        Subscribe<UIRoot>(root => root.Modal = false, nameof(Passthrough));
        Subscribe<UIRoot>(root => root.CalculateWorldHeight(), nameof(WorldWidth));
        Subscribe<UIRoot>(root => root.CalculateWorldWidth(), nameof(WorldHeight));
        Subscribe<UIRoot>(root => root.ScaleUI(), nameof(DisplayMode), nameof(WorldWidth), nameof(WorldHeight));
    }

    private void SetDeactivated(bool deactivated, bool setActiveState)
    {
        if (Deactivated == deactivated)
        {
            return;
        }

        Deactivated = deactivated;
        if (setActiveState)
        {
            SceneObject.SetActive(!deactivated);
        }
    }

    private void ReleaseSkinChain()
    {
        var released = new HashSet<UISkin>();
        for (var skin = UIManager.GetSkin(Skin); skin is not null && released.Add(skin); skin = UIManager.GetSkin(skin.derivedFrom))
        {
            UIManager.ReleaseSkin(skin);
        }
    }
}
