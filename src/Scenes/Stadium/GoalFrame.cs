/*
 * Builds a goal as two visible meshes and two collider meshes under one object. Posts makes the
 * uprights and the crossbar for both uses, with a thicker radius and a deeper foot for the
 * collider. NetPanels gives the four faces of the net, from which come the net collider, the thin
 * stays of the frame and the fine grid of the visible net. The visible meshes are built on first
 * use and then shared by all goals, while the colliders are built anew for each.
 */
using System.Runtime.InteropServices;
using static Fieldora.Scenes.Ground;

namespace Fieldora.Scenes;

/// <summary>A goal: its frame, its net and a collider for each. It is modelled with the net towards +z.</summary>
internal static class GoalFrame
{
    private const float PostRadius = 0.13f;

    // Only the ball's centre is tested against the frame, so the collider takes in some of the ball's own girth.
    private const float PostColliderRadius = 0.22f;

    // A flat shot dips a little into the grass, and must not pass under the net.
    private const float ColliderFoot = -1;
    /// <summary>
    /// Lower than GoalHeight, so the roof falls by 0.4 from the crossbar to the back.
    /// </summary>
    private const float BackHeight = 2.4f;
    private const float CordSpacing = 0.36f;
    private const float VertexSpacing = 0.45f;

    private static Mesh Frame => field ??= BuildFrame();

    private static Mesh Net => field ??= BuildNet();

    /// <summary>Builds the goal at the end whose z has the given sign.</summary>
    public static SceneObject Build(string name, Transform parent, float end)
    {
        var goal = new SceneObject(name, parent) { Layer = Layers.GoalColTest };
        // The turn points the model's +z away from the pitch at either end, so that the net lies
        // behind the goal line. The goal is the same on its left and right, so the half turn at
        // the -z end changes nothing else.
        goal.Transform.SetLocalPose(new Vector3(0, 0, end * HalfLength), Quaternion.LookRotation(Vector3.Forward * end));
        goal.AddComponent<MeshCollider>().Mesh = Posts(PostColliderRadius, ColliderFoot).ToMesh("GoalPosts");
        goal.AddComponent<MeshCollider>().Mesh =
            NetPanels(ColliderFoot).Aggregate(new BoxModel(), (model, panel) => model.Face(Colour.White, panel)).ToMesh("GoalNet");
        Shapes.Show("Frame", goal.Transform, Frame).ReceiveShadows = false;
        Shapes.Show("Net", goal.Transform, Net, new Material("Kivo/GoalNets"));
        return goal;
    }

    /// <summary>
    /// The foot is the height at which the uprights start: 0 for the visible frame and below the
    /// ground for the collider.
    /// </summary>
    private static BoxModel Posts(float radius, float foot)
    {
        const int Sides = 8;
        Colour paint = Colour.White.Shaded(1.15f);
        // The bar reaches one radius past the centre line of each post, so it covers the full
        // width of their tops. At a radius of 0.13 it ends at 4.73.
        var corner = new Vector3(GoalHalfWidth + radius, GoalHeight, 0);
        BoxModel model = new BoxModel().Rod(corner with { X = -corner.X }, corner, radius, paint, Sides);
        foreach (float side in Signs)
        {
            model.Rod(new(side * GoalHalfWidth, foot, 0), new(side * GoalHalfWidth, GoalHeight, 0), radius, paint, Sides);
        }

        return model;
    }

    private static Mesh BuildFrame()
    {
        const float StayRadius = 0.06f;
        Colour stay = Colour.Hex(0xC9D6E6);
        BoxModel model = Posts(PostRadius, 0);
        // Lifting the panels by the radius of a stay lets the lowest stays rest on the ground
        // instead of sinking halfway into it.
        foreach (Vector3[] panel in NetPanels(StayRadius))
        {
            for (int i = 0; i < panel.Length; i++)
            {
                // The remainder joins the last corner to the first. The stays along the goal line
                // run inside the thicker posts and bar and do not show.
                model.Rod(panel[i], panel[(i + 1) % panel.Length], StayRadius, stay);
            }
        }

        return model.ToMesh("Frame");
    }

    /// <summary>The corners of the roof, the back and the two sides.</summary>
    private static IEnumerable<Vector3[]> NetPanels(float foot)
    {
        // Each panel has four corners in order around its rim. BuildFrame walks that rim, and
        // BuildNet needs corners 0 to 1 and 3 to 2 to run the same way, or its grid would twist.
        const float Half = GoalHalfWidth;
        yield return
        [
            new(-Half, GoalHeight, 0), new(Half, GoalHeight, 0), new(Half, BackHeight, GoalDepth), new(-Half, BackHeight,
            GoalDepth),
        ];
        yield return
        [
            new(-Half, foot, GoalDepth), new(Half, foot, GoalDepth), new(Half, BackHeight, GoalDepth), new(-Half, BackHeight,
            GoalDepth),
        ];
        foreach (float side in Signs)
        {
            float x = side * Half;
            yield return [new(x, foot, 0), new(x, foot, GoalDepth), new(x, BackHeight, GoalDepth), new(x, GoalHeight, 0)];
        }
    }

    private static Mesh BuildNet()
    {
        (List<Vector3> points, List<Vector2> cords, List<int> indices) = ([], [], []);
        foreach (Vector3[] panel in NetPanels(0))
        {
            // The back measures 9.2 by 2.4, which gives 21 columns and 6 rows, or 22 * 7 = 154
            // points.
            var size = new Vector2(Vector3.Distance(panel[0], panel[1]), Vector3.Distance(panel[1], panel[2]));
            (int columns, int rows) = (Maths.CeilToInt(size.X / VertexSpacing), Maths.CeilToInt(size.Y / VertexSpacing));
            for (int i = 0; i < (columns + 1) * (rows + 1); i++)
            {
                var share = new Vector2((float)(i % (columns + 1)) / columns, (float)(i / (columns + 1)) / rows);
                // The last point of a row and the whole last row begin no cell. The indices are
                // taken before the point is added, so its own index is the present count, and the
                // point above it follows one row later.
                if (share.X < 1 && share.Y < 1)
                {
                    (int here, int above) = (points.Count, points.Count + columns + 1);
                    indices.AddRange(here, above, above + 1, here, above + 1, here + 1);
                }

                points.Add(Maths.Lerp(Maths.Lerp(panel[0], panel[1], share.X), Maths.Lerp(panel[3], panel[2], share.X), share.Y));
                // Rounding fits a whole number of meshes into each panel, so no cord is cut at its
                // rim: the back gets 26 by 7.
                cords.Add(share * Vector2.Round(size / CordSpacing));
            }
        }

        // The red of each vertex holds its slack. It is 0 on the goal line, and from 1 behind it
        // rises from 0.3 at the ground to 1 at a height of 0.35.
        return new Mesh("Net")
        {
            Vertices = CollectionsMarshal.AsSpan(points),
            Uv = CollectionsMarshal.AsSpan(cords),
            Colours = points.Select(point => Colour.White with { R = Slack(point) }).ToArray(),
            Triangles = CollectionsMarshal.AsSpan(indices),
        };
    }

    /// <summary>The net is tied to the frame and pegged to the ground.</summary>
    private static float Slack(Vector3 point) => Maths.Clamp01(point.Z) * Maths.Clamp01(0.3f + (2 * point.Y));
}
