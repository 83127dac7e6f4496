namespace Kivo;

/// <summary>Subscribes to a property of the UI elements of one class.</summary>
public static class ObservablePropertyChanged
{
    public static PropertyChangedSubscriber<T> OnChanged<T>(this T source, string property)
        where T : UIElement => new(property);
}
