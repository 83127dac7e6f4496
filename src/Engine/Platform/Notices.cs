namespace Engine;

/// <summary>Raises the engine's own events so that an error in one listener is logged and ends only that one.</summary>
internal static class Notices
{
    public static void RaiseGuarded<T>(this Action<T>? listeners, T subject)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(subject);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
