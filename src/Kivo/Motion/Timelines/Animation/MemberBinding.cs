using System.Linq.Expressions;
using System.Reflection;

namespace Kivo;

/// <summary>A field or property, reached through accessors that are compiled once per member and box nothing.</summary>
internal sealed class MemberBinding<T> : PropertyBinding
    where T : struct
{
    private static readonly Dictionary<MemberInfo, (Func<object, T> Get, Action<object, T> Set)> accessors = [];

    private readonly object target;
    private readonly Func<object, T> get;
    private readonly Action<object, T> set;

    public MemberBinding(object target, MemberInfo member)
        : base(target)
    {
        this.target = target;
        (get, set) = accessors.TryGetValue(member, out var known) ? known : accessors[member] = Compile(member);
    }

    public override Vector4 Read() => TimelineChannels<T>.Split(get(target));

    public override void Write(Vector4 channels) => set(target, TimelineChannels<T>.Join(channels));

    private static (Func<object, T>, Action<object, T>) Compile(MemberInfo member)
    {
        ParameterExpression instance = Expression.Parameter(typeof(object));
        ParameterExpression value = Expression.Parameter(typeof(T));
        Type owner = member.DeclaringType!;
        Expression typed = owner.IsValueType ? Expression.Unbox(instance, owner) : Expression.Convert(instance, owner);
        Expression access = Expression.MakeMemberAccess(typed, member);
        Expression read = member is PropertyInfo { CanRead: false } ? Expression.Default(typeof(T)) : access;
        return (
            Expression.Lambda<Func<object, T>>(read, instance).Compile(),
            Expression.Lambda<Action<object, T>>(Expression.Assign(access, value), instance, value).Compile());
    }
}
