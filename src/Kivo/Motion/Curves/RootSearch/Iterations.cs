/*
 * Refines an estimated root or quadratic factor until it divides the polynomial to within rounding
 * error. IterateLinear and IterateQuadratic test the estimate, advance the shared helper
 * polynomial there and read the next estimate from it; they return the factor with the remaining
 * quotient, or null if the iteration fails. Both leave helper changed, and Attempt then restores
 * the saved one, which works because helper is replaced by a new array and not written in place.
 * AdvanceQuadratic must run before Estimate, which reads the advanced helper; the fixed-shift
 * stage calls the two in the same order.
 */
using Root = Kivo.Curve.RealPolynomialRootFinder.ComplexKivo;

namespace Kivo;

internal sealed partial class RootSearch
{
    private const int MostLinearSteps = 10;
    private const int MostQuadraticSteps = 20;
    private const int ClusterSteps = 5;

    // A value counts as zero within this many times the bound on its rounding error.
    private const double ErrorAllowance = 20.0;

    /// <summary>
    /// Equality counts, so zero is negligible even beside zero. Scalars relies on this to keep its
    /// divisor from being zero.
    /// </summary>
    private static bool IsNegligible(double value, double beside, double roundings) =>
        double.Abs(value) <= roundings * Epsilon * double.Abs(beside);

    /// <summary>Horner's rule on the sizes of the partial sums, which bounds the rounding error of an evaluation.</summary>
    private static double ErrorSum(double[] sums, double firstWeight, double modulus) =>
        sums.Skip(1).Aggregate(firstWeight * double.Abs(sums[0]), (total, sum) => total * modulus + double.Abs(sum));

    /// <summary>
    /// Steps by minus the polynomial's value over the helper's, with the helper first advanced at
    /// the same root.
    /// </summary>
    private Factor? IterateLinear(double root)
    {
        double step = 0.0;
        double lastResidual = 0.0;
        // The extra pass lets the root from the tenth step be tested too.
        for (int count = 1; count <= MostLinearSteps + 1; count++)
        {
            double[] sums = Horner(polynomial, root);
            double residual = double.Abs(sums[^1]);
            if (IsNegligible(residual, 2.0 * ErrorSum(sums, 0.5, double.Abs(root)) - residual, ErrorAllowance))
            {
                return new Factor([new Root(root, 0.0)], sums[..^1]);
            }

            // Here root - step is the previous root. A step within a thousandth of it while the
            // residual grows is a stall; at root 3 the search goes on from x² - 6x + 9, the double
            // root.
            if (count >= 2 && double.Abs(step) <= 0.001 * double.Abs(root - step) && residual > lastResidual)
            {
                // Stalling means a cluster near the real axis, which a quadratic factor resolves better.
                return IterateQuadratic(new Quadratic(-2.0 * root, root * root));
            }

            AdvanceLinear(sums, root, negligible: helper[^1]);
            double helperValue = Horner(helper, root)[^1];
            // Dividing by a negligible helper value would throw the root far off, so the root
            // stays put while the helper goes on advancing.
            step = IsNegligible(helperValue, helper[^1], 10.0) ? 0.0 : -sums[^1] / helperValue;
            (root, lastResidual) = (root + step, residual);
        }

        return null;
    }

