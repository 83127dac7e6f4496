namespace Kivo;

/// <summary>Swings the element on its object about x and y.</summary>
public class UIRotate3D : Behaviour
{
    /// <summary>Radians of the swing's cycle per second.</summary>
    public float speedX, speedY;

    /// <summary>Degrees to either side.</summary>
    public float ampX = 20, ampY = 20;

    private UIElement? element;
    private float time;

    protected override void OnStart() => element = GetComponent<UIElement>();

    protected override void OnFrame()
    {
        time += Clock.DeltaTime;
        element?.Rotation = new Vector3(ampX * MathF.Sin(time * speedX), ampY * MathF.Sin(time * speedY), element.Rotation.Z);
    }
}
