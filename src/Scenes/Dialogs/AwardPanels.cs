/*
 * Builds the coin award and the challenge award under a given parent and hands their elements to
 * the panel components. Both go through Card, which adds the result, team and offers around the
 * prizes passed in. The panel object is the shared state: helpers store what they make in its
 * fields, or append to its arrays, while the element tree is being put together. Building
 * therefore has side effects, and each helper that appends must run once for each element, in
 * index order.
 */
using static Fieldora.Dlg_AwardBase;
using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The panels that pay for a match and for a challenge.</summary>
public static class AwardPanels
{
    private const int RowHeight = 88;
    /// <summary>
    /// The size at which a star settles. The three scales in starTextLerp derive from it, as 7.02,
    /// 1.755 and 2.34, so changing it keeps their proportions.
    /// </summary>
    private const float StarScale = 2.34f;

    public static void Build(Transform parent)
    {
        CoinAward(MatchPanels.New<Dlg_CoinAward>(parent));
        ChallengeAward(MatchPanels.New<Dlg_ChallengeAward>(parent));
    }

    /// <summary>
    /// The total comes from a ready-made counter, whose CoinDisplay is looked up on the grid; the
    /// bonus display is made and wired by Winnings.
    /// </summary>
    private static void CoinAward(Dlg_CoinAward panel)
    {
        UIGrid total = CoinCounter("Grid:TotalCoins", shop: false).At(Anchor.Centre);
        panel.totalCoinDisplay = total.GetComponent<CoinDisplay>()!;
        panel.PopUp(Card(panel, Continue(panel),
            Prize(),
            Winnings("Grid:BonusCoins", 2.34f, out panel.bonusCoinDisplay),
            Columns("Grid:Total", "* auto", Text("TextBlock:Total", "TXT_CoinReward_[YOUR COINS]").Spaced(right: Gap), total)
                .At(Anchor.CentreX)));
    }

    private static void ChallengeAward(Dlg_ChallengeAward panel)
    {
        (panel.resultsShowDelay, panel.postStarDelay, panel.postDescrDelay) = (0.6f, 0.3f, 0.5f);
        panel.starTextLerp =
            new(StarScale * 3, StarScale * 0.75f, StarScale, 0.16f, 0.02f, 0.45f, EaseType.QuadEaseIn, EaseType.ElasticEaseOut);
        panel.descrTextLerp = new(0.5f, 1.12f, 1f, 0.2f, 0.05f, 0.2f, EaseType.QuadEaseOut);
        // Spreading into an array runs ObjectiveRow once for each index. A lazy sequence would
        // build the rows again at each enumeration and append their parts to the panel twice.
        UIBorder[] rows = [.. Enumerable.Range(0, Challenge.NumObjectives).Select(index => ObjectiveRow(panel, index))];
        UIGrid medal = Prize();
        // The first and third rows belong to matches only, which leaves the middle one for
        // training. This needs at least three objectives, or the index throws.
        panel.matchOnlyParts = [.. panel.matchOnlyParts, rows[0], rows[2]];
        panel.trainingOnlyParts = [medal];

        // Two layouts share the cell: a lone continue button, and retry beside continue in a ratio
        // of 2 to 3. Each has its own continue button, kept in continueBtn and continueBtnCR.
        UIGrid buttons = Layered("Grid:Buttons", Continue(panel), Columns("Grid:ContinueRetry", $"2* {Gap} 3*",
            Button("Button:Retry", "TXT_Dlg_[RETRY]", icon: "Restart").High(96).KeepGame(out panel.retryBtn),
            null,
            ContinueButton().KeepGame(out panel.continueBtnCR)).Keep(out UIGrid withRetry));
        panel.ContinueRetryGrid = withRetry;
        panel.PopUp(
            Card(panel, buttons, medal, Stack("Stack:Objectives", SmallGap, rows),
                Winnings("Grid:TotalCoins", 1.67f, out panel.totalCoinDisplay)),
            PlainButton("Button:SkipResults").Keep(out panel.skipBtn));
    }

    /// <summary>
    /// The two text arrays are set first because the dialog's title and body are taken from them.
    /// The prizes go between the team's name and the offers, in the order given.
    /// </summary>
    private static UIGrid Card(Dlg_AwardBase panel, UIElement buttons, params IEnumerable<UIElement> prizes)
    {
        panel.wonMatchTxtBls = [Title("TextBlock:Result", "", 1.67f)];
        panel.teamTxtBls = [Title("TextBlock:Team", "", 1.17f)];
        return Dialog("Grid:Award", panel.wonMatchTxtBls[0],
            Stack("Stack:Body", Gap, [panel.teamTxtBls[0], .. prizes, Offers(panel), buttons]));
    }

    private static UIGrid Continue(Dlg_AwardBase panel) =>
        Layered("Grid:Continue", ContinueButton().KeepGame(out panel.continueBtn)).Keep(out panel.ContinueGrid);

    private static UIButton ContinueButton() => Button("Button:Continue", "TXT_Dlg_[CONTINUE]", Palette.Green, "Play", 1.17f).High(96);

