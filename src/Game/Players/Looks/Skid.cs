namespace Fieldora;

/// <summary>One pooled skid mark, counting the frames it has been shown.</summary>
public class Skid : Behaviour
{
    public int updateCount;

    protected override void OnEnable() => updateCount = 0;

    protected override void OnFrame() => updateCount++;
}