    private Factor? IterateQuadratic(Quadratic factor)
    {
        double change = 1.0;
        double lastResidual = 0.0;
        bool nudged = false;
        for (int count = 1; count <= MostQuadraticSteps + 1; count++)
        {
            Root[] roots = SolveQuadratic(1.0, factor.U, factor.V);
            // Complex pairs have equal real parts and pass. Real roots must match in size within
            // 1%: 1 and 1.005 go on, 1 and 1.02 give up.
            if (double.Abs(double.Abs(roots[0].Real) - double.Abs(roots[1].Real)) > 0.01 * double.Abs(roots[1].Real))
            {
                return null;
            }

            if (Divides(factor, roots[0], out double residual))
            {
                return new Factor(roots, factor.Divide(polynomial)[..^2]);
            }

            // A small change without a smaller residual means the factor is stuck near a cluster.
            // It is nudged once, and count 0 becomes 1 on the next pass, which grants a full new
            // run of steps.
            if (count >= 2 && change <= 0.01 && residual >= lastResidual && !nudged)
            {
                (factor, nudged, count) = (ShiftBesideCluster(factor, change), true, 0);
            }

            AdvanceQuadratic(factor);
            // V is 0 when Estimate had a zero divisor, so both that and null end the iteration.
            if (Estimate(factor) is not { V: not 0.0 } better)
            {
                return null;
            }

            (change, factor, lastResidual) = (RelativeChange(better.V, factor.V), better, residual);
        }

        return null;
    }

    /// <summary>
    /// The remainder is sums[^2] * (x + U) + sums[^1]. At a complex root x + U is minus the
    /// conjugate, so the residual adds the sizes of the real and imaginary parts there and compares
    /// them with a rounding bound.
    /// </summary>
    private bool Divides(Quadratic factor, Root root, out double residual)
    {
        double[] sums = factor.Divide(polynomial);
        double modulus = double.Sqrt(double.Abs(factor.V));
        double cross = -root.Real * sums[^2];
        double realPart = double.Abs(sums[^1] + cross);
        double error = ErrorSum(sums[..^1], 2.0, modulus) * modulus + realPart;
        residual = realPart + double.Abs(root.Imag * sums[^2]);
        return IsNegligible(
            residual, 9.0 * error + 2.0 * double.Abs(cross) - 7.0 * (realPart + modulus * double.Abs(sums[^2])), ErrorAllowance);
    }

    private Quadratic ShiftBesideCluster(Quadratic factor, double change)
    {
        // The square root turns a change of 0.0001 into a nudge of 1%. The floor of Epsilon still
        // moves the factor when the change is 0.
        double nudge = double.Sqrt(double.Max(change, Epsilon));
        var beside = new Quadratic(factor.U * (1.0 - nudge), factor.V * (1.0 + nudge));
        for (int step = 0; step < ClusterSteps; step++)
        {
            AdvanceQuadratic(beside);
        }

        return beside;
    }

    /// <summary>The next helper polynomial for a real shift, given the polynomial's Horner sums there.</summary>
    private void AdvanceLinear(double[] sums, double shift, double negligible)
    {
        // Subtracts the multiple of the helper that cancels the polynomial's value at the shift,
        // then divides by (x - shift). If the helper is itself negligible there, the ratio is
        // unusable, and the helper alone is divided; the leading 0 keeps its length.
        double[] helperSums = Horner(helper, shift);
        bool atRoot = IsNegligible(helperSums[^1], negligible, 10.0);
        double ratio = -sums[^1] / helperSums[^1];
        helper = atRoot
            ? [0.0, .. helperSums[..^1]]
            : [sums[0], .. helperSums[..^1].Select((sum, i) => ratio * sum + sums[i + 1])];
    }

    private void AdvanceQuadratic(Quadratic shift)
    {
        double[] quotient = shift.Divide(polynomial);
        // Two leading zeros replace the two remainder terms, so the helper keeps as many
        // coefficients as the polynomial's degree.
        double[] lowered = [0.0, 0.0, .. shift.Divide(helper)[..^2]];
        if (Scalars(shift) is not { } scalars)
        {
            helper = lowered;
            return;
        }

        (double keep, double scale) = scalars.IsDegenerate ? (0.0, 1.0) : (1.0, scalars.Determinant);
        (double ofHelper, double ofQuotient) = (scalars.OfHelper / scale, scalars.OfQuotient / scale);
        // Normally the formula is divided by the determinant. When that is negligible, the
        // undivided form is used, in which the term in quotient[i] would be multiplied by almost 0
        // and is dropped.
        helper =
            [.. lowered.Select((term, i) => ofHelper * term - (i > 0 ? ofQuotient * quotient[i - 1] : 0.0) + keep * quotient[i])];
    }

