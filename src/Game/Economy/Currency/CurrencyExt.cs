namespace Fieldora;

/// <summary>Turns a way of earning coins into its amount.</summary>
public static class CurrencyExt
{
    public static int ToInt(this Currency.CoinsEarned coinsEarned, bool inclDoubler) =>
        (int)coinsEarned * (inclDoubler && Currency.HasCoinDoubler ? 2 : 1);
}
