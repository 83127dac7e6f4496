namespace Fieldora.Playtest;

// A name may be narrowed by the names of ancestors: "Option:Music/Button:Next".
public sealed partial class Driver
{
    private const float AppearSeconds = 10f;

    /// <summary>Every element that is drawn, with its middle on the screen.</summary>
    public static IEnumerable<UIElement> ShownElements => Shown<UIElement>();

    public static IEnumerable<string> ShownTexts => Shown<UITextBlock>().Select(text => text.RichTextStrippedText);

    /// <summary>The shown elements of one kind, those of the frontmost root first.</summary>
    public static IEnumerable<T> Shown<T>() where T : UIElement => UIRoot.ActiveUIRoots
        .OrderByDescending(root => root.ActiveCamera()?.Depth)
        .SelectMany(root => root.GetComponentsInChildren<T>())
        .Where(IsShown);

    /// <summary>Where the middle of an element is drawn.</summary>
    public static Vector2 PointOf(UIElement element)
    {
        Vector2 fromPivot = element.RenderSize.ToVector() / 2f - element.PivotPoint;
        Vector3 world = element.Transform.TransformPoint(new Vector3(fromPivot.X, -fromPivot.Y, 0f));
        return element.Root!.ActiveCamera()!.WorldToScreenPoint(world).XY;
    }

    /// <summary>The frontmost shown element of that name, if any.</summary>
    public static UIElement? TryFind(string name)
    {
        string[] path = name.Split('/');
        return ShownElements.FirstOrDefault(element =>
            element.Name == path[^1] && path[..^1].All(ancestor => element.SceneObject.Path.Split('/').Contains(ancestor)));
    }

    public static bool Shows(string name) => TryFind(name) != null;

    /// <summary>Waits for the element to be shown.</summary>
    public UIElement Find(string name)
    {
        WaitUntil(() => Shows(name), AppearSeconds, $"'{name}' to show");
        return TryFind(name)!;
    }

    public string TextOf(string name) => ((UITextBlock)Find(name)).RichTextStrippedText;

    /// <summary>Waits for the element to be shown and to come to rest, then clicks where it is drawn.</summary>
    public void Tap(string name) => Tap(Find(name));

    public void Tap(UIElement element)
    {
        Vector2 point = PointOf(element);
        for (int frame = 0; frame < Clock.FramesPerSecond; frame++)
        {
            Step();
            Vector2 before = point;
            point = PointOf(element);
            if (Vector2.Distance(point, before) < 1f)
            {
                break;
            }
        }

        TapAt(point);
    }

    private static bool IsShown(UIElement element) =>
        element.Root != null
        && element.Root.ActiveCamera() is { IsActiveAndEnabled: true }
        && element.GetIsVisibleInHierarchy()
        && element.RenderSize is { Width: > 0f, Height: > 0f }
        && element.Transform.WorldScale.X > 0.1f
        && element.ActiveClipStatus != UIClipper.ClipStatus.Total
        && new Rect(Vector2.Zero, Screen.Size).Contains(PointOf(element));
}
