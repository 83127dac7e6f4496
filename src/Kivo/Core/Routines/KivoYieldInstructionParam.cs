namespace Kivo;

/// <summary>A wait that also carries a number back to the routine that waited.</summary>
public class KivoYieldInstructionParam(string id) : KivoYieldInstruction($"YieldInstructionParam : {id}")
{
    public const int defaultParam = 0;

    private int returnParam = defaultParam;

    public void SetParam(int value) => returnParam = value;

    public int Param() => returnParam;
}
