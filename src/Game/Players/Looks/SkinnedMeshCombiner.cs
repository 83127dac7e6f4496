/*
 * Merges the skinned renderers below a parent into one, with a sub-mesh for each group of
 * materials that can be shared. Combine feeds each source to a MergedMesh, which appends its
 * vertices and bones and sorts its triangles by material. Skin, hair and eye colours are written
 * into the vertices, so those materials can share across footballers; shoes and cloth share only
 * when their colours agree. Last, the baked shaders are swapped in and the mesh is bound to a new
 * renderer.
 */
using System.Runtime.InteropServices;

namespace Fieldora;

/// <summary>
/// Merges a side's footballers into one skinned mesh, baking their own colours into it so that materials can be shared.
/// </summary>
public static class SkinnedMeshCombiner
{
    /// <summary>
    /// The order matters: hair blends between neighbours, shoes compare only the first, and cloth
    /// compares the first four.
    /// </summary>
    private static readonly string[] ColourNames = ["_Color1", "_Color2", "_Color3", "_Color4", "_Color5", "_Color6"];

    /// <summary>
    /// Gives <paramref name="combinedGO"/> one renderer for all those below <paramref name="parent"/>, which it destroys.
    /// </summary>
    public static void Combine(SceneObject combinedGO, SceneObject parent)
    {
        var merged = new MergedMesh(combinedGO.Transform);
        foreach (SkinnedRenderer source in parent.GetComponentsInChildren<SkinnedRenderer>(includeInactive: true))
        {
            // An appendage that was replaced this frame is still in the tree.
            if (source != null && source.Mesh is { } mesh)
            {
                merged.Add(source, mesh);
                source.SceneObject.Destroy();
            }
        }

        foreach (Material material in merged.Materials)
        {
            // Done only after the sources are merged, because matching and baking go by the shader
            // names the materials came with.
            material.Shader = BakedVariant(material) ?? material.Shader;
        }

        SkinnedRenderer renderer = combinedGO.AddComponent<SkinnedRenderer>();
        // Material 0 draws sub-mesh 0 and so on, as MergedMesh keeps both lists in step.
        renderer.SharedMaterials = [.. merged.Materials];
        renderer.Bind(merged.ToMesh(combinedGO.Name), [.. merged.Bones]);
        renderer.UpdateWhenOffscreen = true;
        renderer.ReceiveShadows = false;
        renderer.UseLightProbes = false;
    }

    /// <summary>The index of the first material that <paramref name="mat"/> can share a sub-mesh with, or -1.</summary>
    public static int FindMaterialInList(List<Material> matList, Material mat) => matList.FindIndex(listed =>
        listed.Shader == mat.Shader && mat.Shader.Name switch
        {
            CharacterShaders.Shoes => SameColours(listed, mat, 1),
            CharacterShaders.Cloth => SameColours(listed, mat, 4),
            _ => NeedsVertBake(mat),
        });

    /// <summary>
    /// Decides both that a material's colours go into the vertices and that it may share with
    /// another of the same shader whatever their colours are.
    /// </summary>
    public static bool NeedsVertBake(Material mat) =>
        mat.Shader.Name is CharacterShaders.Skin or CharacterShaders.Hair or CharacterShaders.Eyes;

    /// <summary>The colour that a material gives a vertex whose own red channel is <paramref name="key"/>.</summary>
    internal static Colour BakedColour(Material material, float key) => material.Shader.Name switch
    {
        CharacterShaders.Skin => material.GetColour("_Color2"),
        CharacterShaders.Eyes => key == 1 ? Colour.White : material.GetColour("_Color1"),
        _ => HairColour(material, key),
    };

    private static Colour HairColour(Material material, float key)
    {
        // Turns the key into a position on the ramp: 0.53 lies at about 0.5, halfway between
        // _Color1 and _Color2.
        float place = (key - CharacterShaders.HairRampStart) / CharacterShaders.HairRampStep;
        // Capped at 4 so that the next colour exists: a key of 0.8 lies at about 5 and so blends
        // from _Color5 all the way to _Color6.
        int below = Math.Clamp(Maths.FloorToInt(place), 0, ColourNames.Length - 2);
        return Maths.Lerp(material.GetColour(ColourNames[below]), material.GetColour(ColourNames[below + 1]), place - below);
    }

