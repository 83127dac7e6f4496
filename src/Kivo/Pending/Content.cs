/*
 * Gives asset, scene group and remote texture calls inert bodies: LoadAsset returns a fresh
 * AssetRef at once without invoking the callback, Asset stays null, Loaded stays false, and the
 * remaining calls change nothing.
 */
namespace Kivo;

public partial class AssetManager : MonoSingletonAuto<AssetManager>
{
    public delegate void AssetLoadedDelegate(AssetRef assetRef);

    public static AssetRef LoadAsset(string name, bool asyncLoad, AssetLoadedDelegate? callback = null) => new();
}

public partial class AssetRef : KivoYieldInstruction
{
    public object? Asset => null;

    public bool UnloadAsset() => false;
}

public partial class SceneGroup : Behaviour
{
    public bool Loaded => false;

    public void LoadAsync()
    {
    }
}

public partial class RemoteContentManager
{
    public static void ReleaseRemoteTexture(string id, bool immediate)
    {
    }
}
