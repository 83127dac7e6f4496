/*
 * Gives the whole-game tests a common vocabulary, mostly pulled in with using static. The members
 * that read balances, dialogs or cards look at the static state of the running game, so they
 * belong inside a Run. The sandbox helpers work on the files in its data folder and are mostly
 * used between runs, to inspect one session's save or prepare the next one's.
 */
using System.Text.Json;
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Steps and readings that the whole-game tests share.</summary>
internal static class Session
{
    /// <summary>The engine and all content, with no scene loaded.</summary>
    public static readonly SessionOptions Unbooted = new() { Boot = false };

    public static Dlg Box => _Global.GetDlg(Dlg.ID.None);

    public static uint Coins => Currency.Balance(Currency.Denom.Coin);

    public static uint Stars => Currency.Balance(Currency.Denom.Star);

    /// <summary>Boots to the main menu as a player to whom the guide has nothing left to say.</summary>
    public static void StartQuietly(this Driver game)
    {
        game.WaitUntil(() => GameOptions.Initialised);
        // All 64 bits set means that each speech counts as shown. This waits for the options to be
        // initialised, as loading them afterwards would overwrite it, and it is stored so that
        // later runs stay quiet too.
        GameOptions.SkerrowSpeechShownBits = ulong.MaxValue;
        _Global.StoreOptions();
        game.SettleOn(FEManager.MainMenuName);
    }

    public static void Answer(this Driver game, Dlg.ID id, XUIButton button)
    {
        game.WaitUntil(() => Box.IsActiveID(id));
        game.Wait(0.4f);
        game.Tap(button.GetComponent<UIButton>()!);
    }

    /// <summary>
    /// The returned list keeps growing as lines are written, so call this before the action whose
    /// lines are wanted.
    /// </summary>
    public static List<string> WatchLog()
    {
        List<string> lines = [];
        Log.Written += (_, line) => lines.Add(line);
        return lines;
    }

    public static void Earn(uint coins) => Currency.Credit(Currency.Denom.Coin, coins, "test", save: true);

    /// <summary>
    /// The index is the store's; the stickers are kept by team and player, so the card translates
    /// between the two. CopiesOf reads back the number given as copies.
    /// </summary>
    public static CollectablePlayerData Collect(int index, int copies)
    {
        CollectablePlayerData card = ShopManager.Store!.GetCollectablePlayer(index);
        Stickers.IncrementRank(card.teamIndex, card.playerIndex, copies, false);
        Stickers.IncrementRank2(card.teamIndex, card.playerIndex, 1);
        Stickers.Save();
        return card;
    }

    public static int CopiesOf(int index)
    {
        CollectablePlayerData card = ShopManager.Store!.GetCollectablePlayer(index);
        return Stickers.Rank(card.teamIndex, card.playerIndex, false, true);
    }

    public static string PathOf(this Sandbox sandbox, string file) => Path.Combine(sandbox.DataFolder, file);

    public static Dictionary<string, string> ReadSlots(this Sandbox sandbox) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(sandbox.PathOf(LocalCloudSave.SaveFile)))!;

    /// <summary>
    /// This replaces the whole file: a slot missing from the dictionary is gone afterwards. Passing
    /// the import file's name offers the slots as another game's progress.
    /// </summary>
    public static void WriteSlots(this Sandbox sandbox, Dictionary<string, string> slots, string file = LocalCloudSave.SaveFile) =>
        File.WriteAllText(sandbox.PathOf(file), JsonSerializer.Serialize(slots));
}
