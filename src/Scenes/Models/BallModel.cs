/*
 * Builds the ball on the first read of Mesh and hands that same mesh to later readers. Twelve
 * hubs, the corners of an icosahedron, drive both kinds of face: a pentagon round each hub and a
 * hexagon for each triangle of neighbouring hubs. NeighboursInTurn orders the hubs round one hub,
 * and Corner cuts each edge and pushes the cut out to Radius.
 */
namespace Fieldora.Scenes;

/// <summary>The football: twelve dark pentagons among twenty white hexagons.</summary>
public static class BallModel
{
    public const float Radius = 0.245f;

    private const float GoldenRatio = 1.618034f;
    /// <summary>
    /// Neighbouring hubs lie 2 apart and the next nearest about 3.24, so this limit picks five
    /// neighbours with room for rounding.
    /// </summary>
    private const float EdgeLength = 2.01f;

    public static Mesh Mesh => field ??= Build();

    private static Mesh Build()
    {
        Vector3[] hubs =
        [
            .. from near in new[] { -1f, 1f }
               from far in new[] { -GoldenRatio, GoldenRatio }
               from hub in new Vector3[] { new(0, near, far), new(near, far, 0), new(far, 0, near) }
               select hub,
        ];
        var model = new BoxModel();
        foreach (Vector3 hub in hubs)
        {
            Vector3[] around = NeighboursInTurn(hub, hubs);
            model.FaceTowards(hub, Colour.Hex(0x1B2440), Array.ConvertAll(around, next => Corner(hub, next)));
            for (int i = 0; i < around.Length; i++)
            {
                (Vector3 left, Vector3 right) = (around[i], around[(i + 1) % around.Length]);
                // Three hubs meet in each triangle; only the one with the lowest index draws it,
                // or the hexagon would be added three times.
                if (Array.IndexOf(hubs, hub) < Math.Min(Array.IndexOf(hubs, left), Array.IndexOf(hubs, right)))
                {
                    // Brighter than white, so that the shaded side still stands out from the grass.
                    model.FaceTowards(
                        hub, Colour.White.Shaded(1.2f),
                        Corner(hub, left), Corner(left, hub), Corner(left, right),
                        Corner(right, left), Corner(right, hub), Corner(hub, right));
                }
            }
        }

        return model.ToMesh("Ball");
    }

    private static Vector3 Corner(Vector3 hub, Vector3 towards) => Maths.Lerp(hub, towards, 1f / 3).Normalised * Radius;

    private static Vector3[] NeighboursInTurn(Vector3 hub, Vector3[] hubs)
    {
        // With the hub turned to point up, the angle about y sorts its neighbours so that
        // consecutive ones are neighbours themselves.
        Quaternion upright = Quaternion.FromTo(hub, Vector3.Up);
        return
        [
            .. hubs.Where(other => other != hub && Vector3.Distance(other, hub) < EdgeLength)
                .OrderBy(other => MathF.Atan2((upright * other).X, (upright * other).Z)),
        ];
    }
}
