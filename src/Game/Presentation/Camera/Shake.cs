/*
 * Collects the ShakeDefine presets of each started Shake in one shared list, where GetDefine finds
 * them by id until their owner is destroyed. The Play overloads store their settings in the fields
 * and end in the plain Play, which replaces a running shake with a new GetJiggy routine. That
 * routine reads the fields as it runs and puts the object back at its parent's origin when it
 * ends.
 */
using System.Collections;

namespace Fieldora;

/// <summary>Jiggles an object that rests at its parent's origin, on real time. It offers the presets beside it to everybody.</summary>
public sealed class Shake : Behaviour
{
    private const float NoiseOffsets = 1000;

    private static readonly List<ShakeDefine> defines = [];

    public float duration = 0.5f;

    /// <summary>How far the whole shake travels through the noise.</summary>
    public float speed = 1;
    public float magnitude = 0.1f;
    public bool xz;
    public float delay;

    /// <summary>Seconds for which the match is frozen on impact.</summary>
    public float sleep;

    private ShakeDefine[] ownDefines = [];

    public static ShakeDefine? GetDefine(string id)
    {
        // If two presets share an id, the one registered first wins.
        foreach (ShakeDefine define in defines)
        {
            if (define.id == id)
            {
                return define;
            }
        }

        return null;
    }

    public void Play()
    {
        StopAllRoutines();
        if (SceneObject.ActiveInHierarchy)
        {
            StartRoutine(GetJiggy());
        }
    }

    public void Play(float duration, float speed, float magnitude, bool xz, float delay, float sleep)
    {
        (this.duration, this.speed, this.magnitude) = (duration, speed, magnitude);
        (this.xz, this.delay, this.sleep) = (xz, delay, sleep);
        Play();
    }

    public void Play(ShakeDefine? def, bool xz, float scale)
    {
        if (def != null)
        {
            Play(def.duration, def.speed, def.magnitude * scale, xz, def.delay, def.sleep);
        }
    }

    public void Play(string defId, bool xz, float scale) => Play(GetDefine(defId), xz, scale);

    protected override void OnStart()
    {
        ownDefines = [.. GetComponents<ShakeDefine>()];
        defines.AddRange(ownDefines);
    }

    /// <summary>
    /// Compares by identity, so another object's preset with the same id stays registered.
    /// </summary>
    protected override void OnDestroy() => defines.RemoveAll(define => ownDefines.Any(own => ReferenceEquals(own, define)));

    /// <summary>
    /// Stretches noise from 0 to 1 onto -1 to 1, so 0.75 becomes 0.5.
    /// </summary>
    private static float Wobble(float x, float y) => (2 * Util.Noise.GetNoise(x, y, 0)) - 1;

    private IEnumerator GetJiggy()
    {
        if (sleep > 0 && GameManager.ValidInstance())
        {
            GameManager.Instance.Sleep(sleep);
        }

        if (delay > 0)
        {
            yield return GameManager.WaitForRealSeconds(delay);
        }

        // Taken after the delay, which therefore does not use up the duration.
        float start = Clock.RealTime;
        // A random place in the noise makes repeated shakes differ.
        float noiseStart = Rng.Range(-NoiseOffsets, NoiseOffsets);
        while (Clock.RealTime - start < duration)
        {
            float progress = (Clock.RealTime - start) / duration;
            // Full strength for the first half, then a straight fade: at progress 0.75 half the
            // magnitude is left.
            float strength = magnitude * (1 - Maths.Clamp01((2 * progress) - 1));
            float sample = noiseStart + (speed * progress);
            (float across, float along) = (Wobble(sample, 0), Wobble(0, sample));
            Transform.LocalPosition = strength * (xz ? new Vector3(across, 0, along) : new Vector3(across, along, 0));
            yield return null;
        }

        Transform.LocalPosition = Vector3.Zero;
    }
}
