/*
 * Find searches a type and then its base types, and Call runs the method through an invoker that
 * is made once per method. Both results are cached for later calls.
 */
using System.Reflection;

namespace Engine;

/// <summary>Finds a component's methods by name, whatever their access.</summary>
internal static class Methods
{
    /// <summary>
    /// Only declared methods are asked for, one type at a time, because reflection does not list a
    /// base type's private methods on a derived type.
    /// </summary>
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<(Type, string, int), MethodInfo?> cache = [];
    private static readonly Dictionary<MethodInfo, MethodInvoker> invokers = [];

    public static MethodInfo? Find(Type type, string name, int parameterCount)
    {
        var key = (type, name, parameterCount);
        // A miss is cached as null too, so it is searched for once.
        return cache.TryGetValue(key, out MethodInfo? method) ? method : cache[key] = Search(type, name, parameterCount);
    }

    public static object? Call(MethodInfo method, object target, params Span<object?> arguments) =>
        InvokerOf(method).Invoke(target, arguments);

    private static MethodInvoker InvokerOf(MethodInfo method) =>
        invokers.TryGetValue(method, out MethodInvoker? invoker) ? invoker : invokers[method] = MethodInvoker.Create(method);

    /// <summary>
    /// The most derived match wins; parameter types are not compared.
    /// </summary>
    private static MethodInfo? Search(Type? type, string name, int parameterCount) => type is null
        ? null
        : Array.Find(type.GetMethods(Declared), method => method.Name == name && method.GetParameters().Length == parameterCount)
          ?? Search(type.BaseType, name, parameterCount);
}
