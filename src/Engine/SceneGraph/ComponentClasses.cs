using System.Reflection;
using System.Runtime.Loader;

namespace Engine;

/// <summary>Finds the component classes that stored data names. No other kind of class can be reached this way.</summary>
public static class ComponentClasses
{
    /// <summary>The game's classes come before the engine's. A library named after a comma is never loaded.</summary>
    public static Type? Find(string fullName)
    {
        Assembly engine = typeof(Component).Assembly;
        string name = fullName.Split(',')[0];
        return name.Length == 0 ? null : AssemblyLoadContext.GetLoadContext(engine)!.Assemblies
            .OrderBy(assembly => assembly == engine)
            .Select(assembly => assembly.GetType(name))
            .FirstOrDefault(typeof(Component).IsAssignableFrom);
    }
}
