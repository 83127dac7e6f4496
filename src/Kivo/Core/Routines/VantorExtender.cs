using System.Collections;

namespace Kivo;

/// <summary>The persistent host of routines that must outlive whoever started them.</summary>
public sealed class VantorExtender : Behaviour
{
    private static VantorExtender? instance;

    public static VantorExtender Instance
    {
        get
        {
            if (instance == null)
            {
                instance = new SceneObject("VantorExtender").AddComponent<VantorExtender>();
                instance.SceneObject.MakePersistent();
            }

            return instance;
        }
    }

    /// <summary>Feeds a smooth step from 0 to 1 to a callback, once a frame.</summary>
    public static IEnumerator Step(float duration, Action<float> step)
    {
        for (float progress = 0f; progress < 1f;)
        {
            progress = duration > 0f ? Maths.Clamp01(progress + Clock.DeltaTime / duration) : 1f;
            step(Maths.SmoothStep(0f, 1f, progress));
            yield return null;
        }
    }
}
