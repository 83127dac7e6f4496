namespace Kivo;

/// <summary>Rotation of a point about a pivot.</summary>
public static class Vector3Ext
{
    public static Vector3 RotateAround(this Vector3 vec, Vector3 pivot, Quaternion rot) =>
        Vector3.Transform(vec - pivot, rot) + pivot;
}
