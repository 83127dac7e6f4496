/*
 * Builds the terraces, their crowd and the roofs around the pitch as a list of meshes, which is
 * made on first use and kept. BuildAll cuts seven runs of terrace into sections, and BuildSection
 * fills each with steps, an aisle and spectators. BuildRoofs closes the ring behind the last rows
 * with four walls and roofs. Each run must go from left to right as seen from the pitch, because
 * Facing derives the outward direction from it. One Scatter passes through the sections in turn,
 * so a change to one alters the crowd in those that follow.
 */
using static Fieldora.Scenes.Ground;

namespace Fieldora.Scenes;

/// <summary>The terraces and their roofs on all four sides, in sections so that only those in view are drawn.</summary>
internal static class Stands
{
    public const float SideFront = SideBoundary + 1.4f;

    private const float EndFront = EndBoundary + 1.6f;

    // Further back, or the front row would stand in the way of the boards.
    private const float NearFront = EndFront + 0.5f;
    private const float WalkwayDepth = 1.2f;
    private const float TunnelSideGap = 4;
    private const float DugoutsEnd = 15;
    private const float SectionLength = 11;
    private const float AisleWidth = 1.1f;
    private const float Attendance = 0.9f;
    private const int Rows = 6;
    private const float RoofHeight = 5;
    private const float RoofDepth = 24;
    private const float RoofPanelWidth = 2.6f;

    private static readonly Colour Concrete = Colour.Hex(0x3A4F86);
    private static readonly Colour Steps = Colour.Hex(0xB4C2DE);
    /// <summary>
    /// Down and forward in equal parts, as the camera looks.
    /// </summary>
    private static readonly Vector3 Sight = new Vector3(0, -1, 1).Normalised;

    // Spectators at the sides are turned part of the way towards the camera, so that their faces show.
    private static readonly Terrace Left = new(RowDepth: 1.05f, Rise: 0.4f, SeatWidth: 1.55f, Turn: -48);
    /// <summary>
    /// Derived from Left so that the row depths stay equal; the corners are worked out from Left's
    /// depth for both sides.
    /// </summary>
    private static readonly Terrace Right = Left with { Turn = -Left.Turn };
    private static readonly Terrace Far = new(RowDepth: 1.05f, Rise: 0.45f, SeatWidth: 1, Turn: 0);
    private static readonly Terrace Near = new(RowDepth: 1.6f, Rise: 0.2f, SeatWidth: 1, Turn: 0);

    /// <summary>
    /// Steps, walls and roofs share this material with the crowd. Spectator clears its marks after
    /// each person, so these parts carry none.
    /// </summary>
    private static Material Swaying => field ??= new Material("Kivo/Crowd");

    private static Mesh[] Sections => field ??= [.. BuildAll(), .. BuildRoofs()];

    public static void Build(Transform parent)
    {
        foreach (Mesh section in Sections)
        {
            Shapes.Show("Stand", parent, section, Swaying).ReceiveShadows = false;
        }
    }

    private static IEnumerable<Mesh> BuildAll()
    {
        // The ends reach as far out as the back of the sides' last row: 34.4 + 6 * 1.05 = 40.7.
        float corner = SideFront + (Rows * Left.RowDepth);
        // The stands beside the tunnel start two rows further back, at 36.5, to leave room for the
        // dugouts.
        float behindDugouts = SideFront + (2 * Right.RowDepth);
        var scatter = new Scatter(11);
        (Terrace Terrace, Vector3 From, Vector3 To)[] runs =
        [
            (Far, new(-corner, 0, EndFront), new(corner, 0, EndFront)),
            (Near, new(corner, 0, -NearFront), new(-corner, 0, -NearFront)),
            (Left, new(-SideFront, 0, -NearFront), new(-SideFront, 0, EndFront)),
            (Right, new(SideFront, 0, EndFront), new(SideFront, 0, DugoutsEnd)),
            (Right, new(behindDugouts, 0, DugoutsEnd), new(behindDugouts, 0, TunnelSideGap)),
            (Right, new(behindDugouts, 0, -TunnelSideGap), new(behindDugouts, 0, -DugoutsEnd)),
            (Right, new(SideFront, 0, -DugoutsEnd), new(SideFront, 0, -NearFront)),
        ];
        foreach ((Terrace terrace, Vector3 from, Vector3 to) in runs)
        {
            // Sections are fitted to the run, so their length only comes near SectionLength. The
            // far run of 81.4 gets 7 sections of about 11.63, and the left one of 120.7 gets 11 of
            // about 10.97.
            int count = Maths.RoundToInt(Vector3.Distance(from, to) / SectionLength);
            for (int i = 0; i < count; i++)
            {
                yield return BuildSection(terrace, Maths.Lerp(from, to, (float)i / count), (to - from) / count, scatter);
            }
        }
    }

