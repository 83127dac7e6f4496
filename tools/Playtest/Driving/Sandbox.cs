using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using Fieldora.Scenes;

namespace Fieldora.Playtest;

/// <summary>
/// A temporary data folder in which the game can be run again and again. Each run gets a fresh copy of the game's code,
/// and so fresh statics. A script may read and write captured variables of the base library's types and of enumerations.
/// </summary>
public sealed class Sandbox(SessionOptions? defaults = null) : IDisposable
{
    public string DataFolder { get; } = Directory.CreateTempSubdirectory("fieldora-").FullName;

    public SessionOptions Options { get; set; } = defaults ?? new SessionOptions();

    /// <summary>Plays one script on a new profile.</summary>
    public static void Play(Action<Driver> script, SessionOptions? options = null)
    {
        using var sandbox = new Sandbox(options);
        sandbox.Run(script);
    }

    /// <summary>Starts the game, plays the script and quits, unless the script has killed the game.</summary>
    public void Run(Action<Driver> script)
    {
        var context = new FreshContext();
        var outward = new Crossing(assembly => context.LoadFromAssemblyName(assembly.GetName()));
        object? closure = outward.Carry(script.Target);
        MethodInfo entry = outward.Counterpart(((Delegate)RunHere).Method);
        object?[] arguments = [outward.Carry(Options with { DataFolder = DataFolder }), outward.Counterpart(script.Method), closure];
        entry.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        outward.CarryBack();
    }

    public void Dispose() => Directory.Delete(DataFolder, recursive: true);

    private static void RunHere(SessionOptions options, MethodInfo script, object? closure)
    {
        using var driver = new Driver(options);
        script.Invoke(closure, BindingFlags.DoNotWrapExceptions, null, [driver], null);
        driver.Quit();
        Runtime.Abandon();
        ReleaseStatics();
    }

    /// <summary>This copy of the code stays loaded, but the models, clips and teams that its statics hold need not.</summary>
    private static void ReleaseStatics()
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        Assembly[] layers = [typeof(GameContent).Assembly, typeof(Boot).Assembly];
        IEnumerable<FieldInfo> references = layers.SelectMany(layer => layer.GetTypes())
            .Where(type => !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .SelectMany(type => type.GetFields(Static))
            .Where(field => field is { IsLiteral: false, FieldType.IsValueType: false });
        foreach (FieldInfo reference in references)
        {
            if (!reference.IsInitOnly)
            {
                reference.SetValue(null, null);
            }
            else if (reference.GetValue(null) is IDictionary { IsReadOnly: false } cache)
            {
                cache.Clear();
            }
        }
    }

    /// <summary>
    /// Loads this product's assemblies afresh and shares all others. It is never unloaded: that halves the speed of the
    /// code, and has crashed runs on other threads.
    /// </summary>
    private sealed class FreshContext : AssemblyLoadContext
    {
        protected override Assembly? Load(AssemblyName name) =>
            Default.LoadFromAssemblyName(name) is var shared && Crossing.IsOurs(shared) ? LoadFromAssemblyPath(shared.Location) : null;
    }
}
