namespace Fieldora;

/// <summary>One cell of a side's support grid: how good a place it is to shoot from and to receive a pass, 0 to 1.</summary>
public class SupportPosition
{
    public float shotScore;
    public float passScore;

    public void Reset()
    {
        shotScore = 0f;
        passScore = 0f;
    }
}