    private static IEnumerable<Mesh> BuildRoofs()
    {
        float side = SideFront + (Rows * Left.RowDepth);
        float far = EndFront + (Rows * Far.RowDepth);
        float near = -NearFront - (Rows * Near.RowDepth);
        // The corners go round in the order far left, far right, near right, near left, so that
        // each step to the next is again a run from left to right. The remainder closes the ring.
        Vector3[] corners = [new(-side, 0, far), new(side, 0, far), new(side, 0, near), new(-side, 0, near)];
        return corners.Select((corner, index) => BuildRoof(corner, corners[(index + 1) % corners.Length] - corner));
    }

    /// <summary>The wall behind a stand's last row and the roof beyond it, which also covers the corner on its right.</summary>
    private static Mesh BuildRoof(Vector3 start, Vector3 run)
    {
        var model = new BoxModel { ViewDirection = Sight };
        using BoxModel.Placement placed = model.At(start, Facing(run));
        float length = run.Length();
        model.Block(Vector3.Zero, new(length, RoofHeight, RoofDepth), Concrete.Shaded(0.7f));
        // The red edge stands half a unit in front of the wall and 0.1 above the roof panels.
        model.Block(new(0, RoofHeight - 0.5f, -0.5f), new(length, RoofHeight + 0.2f, 0), Palette.Red);

        // The extra RoofDepth carries the panels over the corner, and the next roof begins beyond
        // it. The far roof covers 81.4 + 24 = 105.4 with 41 panels of about 2.57.
        int panels = Maths.RoundToInt((length + RoofDepth) / RoofPanelWidth);
        float width = (length + RoofDepth) / panels;
        for (int panel = 0; panel < panels; panel++)
        {
            model.Block(new(panel * width, RoofHeight, 0), new((panel + 1) * width, RoofHeight + 0.1f, RoofDepth),
                panel % 2 == 0 ? Steps : Steps.Shaded(0.86f));
        }

        return model.ToMesh("Roof");
    }

    /// <summary>
    /// Turns a model so that its +x follows the run and its +z points away from the pitch. A run
    /// towards +x needs no turn, and one towards -z a quarter turn.
    /// </summary>
    private static Vector3 Facing(Vector3 run) => Quaternion.LookRotation(Vector3.Cross(run, Vector3.Up)).EulerAngles;

    /// <summary>A section that runs from left to right as seen from the pitch, and begins with an aisle.</summary>
    private static Mesh BuildSection(Terrace terrace, Vector3 start, Vector3 run, Scatter scatter)
    {
        var model = new BoxModel { ViewDirection = Sight };
        using BoxModel.Placement placed = model.At(start, Facing(run));
        float length = run.Length();
        // The fraction is dropped, and the seats are then spread over the whole width beside the
        // aisle. A far section of 11.63 has room for 10, a left one of 10.97 for 6.
        int seats = (int)((length - AisleWidth) / terrace.SeatWidth);
        Colour colours = Spectator.SectionColour(scatter);
        // The walkway reaches in under the hoardings, so no gap shows between them and the first
        // row.
        model.Block(new(0, 0, -WalkwayDepth), new(length, 0.05f, 0), Concrete.Shaded(0.7f));
        for (int row = 0; row < Rows; row++)
        {
            (float front, float floor) = (row * terrace.RowDepth, (row + 1) * terrace.Rise);
            float stripe = row % 2 == 0 ? 1 : 0.86f;
            // Each step is a solid block from the ground up to its floor, and even the first row
            // stands one rise high.
            model.Block(new(0, 0, front), new(AisleWidth, floor, front + terrace.RowDepth), Steps.Shaded(stripe));
            model.Block(new(AisleWidth, 0, front), new(length, floor, front + terrace.RowDepth), Concrete.Shaded(stripe));
            for (int seat = 0; seat < seats; seat++)
            {
                // Odd rows stand 0.3 of a seat further along than even ones, so that people look
                // between those in front.
                float along = Maths.Lerp(AisleWidth, length, (seat + (row % 2 == 0 ? 0.35f : 0.65f)) / seats);
                // An empty place uses up this one draw, a taken one several more, so changing
                // Attendance reshuffles the crowd.
                if (scatter.Next() < Attendance)
                {
                    using BoxModel.Placement standing =
                        model.At(new(along, floor, front + (terrace.RowDepth / 2)), new(0, terrace.Turn + scatter.Within(10), 0));
                    Spectator.AddFan(model, colours, scatter);
                }
            }
        }

        return model.ToMesh("Stand");
    }

    /// <summary>
    /// RowDepth and Rise are the measures of one row, and Turn is in degrees, added to the
    /// direction that the section already faces.
    /// </summary>
    private sealed record Terrace(float RowDepth, float Rise, float SeatWidth, float Turn);
}
