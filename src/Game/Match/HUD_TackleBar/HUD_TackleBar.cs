/*
 * Keeps a foul meter as two values: targetPower, which tackles raise and time lowers, and power,
 * which eases up to the target but follows it down at once. Show, Increment and
 * UpdatePowerToTarget forward to the single instance and do nothing without one, while the lock
 * and the deferred jump are static state. OnFrame runs a due jump, decays and clamps the target,
 * moves power, and only then lays out the bars and checks for hiding. A tackle leaves a snapshot
 * that holds off decay until a jump clears it or the meter falls below it.
 */
namespace Fieldora;

/// <summary>The foul meter: each of the user's slide tackles fills it, and its level decides the card for the next.</summary>
public sealed partial class HUD_TackleBar : Behaviour
{
    /// <summary>A meter at or below this power counts as empty.</summary>
    public const float EmptyPower = 0.001f;

    /// <summary>
    /// Lies well under EmptyPower, so that a snapshot taken from an empty meter still counts as one
    /// in Decay.
    /// </summary>
    private const float NoSnapshot = 0.00001f;

    public static HUD_TackleBar? instance;
    public static Card lastQueriedCard;
    public static bool powerLocked;
    public static LockPowerReason powerLockedReason;
    /// <summary>
    /// Frames left before power jumps to its target; -1 means that no jump is pending.
    /// </summary>
    public static int deferUpdateToTargetFrames = -1;

    public float interp = 1;
    public float noPowerHideDelay;
    public float decr;
    public float decrMin;
    public int decrWinRatingCap;
    public float yellowVal;
    public float redVal;
    public float incr;
    public float powerCap;
    public float cardDecr;

    public float targetPower;
    public float power;

    /// <summary>The ghost of the power before the last tackle; the meter does not decay while it shows.</summary>
    public float snapshotPower;
    public float noPowerTime;
    public float decayRateMod;
    public bool started;

    /// <summary>The card that a foul earns.</summary>
    public enum Card
    {
        None,
        Yellow,
        Red,
    }

    /// <summary>Why the meter is held still.</summary>
    public enum LockPowerReason
    {
        None,
        TouchTackled,
    }

    public static void Show(bool visible) => instance?.SetVisible(visible);

    public static bool IsVisible() => instance != null && instance.SceneObject.ActiveSelf;

    public static float Power() => instance?.power ?? 0;

    public static Card CurrentCard(bool setLastQuery)
    {
        // Goes by power and not targetPower, so straight after a tackle the answer still reflects
        // the level before it.
        Card card = instance?.CardFor(instance.power) ?? Card.None;
        if (setLastQuery)
        {
            lastQueriedCard = card;
        }

        return card;
    }

    /// <summary>Counts one slide tackle; <paramref name="incrScale"/> speeds up the decay that follows.</summary>
    public static void Increment(float incrScale) => instance?.AddTackle(incrScale);

    public static void UpdatePowerToTarget(int deferFrames) => instance?.JumpToTarget(deferFrames);

    public static void LockPower(bool val, bool update, LockPowerReason reason)
    {
        // Drops a pending jump, which could otherwise outlast the lock and fire after the release.
        if (val)
        {
            deferUpdateToTargetFrames = -1;
        }

        powerLocked = val;
        powerLockedReason = reason;
        // JumpToTarget leaves the power alone while locked, so the update only has an effect when
        // this call unlocks.
        if (update)
        {
            UpdatePowerToTarget(-1);
        }
    }

    public static void ApplyCardDecr()
    {
        if (instance != null)
        {
            // Both values drop together, or power would climb back to the old target. The new
            // level starts from power, so an unfinished rise is lost: power 0.5, target 0.8 and a
            // decrement of 0.3 leave both at 0.2.
            instance.power = instance.targetPower = MathF.Max(0, instance.power - instance.cardDecr);
        }
    }

    public void Reset()
    {
        power = targetPower = noPowerTime = snapshotPower = decayRateMod = 0;
        lastQueriedCard = Card.None;
        powerLocked = false;
        powerLockedReason = LockPowerReason.None;
        deferUpdateToTargetFrames = -1;
    }

