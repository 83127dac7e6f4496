namespace Kivo;

/// <summary>Memory probes.</summary>
public static class KivoLowLevel
{
    public static class Utils
    {
        /// <summary>Always 0: the collector moves objects, so none has an address worth knowing.</summary>
        public static ulong GetAdr64(object? obj) => 0;
    }
}
