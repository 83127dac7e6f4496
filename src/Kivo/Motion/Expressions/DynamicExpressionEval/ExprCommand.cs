/*
 * Defines the instructions that the compiled expression runs and the payload they carry. Execute
 * works on stacks owned by the caller and returns a value that the caller must pass to the next
 * command, because a push without a source depends on it.
 */
namespace Kivo;

public sealed partial class DynamicExpressionEval
{
    /// <summary>What a command pushes: the source of an operand, or an operation.</summary>
    public sealed class ExprOp
    {
        /// <summary>
        /// Each constructor sets one of the two delegates, so the command type must match the
        /// accessor that Execute calls.
        /// </summary>
        private readonly Func<float>? operandGet;
        private readonly Func<float, float, float>? operandMake;

        public ExprOp(Func<float> operandGet) => this.operandGet = operandGet;

        public ExprOp(Func<float, float, float> operandMake) => this.operandMake = operandMake;

        public float Value() => operandGet!();

        public Func<float, float, float> OperandMake() => operandMake!;
    }

    /// <summary>One step of the stack machine. An operand pushed without a source is the previous step's result.</summary>
    public sealed class ExprCommand(ExprCommand.cmd command, ExprOp? op = null)
    {
        /// <summary>
        /// Rejects an operator push without an operation when the command is built, not when it
        /// runs.
        /// </summary>
        private readonly ExprOp? op = op == null
            && command == cmd.push_operator ? throw new ArgumentException(command.ToString()) : op;

        public enum @cmd
        {
            push_operand,
            push_operator,
            pop_operator,
            pop_result,
        }

        public float Execute(Stack<float> operandStack, Stack<Func<float, float, float>> operatorStack, float previousResult)
        {
            switch (command)
            {
                case cmd.push_operand:
                    operandStack.Push(op?.Value() ?? previousResult);
                    return operandStack.Peek();
                case cmd.push_operator:
                    operatorStack.Push(op!.OperandMake());
                    return previousResult;
                case cmd.pop_operator:
                    // The right operand was pushed last and so comes off first: for "7-2" this is
                    // 2, and the next pop gives 7.
                    float right = operandStack.Pop();
                    return operatorStack.Pop()(operandStack.Pop(), right);
                case cmd.pop_result:
                    return operandStack.Pop();
                default:
                    throw new InvalidOperationException();
            }
        }
    }
}
