/*
 * Answers the engine's questions about the machine through SDL, the runtime and BootClock. The
 * folder and the seed are settled when the host is built, while time and uptime are read afresh at
 * each access.
 */
using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop;

/// <summary>The real machine: its clock, language, browser and the player's data folder.</summary>
public sealed class DesktopHost : IHost
{
    public const int Width = 640;
    public const int Height = 960;

    private readonly BootClock bootClock = new("/proc");

    public int ScreenWidth => Width;

    public int ScreenHeight => Height;

    public float Dpi => 96;

    /// <summary>
    /// An empty variable counts as unset, and a relative path is resolved against the working
    /// directory.
    /// </summary>
    public string DataFolder { get; init; } = Environment.GetEnvironmentVariable("FIELDORA_DATA") is { Length: > 0 } chosen
        ? Path.GetFullPath(chosen)
        : Path.Combine(UserDataFolder, "Fieldora");

    public DateTime UtcNow => TimeProvider.System.GetUtcNow().UtcDateTime;

    public Uptime? Uptime => bootClock.Read();

    public string Locale => field ??= PreferredLocale();

    public long Seed { get; init; } = TimeProvider.System.GetUtcNow().Ticks;

    private static string UserDataFolder =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    /// <summary>
    /// A malformed, relative or file address gives false before SDL is called.
    /// </summary>
    public bool OpenUrl(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out Uri? page) && page.Scheme is "http" or "https" && SDL_OpenURL(url);

    public void FreeUnusedMemory() => GC.Collect();

    private static unsafe string PreferredLocale()
    {
        int count;
        SDL_Locale** locales = SDL_GetPreferredLocales(&count);
        // A language without a country would give "en-", so the dash is trimmed; an empty list
        // gives "".
        string tag = count > 0 ? $"{PtrToStringUTF8(locales[0]->language)}-{PtrToStringUTF8(locales[0]->country)}".TrimEnd('-') : "";
        // The strings live in this block, so the tag is built first.
        SDL_free(locales);
        return tag;
    }
}
