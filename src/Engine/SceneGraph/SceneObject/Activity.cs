namespace Engine;

public sealed partial class SceneObject
{
    // Shared by nested activations: each works on the stretch that it appended.
    private static readonly List<SceneObject> changed = [];

    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Never true within a template, or within a scene that is still being built.</summary>
    public bool ActiveInHierarchy { get; private set; }

    private bool ShouldBeActive =>
        ActiveSelf && !IsDying
            && (Transform.Parent is { } parent ? parent.SceneObject.ActiveInHierarchy : rootScene is { IsAwake: true });

    /// <summary>Sets the own flag of this object and of every descendant. This object is switched on last and off first.</summary>
    public void SetActiveRecursively(bool active)
    {
        SetActive(active && ActiveSelf);
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            Transform.GetChild(i).SceneObject.SetActiveRecursively(active);
        }

        SetActive(active);
    }

    /// <summary>The callbacks of the whole subtree run inside this call, parents first.</summary>
    public void SetActive(bool active)
    {
        if (ActiveSelf != active)
        {
            ActiveSelf = active;
            RefreshActivity();
        }
    }

    /// <summary>Marks all the trees before any callback runs, so that a callback finds every one of them active.</summary>
    internal static void RefreshActivity(params ReadOnlySpan<SceneObject> trees)
    {
        int first = changed.Count;
        foreach (SceneObject tree in trees)
        {
            tree.MarkActivity();
        }

        int end = changed.Count;
        for (int i = first; i < end; i++)
        {
            changed[i].NotifyComponents();
        }

        changed.RemoveRange(first, end - first);
    }

    internal void RefreshActivity() => RefreshActivity(this);

    private void MarkActivity()
    {
        if (ActiveInHierarchy == ShouldBeActive)
        {
            return;
        }

        ActiveInHierarchy = !ActiveInHierarchy;
        changed.Add(this);
        if (!ActiveInHierarchy)
        {
            foreach (Component component in components)
            {
                component.ObjectDeactivated();
            }
        }

        foreach (Transform child in Transform.Children)
        {
            child.SceneObject.MarkActivity();
        }
    }

    private void NotifyComponents()
    {
        for (int i = 1; i < components.Count; i++)
        {
            Component component = components[i];
            component.SyncLiveness();
            if (i < components.Count && !ReferenceEquals(components[i], component))
            {
                // A callback removed a component, which moved the next one into this place.
                i--;
            }
        }
    }
}
