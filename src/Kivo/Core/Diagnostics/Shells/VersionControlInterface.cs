namespace Kivo;

/// <summary>The authoring tools' hook for adding assets to version control; the game itself adds none.</summary>
public static class VersionControlInterface
{
    public static VCAddAssetDelegate? vcAddAssetDelegate;

    public delegate bool VCAddAssetDelegate(string assetPath);

    public static bool AddAsset(EngineObject asset) => false;

    public static bool AddAsset(string assetPath) => false;
}
