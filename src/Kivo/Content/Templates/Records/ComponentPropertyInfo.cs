namespace Kivo;

/// <summary>A change whose path may go through properties, fields and elements.</summary>
public sealed class ComponentPropertyInfo : ComponentMemberInfo;
