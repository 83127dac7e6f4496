namespace Kivo;

/// <summary>A marker for scrolled content, with no state or behaviour.</summary>
public sealed class UIScrollPanel;
