namespace Kivo;

/// <summary>The text hash that stored data is keyed by, which unlike the runtime's own never changes between runs.</summary>
public static class KivoSystemExtensions_System_String
{
    public static int GetHashCodeMonoMethod(this string text) => GlobalStringCache.GetHashCode(text);
}
