namespace Engine;

/// <summary>One sub-mesh with its material, and what decides its turn.</summary>
public readonly record struct DrawItem(
    Renderer Renderer, Mesh Mesh, int SubMesh, Material Material, int Queue, float Distance, int TreeOrder);
