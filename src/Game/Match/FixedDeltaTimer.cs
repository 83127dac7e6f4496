namespace Fieldora;

/// <summary>A countdown on match time, which stands still while the match is paused or there is none.</summary>
public sealed class FixedDeltaTimer
{
    private float timerInit;
    private bool autoReset;

    public FixedDeltaTimer(float initTime = 0f, bool autoReset = false) => Set(initTime, autoReset);

    public float time { get; private set; }

    public bool expired => time <= 0f;

    public void Set(float initTime, bool autoReset) => (timerInit, time, this.autoReset) = (initTime, initTime, autoReset);

    public void Reset() => time = timerInit;

    /// <summary>Returns whether the time has run out.</summary>
    public bool Update()
    {
        time -= GameManager.ValidInstance(true) ? GameManager.Instance.UpdateDeltaTime : 0f;
        bool ranOut = expired;
        if (ranOut && autoReset)
        {
            Reset();
        }

        return ranOut;
    }
}
