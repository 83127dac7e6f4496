namespace Fieldora;

/// <summary>The build number.</summary>
public static class GlobalVersion
{
    public const string Version = "6524";
}
