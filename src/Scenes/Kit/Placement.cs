/*
 * Lets a UI tree be written as one nested expression: each call changes the element at once and
 * returns it under its own static type, so calls chain freely. Most go through Set; At and Holding
 * write to the element themselves. Nothing is deferred, so a later call overwrites an earlier one
 * of its kind, except that Raised adds up and With adds a component each time.
 */
using static Kivo.UIElement;

namespace Fieldora.Scenes;

/// <summary>Chainable settings for an element that is being authored. Lengths are layout units.</summary>
public static class Placement
{
    extension<T>(T element) where T : UIElement
    {
        public T Set(Action<T> author)
        {
            author(element);
            return element;
        }

        /// <summary>Hands out the element from the middle of an expression.</summary>
        public T Keep(out T kept) => kept = element;

        /// <summary>Puts another component on the element's object.</summary>
        public T With<TComponent>(out TComponent component) where TComponent : Component, new()
        {
            component = element.SceneObject.AddComponent<TComponent>();
            return element;
        }

        public T Wide(float width) => element.Set(each => each.Width = width);

        public T High(float height) => element.Set(each => each.Height = height);

        public T Sized(float width, float height) => element.Wide(width).High(height);

        // A lone unnamed number binds here, so Spaced(3) means 3 on all sides, while Spaced(left:
        // 3) leaves the others at 0.
        public T Spaced(int all) => element.Spaced(all, all, all, all);

        // Replaces the whole margin. Inset takes left, right, top, bottom, an order unlike this
        // method's own.
        public T Spaced(int left = 0, int top = 0, int right = 0, int bottom = 0) =>
            element.Set(each => each.Margin = new Inset(left, right, top, bottom));

        // Each axis is masked out and matched alone. One that the anchor does not mention
        // stretches: Anchor.Bottom gives the full width at the lower edge.
        public T At(Anchor anchor)
        {
            element.HorizontalAlignment = (anchor & Anchor.CentreX) switch
            {
                Anchor.Left => HorizontalAlignmentType.Left,
                Anchor.Right => HorizontalAlignmentType.Right,
                Anchor.CentreX => HorizontalAlignmentType.Center,
                _ => HorizontalAlignmentType.Stretch,
            };
            element.VerticalAlignment = (anchor & Anchor.CentreY) switch
            {
                Anchor.Top => VerticalAlignmentType.Top,
                Anchor.Bottom => VerticalAlignmentType.Bottom,
                Anchor.CentreY => VerticalAlignmentType.Center,
                _ => VerticalAlignmentType.Stretch,
            };
            return element;
        }

        /// <summary>Moves the element where it is drawn, y down, without changing the layout.</summary>
        public T Shifted(float x, float y) => element.Set(each => each.Offset = new Vector2(x, y));

        public T InCell(int row, int column, int rowSpan = 1, int columnSpan = 1) =>
            element.Set(each => (each.Row, each.Column, each.RowSpan, each.ColumnSpan) = (row, column, rowSpan, columnSpan));

        // Relative, as the kit's factories have already raised most elements by 1.
        public T Raised(int steps) => element.Set(each => each.ZIndex += steps);

        public T Hidden() => element.Set(each => each.Visibility = VisibilityType.Hidden);

        public T Collapsed() => element.Set(each => each.Visibility = VisibilityType.Collapsed);

        public T Inactive() => element.Set(each => each.SceneObject.SetActive(false));

        /// <summary>Makes children of elements that were built on their own.</summary>
        public T Holding(params IEnumerable<UIElement?> children)
        {
            foreach (UIElement? child in children)
            {
                // Nulls are skipped, so optional parts can be passed as they are. Without
                // keepWorld, the child's local placement counts from its new parent.
                child?.Transform.SetParent(element.Transform, keepWorld: false);
            }

            return element;
        }
    }
}
