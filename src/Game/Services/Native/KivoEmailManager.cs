/*
 * Opens the system's mail composer, with an empty address if none is given; the body is sent as
 * HTML, so plain text needs its special characters escaped.
 */
namespace Fieldora;

/// <summary>The operating system's e-mail composer.</summary>
public sealed class KivoEmailManager : MonoSingletonAuto<KivoEmailManager>
{
    public static bool IsEmailAvailable() => true;

    public static void ShowComposer(string subject, string body) => ShowComposer("", subject, body);

    public static void ShowComposer(string toaddress, string subject, string body) =>
        PlatformServices.Native.ShowEmailComposer(toaddress, subject, body, isHtml: true);
}
