/*
 * Builds coins and the show pieces made with them, each mesh made when first asked for and then
 * kept. AddBlank makes a plain coin of diameter 1 lying flat, AddCoin stands one up and adds a
 * star, and AddStack piles blanks under one starred coin. BuildPile, BuildChest, BuildSafe and
 * BuildDoubler place these among boxes and prisms. Placements nest and must be undone in reverse
 * order, which the using declarations see to.
 */
namespace Fieldora.Scenes;

public static partial class Props
{
    public const int LargestCoinPile = 6;

    private const float CoinThickness = 0.18f;
    private const float PileCoinSize = 0.34f;

    private static readonly Mesh?[] Piles = new Mesh?[LargestCoinPile];
    /// <summary>
    /// Places of the stacks as x and z, filled in this order; there must be at least
    /// LargestCoinPile of them.
    /// </summary>
    private static readonly Vector2[] StackPlaces =
        [new(0, 0.1f), new(0.33f, 0), new(-0.33f, 0.04f), new(0.2f, 0.38f), new(-0.18f, 0.4f), new(0.1f, -0.24f)];
    private static readonly string[] TimesTwo =
    [
        "......#####.", "......######", "##.##.....##", "##.##..#####",
        ".###..#####.", "##.##.##....", "##.##.######", "......######",
    ];

    /// <summary>An open chest brimming with coins.</summary>
    public static Mesh Chest => field ??= BuildChest();

    public static Mesh Safe => field ??= BuildSafe();

    /// <summary>Two coins behind a green "x2".</summary>
    public static Mesh Doubler => field ??= BuildDoubler();

    /// <summary>Stacks of coins, more and higher from size 1 to <see cref="LargestCoinPile"/>.</summary>
    public static Mesh CoinPile(int size) => Piles[size - 1] ??= BuildPile(size);

    private static BoxModel AddCoin(BoxModel model, Vector3 centre, float size, Vector3 degrees)
    {
        using BoxModel.Placement placed = model.At(centre, degrees, new Vector3(size));
        // The star is as deep as the coin's rim is thick, so it ends level with the rim at 0.09
        // and stands 0.045 above the sunken field, on both faces.
        Emboss(model, Star, Vector3.Zero, 0.07f, CoinThickness, PaleGold);
        using BoxModel.Placement onEdge = model.At(Vector3.Zero, new(90, 0, 0));
        // The blank's axis is y, so it needs this quarter turn to face z like the star. The star
        // is added first because it must not be turned.
        return AddBlank(model);
    }

    private static BoxModel AddBlank(BoxModel model)
    {
        const float Rim = CoinThickness / 2;
        const float Field = Rim / 2;
        return model.Lathe(12, DeepGold, (0, -Field), (0.37f, -Field))
            .Lathe(12, Palette.Gold, (0.37f, -Field), (0.4f, -Rim), (0.47f, -Rim), (0.5f, -Field), (0.5f, Field),
                (0.47f, Rim), (0.4f, Rim), (0.37f, Field))
            .Lathe(12, DeepGold, (0.37f, Field), (0, Field));
    }

    /// <summary>
    /// Coins below the top one have their faces covered, so they are blanks without a star, shifted
    /// and turned a little to look hand-stacked.
    /// </summary>
    private static void AddStack(BoxModel model, Vector3 foot, int coins, Scatter scatter)
    {
        const float Step = CoinThickness * PileCoinSize;
        for (int i = 0; i < coins - 1; i++)
        {
            var offset = new Vector3(scatter.Within(0.015f), (i + 0.5f) * Step, scatter.Within(0.015f));
            using BoxModel.Placement placed = model.At(foot + offset, new(0, scatter.Within(180), 0), new Vector3(PileCoinSize));
            AddBlank(model);
        }

        // Together with the quarter turn inside AddCoin this makes a half turn, so the coin lies
        // flat with a star facing up. Centres sit at half steps: for 4 coins they are 0.5, 1.5,
        // 2.5 and 3.5 steps above the foot.
        AddCoin(model, foot + new Vector3(0, (coins - 0.5f) * Step, 0), PileCoinSize, new(90, 0, 0));
    }

    private static Mesh BuildPile(int size)
    {
        var model = new BoxModel();
        var scatter = new Scatter((uint)size);
        using BoxModel.Placement fitted = model.At(Vector3.Zero, scale: new(Maths.Lerp(1.5f, 0.9f, (size - 1) / 3f)));
        for (int i = 0; i < size; i++)
        {
            Vector2 place = StackPlaces[i];
            // Stacks grow with the pile, rise towards the back and fall off to the sides, while
            // the one in front stays at 3 so as not to hide them. Size 6 gives 11, 9, 8, 16, 16
            // and 3 coins.
            int coins = place.Y < 0 ? 3 : 4 + size + (int)(place.Y * 3 * size) - (int)(MathF.Abs(place.X) * 8) + (i % 2);
            AddStack(model, new(place.X, 0, place.Y), coins, scatter);
        }

        // A single coin leans in front, its centre half a coin above the ground.
        return AddCoin(model, new(-0.17f, PileCoinSize / 2, -0.18f), PileCoinSize, new(14, 16, 0)).ToMesh("CoinPile");
    }

