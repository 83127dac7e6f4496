namespace Kivo;

/// <summary>Pins chosen axes of the local position after everything else has moved the object.</summary>
public sealed class LateForcePos : Behaviour
{
    public bool setX = true;
    public bool setY = true;
    public bool setZ = true;
    public Vector3 forcePos;

    protected override void OnLateFrame()
    {
        Vector3 now = Transform.LocalPosition;
        Transform.LocalPosition = new Vector3(setX ? forcePos.X : now.X, setY ? forcePos.Y : now.Y, setZ ? forcePos.Z : now.Z);
    }
}
