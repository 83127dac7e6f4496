namespace Fieldora.Scenes;

public static partial class Kit
{
    private const int CounterHeight = 56;

    /// <summary>
    /// A coin amount in a dark pill, with its <see cref="CoinDisplay"/>. The first one in a menu scene follows the balance
    /// by itself. With <paramref name="shop"/> it has the plus button that leads to the coin shop.
    /// </summary>
    public static UIGrid CoinCounter(string name = "Grid:Coins", bool shop = true, float width = 184)
    {
        UIButton? area = shop ? TapArea("Button:CoinCounter") : null;
        UIButton? plus =
            shop ? IconButton("Button:Plus", "Plus", Palette.Gold, CounterHeight).At(Anchor.Right | Anchor.CentreY) : null;
        UITextBlock amount =
            Title("TextBlock:Coins", "0").Tabular().Spaced(left: CounterHeight, right: shop ? CounterHeight + 4 : Gap);
        UIImage coin = CounterIcon("Coin");

        // The coin swells when coins are earned, and must not cover a digit.
        UIGrid counter =
            Layered(name, CounterPill(), area, plus, coin, amount).Sized(width, CounterHeight).With(out CoinDisplay display);
        (display.amountTxtBl, display.coinEl, display.button, display.plusButton) = (amount, coin, area?.Game(), plus?.Game());
        return counter;
    }

    /// <summary>Any other amount in the coin counter's look; code writes the text.</summary>
    public static UIGrid Counter(string name, string icon, out UITextBlock amount, float width = 136) => Layered(name,
        CounterPill(),
        Title("TextBlock:Amount", "0").Tabular().Spaced(left: CounterHeight, right: Gap).Keep(out amount),
        CounterIcon(icon)).Sized(width, CounterHeight);

    /// <summary>
    /// A menu footballer, 1.9 tall with his feet at the parent's origin, facing a camera that looks along +z and turned
    /// <paramref name="turn"/> degrees towards its left. Game code dresses him.
    /// </summary>
    public static FEPlayer Footballer(
        Transform parent, FEPlayer.Usage usage = FEPlayer.Usage.Modal, float turn = 0, string name = Skeleton.ModelName)
    {
        SceneObject model = FootballerModel.ForMenu(parent);
        (model.Name, model.Transform.LocalEulerAngles) = (name, new Vector3(0, 180 + turn, 0));
        return model.AddComponent<FEPlayer>(player => player.usage = usage);
    }

    private static UIBorder CounterPill() => Well("Border:Counter").Spaced(left: Gap, top: 4, bottom: 4);

    private static UIImage CounterIcon(string icon) => Icon(icon, CounterHeight).At(Anchor.Left | Anchor.CentreY);
}
