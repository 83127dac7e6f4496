/*
 * Formats numbers and changes letter case by the rules of a culture, by default that of the game
 * language. The methods without a culture code go through GameCulture, which looks the culture up
 * at each call and so follows a change of language at once.
 */
using System.Globalization;

namespace Kivo;

public sealed partial class LanguageManager
{
    /// <summary>The game language's culture, or the invariant one where the system has no data for it.</summary>
    public CultureInfo GameCulture => FindCulture(GetCultureCodeForNumbers());

    public string GetCultureCodeForNumbers() => GameLanguageInfo?.cultureCode ?? "";

    public string FormatNumberForGameCulture(long number) => number.ToString("N0", GameCulture);

    public string FormatNumberForGameCulture(long number, string numberFormat, string cultureCode) =>
        number.ToString(numberFormat, FindCulture(cultureCode));

    /// <summary>
    /// Pads with leading zeros, not counting a minus sign: 42 at length 5 gives 00042, and -42
    /// gives -00042.
    /// </summary>
    public string FormatNumberPaddedForGameCulture(long number, int paddedLength) =>
        number.ToString("D" + paddedLength.ToString(CultureInfo.InvariantCulture), GameCulture);

    /// <summary>
    /// The default template groups thousands and shows up to two decimals: 1234.5 gives 1,234.5
    /// under English rules.
    /// </summary>
    public string FormatFPNumberForGameCulture(float number, string template = "##,0.##") =>
        number.ToString(template, GameCulture);

    public string FormatFPNumberForGameCulture(float number, string numberFormat, string cultureCode) =>
        number.ToString(numberFormat, FindCulture(cultureCode));

    public string FormatFPNumber1DPForGameCulture(float number) => FormatFPNumberForGameCulture(number, "##,0.0");

    public string FormatFPNumber2DPForGameCulture(float number) => FormatFPNumberForGameCulture(number, "##,0.00");

    public string ToUpperForGameCulture(string text) => text.ToUpper(GameCulture);

    /// <summary>
    /// An unknown code falls back to the invariant culture instead of failing, but a null code
    /// still throws.
    /// </summary>
    private static CultureInfo FindCulture(string cultureCode)
    {
        try
        {
            return CultureInfo.GetCultureInfo(cultureCode);
        }
        catch (CultureNotFoundException)
        {
            return CultureInfo.InvariantCulture;
        }
    }
}
