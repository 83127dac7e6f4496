using System.Globalization;

namespace Kivo;

public static partial class Utils
{
    /// <summary>Writes a text file and counts its lines, so that an error can say where it is.</summary>
    public sealed class ZuvStreamWriter : StreamWriter
    {
        private readonly string fileName;

        public ZuvStreamWriter(string fileName)
            : base(fileName) => this.fileName = fileName;

        public int LineNum { get; private set; }

        public override void WriteLine(string? value)
        {
            LineNum++;
            base.WriteLine(value);
        }

        public override void WriteLine(string format, object? arg0) =>
            WriteLine(string.Format(CultureInfo.InvariantCulture, format, arg0));

        public void Error(string errorMsg) => throw KivoException.InFile(fileName, LineNum, errorMsg);
    }
}
