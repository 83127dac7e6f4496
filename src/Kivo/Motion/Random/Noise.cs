using Corner = (int X, int Y, int Z);

namespace Kivo;

/// <summary>Procedural sources.</summary>
public static class Util
{
    /// <summary>Three-dimensional simplex noise, nominally from 0 to 1.</summary>
    public static class Noise
    {
        private const double Skew = 1.0 / 3.0;
        private const double Unskew = 1.0 / 6.0;
        private const double CornerReachSquared = 0.6;
        private const int TableSize = 256;

        private static readonly Corner[] grad3 =
        [
            (1, 1, 0), (-1, 1, 0), (1, -1, 0), (-1, -1, 0),
            (1, 0, 1), (-1, 0, 1), (1, 0, -1), (-1, 0, -1),
            (0, 1, 1), (0, -1, 1), (0, 1, -1), (0, -1, -1),
        ];

        private static readonly int[] perm = BuildPermutation();

        public static float GetNoise(double pX, double pY, double pZ)
        {
            double skew = (pX + pY + pZ) * Skew;
            Corner cell = (Floor(pX + skew), Floor(pY + skew), Floor(pZ + skew));
            double unskew = (cell.X + cell.Y + cell.Z) * Unskew;
            double x = pX - (cell.X - unskew);
            double y = pY - (cell.Y - unskew);
            double z = pZ - (cell.Z - unskew);
            (Corner second, Corner third) = MiddleCorners(x, y, z);

            double sum = 0.0;
            foreach (Corner corner in (ReadOnlySpan<Corner>)[(0, 0, 0), second, third, (1, 1, 1)])
            {
                double shift = (corner.X + corner.Y + corner.Z) * Unskew;
                sum += Contribution(Gradient(cell, corner), x - corner.X + shift, y - corner.Y + shift, z - corner.Z + shift);
            }

            return (32f * (float)sum + 1f) * 0.5f;
        }

        private static int Floor(double x) => x > 0.0 ? (int)x : (int)x - 1;

        private static (Corner, Corner) MiddleCorners(double x, double y, double z) => (x >= y, y >= z, x >= z) switch
        {
            (true, true, _) => ((1, 0, 0), (1, 1, 0)),
            (true, false, true) => ((1, 0, 0), (1, 0, 1)),
            (true, false, false) => ((0, 0, 1), (1, 0, 1)),
            (false, false, _) => ((0, 0, 1), (0, 1, 1)),
            (false, true, false) => ((0, 1, 0), (0, 1, 1)),
            (false, true, true) => ((0, 1, 0), (1, 1, 0)),
        };

        private static Corner Gradient(Corner cell, Corner corner) =>
            grad3[Permute(cell.X + corner.X + Permute(cell.Y + corner.Y + Permute(cell.Z + corner.Z))) % grad3.Length];

        private static int Permute(int index) => perm[index & (TableSize - 1)];

        private static double Contribution(Corner gradient, double x, double y, double z)
        {
            double reach = CornerReachSquared - x * x - y * y - z * z;
            return reach < 0.0 ? 0.0 : reach * reach * reach * reach * (gradient.X * x + gradient.Y * y + gradient.Z * z);
        }

        private static int[] BuildPermutation()
        {
            int[] head = [151, 160, 137, 91, 90, 15];
            int[] tail = [61, 156, 180];
            var shuffler = new Rand.RandClass(1);
            IEnumerable<int> middle = Enumerable.Range(0, TableSize).Except([.. head, .. tail]).OrderBy(_ => shuffler.Random32());
            return [.. head, .. middle, .. tail];
        }
    }
}
