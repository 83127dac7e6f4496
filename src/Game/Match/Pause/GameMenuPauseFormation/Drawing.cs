/*
 * Redraws the small pitch from the choice held in shown. RefreshFormation writes the two figures,
 * then pairs icons with players by index and switches off the spare icons. DrawPlayer places an
 * icon and wipes its old lines, and for the selected player alone goes on to DrawAreas, which
 * fills three line drawers found under the icon.
 */
namespace Fieldora;

// The small pitch: an icon for every player, and the selected player's areas.
public sealed partial class GameMenuPauseFormation
{
    private const float LineThickness = 2;

    private static readonly Colour ClampColour = new(0, 0, 0.8f, 0.2f);

    /// <summary>
    /// The choice on display. OnFrame compares the controls with it, and it must be set before
    /// RefreshFormation, which draws from it.
    /// </summary>
    private Choice shown;

    public void RefreshFormation()
    {
        this.Part<UITextBlock>("TextBlock:Depth").ForceText = FormattableString.Invariant($"DEPTH\n{shown.Depth:F3}");
        this.Part<UITextBlock>("TextBlock:Aggro").ForceText = FormattableString.Invariant($"AGGRO\n{shown.Aggro:F3}");
        Transform icons = this.Part<UIGrid>("Grid:Formation").Transform.Find("Players")!;
        for (int i = 0; i < icons.ChildCount; i++)
        {
            Transform icon = icons.GetChild(i);
            icon.SceneObject.SetActive(i < plrs.Count);
            if (i < plrs.Count)
            {
                DrawPlayer(plrs[i], icon);
            }
        }
    }

    private static LineDrawGR Drawer(Transform icon, string name) => icon.Find(name)!.GetComponent<LineDrawGR>()!;

    /// <summary>The corners of a rectangle given as min x, min y, max x, max y.</summary>
    private static Vector3[] CornersOf(Vector4 area) =>
        [new(area.X, area.Y, 0), new(area.Z, area.Y, 0), new(area.Z, area.W, 0), new(area.X, area.W, 0)];

    private void DrawPlayer(Player player, Transform icon)
    {
        Vector3 spot = TeamSetup.GetPosition(shown.Formation, player.formationIndex, team.endAttack == 1);
        // The drawing is flat, so the pitch's z becomes the icon's y.
        icon.LocalPosition = new Vector3(spot.X, spot.Z, 0);
        // Cleared for unselected players too, since the selection may just have left this icon.
        foreach (LineDrawGR drawer in icon.GetComponentsInChildren<LineDrawGR>())
        {
            drawer.Clear();
        }

        if (player == shown.Player)
        {
            DrawAreas(player.aiTactics, icon);
        }
    }

    private void DrawAreas(AITactics tactics, Transform icon)
    {
        AITactics.InnerOuterAreas areas = tactics.Area(shown.Depth, force: true, forMenu: true);
        Vector3 band = tactics.AreaClamp(forMenu: true);
        // The clamp band takes its width from the outer area when band.Z is below 1, otherwise
        // from the inner one.
        Vector4 span = band.Z < 1 ? areas.outer : areas.inner;
        var clamp = new LineDrawGR.RectParams
        {
            x = (span.X + span.Z) / 2,
            y = band.X + band.Y / 2,
            w = span.Z - span.X,
            h = band.Y,
            color = ClampColour,
        };
        Drawer(icon, "Clamp").CreateFilledRect(clamp, true, true);
        Drawer(icon, "OuterArea").CreatePoly(CornersOf(areas.outer), LineThickness, Colour.Red, true, loop: true, newMesh: true);

        LineDrawGR inner = Drawer(icon, "InnerArea");
        Vector3[] corners = CornersOf(areas.inner);
        inner.CreatePoly(corners, LineThickness, Colour.Green, true, loop: true, newMesh: true);
        // Both diagonals of the inner area, and a line from the icon to the area's centre, found
        // as the midpoint of two opposite corners.
        Vector3[][] guides =
            [[corners[0], corners[2]], [corners[1], corners[3]], [icon.LocalPosition, (corners[0] + corners[2]) / 2]];
        foreach (Vector3[] guide in guides)
        {
            // Passing false for newMesh adds to the outline drawn above; true would erase it.
            inner.CreatePoly(guide, LineThickness, Colour.Green, true, loop: false, newMesh: false);
        }
    }
}
