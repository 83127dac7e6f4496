namespace Kivo;

/// <summary>A change that is stored for the authoring tool alone.</summary>
public sealed class ComponentPropertyModificationInfo : ComponentMemberInfo;
