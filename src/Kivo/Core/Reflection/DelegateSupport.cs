/*
 * Speeds up reflected calls by caching one invoker per method. Callers register factories by
 * declaring type and signature, or ready invokers for single property accessors. FastInvoke asks
 * FastInvokeFunc, which on first use finds a matching factory, binds it to the method's open
 * delegate and stores the result in methods. Factories must therefore be registered before a
 * method is first invoked, since a stored null keeps it on plain reflection.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Kivo;

/// <summary>Calls reflected methods through typed invokers where one is registered, else through plain reflection.</summary>
public static class DelegateSupport
{
    private const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Index<Type, Dictionary<string, InvokerFactory>> functions = [];
    /// <summary>
    /// A null value is an answer too: the method was looked up and no factory matched.
    /// </summary>
    private static readonly Dictionary<MethodInfo, Invoker?> methods = [];
    private static readonly Dictionary<MethodInfo, Delegate> openDelegates = [];

    public delegate object? Invoker(object target, object?[]? parameters);

    /// <summary>Unpacks the arguments and calls a method's open delegate, whose first parameter is the target.</summary>
    public delegate object? InvokerFactory(object target, object?[]? parameters, Delegate openDelegate);

    public static void RegisterActionType<TType>(InvokerFactory func) =>
        functions[typeof(TType)][SignatureKey(typeof(void))] = func;

    /// <summary>
    /// The key lists the parameter types and then the return type, so a float argument and no
    /// result give "System.SingleSystem.Void".
    /// </summary>
    public static void RegisterActionType<TType, T1>(InvokerFactory func) =>
        functions[typeof(TType)][SignatureKey(typeof(T1), typeof(void))] = func;

    public static void RegisterFunctionType<TType, TReturns>(InvokerFactory func) =>
        functions[typeof(TType)][SignatureKey(typeof(TReturns))] = func;

    /// <summary>
    /// Looks for the name as spelt, then with its first letter raised: "speed", then "Speed". If
    /// there is no such property, or it has no setter, nothing is registered and no error is
    /// raised.
    /// </summary>
    public static void RegisterSetMethod<T>(string propertyPath, Invoker func) =>
        Register(FindProperty<T>(propertyPath)?.SetMethod, func);

    public static void RegisterGetMethod<T>(string propertyPath, Invoker func) =>
        Register(FindProperty<T>(propertyPath)?.GetMethod, func);

    /// <summary>
    /// On the reflection path an exception from the method arrives wrapped in a
    /// TargetInvocationException; the invoker path adds no such wrapping.
    /// </summary>
    public static object? FastInvoke(this MethodInfo mi, object target, params object?[]? parameters) =>
        mi.FastInvokeFunc() is { } invoker ? invoker(target, parameters) : mi.Invoke(target, parameters);

    /// <summary>The method's fast path, or null when it has none. Either answer is settled on first use.</summary>
    public static Invoker? FastInvokeFunc(this MethodInfo mi) =>
        methods.TryGetValue(mi, out Invoker? invoker) ? invoker : methods[mi] = MakeInvoker(mi);

    /// <summary>
    /// The delegate type puts the declaring type before the parameters: on a type Foo, int Count()
    /// becomes Func&lt;Foo, int&gt; and void Set(float) becomes Action&lt;Foo, float&gt;.
    /// </summary>
    public static Delegate ToOpenDelegate(this MethodInfo mi) => openDelegates.TryGetValue(mi, out Delegate? open)
        ? open
        : openDelegates[mi] =
            KivoSystem.Delegate.CreateDelegate(Expression.GetDelegateType([mi.DeclaringType!, .. Signature(mi)]), mi);

    private static Invoker? MakeInvoker(MethodInfo method)
    {
        // GetValueOrDefault leaves the tables alone, whereas the indexer would add an empty entry
        // for each type looked up.
        if (functions.GetValueOrDefault(method.DeclaringType!)
            ?.GetValueOrDefault(SignatureKey(Signature(method))) is not { } factory)
        {
            return null;
        }

        Delegate open = method.ToOpenDelegate();
        return (target, parameters) => factory(target, parameters, open);
    }

    // Stored data spells members in lower camel case.
    private static PropertyInfo? FindProperty<T>(string name) => typeof(T).GetProperty(name, AnyInstance)
        ?? (name.Length > 0 ? typeof(T).GetProperty(char.ToUpperInvariant(name[0]) + name[1..], AnyInstance) : null);

    private static void Register(MethodInfo? accessor, Invoker invoker)
    {
        if (accessor != null)
        {
            methods[accessor] = invoker;
        }
    }

    private static Type[] Signature(MethodInfo method) =>
        [.. method.GetParameters().Select(each => each.ParameterType), method.ReturnType];

    private static string SignatureKey(params Type[] types) => string.Concat(types.Select(type => type.FullName));

    /// <summary>A dictionary that makes an empty value for each key it is asked for.</summary>
    public sealed class Index<TK, TR> : Dictionary<TK, TR>
        where TK : notnull
        where TR : new()
    {
        /// <summary>
        /// Hides the base indexer and does not override it, so a variable typed as Dictionary would
        /// throw on a missing key.
        /// </summary>
        public new TR this[TK key]
        {
            get => TryGetValue(key, out TR? value) ? value : base[key] = new TR();
            set => base[key] = value;
        }
    }
}
