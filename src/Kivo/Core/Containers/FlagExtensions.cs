/*
 * Defers to HasFlag, so a combined test passes only when all its bits are set.
 */
namespace Kivo;

/// <summary>Tests on flag sets.</summary>
public static class @extensions
{
    public static bool IsSet<TFlags>(this TFlags flags, TFlags test)
        where TFlags : struct, Enum => flags.HasFlag(test);
}
