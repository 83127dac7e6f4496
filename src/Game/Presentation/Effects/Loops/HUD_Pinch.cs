namespace Fieldora;

/// <summary>Spreads and closes its grid through the float margin, as two pinching fingers would.</summary>
public sealed class HUD_Pinch : Behaviour
{
    private const float WidestMargin = -200;

    public UIGrid? UIGridComp;

    private float updatetimer;

    public void Reset() => UIGridComp?.MarginFloat = default;

    protected override void OnStart() => UIGridComp = GetComponent<UIGrid>();

    protected override void OnFrame()
    {
        float margin = (MathF.Sin(updatetimer) + 1) / 2 * WidestMargin;
        UIGridComp?.MarginFloat = new Rect(margin, margin, 0, 0);
        updatetimer += Clock.DeltaTime;
    }
}
