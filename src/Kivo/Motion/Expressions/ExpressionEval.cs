/*
 * Evaluates an expression while it is being read, with no variables and nothing kept for later.
 * Read sends the pieces to a Calculator, which holds operands and operations on two stacks and
 * leaves the result as the top operand.
 */
namespace Kivo;

/// <summary>Works out the value of an expression text at once.</summary>
public sealed class ExpressionEval : ExpressionEvalBase
{
    /// <summary>A faulty expression is logged and gives 0.</summary>
    public float Eval(string expression)
    {
        try
        {
            return Eval(expression, true);
        }
        catch (Exception error)
        {
            Log.Error($"ExpressionEval exception: {expression} :{error.Message}");
            return 0f;
        }
    }

    /// <summary>
    /// Pass false only for text that ConvertExpression has already handled. Errors reach the caller
    /// here.
    /// </summary>
    public float Eval(string expression, bool convertExpression) =>
        Calculator.Run(convertExpression ? ConvertExpression(expression) : expression);

    private sealed class Calculator : IListener
    {
        private readonly Stack<float> operands = [];
        private readonly Stack<Func<float, float, float>> operations = [];

        public static float Run(string text)
        {
            var calculator = new Calculator();
            Read(text, calculator);
            // An empty text or empty brackets leave no operand, so this throws.
            return calculator.operands.Pop();
        }

        public void Operand(string token) => operands.Push(ParseNumber(token));

        /// <summary>
        /// A bracket gets a calculator of its own, so its operators cannot mix with those waiting
        /// outside.
        /// </summary>
        public void Group(string text) => operands.Push(Run(text));

        public void PushOperator(Func<float, float, float> operation) => operations.Push(operation);

        public void ApplyOperator()
        {
            float right = operands.Pop();
            operands.Push(operations.Pop()(operands.Pop(), right));
        }
    }
}
