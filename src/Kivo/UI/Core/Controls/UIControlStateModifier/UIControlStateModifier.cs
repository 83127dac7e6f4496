namespace Kivo;

/// <summary>Writes authored values into its element's properties whenever the nearest control above it changes state.</summary>
public sealed partial class UIControlStateModifier : Behaviour
{
    private UIControl.StateType? previousState;

    /// <summary>Nothing is restored when a state ends, so each state needs its complete set of values.</summary>
    public List<ModifierInfo> Modifiers { get; set; } = [];

    public UIControl? Control { get; private set; }

    public UIControl? FindControl() => GetComponentInParent<UIControl>(includeInactive: true);

    public void Apply(UIControl.StateType state)
    {
        if (GetComponent<UIElement>() is not { } element)
        {
            return;
        }

        foreach (var modifier in Modifiers)
        {
            if (modifier.state == state)
            {
                modifier.Apply(element);
            }
        }
    }

    protected override void OnStart() => Control = FindControl();

    protected override void OnLateFrame()
    {
        if (Control != null && Control.State != previousState)
        {
            previousState = Control.State;
            Apply(Control.State);
        }
    }

    /// <summary>One value for one property in one state. Two are equal when they are for the same property and state.</summary>
    public sealed class ModifierInfo(UIControl.StateType state, string propertyName, ModifierValue propertyValue)
    {
        public readonly UIControl.StateType state = state;
        public readonly string propertyName = propertyName;
        public ModifierValue propertyValue = propertyValue;

        public void Apply(UIElement element) => propertyValue.Apply(propertyName, element);

        public ModifierInfo Clone() => new(state, propertyName, propertyValue.Clone());

        public override bool Equals(object? obj) =>
            obj is ModifierInfo other && state == other.state && propertyName == other.propertyName;

        public override int GetHashCode() => HashCode.Combine(state, propertyName);
    }
}
