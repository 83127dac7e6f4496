namespace Engine;

/// <summary>Templates and assets by name, each made when it is first asked for and then kept.</summary>
public static class Resources
{
    private static readonly Dictionary<string, List<Entry>> entries = [];

    public static IEnumerable<string> TemplateNames =>
        entries.Where(named => named.Value.Exists(entry => entry.Type == typeof(SceneObject))).Select(named => named.Key);

    /// <summary>Assets of different types may share a name. A text resource is a plain string.</summary>
    public static void Register<T>(string name, Func<T> make) where T : class
    {
        List<Entry> named = entries.TryGetValue(name, out List<Entry>? found) ? found : entries[name] = [];
        if (named.Exists(entry => entry.Type == typeof(T)))
        {
            throw new InvalidOperationException($"The resource '{name}' is registered twice.");
        }

        named.Add(new Entry(typeof(T), make));
    }

    public static void RegisterTemplate(string name, Action<SceneObject> build) => Register(name, () => Template.Build(name, build));

    /// <summary>A miss gives null and is reported. Asking a template for a component type gives that component of its root.</summary>
    public static T? Load<T>(string name) where T : class
    {
        T? resource = TryLoad<T>(name);
        if (resource is null)
        {
            Log.Missing(typeof(T).Name, name);
        }

        return resource;
    }

    /// <summary>For resources that may well be absent.</summary>
    public static T? TryLoad<T>(string name) where T : class
    {
        if (!entries.TryGetValue(name, out List<Entry>? named))
        {
            return null;
        }

        foreach (Entry entry in named)
        {
            if ((entry.Value as T ?? (entry.Value as SceneObject)?.GetComponent<T>()) is { } resource)
            {
                return resource;
            }
        }

        return null;
    }

    public static SceneObject? Instantiate(string name, Transform? parent = null) => Load<SceneObject>(name)?.Instantiate(parent);

    internal static void Reset() => entries.Clear();

    private sealed class Entry(Type type, Func<object> make)
    {
        public Type Type => type;

        public object Value => field ??= make();
    }
}
