namespace Fieldora;

/// <summary>The points of several named shapes, one shape after another.</summary>
public sealed class VoxelUtil : Component
{
    public string[] objNames = ["Empty"];
    public Vector3[] objPositions = [Vector3.Zero];

    /// <summary>Where each shape's points begin.</summary>
    public int[] objArrayIndexes = [-1];

    /// <summary>A copy of a shape's points, or null for an unknown name.</summary>
    public Vector3[]? GetObjPositions(string name)
    {
        int shape = Array.IndexOf(objNames, name);
        if (shape < 0)
        {
            return null;
        }

        int end = shape + 1 < objArrayIndexes.Length ? objArrayIndexes[shape + 1] : objPositions.Length;
        return objPositions[Math.Max(0, objArrayIndexes[shape])..end];
    }
}
