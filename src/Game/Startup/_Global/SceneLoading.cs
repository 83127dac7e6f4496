using System.Collections;

namespace Fieldora;

public sealed partial class _Global
{
    public const string WipeSound = "UI/ScreenWipe_Default";

    /// <summary>
    /// Replaces the loaded scenes. Without <paramref name="unpauseWipe"/> the new scene must release the wipe itself.
    /// </summary>
    public static void LoadLevel(string name, bool wipe, bool unpauseWipe)
    {
        if (wipe)
        {
            Instance.StartRoutine(LoadBehindWipe(name, unpauseWipe));
        }
        else
        {
            SceneLoader.Load(name);
        }
    }

    /// <summary>Starts a wipe and waits until it covers the screen.</summary>
    public static IEnumerator DoScreenWipe(ScreenWiper.Type wipe, bool pauseWipeOnObscured, bool forReplay, bool playSound)
    {
        // A wipe would cover the pause screen, and a paused match would never release it.
        while (GameManager.IsPaused())
        {
            yield return null;
        }

        if (playSound)
        {
            AudioEvents.Post(WipeSound);
        }

        bool started = ScreenWiper.StartWipe(wipe, pauseWipeOnObscured);
        while (started && ScreenWiper.IsWipeInProgress(false))
        {
            yield return null;
        }
    }

    public static IEnumerator UnloadUnusedAssets() => Core.UnloadUnusedAssets();

    private static IEnumerator LoadBehindWipe(string name, bool unpauseWipe)
    {
        UIManager.Instance.Enabled = false;
        yield return DoScreenWipe(ScreenWiper.Type.RandomFast, true, false, false);
        yield return SceneLoader.LoadAsync(name);

        bool toMatch = name == FEManager.MatchSceneName;
        FEBackground.Enable(!toMatch);
        if (toMatch)
        {
            if (FEManager.PreviousScene != null)
            {
                FEManager.PreviousScene.Activate(false);
            }

            yield return UnloadUnusedAssets();
        }

        if (unpauseWipe)
        {
            ScreenWiper.PauseWipe(false);
        }

        UIManager.Instance.Enabled = true;
    }
}
