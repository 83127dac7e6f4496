/*
 * Makes random edits to a live tree and compares it with a copy laid out from scratch, which
 * exposes an edit that fails to invalidate something. Edit draws one action through Pick, and Grow
 * is the action that adds elements. ShownPlaces lists the places of both trees in hierarchy order,
 * and Match compares them pair by pair. Rng is seeded for each run, so a failing seed can be
 * replayed.
 */
using static Kivo.UIElement;

namespace Kivo.Tests;

/// <summary>Layout after edits, against layout from scratch.</summary>
public sealed class InvalidationTests : ScreenTest
{
    [Fact]
    public void AfterAnyEditsATreeIsLaidOutAsAFreshCopyOfItWouldBe()
    {
        // Even seeds run in standard definition and odd ones in high.
        for (int seed = 0; seed < 60; seed++)
        {
            Start(scalar: 1 + (seed % 2));
            Rng.Seed(seed);
            for (int round = 0; round < 25; round++)
            {
                for (int edits = Rng.Range(1, 5); edits > 0; edits--)
                {
                    Edit(Pick(Page.GetComponentsInChildren<UIElement>()));
                }

                Step(2);
                // The root's parent also holds its camera, so this copies a whole screen. It is
                // destroyed before the next round, so copies do not pile up.
                var fresh = Root.Transform.Parent!.SceneObject.Instantiate();
                Step();
                Assert.Equal(ShownPlaces(fresh), ShownPlaces(Root.SceneObject), Match);
                fresh.DestroyNow();
            }
        }
    }

    private static T Pick<T>(params T[] choices) => choices[Rng.Range(0, choices.Length)];

    private static IEnumerable<Rect> ShownPlaces(SceneObject screen) =>
        screen.GetComponentsInChildren<UIElement>().Where(IsShown).Select(PlaceOf);

    // What lies inside an element that is wholly clipped is not placed until it comes into view.
    private static bool IsShown(UIElement element) =>
        element.Visibility == VisibilityType.Visible &&
        (element.Parent is not { } parent || (IsShown(parent) && parent.PreviousClipStatus != UIClipper.ClipStatus.Total));

    /// <summary>
    /// Adds the distances between the top left and bottom right corners, so a wrong size fails as
    /// well as a wrong place.
    /// </summary>
    private static bool Match(Rect a, Rect b) => Vector2.Distance(a.Min, b.Min) + Vector2.Distance(a.Max, b.Max) < 0.1f;

    /// <summary>
    /// Does nothing for an element that cannot take a child, such as a content host that is already
    /// filled.
    /// </summary>
    private static void Grow(UIElement parent)
    {
        if (parent is UIPanel || parent is UIContentHost { Child: null })
        {
            Pick<Action>(
                () => Add<UIGrid>(parent, grid => grid.RowDefinitions = [new() { Height = UIGridLength.Auto }, new()]),
                () => Add<UIStackPanel>(parent, stack => stack.Orientation = (UIStackPanel.OrientationType)Rng.Range(0, 2)),
                () => Add<UIWrapPanel>(parent),
                () => Add<UIDockPanel>(parent),
                () => Add<UICanvas>(parent),
                () => Add<UIScrollViewer>(parent),
                () => Add<UIButton>(parent),
                () => AddBox(parent, 70, 30))();
        }
    }

    /// <summary>
    /// Grow fills three of the eleven choices, to outweigh the one that destroys. Page may be
    /// picked too, but it keeps its default visibility and is not destroyed, because later edits
    /// are drawn from the tree under it.
    /// </summary>
    private void Edit(UIElement element) => Pick<Action>(
        () => Grow(element),
        () => Grow(element),
        () => Grow(element),
        () => element.Width = Pick(float.NaN, 50, 300),
        () => element.Height = Pick(float.NaN, 40, 500),
        () => element.Margin = new Inset(Rng.Range(0, 20)),
        () => element.Row = Rng.Range(0, 2),
        () => element.Pivot = new Vector2(Pick(0, 0.5f, 1)),
        () => element.HorizontalAlignment = (HorizontalAlignmentType)Rng.Range(0, 4),
        () => element.Visibility = element == Page ? default : Pick(Enum.GetValues<VisibilityType>()),
        () => (element == Page ? null : element.SceneObject)?.Destroy())();
}
