namespace Fieldora;

/// <summary>Looks for the expansion file in the game's own folder. There is no store to fetch a missing one from.</summary>
public sealed class LocalExpansionDownloader : IExpansionDownloader
{
    public string? Folder { get; init; } = AppContext.BaseDirectory;

    public string? MainFilePath(string folder) => DownloadObb.MainFileName(folder) is var path && File.Exists(path) ? path : null;

    public void Fetch() => Log.Warning("The expansion file is missing and cannot be fetched offline.");
}
