/*
 * Collects a camera's debug lines into lists, turns them into one line mesh and has the painter
 * draw it. The lists are empty again after each flush.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>
/// Draws the debug lines: all of them for the main camera, and for any camera those added when it is announced as drawn.
/// </summary>
internal sealed class DebugLinePainter(Painter painter)
{
    private readonly Material material = new("Kivo/Unlit/Overlay");
    private readonly Mesh mesh = new("Debug lines");
    private readonly List<Vector3> ends = [];
    private readonly List<Colour> colours = [];
    private readonly List<int> indices = [];

    public void Draw(Camera camera, in View view)
    {
        int standing = DebugDraw.Lines.Count;
        // Listeners may add lines here, which land after the standing ones. With 3 standing and 2
        // added, the main camera draws all 5 and another camera only the last 2.
        camera.NotifyDrawn();
        for (int i = camera == Camera.Main ? 0 : standing; i < DebugDraw.Lines.Count; i++)
        {
            DebugLine line = DebugDraw.Lines[i];
            // The indices come first, while the count of ends still gives the place of this line's
            // first end.
            indices.AddRange(ends.Count, ends.Count + 1);
            ends.AddRange(line.From, line.To);
            colours.AddRange(line.Colour, line.Colour);
        }

        // Drops the lines added for this camera, so that the next one does not show them.
        DebugDraw.Truncate(standing);
        if (ends.Count > 0)
        {
            Flush(view);
        }
    }

    private void Flush(in View view)
    {
        mesh.Vertices = CollectionsMarshal.AsSpan(ends);
        mesh.Colours = CollectionsMarshal.AsSpan(colours);
        mesh.Triangles = CollectionsMarshal.AsSpan(indices);
        painter.Draw(mesh, material, view, PrimitiveType.Lines);
        ends.Clear();
        colours.Clear();
        indices.Clear();
    }
}
