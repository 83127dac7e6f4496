using System.Text;

namespace Kivo;

public sealed partial class OSKHelper
{
    private static readonly FormatStack tagStack = [];

    [Flags]
    public enum FormatFlags
    {
        FormatDefault = 0,
        FormatNoBR = 2,
        FormatPop = 4,
    }

    /// <summary>The open markup tags; each level inherits the one below, and the bottom one is never popped.</summary>
    public sealed class FormatStack : Stack<FormatFlags>
    {
        public void PushFormat(FormatFlags change)
        {
            if (!change.HasFlag(FormatFlags.FormatPop))
            {
                Push(change | Peek());
            }
            else if (Count > 1)
            {
                Pop();
            }
        }
    }

    /// <summary>One pass over the typed text.</summary>
    private sealed class Filter(OSKHelper settings, string input)
    {
        private const int LongestElement = 8;

        private readonly StringBuilder result = Utils.GetStrBuf();
        private int position;
        private int breakMark;
        private int wordBudget = settings.maxWordLength;

        private static bool NoBreak => tagStack.Peek().HasFlag(FormatFlags.FormatNoBR);

        public string Run()
        {
            tagStack.Clear();
            tagStack.Push(FormatFlags.FormatDefault);
            for (; position < input.Length; position++)
            {
                string element = ReadElement(out int code);
                if (result.Length + element.Length > settings.maxLength)
                {
                    break;
                }

                breakMark = code == ' ' ? result.Length : breakMark;
                if (!(settings.richText && element == "<" && TryCopyTag()) && !IsRefused(element))
                {
                    Append(element);
                }
            }

            return result.ToString();
        }

        private static (int ParameterLength, FormatFlags Change)? Classify(char letter) => letter switch
        {
            '!' => (0, FormatFlags.FormatNoBR),
            '/' => (0, FormatFlags.FormatPop),
            'b' => (1, FormatFlags.FormatDefault),
            'i' => (0, FormatFlags.FormatDefault),
            'f' => (2, FormatFlags.FormatDefault),
            's' => (3, FormatFlags.FormatDefault),
            '#' or '\uFF03' => (8, FormatFlags.FormatDefault),
            '?' => (99, FormatFlags.FormatDefault),
            _ => null,
        };

        /// <summary>Reads an emoji, or a character with its marks, and stops on its last unit.</summary>
        private string ReadElement(out int code)
        {
            int start = position;
            if (UIFontManager.SplitMultiCodePointString(input, ref position, out code, input.Length - 1) is { } glyph)
            {
                return glyph;
            }

            int categories = 0;
            int length = Utils.GetNextTextElementLength(input, start, ref categories);
            (code, position) = (input[start], start + length - 1);
            return input.Substring(start, Math.Min(length, LongestElement));
        }

        private bool IsRefused(string element) => settings.blackList is { } list
            && ((element.Length > 1 && settings.excludeEmojis)
                || !list.IsValid(char.IsSurrogatePair(element, 0) ? char.ConvertToUtf32(element, 0) : element[0]));

        private void Append(string element)
        {
            if (!NoBreak && result.Length - breakMark + element.Length >= wordBudget)
            {
                ForceSpace();
            }

            if (!settings.digitsOnly || char.IsDigit(element[0]))
            {
                result.Append(settings.forceUpperCase ? element.ToUpperInvariant() : element);
            }
        }

        /// <summary>False when the "&lt;" opens no complete tag, or lies in a no-break run, and so is an ordinary element.</summary>
        private bool TryCopyTag()
        {
            ReadOnlySpan<char> rest = input.AsSpan(position + 1);
            if (rest.IsEmpty || rest[0] == '>')
            {
                return rest.IsEmpty ? Copy(1) : !NoBreak && Copy(2);
            }

            if (Classify(rest[0]) is not var (parameterLength, change))
            {
                return false;
            }

            int close = rest[..Math.Min(rest.Length, parameterLength + 2)].IndexOf('>');
            if (close < 0)
            {
                return false;
            }

            tagStack.PushFormat(change);
            if (NoBreak)
            {
                return false;
            }

            if (position - breakMark >= wordBudget)
            {
                ForceSpace();
            }

            return Copy(close + 2);
        }

        private bool Copy(int count)
        {
            result.Append(input, position, count);
            position += count - 1;
            wordBudget += count;
            return true;
        }

        private void ForceSpace() => (breakMark, wordBudget) = (result.Append(' ').Length, settings.maxWordLength);
    }
}
