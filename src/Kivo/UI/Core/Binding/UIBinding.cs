namespace Kivo;

/// <summary>Gives elements of a tree identifiers by which its root can find them.</summary>
public sealed class UIBinding : Component
{
    public Binding[] bindings = [];

    private UIRoot? root;

    public void RegisterBinding()
    {
        // Elements are linked to their parents only once enabled, so the scene tree is asked instead.
        for (var element = GetComponent<UIElement>(); element != null && root == null; element = element.FindElementAbove())
        {
            root = element as UIRoot;
        }

        root?.RegisterBinding(this);
    }

    public void DeregisterBinding()
    {
        root?.DeregisterBinding(this);
        root = null;
    }

    /// <summary>Every element bound to the identifier, destroyed ones included.</summary>
    public List<UIElement?> Get(string id) => [.. bindings.Where(pair => pair.id == id).Select(pair => pair.element)];

    public UIElement? GetFirst(string id) => Get(id).FirstOrDefault();

    public List<T> Get<T>(string id)
        where T : Component =>
        [.. Get(id).Where(element => element != null).Select(element => element!.GetComponent<T>()).OfType<T>()];

    public T? GetFirst<T>(string id)
        where T : Component => Get<T>(id).FirstOrDefault();

    protected override void OnCreate() => RegisterBinding();

    protected override void OnDestroy() => DeregisterBinding();

    /// <summary>One identifier and the element it names.</summary>
    public sealed class Binding
    {
        public string id = "";
        public UIElement? element;
    }
}
