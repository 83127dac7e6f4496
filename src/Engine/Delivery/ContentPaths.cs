namespace Engine;

/// <summary>Where content lies. Content names shipped files as if they were inside a package: "(package)!/assets/...".</summary>
public static class ContentPaths
{
    public static string Package { get; } = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);

    public static string PersistentData =>
        DataFiles.Folder ?? throw new InvalidOperationException("This run has no data folder to install content in.");

    /// <summary>The full path on disk of a path that may point inside the package.</summary>
    public static string Locate(string path)
    {
        string packaged = $"{Package}!/assets";
        bool isPackaged = path.StartsWith(packaged, StringComparison.Ordinal);
        return Path.GetFullPath(isPackaged ? AssetFiles.Root + path[packaged.Length..] : path);
    }

    /// <summary>Whether a path still lies below a folder once every ".." in it has been followed.</summary>
    public static bool IsInside(string folder, string path) =>
        !path.Contains('\0') && Locate(path).StartsWith(Locate($"{folder}/"), StringComparison.Ordinal);
}
