/*
 * Holds one level's material through loading, locking and release. GetMaterial is the on-demand
 * path and the one that heeds the lock; it calls LoadMaterial, which fetches from a bundle or from
 * Resources and registers the level with UIManager. ForceUnloadMaterial may set the lock, and
 * ForceLoadMaterial clears it before loading.
 */
namespace Kivo;

public sealed partial class UIAtlas
{
    /// <summary>One level of detail: a material, loaded on demand, and the sprites' places in its texture.</summary>
    public sealed class UILOD
    {
        public string materialResourcePath = "";
        public string materialAssetPath = "";
        public int maxTextureSize = 2048;
        public int texturePadding = 2;
        public List<SpriteUVs> spriteUVs = [];

        private Material? lodMaterial;
        private bool lodMaterialLocked;
        private AssetRef? materialAssetRef;

        public Material? GetMaterial(UIAtlas atlas, bool loadMaterial)
        {
            if (loadMaterial && !lodMaterialLocked)
            {
                LoadMaterial(atlas);
            }

            return lodMaterial;
        }

        public void LoadMaterial(UIAtlas atlas)
        {
            // A loaded material is kept; a load that yielded null is tried again at the next call.
            if (lodMaterial != null)
            {
                return;
            }

            lodMaterial = atlas.assetDeployType == DeployType.AssetBundle
                ? LoadAtlasFromAssetBundle(materialAssetPath)
                : Resources.TryLoad<Material>(materialResourcePath);
            UIManager.Instance.RegisterAtlasAsset(atlas, this);
        }

        public void ForceLoadMaterial(UIAtlas atlas)
        {
            lodMaterialLocked = false;
            LoadMaterial(atlas);
        }

        /// <summary>Lets the material go. A locked level stays unloaded until <see cref="ForceLoadMaterial"/>.</summary>
        public void ForceUnloadMaterial(DeployType deploy, bool lockMaterial)
        {
            if (lodMaterial == null)
            {
                return;
            }

            // Only a bundle load leaves an AssetRef to release; a Resources material is merely
            // dropped.
            if (deploy == DeployType.AssetBundle)
            {
                materialAssetRef?.UnloadAsset();
                materialAssetRef = null;
            }

            lodMaterial = null;
            lodMaterialLocked = lockMaterial;
        }

        /// <summary>
        /// Drops the reference alone: the lock and the AssetRef stay as they were.
        /// </summary>
        public void DestroyMaterial() => lodMaterial = null;

        public Material? LoadAtlasFromAssetBundle(string path)
        {
            // Kept so that ForceUnloadMaterial can release the asset later.
            materialAssetRef = AssetManager.LoadAsset(path, false);
            return materialAssetRef?.Asset as Material;
        }
    }
}
