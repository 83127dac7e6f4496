namespace Kivo;

public static partial class Utils
{
    /// <summary>Reads a text file and counts its lines, so that an error can say where it is.</summary>
    public sealed class ZuvStreamReader : StreamReader
    {
        private readonly string fileName;

        public ZuvStreamReader(string fileName)
            : base(fileName) => this.fileName = fileName;

        public int LineNum { get; private set; }

        public override string? ReadLine()
        {
            LineNum++;
            return base.ReadLine();
        }

        public void Error(string errorMsg) => throw KivoException.InFile(fileName, LineNum, errorMsg);
    }
}
