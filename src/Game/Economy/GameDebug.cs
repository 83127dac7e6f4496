namespace Fieldora;

/// <summary>Hooks for tracing the prize dialog and the shop; they write nothing.</summary>
public static class GameDebug
{
    public static void CP_Log(Dialog_ClaimPrize.State state, string str, string str2 = "", string str3 = "")
    {
    }

    public static void SHOP_Log(string str, ShopItem? item = null)
    {
    }
}
