/*
 * Receives speeches as scripts, stores them in sixteen slots and queues those that are due.
 * OnFuseConfig parses each script into one shared command list, which waits until
 * CheckDeferredFuseConfig finds the stored slots loaded; later scripts are applied on arrival.
 * handleFuseConfig walks the list in order, with an index command choosing the slot for the
 * commands after it, and Carry writes pages and conditions to memory and preferences together.
 * CheckFuseShowIfs then passes due slots to the same queue as the built-in speeches.
 */
namespace Fieldora;

// Speeches that arrive as configuration scripts, such as: index(3);speech("Hello, boss!");showif(menu:squad,coins:100)
public sealed partial class Skerrow
{
    private const int numFuse = 16;
    private const int NoSlot = -1;
    private const string FuseLogTag = "#<Skerrow.Fuse># ";
    private const string PagesKey = "Helper.fuseStrs";
    private const string TermsKey = "Helper.fuseShowIfs";
    private const string HandledKey = "Helper.handledCfgs";
    private const string IndexCommand = "index";
    private const string SpeechCommand = "speech";

    private static readonly CmdParser.Output deferredFuseConfig = new();
    private static string[]?[]? fuseStrs;
    private static string[]?[]? fuseShowIfs;
    private static string[] handledCfgs = [];

    /// <summary>Until the first application, arriving scripts are only collected.</summary>
    public static bool DeferFuseConfig { get; private set; } = true;

    public static void OnFuseConfig(string key, string val, bool resetConfig)
    {
        Log.Info($"{FuseLogTag}OnFuseConfig({key}, {val})");
        // A stored list too short for all the slots is replaced by one made from the slot numbers,
        // so WasHandled can index it by any valid slot.
        handledCfgs = Prefs.GetArray<string>(HandledKey) is { Length: >= numFuse } stored
            ? stored
            : [.. Enumerable.Range(0, numFuse).Select(slot => slot.Digits())];
        // Drops commands that were collected but not yet applied.
        if (resetConfig)
        {
            deferredFuseConfig.Reset(inclQuoteCmds: false);
        }

        Collect(key, val);
        if (DeferFuseConfig)
        {
            Log.Warning($"{FuseLogTag}OnFuseConfig: deferring");
            return;
        }

        handleFuseConfig(deferredFuseConfig);
    }

    public static void CheckDeferredFuseConfig()
    {
        // Waits for LoadFuseSpeeches, because Carry writes straight into the slot arrays. This is
        // the only way out of deferral, so later scripts can rely on the arrays being there.
        if (fuseStrs != null && DeferFuseConfig)
        {
            handleFuseConfig(deferredFuseConfig);
        }
    }

    /// <summary>Queues the remote speeches whose conditions hold now.</summary>
    public static bool CheckFuseShowIfs()
    {
        if (fuseStrs == null || fuseShowIfs == null
            || FEManager.CurrentSceneName.Equals(FEManager.OfferMenuName, StringComparison.OrdinalIgnoreCase))
        {
            return false;
        }

        for (int slot = 0; slot < numFuse; slot++)
        {
            Speeches speech = Speeches.Fuse_0 + slot;
            // A slot needs conditions, at least one page and an unset shown bit. One that waits in
            // the queue may be added again by the next check; Show passes over the copy once the
            // speech has been marked as shown.
            if (fuseShowIfs[slot] is { } terms && !SpeechShown(speech) && fuseStrs[slot] is [_, ..] && ShowIfTerms.Hold(terms))
            {
                Queue(speech, null, null, null);
            }
        }

        return false;
    }

    /// <summary>
    /// Subtracting Fuse_0 gives the slot, and speeches outside the block fall below 0 or reach 16
    /// and beyond.
    /// </summary>
    private static bool isFuseSpeech(Speeches speech) => IsSlot(speech - Speeches.Fuse_0);

    private static bool IsSlot(int slot) => slot is >= 0 and < numFuse;

