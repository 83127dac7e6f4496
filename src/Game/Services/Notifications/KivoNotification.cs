/*
 * Holds one notification's type, launch flag and text data, and decides whether listeners may see
 * it. The data can be null, which the lookups tolerate but which bars the notification from
 * dispatch.
 */
namespace Fieldora;

/// <summary>A notification that has been received.</summary>
public sealed class KivoNotification
{
    public enum Type
    {
        Local,
        Remote,
    }

    public const string IdKey = "ID";

    private IReadOnlyDictionary<string, string>? userInfo;

    public KivoNotification()
    {
    }

    public KivoNotification(Type pushType, bool receivedAtLaunch, IReadOnlyDictionary<string, string>? userInfo) =>
        Init(pushType, receivedAtLaunch, userInfo);

    public string? ID { get; set; } = "Unknown";

    public Type PushType { get; set; }

    public bool ReceivedAtLaunch { get; set; }

    /// <summary>
    /// Null both when there is no data and when the key is missing.
    /// </summary>
    public string? this[string key] => userInfo?.GetValueOrDefault(key);

    public void Init(Type pushType, bool receivedAtLaunch, IReadOnlyDictionary<string, string>? info)
    {
        (PushType, ReceivedAtLaunch, userInfo) = (pushType, receivedAtLaunch, info);
        // Data without an "ID" entry gives a null ID; "Unknown" is kept for having no data.
        ID = info != null ? this[IdKey] : "Unknown";
    }

    /// <summary>
    /// A missing NO_DISPATCH entry reads as null and so allows dispatch; only the exact text "1"
    /// blocks it.
    /// </summary>
    public bool CanBeDispatched() => userInfo != null && this["NO_DISPATCH"] != "1";

    public override string ToString()
    {
        string info = userInfo != null ? string.Concat(userInfo.Select(pair => $"<{pair.Key}={pair.Value}> ")) : "<none>";
        return $"[KivoNotification] ID={ID}; Type={PushType}; Launched={ReceivedAtLaunch}; userInfo={info}";
    }
}
