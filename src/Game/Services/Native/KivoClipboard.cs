namespace Fieldora;

/// <summary>The clipboard, which this game never touches.</summary>
public static class KivoClipboard
{
    public static bool SetClipboard(string text) => false;

    public static string? GetClipboard() => null;
}
