namespace Kivo;

/// <summary>Routes touches to the UI each frame and keeps what all UI trees share: definition, meshes, skins and atlases.</summary>
[UpdateOrder(UpdateOrder.UIManager)]
public sealed partial class UIManager : MonoSingletonAuto<UIManager>
{
    private bool processControlEvents = true;

    /// <summary>Whether presses and releases reach the controls.</summary>
    public static bool ProcessControlEvents
    {
        get => Instance.processControlEvents;
        set => Instance.processControlEvents = value;
    }

    public static bool HasInputControl() => UIRoot.HasInputControl();

    protected override void OnCreate()
    {
        base.OnCreate();
        CalculateDefinition();
        CalculateAspectCorrecUIReferenceSize();
    }

    // The touch store is read through static members, so somebody has to bring it into being.
    protected override void OnStart() => _ = InputManager.Instance;

    protected override void OnFrame()
    {
        UIRoot.ProcessInputs();
        UIFontManager.ProcessFontChange();
        ReleaseIdleMeshComponents();
    }
}
