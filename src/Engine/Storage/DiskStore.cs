using System.Text;

namespace Engine;

/// <summary>Files in a folder, which is made at the first write.</summary>
internal sealed class DiskStore(string folder) : IFileStore
{
    private const int Retries = 4;
    private const int FirstPauseMilliseconds = 20;

    /// <summary>Files that stayed locked through every retry, and are not waited for again until they have moved once.</summary>
    private readonly HashSet<string> stuck = [];

    public string? Read(string name) => Exists(name) ? File.ReadAllText(PathOf(name)) : null;

    public bool Exists(string name) => File.Exists(PathOf(name));

    public void Write(string name, string text)
    {
        using FileStream file = Open(name, FileMode.Create);
        file.Write(Encoding.UTF8.GetBytes(text));
        file.Flush(flushToDisk: true);
    }

    public long Append(string name, string text)
    {
        using FileStream file = Open(name, FileMode.Append);
        file.Write(Encoding.UTF8.GetBytes(text));
        return file.Position;
    }

    /// <summary>Tries a few times, because a virus scanner holds a new file for a moment.</summary>
    public void Move(string from, string to)
    {
        for (int attempt = 0; ; attempt++)
        {
            try
            {
                File.Move(PathOf(from), PathOf(to), overwrite: true);
                stuck.Remove(from);
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (attempt == Retries || stuck.Contains(from))
                {
                    stuck.Add(from);
                    throw;
                }

                Thread.Sleep(FirstPauseMilliseconds << attempt);
            }
        }
    }

    private string PathOf(string name) => Path.Combine(folder, name);

    private FileStream Open(string name, FileMode mode)
    {
        Directory.CreateDirectory(folder);
        return new FileStream(PathOf(name), mode, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }
}
