namespace Fieldora;

/// <summary>A video-advert network's client. It never answers inside <see cref="Show"/>.</summary>
public interface IVideoAdClient
{
    public enum ShowResult
    {
        Failed,
        Skipped,
        Finished,
    }

    bool DebugMode { get; set; }

    void Initialize(string gameId);

    KivoPlacementState GetPlacementState(string placement);

    void Show(string placement, string? gamerId, Action<ShowResult> done);

    void SetMetaData(string category, string key, string value);
}
