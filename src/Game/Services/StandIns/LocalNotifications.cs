/*
 * Holds scheduled entries with their due times and writes the list to a file when it changes.
 * Sweep is the one way out of the list: it queues what is due in delivered and drops what is
 * cancelled. CheckForNotifications sweeps, then empties that queue and raises NotificationReceived
 * on a later frame.
 */
namespace Fieldora;

/// <summary>
/// Keeps handed-over notifications in a file. Nothing pops up: those that fell due are logged and reported on the return.
/// </summary>
public sealed class LocalNotifications : StandIn, INotificationPlugin
{
    public const string ListFile = "notifications.json";

    private readonly List<Entry> scheduled = DataFiles.ReadJson<List<Entry>>(ListFile) ?? [];
    private readonly Queue<Entry> delivered = new();

    public event Action<string?>? NotificationReceived;

    public IEnumerable<INotificationPlugin.Request> Scheduled => scheduled.Select(entry => entry.Request);

    public void Schedule(INotificationPlugin.Request request)
    {
        if (!Fails)
        {
            // A request code has one entry at a time, so scheduling code 5 again replaces the
            // earlier request and its due time.
            scheduled.RemoveAll(entry => entry.Request.RequestCode == request.RequestCode);
            scheduled.Add(new Entry(Clock.UtcNow.AddSeconds(request.SecondsFromNow), request));
            DataFiles.WriteJson(ListFile, scheduled);
        }
    }

    public void Cancel(int requestCode) => Sweep(entry => entry.Request.RequestCode == requestCode);

    public void CancelAll() => Sweep(_ => true);

    public void CheckForNotifications()
    {
        // Nothing counts as cancelled here, so this sweep only collects what is due.
        Sweep(_ => false);
        while (delivered.TryDequeue(out Entry? entry))
        {
            Log.Info($"Offline notification fell due: {entry.Request.Title} <{entry.Request.Body}>");
            string extraData = entry.Request.ExtraData;
            Later(() => NotificationReceived?.Invoke(extraData));
        }
    }

    /// <summary>Removes the cancelled entries, except that one which is already due counts as delivered.</summary>
    private void Sweep(Predicate<Entry> cancelled)
    {
        // Both passes share one reading of the clock; otherwise an entry falling due between them
        // could be removed without being queued.
        DateTime now = Clock.UtcNow;
        scheduled.FindAll(entry => entry?.Request != null && entry.Due <= now).ForEach(delivered.Enqueue);
        if (scheduled.RemoveAll(entry => entry?.Request == null || entry.Due <= now || cancelled(entry)) > 0)
        {
            DataFiles.WriteJson(ListFile, scheduled);
        }
    }

    private sealed record Entry(DateTime Due, INotificationPlugin.Request Request);
}
