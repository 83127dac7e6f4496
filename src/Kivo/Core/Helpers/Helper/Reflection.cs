using System.ComponentModel;
using System.Reflection;

namespace Kivo;

public static partial class Helper
{
    public static IEnumerable<Type> GetLoadableTypes(Assembly assembly)
    {
        ArgumentNullException.ThrowIfNull(assembly);
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException partial)
        {
            return partial.Types.OfType<Type>();
        }
    }

    public static Dictionary<string, object> ToDictionary(object? source) => ToDictionary<object>(source);

    /// <summary>Those properties of an object whose values are of type <typeparamref name="T"/>, by name.</summary>
    public static Dictionary<string, T> ToDictionary<T>(object? source)
    {
        if (source == null)
        {
            throw new ArgumentNullException(
                nameof(source), "Unable to convert object to a dictionary. The source object is null.");
        }

        Dictionary<string, T> values = [];
        foreach (PropertyDescriptor property in TypeDescriptor.GetProperties(source))
        {
            if (property.GetValue(source) is T value)
            {
                values[property.Name] = value;
            }
        }

        return values;
    }
}