    /// <summary>
    /// All offers lie in one cell of fixed height, so the card keeps its size whichever is shown.
    /// Most names join ChoicePrefix to a Choice; keep that pairing when adding one.
    /// </summary>
    private static UIGrid Offers(Dlg_AwardBase panel) => Layered("Grid:Offers",
        Columns("Grid:EarnSpend", $"* {Gap} *",
            Button(ChoicePrefix + Choice.Earn,
                Columns("Grid:Caption", "auto *", Icon("Video"),
                    Title("TextBlock:Earn", "", 0.84f).WithGoldOverlay().Spaced(left: SmallGap)),
                Palette.Blue).KeepGame(out panel.earnBtn),
            null,
            Button(ChoicePrefix + Choice.Spend, "TXT_CoinReward_[SPEND]", Palette.Gold, "Cards")
                .High(ShopStrip.Height).KeepGame(out panel.spendBtn)),
        ShopStrip.Pack("Button:Pack").KeepGame(out panel.packBtn),
        ShopStrip.CoinDoubler(ChoicePrefix + Choice.CoinDoubler).KeepGame(out panel.coinDoublerBtn),
        ShopStrip.GetCoins(ChoicePrefix + Choice.GetCoins).KeepGame(out panel.getCoinsBtn),
        ShopStrip.Offer(ChoicePrefix + Choice.Offer).KeepGame(out panel.offerBtn),
        ShopStrip.RemoveAds(ChoicePrefix + Choice.RemoveAds).KeepGame(out panel.removeAdsBtn),
        ShopStrip.FreeGift(ChoicePrefix + Choice.FreeGift).KeepGame(out panel.freeGiftBtn),
        ShopStrip.UpgradeTeam(ChoicePrefix + Choice.UpgradeTeam).KeepGame(out panel.upgradeTeamBtn))
        .High(ShopStrip.Height).Keep(out panel.offersGrid);

    /// <summary>A coin and an amount with no pill behind them, so that nothing shows until they do.</summary>
    private static UIGrid Winnings(string name, float scale, out CoinDisplay display)
    {
        // The coin and the row's height grow with the text: a scale of 2.34 gives 84.24, and 1.67
        // gives 60.12.
        UIImage coin = Icon("Coin", 36 * scale);
        UITextBlock amount = Title("TextBlock:Coins", "", scale).Toned(UIHelp.TextColour.Gold).Spaced(left: Gap);
        // The display component is created on the grid here, so its coin and amount can be
        // assigned only afterwards.
        UIGrid winnings = Columns(name, "auto auto", coin, amount).Raised(20).High(36 * scale).At(Anchor.CentreX).With(out display);
        (display.coinEl, display.amountTxtBl) = (coin, amount);
        return winnings;
    }

    private static UIGrid Prize()
    {
        UIViewport3D view = View3D("Viewport:Treasure", out Transform stage, Vector3.Up * 0.4f, height: 1.2f, pitch: 20);
        Transform pile = Shapes.Show("Coins", stage, Props.CoinPile(3)).Transform;
        // The pile swings between 30 degrees either way, in a loop of 4 seconds.
        Timeline.Loop(stage.SceneObject, 4f, sway => sway.Wave(Track.Angles(pile), new Vector3(0, -30, 0), new Vector3(0, 30, 0)));
        return Layered("Grid:Prize",
            Festive.StarGlow("Grid:Glow", 230, Palette.Gold.WithAlpha(0.7f)),
            view.Sized(240, 240).At(Anchor.Centre)).High(200);
    }

    private static UIBorder ObjectiveRow(Dlg_ChallengeAward panel, int index)
    {
        // The star starts far larger than its socket, and must not be shrunk to fit it.
        UITextBlock star = Title($"TextBlock:Star{index}").Set(text => text.ScaleToFit = UITextBlock.ScaleToFitType.None)
            .Sized(RowHeight, RowHeight).At(Anchor.Centre).Raised(30);
        UITextBlock description = Title($"TextBlock:Objective{index}", "", 0.84f).Wrapped();
        // Raised by 10 against the star's 30, the burst shows over the socket but behind the star.
        // It starts inactive, and the panel keeps its scene object.
        UIElement burst = Festive.Burst("Grid:Burst", cubes: 40).Raised(10).Inactive();
        UIGrid socket = Layered("Grid:Socket", Image("Image:Socket", "Disc", Palette.Navy).Sized(72, 72).At(Anchor.Centre), star)
            .Wide(RowHeight);
        // Rows are built in index order, so position i in the star, description and burst arrays
        // refers to objective i.
        panel.objectiveStarTxtBls = [.. panel.objectiveStarTxtBls, star];
        panel.objectiveDescrTxtBls = [.. panel.objectiveDescrTxtBls, description];
        panel.objectiveBursts = [.. panel.objectiveBursts, burst.SceneObject];
        // The socket holds the star, so listing it here takes the star out of the row used for
        // training while its description remains.
        panel.matchOnlyParts = [.. panel.matchOnlyParts, socket];
        return Well($"Border:Objective{index}", Grid("Grid:Objective", "*", "auto *",
            socket, burst, Layered("Grid:Description", description).Spaced(SmallGap, 0, SmallGap, 0).InCell(0, 1)), padding: 4)
                .High(RowHeight);
    }
}
