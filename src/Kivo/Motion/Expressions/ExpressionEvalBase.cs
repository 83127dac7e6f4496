/*
 * Turns expression text into a sequence of calls on a listener, which either computes at once or
 * records commands. ConvertExpression first shortens each operator to one character, and getTokens
 * can then split the text at single characters. Read walks the tokens, keeps operators waiting
 * until a looser one or the end arrives, and hands brackets over as text for the listener to read
 * in turn. Read expects converted text, and the listener's operation stack must stay in step with
 * the waiting symbols.
 */
using System.Globalization;
using System.Text;

namespace Kivo;

/// <summary>The operators and the reading of expression texts. Comparisons and logic bind tighter than arithmetic.</summary>
public abstract class ExpressionEvalBase
{
    // From loosest to tightest. "." stands for "!=", "'" for "<=" and "#" for ">=".
    private const string Operators = "-+/*^%<>=.'#&|()";
    /// <summary>
    /// The others group from the right when repeated: 2^3^2 is 2^9, or 512.
    /// </summary>
    private const string LeftToRight = "-+/*";
    private const string MismatchedParentheses = "Mis-matched parentheses in expression";

    // "." is taken, so a converted text marks its decimals with a raised point.
    private const char DecimalPoint = '\u00B7';

    private static readonly Dictionary<(char, char), char> TwoCharacterOperators = new()
    {
        [('<', '=')] = '\'',
        [('>', '=')] = '#',
        [('&', '&')] = '&',
        [('|', '|')] = '|',
        [('=', '=')] = '=',
        [('!', '=')] = '.',
    };

    /// <summary>Receives an expression's pieces in the order in which a stack machine needs them.</summary>
    protected interface IListener
    {
        void Operand(string token);

        /// <summary>
        /// The text comes without its outer brackets and is already converted.
        /// </summary>
        void Group(string text);

        void PushOperator(Func<float, float, float> operation);

        /// <summary>
        /// Applies the newest operation not yet applied to the two newest operands.
        /// </summary>
        void ApplyOperator();
    }

    /// <summary>Drops the spaces, and replaces each two-character operator by its one-character code.</summary>
    public static string ConvertExpression(string expression)
    {
        // Spaces go first, so "< =" is also read as one operator.
        string text = expression.Replace(" ", "");
        var converted = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            char next = text.ElementAtOrDefault(i + 1);
            if (TwoCharacterOperators.TryGetValue((text[i], next), out char code))
            {
                converted.Append(code);
                i++;
            }
            else
            {
                // A decimal point needs a digit on both sides. In ".5" the point stays as it is
                // and is later read as the code for "!=", so such a number must be written 0.5.
                bool isDecimalPoint = text[i] == '.' && char.IsAsciiDigit(text.ElementAtOrDefault(i - 1))
                    && char.IsAsciiDigit(next);
                converted.Append(isDecimalPoint ? DecimalPoint : text[i]);
            }
        }

        return converted.ToString();
    }

    /// <summary>Each operator character is a token, and so is each run of characters between them.</summary>
    public static List<string> getTokens(string expression) =>
    [
        .. string.Concat(expression.Where(c => c != ' ').Select(c => Operators.Contains(c) ? $" {c} " : $"{c}"))
            .Split(' ', StringSplitOptions.RemoveEmptyEntries),
    ];

    /// <summary>The text inside the bracket at the index, which moves past the closing one.</summary>
    public static string getSubExpression(List<string> tokens, ref int index)
    {
        // Steps past the opening bracket. For the tokens ( 1 + 2 ) and index 0, first is 1 and
        // index ends at 5, so the slice 1..4 gives "1+2".
        int first = ++index;
        for (int depth = 1; index < tokens.Count;)
        {
            depth += tokens[index++] switch
            {
                "(" => 1,
                ")" => -1,
                _ => 0,
            };
            if (depth == 0)
            {
                return string.Concat(tokens[first..(index - 1)]);
            }
        }

        throw new ArgumentException(MismatchedParentheses);
    }

    /// <summary>
    /// The invariant culture makes the point the decimal sign on every machine. A token that is no
    /// number, such as an unknown name, throws.
    /// </summary>
    protected static float ParseNumber(string token) =>
        float.Parse(token.Replace(DecimalPoint, '.'), NumberStyles.Float, CultureInfo.InvariantCulture);

    protected static void Read(string convertedExpression, IListener listener)
    {
        List<string> tokens = getTokens(convertedExpression);
        var waiting = new Stack<char>();
        for (int index = 0; index < tokens.Count;)
        {
            switch (tokens[index])
            {
                case "(":
                    listener.Group(getSubExpression(tokens, ref index));
                    // The index already stands behind the closing bracket, so the increment below
                    // must be skipped.
                    continue;
                case ")":
                    throw new ArgumentException(MismatchedParentheses);
                case [char symbol] when Operators.Contains(symbol):
                    // Must run before the new operator is pushed, or the listener would apply the
                    // new operation in place of the waiting one. A leading minus is an operator
                    // too and lacks a left operand, so a negative number is written (0-3).
                    ApplyWaiting(waiting, listener, top => YieldsTo(symbol, top));
                    waiting.Push(symbol);
                    listener.PushOperator(Operation(symbol));
                    break;
                case var operand:
                    listener.Operand(operand);
                    break;
            }

            index++;
        }

        ApplyWaiting(waiting, listener, _ => true);
    }

    private static void ApplyWaiting(Stack<char> waiting, IListener listener, Predicate<char> isDue)
    {
        while (waiting.TryPeek(out char top) && isDue(top))
        {
            waiting.Pop();
            listener.ApplyOperator();
        }
    }

    /// <summary>
    /// In "8-3+2" the plus ranks equal to the waiting minus and goes left to right, so 8-3 is
    /// applied first and the result is 7.
    /// </summary>
    private static bool YieldsTo(char arriving, char top) =>
        Rank(arriving) < Rank(top) || (Rank(arriving) == Rank(top) && LeftToRight.Contains(arriving));

    /// <summary>
    /// The position in Operators is the rank, with plus sharing the rank of minus and times that of
    /// divide. Thus 2+1&lt;3 is 2+(1&lt;3), or 3. Logic ranks above comparison, so comparisons
    /// joined by &amp; or | need brackets: (1&lt;2)&amp;(3&gt;2).
    /// </summary>
    private static int Rank(char symbol) => Operators.IndexOf(symbol switch
    {
        '+' => '-',
        '*' => '/',
        _ => symbol,
    });

    /// <summary>
    /// The last arm serves "|", since Read handles brackets before it gets here. Logic counts
    /// exactly 1 as true, so 2&amp;1 gives 0.
    /// </summary>
    private static Func<float, float, float> Operation(char symbol) => symbol switch
    {
        '-' => (a, b) => a - b,
        '+' => (a, b) => a + b,
        '/' => (a, b) => a / b,
        '*' => (a, b) => a * b,
        '^' => MathF.Pow,
        '%' => (a, b) => a % b,
        '<' => (a, b) => Truth(a < b),
        '>' => (a, b) => Truth(a > b),
        '=' => (a, b) => Truth(a == b),
        '.' => (a, b) => Truth(a != b),
        '\'' => (a, b) => Truth(a <= b),
        '#' => (a, b) => Truth(a >= b),
        '&' => (a, b) => Truth(a == 1f && b == 1f),
        _ => (a, b) => Truth(a == 1f || b == 1f),
    };

    private static float Truth(bool condition) => condition ? 1f : 0f;
}
