/*
 * Puts an enum in front of a runner that knows its coroutines by method name: each call turns a
 * Corouts value into its CoroutNames entry and passes that on.
 */
namespace Fieldora;

public sealed partial class BigPlayerView
{
    /// <summary>
    /// Indexed by the Corouts value, so the two lists must keep the same order: AnimRank2 is 2 and
    /// CoroutNames[2] is its method's name. _Max has no entry and must not be passed as an id.
    /// </summary>
    private static readonly string[] CoroutNames =
        [nameof(showPlr), nameof(upgrade), nameof(animRank2), nameof(animUpgradeMeter), nameof(animRating)];

    /// <summary>The card's routines; each runs at most once at a time.</summary>
    public enum Corouts
    {
        ShowPlr,
        Upgrade,
        AnimRank2,
        AnimUpgradeMeter,
        AnimRating,
        _Max,
    }

    public bool IsUpgrading => isCoroutActive(Corouts.Upgrade);

    private Kivo.Corouts corouts => field ??= new Kivo.Corouts(this, CoroutNames);

    public Routine? getCorout(Corouts id) => corouts.GetRunning(CoroutNames[(int)id]);

    public bool isCoroutActive(Corouts id) => getCorout(id) != null;

    public bool isAnyCoroutActive() => corouts.IsAnyRunning();

    public void killCorout(Corouts id) => corouts.Kill(CoroutNames[(int)id]);

    private void startCorout(Corouts id) => corouts.Start(CoroutNames[(int)id]);

    private void killCorouts() => corouts.KillAll();

    private void onCoroutExit(Corouts id) => corouts.OnExit(CoroutNames[(int)id]);
}
