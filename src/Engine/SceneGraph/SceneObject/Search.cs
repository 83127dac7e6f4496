/*
 * Finds scene objects by name, path or component type by walking the hierarchy on each call, with
 * nothing cached. Searches over the loaded scenes start from the scene roots: the lazy Walk serves
 * Find, FindComponents and All, while FindComponent asks each root to search itself. Walk and
 * FindComponent's test of the roots go by ActiveInHierarchy, but the searches below one object
 * test the ActiveSelf of each child and do not test the starting object at all.
 */
namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>The first active object of that name in any loaded scene; a slash goes on to a child.</summary>
    public static SceneObject? Find(string name)
    {
        int slash = name.IndexOf('/');
        if (slash < 0)
        {
            return All().FirstOrDefault(each => each.Name == name);
        }

        // A leading slash is dropped and does not tie the search to the roots: "/A/B" gives the
        // same as "A/B", where A may lie at any depth.
        if (slash == 0)
        {
            return Find(name[1..]);
        }

        (string first, string rest) = (name[..slash], name[(slash + 1)..]);
        // For "A/B/C" this tries each active A in turn and looks for "B/C" below it.
        // Transform.Find ignores activity, so an inactive result is dropped here and the next A
        // gets its chance.
        return All().Where(each => each.Name == first)
            .Select(each => each.Transform.Find(rest)?.SceneObject)
            .FirstOrDefault(found => found is { ActiveInHierarchy: true });
    }

    public static T? FindComponent<T>(bool includeInactive = false) where T : class
    {
        foreach (Scene scene in Scene.Loaded)
        {
            for (int i = 0; i < scene.Roots.Count; i++)
            {
                SceneObject root = scene.Roots[i];
                // The root is tested here because GetComponentInChildren does not test the object
                // it starts from.
                if ((includeInactive || root.ActiveInHierarchy) && root.GetComponentInChildren<T>(includeInactive) is { } found)
                {
                    return found;
                }
            }
        }

        return null;
    }

    /// <summary>
    /// The array is filled before it is returned, so a caller may create or destroy objects while
    /// going through it.
    /// </summary>
    public static T[] FindComponents<T>(bool includeInactive = false) where T : class =>
        [.. All(includeInactive).SelectMany(each => each.components.OfType<T>())];

    /// <summary>The objects of every loaded scene, depth first.</summary>
    public static IEnumerable<SceneObject> All(bool includeInactive = false) =>
        Walk([.. Scene.Loaded.SelectMany(scene => scene.Roots)], includeInactive);

    /// <summary>This object and all below it, depth first, inactive ones included.</summary>
    public IEnumerable<SceneObject> Tree() => Walk([this], includeInactive: true);

    public T? GetComponent<T>() where T : class
    {
        foreach (Component component in components)
        {
            if (component is T match)
            {
                return match;
            }
        }

        return null;
    }

    public Component? GetComponent(Type type) => components.Find(type.IsInstanceOfType);

    public T[] GetComponents<T>() where T : class => [.. components.OfType<T>()];

    /// <summary>
    /// An inactive object is passed over but does not end the search, which goes on up to the first
    /// active ancestor with a match.
    /// </summary>
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class =>
        (includeInactive || ActiveInHierarchy ? GetComponent<T>() : null)
            ?? Transform.Parent?.GetComponentInParent<T>(includeInactive);

    /// <summary>
    /// Depth first from this object itself. Children count as inactive by their own flag, so templates can be searched.
    /// </summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (GetComponent<T>() is { } own)
        {
            return own;
        }

        foreach (Transform child in Transform.Children)
        {
            if ((includeInactive || child.SceneObject.ActiveSelf) && child.GetComponentInChildren<T>(includeInactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    public T[] GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        CollectComponents(found, includeInactive);
        return [.. found];
    }

    /// <summary>Appends what <see cref="GetComponentsInChildren"/> would give to a list that the caller keeps.</summary>
    public void CollectComponents<T>(List<T> found, bool includeInactive = false) where T : class
    {
        // The object's own components go in without an activity test, ahead of those of its
        // children. The list is not cleared first, which lets the recursion share it.
        foreach (Component component in components)
        {
            if (component is T match)
            {
                found.Add(match);
            }
        }

        foreach (Transform child in Transform.Children)
        {
            if (includeInactive || child.SceneObject.ActiveSelf)
            {
                child.SceneObject.CollectComponents(found, includeInactive);
            }
        }
    }

    private static IEnumerable<SceneObject> Walk(SceneObject[] roots, bool includeInactive)
    {
        var ahead = new Stack<SceneObject>(Enumerable.Reverse(roots));
        while (ahead.TryPop(out SceneObject? next))
        {
            // Skipping an object also skips all below it, since its children have not been pushed
            // yet.
            if (!includeInactive && !next.ActiveInHierarchy)
            {
                continue;
            }

            yield return next;
            // Pushed last to first, so that the first child is popped next. The children are read
            // after the caller has dealt with their parent, so changes made to them meanwhile are
            // seen.
            for (int i = next.Transform.ChildCount - 1; i >= 0; i--)
            {
                ahead.Push(next.Transform.GetChild(i).SceneObject);
            }
        }
    }
}
