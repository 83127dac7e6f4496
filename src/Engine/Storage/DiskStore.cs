using System.Text;

namespace Engine;

/// <summary>Files in a folder, which is made at the first write.</summary>
internal sealed class DiskStore(string folder) : IFileStore
{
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

    public void Move(string from, string to) => File.Move(PathOf(from), PathOf(to), overwrite: true);

    private string PathOf(string name) => Path.Combine(folder, name);

    private FileStream Open(string name, FileMode mode)
    {
        Directory.CreateDirectory(folder);
        return new FileStream(PathOf(name), mode, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }
}
