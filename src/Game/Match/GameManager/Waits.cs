using System.Collections;

namespace Fieldora;

// The waits and skip checks that the flow and the stoppages share.
public sealed partial class GameManager
{
    private const float StillBallSpeed = 0.1f;

    public static IEnumerator WaitForRealSeconds(float duration)
    {
        for (float start = Clock.RealTime; Clock.RealTime - start < duration;)
        {
            yield return null;
        }
    }

    /// <summary>Counts unpaused frames itself, since <see cref="UpdateCount"/> stands still while an exit is pending.</summary>
    public IEnumerator WaitForUpdates(int updates)
    {
        while (updates > 0)
        {
            // A pause can end after the footballers' turn, in a frame that they have therefore missed.
            bool wasPaused = isPaused;
            yield return null;
            if (!wasPaused && !isPaused)
            {
                updates--;
            }
        }
    }

    public IEnumerator WaitMovedTeam()
    {
        while (!PendingExit && MarkFirstStraggler())
        {
            yield return null;
        }
    }

    public IEnumerator WaitMovedPlayer(Player plr)
    {
        while (!PendingExit && !plr.targetReached)
        {
            plr.waitMoved = true;
            yield return null;
        }
    }

    public IEnumerator WaitBallBounceOrStill(float timer)
    {
        bool hasFallen = false;
        while ((timer -= deltaTime) > 0)
        {
            Vector3 velocity = Ball.Velocity;
            if (velocity.Y < 0)
            {
                hasFallen = true;
            }
            else if (hasFallen || velocity.Length() < StillBallSpeed)
            {
                yield break;
            }

            yield return null;
        }
    }

    /// <summary>Waits real, unpaused seconds; a tap ends the wait once <paramref name="noSkipDuration"/> has passed.</summary>
    public IEnumerator WaitForSecondsSkippable(float duration, float noSkipDuration = -1, int initialFramesWait = -1)
    {
        waitForSecondsSkipped = false;
        while (!PendingExit)
        {
            if (isPaused)
            {
                waitForSecondsSkippableOrCheckSkip = false;
            }
            else if (initialFramesWait > 0)
            {
                initialFramesWait--;
                CheckForWaitForSecondsSkip();
            }
            else
            {
                waitForSecondsSkippableOrCheckSkip = true;
                duration -= Clock.UnscaledDeltaTime;
                noSkipDuration -= Clock.UnscaledDeltaTime;
                if (duration <= 0 || (noSkipDuration <= 0 && CheckForWaitForSecondsSkip()))
                {
                    break;
                }
            }

            yield return null;
        }

        waitForSecondsSkippableOrCheckSkip = false;
    }

    /// <summary>Consumes the user's tap, if there is one.</summary>
    public bool CheckForSkip()
    {
        if (Globals.userTeam == null || !Globals.userTeam.inputData.button0)
        {
            return false;
        }

        Globals.userTeam.inputData.button0 = false;
        return true;
    }

    /// <summary>Whether the user has tapped at any time during the current skippable wait.</summary>
    public bool CheckForWaitForSecondsSkip()
    {
        if (Globals.userTeam != null && Globals.userTeam.inputData.button0Debounced)
        {
            waitForSecondsSkipped = true;
            Globals.userTeam.inputData.button0 = false;
        }

        return waitForSecondsSkipped;
    }

    /// <summary>
    /// Watches for a tap in the background; <see cref="waitForSecondsSkippableOrCheckSkip"/> clears when it comes.
    /// </summary>
    public void startCheckForSkip() => StartRoutine(nameof(checkForSkip));

    public void stopCheckForSkip()
    {
        StopRoutine(nameof(checkForSkip));
        waitForSecondsSkippableOrCheckSkip = false;
    }

    public void cancelCheckForSkip() => stopCheckForSkip();

    private static bool MarkFirstStraggler()
    {
        foreach (Team team in Globals.teams)
        {
            foreach (Player player in team.players)
            {
                if (!player.targetReached)
                {
                    player.waitMoved = true;
                    return true;
                }
            }
        }

        return false;
    }

    private static IEnumerator WaitWhile(Func<bool> condition)
    {
        while (condition())
        {
            yield return null;
        }
    }

    /// <summary>Covers the screen with a fast wipe and holds it there for whatever is set up next.</summary>
    private static IEnumerator CoverScreen() => _Global.DoScreenWipe(ScreenWiper.Type.RandomFast, true, false, false);

    private static IEnumerator UncoverScreen()
    {
        if (ScreenWiper.IsPaused)
        {
            ScreenWiper.PauseWipe(false);
            yield return WaitWhile(() => ScreenWiper.IsWipeInProgress(false));
        }
    }

    private IEnumerator checkForSkip()
    {
        waitForSecondsSkippableOrCheckSkip = true;
        while (!CheckForSkip())
        {
            yield return null;
        }

        waitForSecondsSkippableOrCheckSkip = false;
    }

    /// <summary>From here on a tap skips; one that is already on its way does not count.</summary>
    private void BeginSkippableWalk()
    {
        waitForSecondsSkippableOrCheckSkip = true;
        InputManager.tkTapPos = null;
        InputManager.runToPoint = null;
    }

    /// <summary>A skippable wait inside a stoppage.</summary>
    private Routine? Linger(float seconds) => StartInnerCoroutineExt(WaitForSecondsSkippable(seconds, -1, 1));
}
