using System.Reflection;

namespace Kivo;

public sealed partial class UIControlStateModifier
{
    /// <summary>A value for a property that is named at run time. An enumeration may be given as its number.</summary>
    public sealed class ModifierValue(object? value)
    {
        /// <summary>Captures the present value of an element's property.</summary>
        public ModifierValue(PropertyInfo property, UIElement element)
            : this(property.GetValue(element))
        {
        }

        public enum ValueType
        {
            Type_Invalid,
            Type_Bool,
            Type_Colour,
            Type_Enum,
            Type_Float,
            Type_Int,
            Type_Object,
            Type_Quaternion,
            Type_String,
            Type_Vector2,
            Type_Vector3,
            Type_Vector4,
        }

        public object? Value { get; } = value;

        public ValueType Type => Value switch
        {
            bool => ValueType.Type_Bool,
            Colour => ValueType.Type_Colour,
            Enum => ValueType.Type_Enum,
            float => ValueType.Type_Float,
            int => ValueType.Type_Int,
            EngineObject or null => ValueType.Type_Object,
            Quaternion => ValueType.Type_Quaternion,
            string => ValueType.Type_String,
            Vector2 => ValueType.Type_Vector2,
            Vector3 => ValueType.Type_Vector3,
            Vector4 => ValueType.Type_Vector4,
            _ => ValueType.Type_Invalid,
        };

        public ModifierValue Clone() => new(Value);

        /// <summary>
        /// Writes the value through the property's setter; a property that is missing or cannot hold it is left alone.
        /// </summary>
        public void Apply(string propertyName, UIElement element)
        {
            if (Type == ValueType.Type_Invalid ||
                element.GetType().GetProperty(propertyName) is not { SetMethod.IsPublic: true } property)
            {
                return;
            }

            var kind = property.PropertyType;
            object? converted = kind.IsEnum && Value is int number ? Enum.ToObject(kind, number) : Value;
            if (converted is null ? !kind.IsValueType : kind.IsInstanceOfType(converted))
            {
                property.SetValue(element, converted);
            }
        }
    }
}
