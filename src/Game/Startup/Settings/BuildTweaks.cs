namespace Fieldora;

/// <summary>Values that a special build can set by key; an ordinary build sets none.</summary>
public static class BuildTweaks
{
    public static string GetValue(string key) => "";
}
