using System.Runtime.CompilerServices;

namespace Kivo;

/// <summary>The handlers of one kind of touch event, by element. An element has at most one from any class.</summary>
internal sealed class TouchHandlerTable
{
    // Delegate chains never change once made, so a handler may add and remove others while its chain runs.
    private readonly Dictionary<UIElement, UIRoot.TouchEventHandler> chains = [];

    public void Add(UIElement? element, UIRoot.TouchEventHandler? handler)
    {
        if (element == null || handler is null)
        {
            return;
        }

        var chain = chains.GetValueOrDefault(element);
        foreach (var installed in Delegate.EnumerateInvocationList(chain))
        {
            if (installed == handler || DefiningClass(installed) == DefiningClass(handler))
            {
                return;
            }
        }

        chains[element] = chain + handler;
    }

    public void Remove(UIElement? element, UIRoot.TouchEventHandler? handler)
    {
        if (element is not null && chains.Remove(element, out var chain) && chain - handler is { } rest)
        {
            chains[element] = rest;
        }
    }

    public void Send(UIElement element, Vector2 position) => chains.GetValueOrDefault(element)?.Invoke(position);

    private static Type? DefiningClass(Delegate handler)
    {
        // A lambda lives in a hidden class nested in the one that wrote it.
        var type = handler.Method.DeclaringType;
        return type is { IsNested: true } && type.IsDefined(typeof(CompilerGeneratedAttribute), false) ? type.DeclaringType : type;
    }
}
