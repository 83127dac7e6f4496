namespace Kivo;

public sealed partial class AssetManager
{
    /// <summary>The folders that one batch of downloads has made, with the number of files that went into each.</summary>
    public sealed class RemoteFileContext
    {
        public readonly Dictionary<string, int> directoryMap = [];

        public bool ContainsDirectory(string folder) => directoryMap.ContainsKey(folder);

        public void AddDirectory(string folder) => directoryMap[folder] = directoryMap.GetValueOrDefault(folder) + 1;
    }
}
