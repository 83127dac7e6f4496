namespace Kivo;

/// <summary>What a caller that asked for a whole archive may do with it.</summary>
public interface IAssetBundleRef
{
    /// <summary>True once opening has ended, even in failure.</summary>
    bool Loaded { get; }

    /// <summary>Why fetching the archive by URL failed; otherwise empty.</summary>
    string Error { get; }

    /// <summary>The list that the archive itself carries, if any.</summary>
    AssetList? FileList { get; }

    bool UserUnload();

    void Log();
}
