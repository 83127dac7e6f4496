namespace Kivo;

/// <summary>A marker without behaviour.</summary>
public sealed class Script_TextSwap : Component;
