namespace Fieldora;

/// <summary>Measures for perspective cameras that look along +z from a negative z.</summary>
public static class CameraHelp
{
    /// <summary>The width and height of the view at a distance.</summary>
    public static Vector2 FrustumDims(Camera camera, float dist)
    {
        float height = 2 * dist * MathF.Tan(camera.FieldOfView / 2 * Maths.Deg2Rad);
        return new Vector2(height * camera.Aspect, height);
    }

    /// <summary>The point, in the space of the camera's parent, behind a place on the screen given from 0 to 1 with y down.</summary>
    public static Vector3 WorldPosFromScreenNormPos(Camera camera, Vector2 screenNormPos, float worldZ)
    {
        Vector2 view = FrustumDims(camera, MathF.Abs(camera.Transform.LocalPosition.Z) + worldZ);
        return new Vector3((screenNormPos.X - 0.5f) * view.X, (0.5f - screenNormPos.Y) * view.Y, worldZ);
    }
}
