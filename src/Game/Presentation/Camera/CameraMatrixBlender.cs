/*
 * Replaces any running blend with a new one that starts from the camera's present projection. Both
 * BlendToMatrix overloads go through Begin, which starts Blend as a routine. Blend writes one step
 * per frame until its time is up or quitBlend is set, and either way it finishes on the exact
 * target. The optional pose callback moves in step with the matrix.
 */
using System.Collections;

namespace Fieldora;

/// <summary>Blends a camera's projection, and perhaps its own object's pose, to a target over some real seconds.</summary>
public sealed class CameraMatrixBlender : Behaviour
{
    private const float StoppedTimeScale = 0.000001f;

    public Camera cam = null!;
    public bool blending;

    /// <summary>Ends the running blend at its next step.</summary>
    public bool quitBlend;

    public static Matrix4x4 MatrixLerp(Matrix4x4 from, Matrix4x4 to, float t) => Matrix4x4.Lerp(from, to, Maths.Clamp01(t));

    public Routine? BlendToMatrix(Matrix4x4 targetMatrix, float duration) =>
        Begin(targetMatrix, duration, null, resetProjection: false);

    /// <summary>
    /// Position is blended in world space, angles and scale in local space.
    /// </summary>
    public Routine? BlendToMatrix(
        Matrix4x4 targetMatrix, Vector3 targetPos, Vector3 targetRot, Vector3 targetScale, float duration, bool resetProjOnComplete)
    {
        (Vector3 position, Vector3 angles, Vector3 scale) = (Transform.Position, Transform.LocalEulerAngles, Transform.LocalScale);
        return Begin(targetMatrix, duration, Pose, resetProjOnComplete);

        void Pose(float progress)
        {
            Transform.Position = Maths.Lerp(position, targetPos, progress);
            // The last step writes targetRot itself, since LerpAngle may arrive at an equivalent
            // angle a full turn away.
            Transform.LocalEulerAngles = progress < 1 ? Maths.LerpAngle(angles, targetRot, progress) : targetRot;
            Transform.LocalScale = Maths.Lerp(scale, targetScale, progress);
        }
    }

    private Routine? Begin(Matrix4x4 target, float duration, Action<float>? pose, bool resetProjection)
    {
        StopAllRoutines();
        return StartRoutine(Blend(cam.ProjectionMatrix, target, duration, pose, resetProjection));
    }

    private IEnumerator Blend(Matrix4x4 source, Matrix4x4 target, float duration, Action<float>? pose, bool resetProjection)
    {
        blending = true;
        float start = Clock.Time;
        while (true)
        {
            // Waiting here while time stands still keeps the division below from meeting a scale
            // of zero.
            while (Clock.TimeScale < StoppedTimeScale)
            {
                yield return null;
            }

            // Dividing by the scale turns game time into real seconds: at a steady scale of 0.1,
            // 0.05 game seconds count as 0.5.
            float elapsed = (Clock.Time - start) / Clock.TimeScale;
            // A duration of 0 leaves here at once, before anything is divided by it.
            if (elapsed >= duration || quitBlend)
            {
                break;
            }

            cam.ProjectionMatrix = MatrixLerp(source, target, elapsed / duration);
            pose?.Invoke(elapsed / duration);
            yield return null;
        }

        cam.ProjectionMatrix = target;
        pose?.Invoke(1);
        if (resetProjection)
        {
            cam.ResetProjectionMatrix();
        }

        (quitBlend, blending) = (false, false);
    }
}
