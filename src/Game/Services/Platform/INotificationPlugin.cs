namespace Fieldora;

/// <summary>The platform's scheduler of local notifications.</summary>
public interface INotificationPlugin
{
    /// <summary>Gives the extra data of a notification that has fired.</summary>
    event Action<string?>? NotificationReceived;

    void Schedule(Request request);

    void Cancel(int requestCode);

    void CancelAll();

    void CheckForNotifications();

    /// <summary>
    /// One notification as the platform wants it. The body is both its subtitle and its ticker; a colour of -1 is none.
    /// </summary>
    public sealed record Request(
        long SecondsFromNow,
        string Title,
        string Body,
        string ExtraData,
        string? SmallIcon,
        string? LargeIcon,
        int RequestCode,
        int Colour,
        string? GroupKey = null,
        bool IsGroupSummary = false);
}
