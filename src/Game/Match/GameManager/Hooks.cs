using System.Collections;

namespace Fieldora;

// Extension points that this game leaves empty: it has no fast-forward, bench scenes, injuries or pick screens.
public sealed partial class GameManager
{
    public bool IsSubstitutionScheduled() => false;

    public void ScheduleSubstitution(Team team)
    {
    }

    public void Ffwd()
    {
    }

    public void CancelFfwd()
    {
    }

    public void OnStateChange(MatchState state)
    {
    }

    public void OnGameHalfChange(int half)
    {
    }

    public void InitDynamicProperties()
    {
    }

    public void OnPickMenuDestroy(PickMenuBase pickMenu)
    {
    }

    /// <summary>Ends at once; a restart that waits for it lets the current frame pass.</summary>
    public IEnumerator SetupStoppage()
    {
        yield break;
    }

    public IEnumerator SetupBench()
    {
        yield return null;
    }

    public IEnumerator SetupInjury()
    {
        yield return null;
    }
}