    private static Mesh BuildChest()
    {
        Colour wood = Colour.Hex(0xA65A2A);
        BoxModel model = new BoxModel().Box(new(0, 0.24f, 0), new(0.9f, 0.44f, 0.6f), wood)
            .Box(new(0, 0.25f, 0), new(0.905f, 0.015f, 0.605f), wood.Shaded(0.7f))
            .Bevelled(new(0, 0.04f, 0), new(0.96f, 0.08f, 0.66f), 0.015f, Palette.Gold)
            .Bevelled(new(0, 0.46f, 0), new(0.96f, 0.08f, 0.66f), 0.015f, Palette.Gold)
            .Bevelled(new(0, 0.36f, -0.33f), new(0.18f, 0.22f, 0.06f), 0.02f, PaleGold)
            .Box(new(0, 0.35f, -0.36f), new(0.04f, 0.1f, 0.01f), Navy)
            .Prism(new(0, 0.56f, 0), 0.3f, 0.12f, 8, DeepGold, topRadius: 0.12f);
        foreach (float side in Sides)
        {
            model.Box(new(side * 0.32f, 0.24f, 0), new(0.1f, 0.4f, 0.64f), Palette.Gold);
        }

        var scatter = new Scatter(7);
        for (int i = 0; i < 15; i++)
        {
            (float x, float z) = (((i % 5) - 2) * 0.16f, ((i / 5) - 1) * 0.16f);
            AddCoin(
                model, new(x, 0.62f - (MathF.Abs(x) / 4) + (z / 4), z), 0.22f, new(50 + scatter.Within(25), scatter.Within(40), 0));
        }

        using BoxModel.Placement hinge = model.At(new(0, 0.5f, 0.32f), new(75, 0, 0));
        return model.Bevelled(new(0, 0.11f, -0.3f), new(0.9f, 0.2f, 0.58f), 0.07f, wood)
            .Bevelled(new(0, 0.03f, -0.3f), new(0.96f, 0.07f, 0.62f), 0.015f, Palette.Gold)
            .Box(new(0, 0, -0.3f), new(0.8f, 0.02f, 0.46f), Palette.Red.Shaded(0.8f))
            .ToMesh("Chest");
    }

    private static Mesh BuildSafe()
    {
        Colour steel = Colour.Hex(0x5673B0);
        BoxModel model = new BoxModel().Bevelled(new(0, 0.47f, 0.05f), new(0.8f, 0.82f, 0.66f), 0.05f, steel)
            .Bevelled(new(0, 0.47f, -0.28f), new(0.66f, 0.68f, 0.05f), 0.015f, Palette.Gold)
            .Bevelled(new(0, 0.47f, -0.3f), new(0.56f, 0.58f, 0.06f), 0.02f, steel.Shaded(1.2f))
            .Prism(new(0, 0.47f, -0.34f), 0.13f, 0.04f, 12, Navy, degrees: new(90, 0, 0))
            .Prism(new(0, 0.47f, -0.38f), 0.07f, 0.08f, 8, PaleGold, degrees: new(90, 0, 0));
        for (int spoke = 0; spoke < 3; spoke++)
        {
            // Each bar runs through the centre, so three of them 60 degrees apart make six arms.
            model.Bevelled(new(0, 0.47f, -0.38f), new(0.42f, 0.05f, 0.04f), 0.01f, Palette.Gold, new(0, 0, 15 + (spoke * 60)));
        }

        foreach (float side in Sides)
        {
            // The sign does two jobs here: it puts the feet left and right, but the hinges below
            // and above each other at the same x.
            model.Box(new(side * 0.27f, 0.04f, 0.05f), new(0.14f, 0.08f, 0.56f), Navy)
                .Prism(new(0.31f, 0.47f + (side * 0.18f), -0.33f), 0.035f, 0.13f, 6, Silver);
        }

        var scatter = new Scatter(3);
        // The safe's top is at 0.47 + 0.41 = 0.88, where two stacks stand; the third is on the
        // ground in front.
        AddStack(model, new(-0.14f, 0.88f, 0), 3, scatter);
        AddStack(model, new(0.19f, 0.88f, -0.05f), 2, scatter);
        AddStack(model, new(-0.42f, 0, -0.42f), 4, scatter);
        return model.ToMesh("Safe");
    }

    private static Mesh BuildDoubler()
    {
        var model = new BoxModel();
        AddCoin(model, new(0.17f, 0.66f, 0.16f), 0.68f, new(0, -10, -12));
        AddCoin(model, new(-0.17f, 0.58f, 0), 0.68f, new(0, 10, 12));
        model.Bevelled(new(0.08f, 0.23f, -0.16f), new(0.66f, 0.46f, 0.1f), 0.04f, Palette.Green.Shaded(0.85f));
        Emboss(model, TimesTwo, new(0.08f, 0.23f, -0.22f), 0.042f, 0.05f, Colour.White.Shaded(1.1f));
        return model.ToMesh("Doubler");
    }
}
