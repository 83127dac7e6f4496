/*
 * Hands a link unchanged to the platform's native web view.
 */
namespace Fieldora;

/// <summary>Opens web pages.</summary>
public sealed class KivoWebManager : MonoSingletonAuto<KivoWebManager>
{
    public static void WebView(string link) => PlatformServices.Native.ShowWebView(link);
}
