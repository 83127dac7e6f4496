namespace Engine;

/// <summary>Fetches one "http", "https", "file" or "jar:file" URL. It is never done in the frame that started it.</summary>
public sealed class Download : Wait, IDisposable
{
    private const int MostBytes = 256 << 20;

    private static readonly string[] FileSchemes = ["file://", "jar:file://"];
    private static readonly HttpClient Client = new() { MaxResponseContentBufferSize = MostBytes };

    private readonly CancellationTokenSource cancellation = new();
    private readonly int startFrame = Clock.FrameCount;
    private readonly Task<(byte[] Bytes, string Error)> outcome;

    public Download(string url) => outcome = Task.Run(() => Fetch(url, cancellation.Token));

    public bool IsDone => Clock.FrameCount > startFrame && outcome.IsCompleted;

    public override bool KeepWaiting => !IsDone;

    /// <summary>Empty until done, and after a failure.</summary>
    public byte[] Bytes => IsDone ? outcome.Result.Bytes : [];

    /// <summary>Empty unless the download has failed.</summary>
    public string Error => IsDone ? outcome.Result.Error : "";

    /// <summary>Abandons the transfer if it is still running.</summary>
    public void Dispose() => cancellation.Cancel();

    private static async Task<(byte[], string)> Fetch(string url, CancellationToken token)
    {
        try
        {
            Task<byte[]> transfer = FilePath(url) is { } path
                ? File.ReadAllBytesAsync(path, token)
                : Client.GetByteArrayAsync(url, token);
            return (await transfer, "");
        }
        catch (Exception error)
        {
            return ([], error.Message);
        }
    }

    private static string? FilePath(string url)
    {
        if (Array.Find(FileSchemes, scheme => url.StartsWith(scheme, StringComparison.Ordinal)) is not { } found)
        {
            return null;
        }

        string path = url[found.Length..];
        return ContentPaths.Locate(OperatingSystem.IsWindows() ? path.TrimStart('/') : path);
    }
}
