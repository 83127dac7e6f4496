/*
 * Compiles an expression text into a flat list of stack commands, so that repeated evaluation
 * needs no parsing. The constructor converts the text and has Read drive a Compiler, which appends
 * the commands; Evaluate then runs them in order and hands each one the result of the one before.
 * A bracket becomes a nested evaluator whose Evaluate serves as an operand. Nested evaluators have
 * their own stacks but record the values that follow variables in the outermost one, where PRValue
 * finds them.
 */
namespace Kivo;

/// <summary>An expression with one-letter variables, compiled once and then evaluated with their current values.</summary>
public sealed partial class DynamicExpressionEval : ExpressionEvalBase
{
    private const float NoPRValue = 9999f;

    private readonly string workingExpression;
    private readonly List<ExprCommand> workingCommandList = [];
    private readonly Stack<float> workingOperandStack = [];
    private readonly Stack<Func<float, float, float>> workingOperatorStack = [];
    private readonly Dictionary<char, Func<float>> prValueAccessMap = [];

    public DynamicExpressionEval(string expr, IReadOnlyDictionary<char, Func<float>> getterMap)
        : this(ConvertExpression(expr), null, getterMap)
    {
    }

    /// <summary>
    /// Takes text that is already converted. Converting twice would corrupt it: "1!=2" becomes
    /// "1.2", and a second pass would read that point as a decimal point.
    /// </summary>
    private DynamicExpressionEval(string text, DynamicExpressionEval? root, IReadOnlyDictionary<char, Func<float>> getterMap)
    {
        workingExpression = text;
        var compiler = new Compiler(workingCommandList, root ?? this, getterMap);
        Read(text, compiler);
        compiler.Finish();
    }

    public string RawExpression() => workingExpression;

    /// <summary>
    /// The value of the number or bracket that follows a variable, such as the limit it is compared with; else 9999.
    /// </summary>
    public float PRValue(char key) => prValueAccessMap.TryGetValue(key, out Func<float>? getter) ? getter() : NoPRValue;

    public float Evaluate()
    {
        // An evaluation that threw may have left entries behind.
        workingOperandStack.Clear();
        workingOperatorStack.Clear();
        float previous = 0f;
        foreach (ExprCommand command in workingCommandList)
        {
            previous = command.Execute(workingOperandStack, workingOperatorStack, previous);
        }

        return previous;
    }

    private sealed class Compiler(
        List<ExprCommand> program, DynamicExpressionEval root, IReadOnlyDictionary<char, Func<float>> getterMap) : IListener
    {
        /// <summary>
        /// The last variable still waiting for a value. In "A&lt;5" the 5 is recorded for A; in
        /// "A&lt;B" B takes A's place and A gets no entry.
        /// </summary>
        private char? pendingVariable;
        private int operandCount;

        public void Operand(string token)
        {
            // The first character alone decides. The getter itself is stored, so the variable is
            // read anew at each evaluation.
            if (getterMap.TryGetValue(token[0], out Func<float>? variable))
            {
                pendingVariable = token[0];
                Push(new ExprOp(variable));
                return;
            }

            float constant = ParseNumber(token);
            PushValue(() => constant);
        }

        public void Group(string text) => PushValue(new DynamicExpressionEval(text, root, getterMap).Evaluate);

        public void PushOperator(Func<float, float, float> operation) =>
            program.Add(new ExprCommand(ExprCommand.cmd.push_operator, new ExprOp(operation)));

        public void ApplyOperator()
        {
            // The operation's result travels as the previous result, and the push without a source
            // puts it back on the stack.
            Pop(ExprCommand.cmd.pop_operator, operands: 2);
            Push(null);
        }

        public void Finish() => Pop(ExprCommand.cmd.pop_result, operands: 1);

        private void PushValue(Func<float> getter)
        {
            if (pendingVariable is { } key)
            {
                root.prValueAccessMap[key] = getter;
            }

            pendingVariable = null;
            Push(new ExprOp(getter));
        }

        private void Push(ExprOp? operand)
        {
            program.Add(new ExprCommand(ExprCommand.cmd.push_operand, operand));
            operandCount++;
        }

        private void Pop(ExprCommand.cmd command, int operands)
        {
            // The count mirrors the operand stack's depth at run time, so a missing operand, or an
            // empty text, already fails in the constructor.
            operandCount = operandCount >= operands
                ? operandCount - operands
                : throw new InvalidOperationException("An operand is missing.");
            program.Add(new ExprCommand(command));
        }
    }
}
