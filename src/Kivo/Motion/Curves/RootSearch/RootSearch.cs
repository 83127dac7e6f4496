using Root = Kivo.Curve.RealPolynomialRootFinder.ComplexKivo;

namespace Kivo;

/// <summary>
/// Splits roots off a polynomial, smallest first. It refines a helper polynomial until that lacks one linear or quadratic
/// factor of the original: first without a shift, then with a fixed one, then with one that follows the estimate.
/// </summary>
internal sealed partial class RootSearch(double[] coefficients)
{
    private const double Epsilon = 2.22044604925031e-16;
    private const double SmallestSafe = 2.2250738585072e-308 / Epsilon;
    private const int UnshiftedSteps = 5;
    private const int MostShifts = 20;
    private const int StepsPerShift = 20;
    private const double ShiftTurnDegrees = 94.0;
    private const double BoundPrecision = 0.005;
    private const double ToleranceCut = 0.25;

    private double[] polynomial = [.. coefficients];
    private double[] helper = [];
    private double shiftDegrees = -45.0;

    private int Degree => polynomial.Length - 1;

    /// <summary>Divides out one root or a pair and returns it; nothing when none is left or none converges.</summary>
    public Root[] NextRoots()
    {
        (Root[] roots, polynomial) = polynomial switch
        {
            [_] => Factor.None,
            [.. var rest, 0.0] => new Factor([new Root(0.0, 0.0)], rest),
            [var slope, var constant] => new Factor([new Root(-constant / slope, 0.0)], [1.0]),
            [var square, var slope, var constant] => new Factor(SolveQuadratic(square, slope, constant), [1.0]),
            _ => Search() ?? Factor.None,
        };
        return roots;
    }

    /// <summary>The partial sums of Horner's rule: the quotient by (x - at), followed by the value there.</summary>
    private static double[] Horner(double[] dividend, double at)
    {
        double[] sums = [.. dividend];
        for (int i = 1; i < sums.Length; i++)
        {
            sums[i] += sums[i - 1] * at;
        }

        return sums;
    }

    /// <summary>The smaller root comes first. The discriminant is formed so that it cannot overflow.</summary>
    private static Root[] SolveQuadratic(double a, double b, double c)
    {
        if (c == 0.0)
        {
            return [new Root(0.0, 0.0), new Root(-b / a, 0.0)];
        }

        double half = b / 2.0;
        bool constantDominates = double.Abs(half) < double.Abs(c);
        double scaled = constantDominates ? half * (half / double.Abs(c)) - (c >= 0.0 ? a : -a) : 1.0 - a / half * (c / half);
        double spread = double.Sqrt(double.Abs(scaled)) * (constantDominates ? double.Sqrt(double.Abs(c)) : double.Abs(half));
        if (scaled < 0.0)
        {
            return [new Root(-half / a, double.Abs(spread / a)), new Root(-half / a, -double.Abs(spread / a))];
        }

        double larger = (-half + (half >= 0.0 ? -spread : spread)) / a;
        return [new Root(larger == 0.0 ? 0.0 : c / larger / a, 0.0), new Root(larger, 0.0)];
    }

    private static double RelativeChange(double now, double before) => now == 0.0 ? 1.0 : double.Abs((now - before) / now);

    private Factor? Search()
    {
        Rescale();
        double radius = LowerBound();
        helper = [.. polynomial[..^1].Select((coefficient, i) => coefficient * (Degree - i) / Degree)];
        for (int step = 0; step < UnshiftedSteps; step++)
        {
            AdvanceLinear(polynomial, 0.0, negligible: polynomial[^2]);
        }

        double[] unshifted = helper;
        for (int shift = 1; shift <= MostShifts; shift++)
        {
            shiftDegrees += ShiftTurnDegrees;
            helper = unshifted;
            if (FixedShift(StepsPerShift * shift, radius * double.CosPi(shiftDegrees / 180.0), radius) is { } factor)
            {
                return factor;
            }
        }

        return null;
    }

