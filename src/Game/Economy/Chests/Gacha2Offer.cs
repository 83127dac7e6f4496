namespace Fieldora;

/// <summary>The variants of one chest, which the card-pack screen offers as one card.</summary>
[Shared]
public sealed class Gacha2Offer(IEnumerable<Gacha2> gachas)
{
    public Gacha2[] Gachas { get; } = [.. gachas];

    public int NumGachas => Gachas.Length;

    public Gacha2 FirstGacha => Gachas[0];

    public Gacha2.Types Type => FirstGacha.Type;
}
