/*
 * Holds the rules for when an advert is due. A player's category follows from purchases and
 * matches played, and its policy names the zones and the rest between videos. OnFuseConfig can
 * replace the values of existing policies, while the cool-down is kept in Prefs so that it
 * outlasts the session. IsAdvertDue brings category, zone and cool-down together.
 */
using System.Globalization;

namespace Fieldora;

public sealed partial class AdManager
{
    /// <summary>
    /// VIP, New and Always have no entry in policies, so PolicyOf gives them NoAdverts.
    /// </summary>
    public enum UserCategory
    {
        VIP,
        New,
        ShortTerm,
        MidTerm,
        LongTerm,
        Always,
    }

    /// <summary>The moments at which an advert may play.</summary>
    public enum Zone
    {
        Invalid = -1,
        FreePack,
        MatchRestart,
        MatchStart,
        SkipSim,
    }

    private const string coolDownStartTicksKey = "AdManager:CoolDownStartTicks";
    private const string coolDownEndTicksKey = "AdManager:CoolDownEndTicks";
    private const double watchedAdCooldownMult = 1.5;

    /// <summary>
    /// The empty zone list is what refuses adverts. The huge cool-down is used only if a player
    /// falls into this policy while a video runs, and startCooldown caps it.
    /// </summary>
    private static readonly Policy NoAdverts = new(int.MaxValue, float.MaxValue, []);

    /// <summary>The categories that see adverts, the longest-serving first.</summary>
    private static readonly OrderedDictionary<UserCategory, Policy> policies = new()
    {
        [UserCategory.LongTerm] = new(50, 3f, [Zone.FreePack, Zone.MatchRestart, Zone.MatchStart, Zone.SkipSim]),
        [UserCategory.MidTerm] = new(20, 5f, [Zone.FreePack, Zone.MatchRestart, Zone.MatchStart]),
        [UserCategory.ShortTerm] = new(5, 10f, [Zone.FreePack, Zone.MatchRestart]),
    };

    public static long CoolDownStartTicks { get; private set; }

    public static long CoolDownEndTicks { get; private set; }

    /// <summary>
    /// Takes the first threshold that has been reached, so the policies must stay ordered from the
    /// highest down. With the defaults, 20 matches miss LongTerm at 50 and give MidTerm; 4 matches
    /// reach none and give New.
    /// </summary>
    public static UserCategory GetUserCategory() =>
        GameOptions.HasPurchased
            ? UserCategory.VIP
            : policies.Keys.FirstOrDefault(category => policies[category].Matches <= GameOptions.TotalMatchesPlayed, UserCategory.New);

    /// <summary>Takes commands such as "midterm(15,4,FreePack,SkipSim)": matches played, cool-down minutes, then zones.</summary>
    public static void OnFuseConfig(string key, string val)
    {
        foreach (string command in val.Split(';'))
        {
            string[] tokens = command.Split(['(', ',', ')'], StringSplitOptions.TrimEntries);
            if (Named<UserCategory>(tokens[0]) is { } category && policies.TryGetValue(category, out Policy? policy))
            {
                // The example above splits into its name, four values and an empty text after the
                // bracket; the first and last are dropped here. Assigning to an existing key keeps
                // its position, on which GetUserCategory depends.
                policies[category] = Override(policy, [.. tokens.Skip(1).SkipLast(1)]);
            }
        }
    }

    private static Policy Override(Policy policy, string[] values)
    {
        // A missing or unreadable number becomes 0 and so keeps the present value: "midterm(,4)"
        // changes only the minutes. Unknown zones are dropped, and if none remain the old list
        // stays.
        int.TryParse(values.ElementAtOrDefault(0), CultureInfo.InvariantCulture, out int matches);
        float.TryParse(values.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out float minutes);
        Zone[] zones = [.. values.Skip(2).Select(Named<Zone>).OfType<Zone>()];
        return new Policy(
            matches > 0 ? matches : policy.Matches,
            minutes > 0f ? minutes : policy.CooldownMinutes,
            zones.Length > 0 ? zones : policy.Zones);
    }

    /// <summary>
    /// The name is checked first because Enum.Parse throws on unknown names and would also accept
    /// plain numbers.
    /// </summary>
    private static T? Named<T>(string name)
        where T : struct, Enum =>
        Enum.GetNames<T>().Contains(name, StringComparer.OrdinalIgnoreCase) ? Enum.Parse<T>(name, ignoreCase: true) : null;

    private static Policy PolicyOf(UserCategory category) => policies.GetValueOrDefault(category, NoAdverts);

    private static bool IsAdvertDue(Zone zone)
    {
        if (!PolicyOf(GetUserCategory()).Zones.Contains(zone))
        {
            return false;
        }

        // A start in the future means the clock was moved back, which would lengthen the wait by
        // as much. Restarting with 0 minutes ends the cool-down now, so the advert is due at once.
        bool clockWasSetBack = Clock.UtcNow.Ticks < CoolDownStartTicks;
        if (clockWasSetBack)
        {
            startCooldown(0);
        }

        return Clock.UtcNow.Ticks >= CoolDownEndTicks;
    }

    private static void LoadCooldown() =>
        (CoolDownStartTicks, CoolDownEndTicks) = (Prefs.GetLong(coolDownStartTicksKey), Prefs.GetLong(coolDownEndTicksKey));

    private static void startCooldown(double minutes)
    {
        CoolDownStartTicks = Clock.UtcNow.Ticks;
        // The cap keeps a huge number of minutes within a long, even after the start ticks are
        // added.
        CoolDownEndTicks = CoolDownStartTicks + (long)Math.Min(minutes * TimeSpan.TicksPerMinute, DateTime.MaxValue.Ticks);
        Prefs.SetLong(coolDownStartTicksKey, CoolDownStartTicks);
        Prefs.SetLong(coolDownEndTicksKey, CoolDownEndTicks);
        // Written out before returning, since BuyPause takes the coins only after the pause is
        // stored.
        Prefs.Flush();
    }

    /// <summary>From how many matches a category applies, how long it rests after a video and where it sees one.</summary>
    private sealed record Policy(int Matches, float CooldownMinutes, Zone[] Zones);
}
