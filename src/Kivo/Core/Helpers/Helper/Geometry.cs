/*
 * Small calculations on rectangles and matrices, each returning a new value.
 */
namespace Kivo;

public static partial class Helper
{
    public static Rect ShrinkRect(Rect rc, float xy) => ShrinkRect(rc, xy, xy);

    /// <summary>
    /// The margin comes off both sides: a width of 100 with x = 10 becomes 80.
    /// </summary>
    public static Rect ShrinkRect(Rect rc, float x, float y) => new(rc.X + x, rc.Y + y, rc.Width - 2f * x, rc.Height - 2f * y);

    public static Rect OffsetRect(Rect rc, float x, float y) => rc with { X = rc.X + x, Y = rc.Y + y };

    public static Rect InflateRect(Rect rc, float scale) => InflateRect(rc, scale, scale);

    /// <summary>
    /// The scale is a factor, not a margin. Size is set before Centre, so that the resized
    /// rectangle is put back around the old centre.
    /// </summary>
    public static Rect InflateRect(Rect rc, float scaleX, float scaleY) =>
        rc with { Size = rc.Size * new Vector2(scaleX, scaleY), Centre = rc.Centre };

    public static Vector3 GetTranslation(Matrix4x4 m) => m.Translation;

    public static Quaternion GetQuaternion(Matrix4x4 m) => Quaternion.LookRotation(m.Z.AsVector3(), m.Y.AsVector3());
}
