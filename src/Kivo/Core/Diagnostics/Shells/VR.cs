namespace Kivo;

/// <summary>Empty shells of the virtual-reality components, which this build does without.</summary>
public static class VR
{
    public sealed class VRCameraFOV : Component;

    public sealed class VRController : Component;

    public sealed class VRControllerModelDaydream : Component;

    public sealed class VRControllerPointer : Component;

    public sealed class VRModifier : Component;

    public sealed class VRRenderTexture : Component;
}
