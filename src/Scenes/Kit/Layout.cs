using System.Globalization;

namespace Fieldora.Scenes;

/// <summary>
/// The parts that every screen is made of. Each method gives a detached element, so a screen is one nested expression;
/// depths, layers and cameras are settled here. Null children are left out.
/// </summary>
public static partial class Kit
{
    public const int Margin = 24;
    public const int Gap = 16;
    public const int SmallGap = 8;

    public static T Element<T>(string name) where T : UIElement, new() => new SceneObject(name).AddComponent<T>();

    /// <summary>Lengths are written "96 * 2* auto": fixed, shares of the rest, or fitted. Children go where InCell put them.</summary>
    public static UIGrid Grid(string name, string rows, string columns, params IEnumerable<UIElement?> children)
    {
        UIGrid grid = Element<UIGrid>(name).Holding(children);
        grid.RowDefinitions = [.. Lengths(rows).Select(length => new UIGridRow { Height = length })];
        grid.ColumnDefinitions = [.. Lengths(columns).Select(length => new UIGridColumn { Width = length })];
        return grid;
    }

    /// <summary>One child to each row, in order; a null leaves its row empty.</summary>
    public static UIGrid Rows(string name, string heights, params IEnumerable<UIElement?> children) =>
        Grid(name, heights, "*", children.Select((child, row) => child?.InCell(row, 0)));

    /// <summary>One child to each column, in order; a null leaves its column empty.</summary>
    public static UIGrid Columns(string name, string widths, params IEnumerable<UIElement?> children) =>
        Grid(name, "*", widths, children.Select((child, column) => child?.InCell(0, column)));

    /// <summary>Children share one slot, each drawn and touched in front of everything before it.</summary>
    public static UIGrid Layered(string name, params IEnumerable<UIElement?> children)
    {
        UIGrid grid = Grid(name, "*", "*", children);
        int front = 0;
        foreach (Transform child in grid.Transform.Children)
        {
            child.GetComponent<UIElement>()!.Raised(front);
            front = Thickness(child);
        }

        return grid;
    }

    /// <summary>Children one below another, each as high as it asks; a collapsed one takes no room.</summary>
    public static UIStackPanel Stack(string name, int gap, params IEnumerable<UIElement?> children) =>
        Line(name, UIStackPanel.OrientationType.Vertical, children, margin => margin.Top += gap);

    /// <summary>Children side by side, each as wide as it asks.</summary>
    public static UIStackPanel Strip(string name, int gap, params IEnumerable<UIElement?> children) =>
        Line(name, UIStackPanel.OrientationType.Horizontal, children, margin => margin.Left += gap);

    /// <summary>Scrolls with inertia and no bar, clipping its content.</summary>
    public static UIScrollViewer ScrollList(string name, UIElement content, bool horizontal = false)
    {
        const UIScrollViewer.ScrollBarVisibilityType scrolls = UIScrollViewer.ScrollBarVisibilityType.Hidden;
        const UIScrollViewer.ScrollBarVisibilityType still = UIScrollViewer.ScrollBarVisibilityType.Disabled;
        UIScrollViewer viewer = Element<UIScrollViewer>(name).Raised(1).Holding(content.Raised(1));
        (viewer.HorizontalScrollBarVisibility, viewer.VerticalScrollBarVisibility) = horizontal ? (scrolls, still) : (still, scrolls);
        return viewer;
    }

    /// <summary>A striped line of a table; the user's own line stands out.</summary>
    public static UIBorder TableRow(string name, int index, UIElement cells, bool highlighted = false) =>
        Plate(name, highlighted ? Palette.Blue : Palette.Slate.WithAlpha(index % 2 == 0 ? 0.5f : 0.25f),
            cells.Spaced(SmallGap, 0, SmallGap, 0))
            .Spaced(0, 2, 0, 2);

    private static UIStackPanel Line(
        string name, UIStackPanel.OrientationType way, IEnumerable<UIElement?> children, Action<Inset> part)
    {
        UIStackPanel panel = Element<UIStackPanel>(name).Holding(children);
        panel.Orientation = way;
        foreach (Transform child in panel.Transform.Children.Skip(1))
        {
            part(child.GetComponent<UIElement>()!.Margin);
        }

        return panel;
    }

    private static int Thickness(Transform node) =>
        node.GetComponent<UIElement>() is { } element ? element.ZIndex + node.Children.Select(Thickness).DefaultIfEmpty().Max() : 0;

    private static IEnumerable<UIGridLength> Lengths(string text) => text.Split(' ').Select(word => word switch
    {
        "auto" => UIGridLength.Auto,
        "*" => new UIGridLength(1, UIGridUnitType.Star),
        [.. var share, '*'] => new UIGridLength(float.Parse(share, CultureInfo.InvariantCulture), UIGridUnitType.Star),
        _ => new UIGridLength(float.Parse(word, CultureInfo.InvariantCulture)),
    });
}
