/*
 * Reads the flat array in one pass: Hold follows the current alternative and asks Holds to compare
 * each condition with the live state of the game.
 */
namespace Fieldora;

/// <summary>Judges when a remote speech is due: alternatives parted by "||", each a run of "key:value" conditions.</summary>
public static class ShowIfTerms
{
    public const string Or = "||";

    public static bool Hold(string?[] terms)
    {
        // A lone empty text never holds, whereas an array without elements does.
        if (terms is [""])
        {
            return false;
        }

        bool failed = false;
        bool anyRead = false;
        foreach (string? term in terms)
        {
            if (term == null)
            {
                return false;
            }

            // Reaching "||" settles the alternative before it. With [coins:100, ||, menu:squad],
            // too few coins are forgotten here, and the scene "menus_squad" can still make the
            // whole hold.
            if (term == Or && anyRead && !failed)
            {
                return true;
            }

            // One false condition spoils its alternative up to the next "||", where both flags
            // start afresh.
            anyRead = term != Or;
            failed = anyRead && (failed || !Holds(term));
        }

        return !failed;
    }

    /// <summary>A term that is no condition, such as "anywhere", always holds.</summary>
    private static bool Holds(string term) => term.Split(':') is not [string key, string value] || key switch
    {
        "menu" => FEManager.CurrentSceneName.ToLowerInvariant() == (value.Length == 0 ? "menus" : "menus_" + value),
        "matches" => GameOptions.TotalMatchesPlayed >= CmdParser.ParseInt(value),
        "stars" => Currency.CanAfford(Currency.Denom.Star, (uint)CmdParser.ParseInt(value)),
        "coins" => Currency.CanAfford(Currency.Denom.Coin, (uint)CmdParser.ParseInt(value)),
        "offer" => CmdParser.ParseHexUint(value) == OfferManager.ActiveUid,
        "usercategory" when value == "non-vip" => AdManager.GetUserCategory() != AdManager.UserCategory.VIP,
        "usercategory" => AdManager.GetUserCategory().ToString().ToLowerInvariant() == value,
        _ => false,
    };
}
