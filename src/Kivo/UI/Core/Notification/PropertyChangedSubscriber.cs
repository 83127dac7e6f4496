/*
 * Registers Handle under the property name as soon as it is constructed, though a notification
 * does nothing until Do or DoOnce supplies the action; a later Do replaces that action.
 */
namespace Kivo;

/// <summary>Runs an action whenever an element of class <typeparamref name="T"/> notifies one property.</summary>
public sealed class PropertyChangedSubscriber<T> : IDisposable
    where T : UIElement
{
    private readonly string propertyName;
    private Action<T>? onChange;

    public PropertyChangedSubscriber(string propertyName)
    {
        this.propertyName = propertyName;
        UIElement.PropertyChanged.Add(propertyName, Handle);
    }

    public IDisposable Do(Action<T> onChanged)
    {
        onChange = onChanged;
        return this;
    }

    /// <summary>
    /// Combined delegates run in order, so the subscription ends only after the action has
    /// returned.
    /// </summary>
    public IDisposable DoOnce(Action<T> onChanged) => Do(onChanged + (_ => Dispose()));

    public bool IsPropertyValid(string name) => name == propertyName;

    public void Dispose() => UIElement.PropertyChanged.Remove(propertyName, Handle);

    private void Handle(object sender)
    {
        if (sender is T { IsDestroyed: false } element)
        {
            onChange?.Invoke(element);
        }
    }
}
