namespace Engine;

// Few objects have a tag and the game asks for them every frame, so they are listed instead of searched for.
public sealed partial class SceneObject
{
    private static readonly List<SceneObject> tagged = [];

    public string Tag
    {
        get;
        set
        {
            field = value;
            if (value != Untagged && !tagged.Contains(this))
            {
                tagged.RemoveAll(each => each.IsDestroyed);
                tagged.Add(this);
            }
        }
    } = Untagged;

    /// <summary>The first active object to have been given that tag.</summary>
    public static SceneObject? FindWithTag(string tag)
    {
        foreach (SceneObject each in tagged)
        {
            if (each.IsActiveWithTag(tag))
            {
                return each;
            }
        }

        return null;
    }

    public static SceneObject[] FindAllWithTag(string tag) => [.. tagged.Where(each => each.IsActiveWithTag(tag))];

    internal static void ForgetTags() => tagged.Clear();

    private bool IsActiveWithTag(string tag) => ActiveInHierarchy && !IsDestroyed && Tag == tag;
}