    /// <summary>A better quadratic factor; null when the shift all but divides the helper polynomial.</summary>
    private Quadratic? Estimate(Quadratic shift)
    {
        if (Scalars(shift) is not { } scalars)
        {
            return null;
        }

        // The constant term can be divided by because NextRoots takes out zero roots before a
        // search starts.
        double first = -helper[^1] / polynomial[^1];
        double second = -(helper[^2] + first * polynomial[^2]) / polynomial[^1];
        double drift = first * scalars.OfQuotient + first * first * scalars.OfHelper;
        double growth = shift.V * second * scalars.Determinant - drift;
        double divisor = scalars.HelperNorm + first * scalars.Cross - growth;
        // A factor of zeros marks a failed estimate: IterateQuadratic stops on it, and in
        // FixedShift a V of 0 counts as a full change, which resets the rate.
        return divisor == 0.0
            ? new Quadratic(0.0, 0.0)
            : new Quadratic(
                shift.U - (shift.U * drift + shift.V * (first * scalars.Determinant + second * scalars.OfQuotient)) / divisor,
                shift.V * (1.0 + growth / divisor));
    }

    /// <summary>Products of the two remainders, all divided by the helper's larger one so that none can overflow.</summary>
    private RemainderTerms? Scalars(Quadratic shift)
    {
        (double u, double v) = shift;
        (double[] main, double[] side) = (shift.Divide(polynomial), shift.Divide(helper));
        (double a, double b, double c, double d) = (main[^1], main[^2], side[^1], side[^2]);
        // Past this test c and d are not both 0, so the larger one is a valid divisor.
        if (IsNegligible(c, helper[^1], 100.0) && IsNegligible(d, helper[^2], 100.0))
        {
            return null;
        }

        // Both shares lie within -1 to 1. With a = 5, b = 3, c = 2 and d = -4 the unit is -4, the
        // shares are -0.5 and 1, and the determinant is -1.5 - 5 = -6.5.
        bool byLinearTerm = double.Abs(d) >= double.Abs(c);
        double unit = byLinearTerm ? d : c;
        (double cShare, double dShare) = (c / unit, d / unit);
        double determinant = b * cShare - a * dShare;
        return new RemainderTerms(
            determinant,
            OfHelper: a / unit * (a + u * b) + b / unit * v * b,
            OfQuotient: a * cShare + (u * a + v * b) * dShare,
            Cross: (a + u * b) * cShare + v * b * dShare,
            HelperNorm: c * cShare + (u * c + v * d) * dShare,
            IsNegligible(determinant, byLinearTerm ? a : b, 10.0));
    }

    /// <summary>
    /// The determinant nears 0 when the two remainders are almost proportional. IsDegenerate
    /// records that, judged against the term whose share is 1.
    /// </summary>
    private readonly record struct RemainderTerms(
        double Determinant, double OfHelper, double OfQuotient, double Cross, double HelperNorm, bool IsDegenerate);

    /// <summary>The factor x² + Ux + V.</summary>
    private readonly record struct Quadratic(double U, double V)
    {
        /// <summary>The quotient, followed by the two terms of the remainder.</summary>
        public double[] Divide(double[] dividend)
        {
            double[] sums = [.. dividend];
            for (int i = 1; i < sums.Length; i++)
            {
                // Works upwards because sums[i - 1] and sums[i - 2] must already be final.
                // Dividing x² + 3x + 5 by x² + x + 2 gives 1, 2, 1: quotient 1 and remainder 2(x +
                // 1) + 1.
                sums[i] -= U * sums[i - 1] + (i > 1 ? V * sums[i - 2] : 0.0);
            }

            return sums;
        }
    }
}
