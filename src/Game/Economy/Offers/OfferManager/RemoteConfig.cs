/*
 * Applies offer commands that arrive as remote configuration text. OnFuseConfig keeps only the
 * latest pair while deferring, and CheckDeferredFuseConfig, which Init calls after loading the
 * saved state, lowers the flag and replays it. Run then carries out the commands in their written
 * order.
 */
namespace Fieldora;

public static partial class OfferManager
{
    private const int MatchesBeforeForcing = 3;

    private static bool DeferFuseConfig = true;
    private static (string Key, string Value)? deferredFuseConfig;

    /// <summary>Runs commands such as "expire=f000;force=f001", or holds them until the offers are ready.</summary>
    public static void OnFuseConfig(string key, string value)
    {
        if (DeferFuseConfig)
        {
            deferredFuseConfig = (key, value);
            return;
        }

        // Judged once, before the first command: while the welcome offer is active,
        // "expire=f000;force=f001" retires it, but the force is still refused.
        bool mayForce = GameOptions.TotalMatchesPlayed >= MatchesBeforeForcing && ActiveUid != WelcomeOfferUid;
        foreach (string[] command in value.ToLowerInvariant().Split(';').Select(command => command.Split('=')))
        {
            Run(command[0], CmdParser.ParseHexUint(command.ElementAtOrDefault(1)), mayForce);
        }
    }

    public static void CheckDeferredFuseConfig()
    {
        if (ShopItems != null && deferredFuseConfig is var (key, value))
        {
            (DeferFuseConfig, deferredFuseConfig) = (false, null);
            OnFuseConfig(key, value);
        }
    }

    private static void Run(string command, uint argument, bool mayForce)
    {
        switch (command)
        {
            case "expire":
                ExpireOffer(argument);
                RefreshOfferButton();
                break;
            case "unexpire":
                UnexpireOffer(argument);
                break;
            case "cooldown":
                // The argument is hexadecimal here too, so "cooldown=18" means 24 hours.
                EndCooldownTicks = HoursFromNow(argument);
                break;
            case "force" when mayForce && FindShopItem(argument) != null:
                Force(argument);
                break;
        }
    }

    private static void Force(uint uid)
    {
        bool replacedAnOffer = ExpireOffer(ActiveUid);
        // The expiry has just set a new rest, and ActivateOffer starts nothing until that has
        // passed.
        EndCooldownTicks = 0;
        ActivateOffer(uid);
        if (replacedAnOffer)
        {
            // If the forced offer was itself the active one, the expiry above has just put it on
            // the expired list.
            UnexpireOffer(uid);
        }
    }
}