    private static bool SameColours(Material first, Material second, int count) =>
        ColourNames.Take(count).All(name => first.GetColour(name) == second.GetColour(name));

    private static Shader? BakedVariant(Material material) => material.Shader.Name switch
    {
        CharacterShaders.Skin => _Global.Instance.characterSkinBaked,
        CharacterShaders.Hair => _Global.Instance.characterHairBaked,
        CharacterShaders.Eyes => _Global.Instance.characterEyesBaked,
        _ => null,
    };

    /// <summary>
    /// The vertex lists run in parallel, one entry per vertex, and so do triangles and Materials,
    /// one entry per sub-mesh. Bones holds the bones of each source in turn, without merging equal
    /// ones.
    /// </summary>
    private sealed class MergedMesh(Transform space)
    {
        private readonly List<Vector3> vertices = [];
        private readonly List<Vector2> uvs = [];
        private readonly List<Colour> colours = [];
        private readonly List<BoneWeight> weights = [];
        private readonly List<List<int>> triangles = [];

        public List<Material> Materials { get; } = [];

        public List<Transform> Bones { get; } = [];

        public void Add(SkinnedRenderer source, Mesh mesh)
        {
            int firstVertex = vertices.Count;
            Material[] materials = source.Materials;
            // Fills in for a mesh without vertex colours. One baked material is enough to choose
            // default for the whole mesh; the baked sub-meshes then overwrite it.
            Colour uncoloured = materials.Any(NeedsVertBake) ? default : Colour.White;
            for (int i = 0; i < mesh.VertexCount; i++)
            {
                // Goes through world space into the combined object's space, so the footballers
                // keep their places relative to it.
                vertices.Add(space.InverseTransformPoint(source.Transform.TransformPoint(mesh.Vertices[i])));
                uvs.Add(mesh.Uv.IsEmpty ? Vector2.Zero : mesh.Uv[i]);
                colours.Add(mesh.Colours.IsEmpty ? uncoloured : mesh.Colours[i]);
                // Bone numbers move past the bones collected so far, so this must come before
                // Bones.AddRange: with 30 bones collected, bone 2 becomes 32.
                weights.Add(mesh.BoneWeights[i].Shifted(Bones.Count));
            }

            Bones.AddRange(source.Bones);
            // A sub-mesh without a material, or a material without a sub-mesh, is left out.
            for (int subMesh = 0; subMesh < Math.Min(materials.Length, mesh.SubMeshCount); subMesh++)
            {
                AddSubMesh(mesh, subMesh, materials[subMesh], firstVertex);
            }
        }

        public Mesh ToMesh(string name)
        {
            // The spans look straight into the lists, so nothing may be added to them while the
            // mesh reads.
            var mesh = new Mesh(name)
            {
                Vertices = CollectionsMarshal.AsSpan(vertices),
                Uv = CollectionsMarshal.AsSpan(uvs),
                Colours = CollectionsMarshal.AsSpan(colours),
                BoneWeights = CollectionsMarshal.AsSpan(weights),
                SubMeshCount = triangles.Count,
            };
            for (int group = 0; group < triangles.Count; group++)
            {
                mesh.SetTriangles(CollectionsMarshal.AsSpan(triangles[group]), group);
            }

            return mesh;
        }

        private void AddSubMesh(Mesh mesh, int subMesh, Material material, int firstVertex)
        {
            int group = FindMaterialInList(Materials, material);
            if (group < 0)
            {
                // The count before adding is the new group's index; triangles must grow together
                // with Materials to keep it valid.
                group = Materials.Count;
                Materials.Add(material);
                triangles.Add([]);
            }

            bool bake = NeedsVertBake(material);
            foreach (int vertex in mesh.GetTriangles(subMesh))
            {
                // Indices in the source mesh start at 0: vertex 5 of a mesh whose vertices begin
                // at 1000 becomes 1005.
                triangles[group].Add(firstVertex + vertex);
                if (bake)
                {
                    // The key is read from the source mesh, not from the list being written, so a
                    // vertex used by several triangles of a sub-mesh gets the same colour each
                    // time. Without vertex colours the key is 0.
                    colours[firstVertex + vertex] = BakedColour(material, mesh.Colours.IsEmpty ? 0 : mesh.Colours[vertex].R);
                }
            }
        }
    }
}
