namespace Fieldora;

/// <summary>Start-up has no time-outs, so this names in the log whatever it has been waiting on for too long.</summary>
internal sealed class StartupWatch
{
    private const float PatienceSeconds = 10f;

    private string? subject;
    private float deadline;

    /// <summary>To be called on every frame of a wait.</summary>
    public void WaitingFor(string what)
    {
        if (what != subject)
        {
            subject = what;
            deadline = Clock.RealTime + PatienceSeconds;
        }
        else if (Clock.RealTime > deadline)
        {
            deadline = float.PositiveInfinity;
            Log.Warning($"Start-up has waited more than {PatienceSeconds} seconds for {what}.");
        }
    }
}
