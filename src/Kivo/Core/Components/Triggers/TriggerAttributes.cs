namespace Kivo;

/// <summary>Declares an event that a trigger raises.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class TriggerEventAttribute(string eventName, Type? parameterType = null) : Attribute
{
    public string EventName => eventName;

    public Type? ParameterType => parameterType;
}

/// <summary>Declares a method that links may call.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TriggerFunctionAttribute : Attribute;
