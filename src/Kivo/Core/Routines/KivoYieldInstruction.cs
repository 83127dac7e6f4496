namespace Kivo;

/// <summary>A wait that holds every routine that yields it until it is released.</summary>
public class KivoYieldInstruction(string id = "????") : Wait
{
    private string iid = id;
    private bool asyncOpWaiting;

    public override bool KeepWaiting => asyncOpWaiting;

    public void SetYieldInstructionID(string id) => iid = id;

    public void SetWaiting() => asyncOpWaiting = true;

    public void ClearWaiting() => asyncOpWaiting = false;

    public override string ToString() => $"YI : {iid}";
}