    /// <summary>Scales by a power of two, which is exact, to keep clear of overflow and of unnoticed underflow.</summary>
    private void Rescale()
    {
        double largest = polynomial.Max(double.Abs);
        double scale = SmallestSafe / polynomial.Where(coefficient => coefficient != 0.0).Min(double.Abs);
        if (scale <= 1.0 ? largest >= 10.0 : double.MaxValue / scale >= largest)
        {
            int exponent = (int)(double.Log2(double.Max(scale, SmallestSafe * Epsilon)) + 0.5);
            polynomial = Array.ConvertAll(polynomial, coefficient => double.ScaleB(coefficient, exponent));
        }
    }

    /// <summary>No root is nearer to the origin than the positive root of the polynomial of the coefficients' sizes.</summary>
    private double LowerBound()
    {
        double[] sizes = Array.ConvertAll(polynomial, double.Abs);
        double bound = double.Min(double.Exp((double.Log(sizes[^1]) - double.Log(sizes[0])) / Degree), sizes[^1] / sizes[^2]);
        sizes[^1] = -sizes[^1];
        while (Horner(sizes, bound * 0.1)[^1] > 0.0)
        {
            bound *= 0.1;
        }

        for (double step = bound; double.Abs(step / bound) > BoundPrecision; bound -= step)
        {
            double[] sums = Horner(sizes, bound);
            step = sums[^1] / Horner(sums[..^1], bound)[^1];
        }

        return bound;
    }

    /// <summary>Watches the estimates of a root and of a quadratic factor, and iterates on whichever settles.</summary>
    private Factor? FixedShift(int steps, double real, double radius)
    {
        var shift = new Quadratic(-2.0 * real, radius * radius);
        var linear = new Convergence(real);
        var quadratic = new Convergence(shift.V);
        for (int step = 0; step < steps; step++)
        {
            AdvanceQuadratic(shift);
            Quadratic? estimate = Estimate(shift);
            linear.Observe(helper[^1] == 0.0 ? 0.0 : -polynomial[^1] / helper[^1], counts: step > 0 && estimate != null);
            quadratic.Observe(estimate?.V ?? 0.0, counts: step > 0 && estimate != null);
            if (estimate is { } guess && TryIterations(linear, quadratic, guess) is { } factor)
            {
                return factor;
            }
        }

        return null;
    }

    private Factor? TryIterations(Convergence linear, Convergence quadratic, Quadratic guess)
    {
        Factor? TryLinear() => Attempt(linear, () => IterateLinear(linear.Value));
        Factor? TryQuadratic() => Attempt(quadratic, () => IterateQuadratic(guess));
        return linear.Rate < quadratic.Rate ? TryLinear() ?? TryQuadratic() : TryQuadratic() ?? TryLinear();
    }

    private Factor? Attempt(Convergence sequence, Func<Factor?> iterate)
    {
        if (sequence.Rate >= sequence.Tolerance)
        {
            return null;
        }

        double[] saved = helper;
        Factor? factor = iterate();
        helper = saved;
        sequence.Tolerance *= ToleranceCut;
        return factor;
    }

    /// <summary>Roots, and what is left of the polynomial without them.</summary>
    private sealed record Factor(Root[] Roots, double[] Quotient)
    {
        public static readonly Factor None = new([], [1.0]);
    }

    /// <summary>A sequence of estimates. Its rate is the product of its last two relative changes, while those are falling.</summary>
    private sealed class Convergence(double start)
    {
        private double lastChange = 1.0;

        public double Value { get; private set; } = start;

        public double Rate { get; private set; } = 1.0;

        public double Tolerance { get; set; } = ToleranceCut;

        public void Observe(double value, bool counts)
        {
            double change = counts ? RelativeChange(value, Value) : 1.0;
            (Value, Rate, lastChange) = (value, change < lastChange ? change * lastChange : 1.0, change);
        }
    }
}
