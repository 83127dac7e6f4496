/*
 * Passes text-message requests straight to the platform's native features: whether texting is
 * available, and opening the composer.
 */
namespace Fieldora;

/// <summary>The operating system's text-message composer.</summary>
public sealed class KivoSMSManager : MonoSingletonAuto<KivoSMSManager>
{
    public static bool IsSMSAvailable() => PlatformServices.Native.IsSmsAvailable;

    public static void ShowComposer(string message) => PlatformServices.Native.ShowSmsComposer(message);
}
