namespace Kivo;

/// <summary>Marks a place and a field of view that a camera could take.</summary>
public sealed class CameraProxy : Component
{
    public float fieldOfView = 60f;

    public static List<CameraProxy> GlobalActiveList { get; } = [];

    public float FieldOfView { get => fieldOfView; set => fieldOfView = value; }

    public static int GlobalProxyListSize() => GlobalActiveList.Count;

    public void UpdateCameraProxy()
    {
    }

    protected override void OnEnable() => GlobalActiveList.AddUnique(this);

    protected override void OnDisable() => GlobalActiveList.Remove(this);
}
