using static Fieldora.IVideoAdClient;

namespace Fieldora;

/// <summary>Shows a short countdown in place of a video: sitting it out counts as watching, Escape as skipping.</summary>
public sealed class LocalAdClient : StandIn, IVideoAdClient
{
    public const float VideoSeconds = 3f;

    public bool DebugMode { get; set; }

    public KivoPlacementState State { get; set; } = KivoPlacementState.NotAvailable;

    public void Initialize(string gameId) => State = KivoPlacementState.Ready;

    /// <summary>
    /// All placements share one state, so the name is ignored.
    /// </summary>
    public KivoPlacementState GetPlacementState(string placement) => State;

    public void Show(string placement, string? gamerId, Action<ShowResult> done)
    {
        if (Fails)
        {
            // Answered through Later, so that the caller does not get its result while still
            // inside Show.
            Later(() => done(ShowResult.Failed));
        }
        else
        {
            SystemDialogs.ShowCard(
                Text("NO ADVERT"),
                Text("NO ADVERT DESCR"),
                VideoSeconds,
                ranOut => done(ranOut ? ShowResult.Finished : ShowResult.Skipped));
        }
    }

    public void SetMetaData(string category, string key, string value) =>
        Log.Info($"Offline adverts: {category} {key}={value} is not sent.");
}