    private static void LoadFuseSpeeches()
    {
        fuseStrs = Load(PagesKey);
        fuseShowIfs = Load(TermsKey);

        // Each slot has its own preference, such as "Helper.fuseStrs3", and is null if nothing was
        // stored.
        static string[]?[] Load(string key) =>
            [.. Enumerable.Range(0, numFuse).Select(slot => Prefs.Has(key + slot) ? Prefs.GetArray<string>(key + slot) : null)];
    }

    /// <summary>Each slot selection is marked with the key that it came under.</summary>
    private static void Collect(string key, string script)
    {
        // Parsing appends to the list, so marking starts here and commands from earlier scripts
        // keep their own keys.
        int firstNew = deferredFuseConfig.NumCmds;
        deferredFuseConfig.QuoteCmds = [SpeechCommand];
        CmdParser.Parse(script, deferredFuseConfig, reset: false);
        for (int i = firstNew; i < deferredFuseConfig.NumCmds; i++)
        {
            // Only an index with a single parameter is marked: index(3) under key "k" becomes
            // index(3, k). One with two parameters keeps its second, which then serves as its key.
            if (deferredFuseConfig.Cmd(i) == IndexCommand && deferredFuseConfig.Prams(i) is [var slot])
            {
                deferredFuseConfig.WritePrams(i, [slot, key]);
            }
        }
    }

    private static void handleFuseConfig(CmdParser.Output list)
    {
        // Cleared even for an empty list, so the next script is applied as soon as it arrives.
        DeferFuseConfig = false;
        if (list.NumCmds == 0)
        {
            return;
        }

        // Until the first index there is no slot: speech and showif are ignored, but commands that
        // name their own slots still work.
        int slot = NoSlot;
        bool skipping = false;
        for (int i = 0; i < list.NumCmds; i++)
        {
            if (list.Cmd(i) == IndexCommand)
            {
                slot = list.ParsePramInt(i, 0, NoSlot);
                // Skips everything up to the next index, including setshown and clrshown, so a
                // script received again under the same key does not repeat its effects.
                skipping = WasHandled(slot, list.Pram(i, 1));
            }
            else if (!skipping)
            {
                Carry(list.cmds[i], list.prams[i], slot);
            }
        }

        Prefs.SetArray(HandledKey, handledCfgs);
        // Emptied so that the next script does not run these commands again.
        list.Reset(inclQuoteCmds: true);
    }

    /// <summary>Tells whether this key filled the slot last, and notes that it does now.</summary>
    private static bool WasHandled(int slot, string? key)
    {
        // Without a valid slot or a key nothing can be remembered, so the commands are carried out
        // each time.
        if (!IsSlot(slot) || string.IsNullOrEmpty(key))
        {
            return false;
        }

        // Only the latest key is kept: after A, B and then A again, the second A counts as new.
        bool handled = handledCfgs[slot] == key;
        handledCfgs[slot] = key;
        return handled;
    }

    private static void Carry(string command, string?[] parameters, int slot)
    {
        string[] texts = [.. parameters.Select(parameter => parameter ?? "")];
        switch (command)
        {
            case SpeechCommand when IsSlot(slot):
                Prefs.SetArray(PagesKey + slot, fuseStrs![slot] = texts);
                break;
            case "showif" when IsSlot(slot):
                // Pages are replaced, but conditions are added as an alternative: [menu:squad]
                // followed by showif(coins:100) becomes [menu:squad, ||, coins:100].
                fuseShowIfs![slot] = fuseShowIfs[slot] is { } earlier ? [.. earlier, ShowIfTerms.Or, .. texts] : texts;
                Prefs.SetArray(TermsKey + slot, fuseShowIfs[slot]!);
                break;
            case "setshown" or "stop":
                SpeechesNamed(parameters).ForEach(setSpeechShown);
                break;
            case "clrshown" or "unshow":
                SpeechesNamed(parameters).ForEach(ClrSpeechShown);
                break;
        }
    }

    /// <summary>
    /// Null parameters and numbers outside the slots are dropped, so setshown(3, 99) marks Fuse_3
    /// alone.
    /// </summary>
    private static List<Speeches> SpeechesNamed(string?[] slots) =>
        [.. slots.OfType<string>().Select(slot => CmdParser.ParseInt(slot)).Where(IsSlot).Select(slot => Speeches.Fuse_0 + slot)];
}
