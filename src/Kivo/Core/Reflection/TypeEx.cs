using System.Reflection;

namespace Kivo;

/// <summary>Tools for describing what is on the heap.</summary>
public static class KivoHeapDump
{
    /// <summary>The fields and the readable name of a type.</summary>
    public static class TypeEx
    {
        /// <summary>Base classes first. An inherited field that is not private appears again for each derived class.</summary>
        public static IEnumerable<FieldInfo> EnumerateAllFields(Type type) =>
            (type.BaseType is { } baseType ? EnumerateAllFields(baseType) : [])
            .Concat(type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic));

        public static string GetFormattedName(Type type)
        {
            string outer = type.DeclaringType is { } declaring ? $"{GetFormattedName(declaring)}." : "";
            bool closedGeneric = type.IsGenericType && !type.ContainsGenericParameters;
            string arguments = closedGeneric ? $"({string.Join(", ", type.GenericTypeArguments.Select(GetFormattedName))})" : "";
            return outer + type.Name + arguments;
        }
    }
}
