/*
 * Drives the alpha of the object's material from a small state machine. Setting state to In or Out
 * starts a fade through BeginFade, and OnFrame carries it on with timer until duration is reached;
 * None keeps the quad transparent. The static fade calls do nothing and the static queries answer
 * false, so only the state property starts a fade.
 */
namespace Fieldora;

/// <summary>Fades a full-screen quad in and out through the alpha of its material.</summary>
public sealed class Fader : Behaviour
{
    public static Fader? instance;

    public float duration = 2;
    public bool fading;
    public bool addNormals;

    private State current = State.Unset;
    private float timer;
    private float startAlpha;
    private float targetAlpha;

    /// <summary>Which way the picture is fading.</summary>
    public enum State
    {
        Unset = -1,
        None,
        In,
        Out,
    }

    public State state
    {
        get => current;
        set
        {
            if (value == current)
            {
                return;
            }

            current = value;
            fading = value is State.In or State.Out;
            if (fading)
            {
                // Out ends opaque at 1, In transparent at 0.
                BeginFade(value == State.Out ? 1 : 0);
            }
            else
            {
                SetAlpha(0);
            }
        }
    }

    /// <summary>
    /// Null without a renderer or a shared material; SetAlpha then does nothing and a fade starts
    /// from 0.
    /// </summary>
    private Material? Material => GetComponent<Renderer>() is { SharedMaterial: not null } renderer ? renderer.Material : null;

    // Scene changes are covered by screen wipes, so the match never asks for a fade.
    public static void FadeIn()
    {
    }

    public static void FadeOut()
    {
    }

    public static void Disable()
    {
    }

    public static bool IsFading() => false;

    public static bool IsFadingIn() => false;

    public static bool IsFadingOut() => false;

    public void SetAlpha(float a)
    {
        if (Material is { } material)
        {
            material.Colour = material.Colour.WithAlpha(a);
        }
    }

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        // Makes the setter see a change, so that it does its work even if the state was None
        // already.
        current = State.Unset;
        state = State.None;
        addNormals = true;
    }

    protected override void OnFrame()
    {
        if (addNormals)
        {
            GetComponent<MeshHolder>()?.Mesh?.RecalculateNormals();
        }

        if (state == State.None)
        {
            SetAlpha(0);
            return;
        }

        // With a duration of 2, a timer of 0.5 gives a progress of 0.25.
        float progress = timer / duration;
        SetAlpha(Maths.Lerp(startAlpha, targetAlpha, progress));
        if (progress < 1)
        {
            timer += Clock.DeltaTime;
            return;
        }

        fading = false;
        // In falls back to None, while Out stays as it is and keeps the picture covered.
        if (state == State.In)
        {
            state = State.None;
        }
    }

    private void BeginFade(float alpha)
    {
        timer = 0;
        // Starting from the present alpha lets a fade be turned round midway without a jump.
        startAlpha = Material?.Colour.A ?? 0;
        targetAlpha = alpha;
        SceneObject.SetActive(true);
        if (GameManager.ValidInstance())
        {
            GameManager.Instance.TimeScale = 1;
        }
    }
}
