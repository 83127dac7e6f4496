namespace Kivo;

/// <summary>A change whose path goes through fields only.</summary>
public sealed class ComponentFieldInfo : ComponentMemberInfo;
