using System.Runtime.CompilerServices;

namespace Fieldora;

/// <summary>A set of settings shipped as the resource named after its class; what it leaves out keeps its default.</summary>
public abstract class SettingsAsset<TSelf>
    where TSelf : SettingsAsset<TSelf>, new()
{
    private readonly Dictionary<string, object> values = [];

    public static TSelf Instance => field ??= Resources.TryLoad<TSelf>(typeof(TSelf).Name) ?? new TSelf();

    /// <summary>For authoring the asset: a setting by its property's name.</summary>
    public object this[string name]
    {
        init => values[name] = value;
    }

    public static void DirtyEditor()
    {
    }

    protected static T Get<T>(T defaultValue, [CallerMemberName] string name = "")
        where T : notnull
    {
        Instance.values.TryAdd(name, defaultValue);
        return (T)Instance.values[name];
    }

    protected static void Set<T>(T value, [CallerMemberName] string name = "")
        where T : notnull => Instance.values[name] = value;
}
