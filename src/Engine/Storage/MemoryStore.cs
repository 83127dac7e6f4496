/*
 * Keeps each file as a string in a dictionary, so the texts last no longer than the store itself.
 */
namespace Engine;

/// <summary>The in-memory twin of <see cref="DiskStore"/>.</summary>
internal sealed class MemoryStore : IFileStore
{
    private readonly Dictionary<string, string> files = [];

    public string? Read(string name) => files.GetValueOrDefault(name);

    public bool Exists(string name) => files.ContainsKey(name);

    public void Write(string name, string text) => files[name] = text;

    /// <summary>
    /// A missing file is started by the append. The length counts characters here, not bytes.
    /// </summary>
    public long Append(string name, string text) => (files[name] = Read(name) + text).Length;

    public void Move(string from, string to)
    {
        files[to] = files[from];
        files.Remove(from);
    }
}
