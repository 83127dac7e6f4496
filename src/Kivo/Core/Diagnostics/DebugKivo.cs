/*
 * Draws a cross as three lines through a point, one along each axis, the plain cross being a tall
 * one whose height equals its width.
 */
namespace Kivo;

/// <summary>Marks points in the 3D view.</summary>
public static class DebugKivo
{
    public static void DrawDebugCross(Vector3 point, Colour colour, float width) =>
        DrawDebugCross_Tall(point, colour, width, width);

    public static void DrawDebugCross_Tall(Vector3 point, Colour colour, float width, float height)
    {
        // Only the upward arm takes the height: width 1 and height 5 give a line from 1 below the
        // point to 5 above it.
        DebugDraw.Line(point + Vector3.Up * height, point - Vector3.Up * width, colour);
        DebugDraw.Line(point + Vector3.Forward * width, point - Vector3.Forward * width, colour);
        DebugDraw.Line(point + Vector3.Right * width, point - Vector3.Right * width, colour);
    }
}
