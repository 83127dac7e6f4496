namespace Kivo;

/// <summary>Packs small unsigned fields into 64 bits, first field lowest, and reads them back in the same order.</summary>
public sealed class BitPackUlong(ulong val = 0)
{
    private int shift;

    public ulong FinalVal { get; private set; } = val;

    public void Pack(ulong val, int bitCount)
    {
        FinalVal |= val << shift;
        shift += bitCount;
    }

    public void Pack(int val, int bitCount) => Pack((ulong)val, bitCount);

    public ulong Unpack(int bitCount)
    {
        ulong value = FinalVal & ((1UL << bitCount) - 1);
        FinalVal >>= bitCount;
        return value;
    }
}
