/*
 * Lets callers look up elements by identifier across the UIBinding objects registered with this
 * root, searching them in registration order.
 */
namespace Kivo;

public partial class UIRoot
{
    private readonly List<UIBinding> bindings = [];

    public void RegisterBinding(UIBinding binding) => bindings.AddUnique(binding);

    public void DeregisterBinding(UIBinding binding) => bindings.Remove(binding);

    /// <summary>The living elements bound to the identifier, or null when nothing was ever bound to it.</summary>
    public UIElement[]? GetBinding(string id) => Living(bindings.SelectMany(binding => binding.Get(id)));

    public T[]? GetBinding<T>(string id)
        where T : Component => Living<T>(bindings.SelectMany(binding => binding.Get<T>(id)));

    public UIElement? GetFirstBinding(string id) =>
        bindings.Select(binding => binding.GetFirst(id)).FirstOrDefault(element => element != null);

    public T? GetFirstBinding<T>(string id)
        where T : Component => GetBinding<T>(id)?.FirstOrDefault();

    /// <summary>
    /// Null means that no binding yielded an entry, while an empty array means that the entries
    /// found were null, destroyed or of another type. The lazy sequence is walked twice.
    /// </summary>
    private static T[]? Living<T>(IEnumerable<T?> bound)
        where T : Component => bound.Any() ? [.. bound.OfType<T>().Where(component => !component.IsDestroyed)] : null;
}
