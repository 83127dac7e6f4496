/*
 * Splits camel case with lookaheads, so "parseHTMLText" becomes "parse HTML Text".
 */
using System.Text.RegularExpressions;

namespace Kivo;

/// <summary>Text helpers.</summary>
public static class StringExt
{
    public static string CamelCaseToWords(this string input) =>
        Regex.Replace(input, "([a-z](?=[A-Z])|[A-Z](?=[A-Z][a-z]))", "$1 ");
}
