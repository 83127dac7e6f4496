namespace Kivo;

/// <summary>Holds a camera and a layer mask for trying out UI input by hand. It has no behaviour.</summary>
public sealed class TestUIInputCamOverride : Component
{
    public Camera? cam;
    public int layers = 1 << 31;
}
