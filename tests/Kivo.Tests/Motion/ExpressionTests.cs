/*
 * Feeds the same texts to both evaluators, which must agree on results but differ in how they
 * fail. ExpressionEval takes the text on each call and logs its errors, while
 * DynamicExpressionEval takes it once in its constructor and reads variables through delegates on
 * each evaluation.
 */
namespace Kivo.Tests;

/// <summary>Both evaluators of written expressions.</summary>
public sealed class ExpressionTests : FrameworkTest
{
    /// <summary>
    /// Comparisons yield 1 or 0. Powers group from the right, so 2^3^2 is 2^9. The &amp;&amp; does
    /// not bind more loosely than comparisons, so without brackets 1 &lt; 2 &amp;&amp; 3 &gt; 2
    /// comes to 0.
    /// </summary>
    [Theory]
    [InlineData("1+2*3", 7f)]
    [InlineData("5-2-1", 2f)]
    [InlineData("5-2+1", 4f)]
    [InlineData("8/4/2*3", 3f)]
    [InlineData("2^3^2", 512f)]
    [InlineData("(0.5 + 1.25) * 2", 3.5f)]
    [InlineData("(1 != 2) + (3!=3)", 1f)]
    [InlineData("1 < 2 && 3 > 2", 0f)]
    [InlineData("(1 < = 2) && ((3) > 2)", 1f)]
    public void BothEvaluatorsAgree(string text, float expected)
    {
        Assert.Equal(expected, new ExpressionEval().Eval(text));
        Assert.Equal(expected, new DynamicExpressionEval(text, new Dictionary<char, Func<float>>()).Evaluate());
    }

    [Theory]
    [InlineData("(1+2")]
    [InlineData("1+2)")]
    [InlineData("-3")]
    [InlineData("speed")]
    public void AFaultyTextIsLoggedOrRefused(string text)
    {
        // The error has to be taken from the log after the call, as the result 0 alone looks like
        // a valid answer. A leading minus counts as a fault too.
        Assert.Equal(0f, new ExpressionEval().Eval(text));
        Assert.StartsWith($"ExpressionEval exception: {text} :", TakeError());
        Assert.ThrowsAny<Exception>(() => new DynamicExpressionEval(text, new Dictionary<char, Func<float>>()));
    }

    [Fact]
    public void VariablesAndTheirLimitsAreReadAfresh()
    {
        float y = 1f;
        var expression =
            new DynamicExpressionEval("x<(y+1)", new Dictionary<char, Func<float>> { ['x'] = () => 3f, ['y'] = () => y });
        // PRValue('x') gives the limit x is compared with, here y + 1 = 2, and an unknown name
        // gives 9999. Once y is 5 the limit is 6, and 3 < 6 holds.
        Assert.Equal((0f, 2f, 1f, 9999f),
            (expression.Evaluate(), expression.PRValue('x'), expression.PRValue('y'), expression.PRValue('z')));
        y = 5f;
        Assert.Equal((1f, 6f), (expression.Evaluate(), expression.PRValue('x')));
    }
}
