namespace Kivo;

/// <summary>Lets the light on its object cast shadows only on a device that is fast enough.</summary>
public sealed class HardwareController : Component
{
    protected override void OnEnable() =>
        GetComponent<Light>()?.Shadows = DeviceSettings.PerfIsLessThan(ProjectGlobals.minShadowPerf)
            ? ShadowMode.None
            : ShadowMode.Hard;
}