    protected override void OnCreate()
    {
        if (instance == null)
        {
            instance = this;
        }
    }

    protected override void OnStart()
    {
        // OnCreate lets the first meter claim the instance; a later one removes itself here before
        // it touches the bars or resets the shared state.
        if (instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        FindBars();
        started = true;
        Reset();
    }

    protected override void OnDestroy()
    {
        // A duplicate being destroyed must not clear the reference to the surviving meter.
        if (ReferenceEquals(instance, this))
        {
            instance = null;
        }
    }

    protected override void OnFrame()
    {
        // A count of 2 jumps on the second frame; -1 fails the first test and is left alone.
        if (deferUpdateToTargetFrames >= 1 && --deferUpdateToTargetFrames == 0)
        {
            JumpToTarget(-1);
        }

        Decay();
        targetPower = Maths.Clamp(targetPower, 0, powerCap);
        // Only a rise is eased, and an interp of 1 completes it in one frame. A fall is copied
        // directly.
        power = power < targetPower ? Maths.Lerp(Maths.Clamp01(power), Maths.Clamp01(targetPower), interp) : targetPower;
        HideWhenLongEmpty(RefreshBars());
    }

    /// <summary>
    /// Red is tested first because a value past redVal normally passes yellowVal too. Both
    /// thresholds are inclusive: with 0.5 and 0.8, exactly 0.8 is Red.
    /// </summary>
    private Card CardFor(float value) => value >= redVal ? Card.Red : value >= yellowVal ? Card.Yellow : Card.None;

    private void Decay()
    {
        // The pattern also fails on a null manager, so without a match the meter holds its level.
        if (GameManager.Instance is not { matchState: MatchState.InPlay, deferPostSetPieceAITimer: < 0 }
            || snapshotPower >= NoSnapshot || powerLocked)
        {
            return;
        }

        // The rate moves from decr at a rating of 0 to decrMin at decrWinRatingCap, and the cast
        // prevents integer division. decayRateMod adds a share on top: 0.5 makes the decay 1.5
        // times as fast.
        float rate = Maths.Lerp(decr, decrMin, (float)GameManager.ActiveWinRating / decrWinRatingCap);
        targetPower -= (rate + rate * decayRateMod) * Clock.DeltaTime;
    }

    private void HideWhenLongEmpty(float shownPower)
    {
        if (shownPower > EmptyPower)
        {
            noPowerTime = 0;
            return;
        }

        lastQueriedCard = Card.None;
        noPowerTime += Clock.DeltaTime;
        if (noPowerTime >= noPowerHideDelay)
        {
            SetVisible(false);
        }
    }

    private void AddTackle(float incrScale)
    {
        if (!powerLocked)
        {
            // Completes an earlier rise first, so the snapshot holds the full level before this
            // tackle. Power 0.2, target 0.3 and incr 0.25 give a snapshot of 0.3 and a new target
            // of 0.55.
            JumpToTarget(-1);
            // The floor makes a tackle on an empty meter pause decay too, although RefreshBars
            // does not show a ghost that small.
            snapshotPower = MathF.Max(power, EmptyPower);
            snapshotAlpha = 1;
            targetPower = Maths.Clamp(targetPower + incr, 0, powerCap);
            decayRateMod = incrScale;
        }

        SetVisible(true);
    }

    private void JumpToTarget(int deferFrames)
    {
        deferUpdateToTargetFrames = -1;
        if (powerLocked)
        {
            return;
        }

        if (deferFrames > 0)
        {
            deferUpdateToTargetFrames = deferFrames;
            return;
        }

        // Below NoSnapshot, so Decay may run again.
        snapshotPower = -1;
        power = targetPower;
    }

    private void SetVisible(bool visible)
    {
        SceneObject.SetActive(visible);
        if (visible)
        {
            HideGrid();
        }
        else
        {
            // Finishes any rise while hiding, so the meter does not resume it when next shown.
            power = targetPower;
        }
    }
}
