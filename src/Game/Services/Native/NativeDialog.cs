/*
 * Shows alerts with one or two buttons and routes the player's answer to the matching handler. The
 * shorter overloads fill in empty captions and null handlers, then MessageBox3 stores all three
 * buttons in static fields and shows the alert. The platform later reports a caption or a cancel,
 * which is turned back into one of those buttons. Showing another alert overwrites the stored
 * buttons, so the earlier alert's handlers are lost.
 */
namespace Fieldora;

/// <summary>The operating system's alert. One is tracked at a time; it answers once, by the caption of its button.</summary>
public static class NativeDialog
{
    public enum IconType
    {
        Alert,
        Info,
        Email,
        Dialer,
        Map,
        Star,
    }

    public const int HoloLightTheme = 3;
    public const int MaterialLightTheme = 16974394;

    private const int FirstMaterialSdkLevel = 22;

    private static readonly Button positive = new("m_posCaption");
    private static readonly Button neutral = new("m_ntlCaption");
    private static readonly Button negative = new("m_negCaption");

    public static void MessageBox1(string id, string title, string msg, IconType icon,
        string posCaption, Action<string>? posHandler) =>
        MessageBox3(id, title, msg, icon, posCaption, "", "", posHandler, null, null);

    public static void MessageBox2(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        string negCaption,
        Action<string>? posHandler,
        Action<string>? negHandler) =>
        MessageBox3(id, title, msg, icon, posCaption, "", negCaption, posHandler, null, negHandler);

    /// <summary>The neutral button is never drawn: it is what dismissing the alert answers.</summary>
    public static void MessageBox3(
        string id,
        string title,
        string msg,
        IconType icon,
        string posCaption,
        string ntlCaption,
        string negCaption,
        Action<string>? posHandler,
        Action<string>? ntlHandler,
        Action<string>? negHandler)
    {
        (positive.Caption, neutral.Caption, negative.Caption) = (posCaption, ntlCaption, negCaption);
        (positive.Handler, neutral.Handler, negative.Handler) = (posHandler, ntlHandler, negHandler);
        // Set before the alert is shown: SDK level 21 and below get theme 3, level 22 and above
        // get 16974394.
        PlatformServices.Native.AlertTheme = KivoNativePlugin.GetSDKLevel() < FirstMaterialSdkLevel
            ? HoloLightTheme
            : MaterialLightTheme;
        // An empty negative caption becomes null, which asks the platform for an alert with a
        // single button.
        PlatformServices.Native.ShowAlert(title, msg, posCaption, negCaption.Length > 0 ? negCaption : null);
    }

    /// <summary>
    /// The first match wins, so if two buttons share a caption the positive one answers. An unknown
    /// caption finds no button and changes nothing.
    /// </summary>
    public static void OnMessageBoxButton(string caption) =>
        Answer(Array.Find([positive, neutral, negative], button => button.Caption == caption));

    public static void OnMessageBoxCancel()
    {
        Log.Info("OnMessageBoxCancel");
        // Takes the first button with a caption, in this order. With captions "OK", "" and
        // "Cancel" a dismissal answers "Cancel"; with "OK" alone it answers "OK".
        Button? chosen = Array.Find([neutral, negative, positive], button => button.Caption.Length > 0);
        Answer(chosen);
        Log.Info("OnMessageBoxCancel: " + (chosen?.LogName ?? "no path"));
    }

    private static void Answer(Button? button)
    {
        if (button == null)
        {
            return;
        }

        // Cleared first, so that a handler can show the next alert.
        Action<string>? handler = button.Handler;
        positive.Handler = neutral.Handler = negative.Handler = null;
        handler?.Invoke(button.Caption);
    }

    private sealed record Button(string LogName)
    {
        public string Caption { get; set; } = "";

        public Action<string>? Handler { get; set; }
    }
}
