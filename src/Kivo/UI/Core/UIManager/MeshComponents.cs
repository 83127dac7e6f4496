/*
 * Keeps the mesh components of each element in a static table, so that they can outlive a short
 * spell without use. The Obtain methods create or find an entry and mark it in use;
 * ReleaseMeshInfo either destroys the components at once or only marks them unused.
 * ReleaseIdleMeshComponents then ages the unused entries and destroys those that nobody has
 * claimed again.
 */
namespace Kivo;

public sealed partial class UIManager
{
    /// <summary>How long unused mesh components are kept, in case their element is shown again.</summary>
    private const int IdleFramesBeforeRelease = 6;

    private static readonly Dictionary<UIElement, MeshComponentInfo> MeshInfo = [];

    /// <summary>
    /// Creating an entry adds the components to the element. The entry starts unused, so it ages
    /// away unless it is marked in use.
    /// </summary>
    public static MeshComponentInfo GetMeshInfo(UIElement element)
    {
        if (!MeshInfo.TryGetValue(element, out var info))
        {
            MeshInfo[element] = info = new MeshComponentInfo(element);
        }

        if (info.meshRenderer != null)
        {
            info.meshRenderer.Enabled = true;
        }

        return info;
    }

    public static MeshHolder ObtainMeshFilter(UIElement element)
    {
        var info = GetMeshInfo(element);
        info.MarkInUse();
        return info.meshFilter;
    }

    public static MeshRenderer ObtainMeshRenderer(UIElement element, int batchingGroup)
    {
        var info = GetMeshInfo(element);
        info.MarkInUse();
        info.batchingGroup = batchingGroup;
        return info.meshRenderer;
    }

    /// <summary>
    /// Unlike the Obtain methods, this creates no entry for an element that has none.
    /// </summary>
    public static void CancelMeshComponentDestruction(UIElement element) => MeshInfo.GetValueOrDefault(element)?.MarkInUse();

    public static void ReleaseMeshInfo(UIElement element, bool immediate)
    {
        if (!MeshInfo.TryGetValue(element, out var info))
        {
            return;
        }

        info.inUse = false;
        if (immediate)
        {
            MeshInfo.Remove(element);
            info.DestroyComponents();
        }
    }

    private static void ReleaseIdleMeshComponents()
    {
        foreach (var (element, info) in MeshInfo)
        {
            // The count goes up by one per pass, so an unused entry goes on the sixth. The null
            // test catches destroyed elements, since a key cannot be a null reference.
            if (element == null || (!info.inUse && ++info.timeout >= IdleFramesBeforeRelease))
            {
                // Dictionary allows Remove during enumeration, but adding an entry in this loop
                // would make it throw.
                ReleaseMeshInfo(element!, immediate: true);
            }
        }
    }

    /// <summary>The components with which one element draws its mesh.</summary>
    public sealed class MeshComponentInfo(UIElement element)
    {
        public readonly MeshHolder meshFilter = Helper.GetOrAddComponent<MeshHolder>(element);
        public readonly MeshRenderer meshRenderer = Helper.GetOrAddComponent<MeshRenderer>(element);
        public bool inUse;
        public int timeout;
        public int batchingGroup = -1;

        internal void MarkInUse()
        {
            inUse = true;
            timeout = 0;
        }

        internal void DestroyComponents()
        {
            if (meshRenderer != null)
            {
                // Unhooks the material first, as is done with the mesh below; only the components
                // are destroyed here.
                meshRenderer.SharedMaterial = null;
                meshRenderer.DestroyNow();
            }

            if (meshFilter != null)
            {
                meshFilter.Mesh = null;
                meshFilter.DestroyNow();
            }
        }
    }
}
