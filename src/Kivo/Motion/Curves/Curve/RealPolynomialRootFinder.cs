namespace Kivo;

public sealed partial class Curve
{
    /// <summary>Finds the roots of a real polynomial by the three-stage method of Jenkins and Traub.</summary>
    public static class RealPolynomialRootFinder
    {
        public const int MAXDEGREE = 7;

        /// <summary>
        /// Coefficients go from the highest power down. The last root found comes first; a real one has no imaginary
        /// part.
        /// </summary>
        public static List<ComplexKivo> rpoly_ak1(double[] op)
        {
            List<ComplexKivo> roots = [];
            if (op.Length is 0 or > MAXDEGREE + 1 || op[0] == 0.0 || !op.All(double.IsFinite))
            {
                return roots;
            }

            var search = new RootSearch(op);
            while (search.NextRoots() is { Length: > 0 } found)
            {
                roots.AddRange(found);
            }

            roots.Reverse();
            return roots;
        }

        public readonly record struct ComplexKivo(double Real, double Imag);
    }
}
