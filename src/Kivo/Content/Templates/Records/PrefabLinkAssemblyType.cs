namespace Kivo;

/// <summary>A recorded class name, and the component class that it names, if any.</summary>
public sealed record PrefabLinkAssemblyType(string assemblyString, Type? assemblyType);
