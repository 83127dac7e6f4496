namespace Fieldora;

/// <summary>Finds and fetches the file in which a store ships the data that does not fit the package.</summary>
public interface IExpansionDownloader
{
    string? Folder { get; }

    /// <summary>Null while the main file is missing.</summary>
    string? MainFilePath(string folder);

    void Fetch();
}
