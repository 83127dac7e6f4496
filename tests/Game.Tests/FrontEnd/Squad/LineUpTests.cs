/*
 * Drags, flicks and clicks cards on the squad screen and checks where they end up. A gesture can
 * scroll the strip, carry a card or open its large view, and the tests pin down the borders
 * between these by pace, distance and length of press. CardIn tells which card a slot holds, with
 * -1 for none, while Slot and StripInView give the figures on screen. The restart test runs one
 * sandbox three times, so each run starts from what the previous one saved.
 */
using Fieldora.Playtest;
using static Fieldora.GameMenuSquad;
using static Fieldora.Playtest.SquadJourneys;

namespace Fieldora.Tests;

/// <summary>Dragging cards into and out of the line-up.</summary>
public sealed class LineUpTests
{
    /// <summary>
    /// Cards listed for this slot are also dropped on the wing slot, and the tests rely on both
    /// accepting them.
    /// </summary>
    private const int Midfield = 5;
    private const int Wing = 7;

    /// <summary>
    /// Both are screen points with Y growing upwards. A drop on the first benches a card, and the
    /// second has no slot beneath it.
    /// </summary>
    private static readonly Vector2 OverStrip = new(320, 180);
    private static readonly Vector2 OpenGrass = new(200, 330);

    /// <summary>
    /// Calculates the club's rating afresh, independent of the number the bar may still be counting
    /// towards.
    /// </summary>
    private static int Rating => TeamRatingBar.CalcRatings(Countries.customTeamIndex, -1, null)!.AverageTotal;

    [Fact]
    public void CardsArePlacedSwappedAndBenchedAndStayOverARestart()
    {
        using var sandbox = new Sandbox();
        (int first, int second, int star) = (0, 0, 0);
        sandbox.Run(game =>
        {
            // The last card listed serves as the star. The test relies on it raising the rating
            // when it replaces the second card.
            game.StartQuietly();
            (first, second, star) = (CardsFor(Midfield)[0], CardsFor(Midfield)[1], CardsFor(Midfield)[^1]);
            Array.ForEach([first, second, star], card => GiveCard(card));
            game.OpenSquad();
            Assert.Equal("52", game.TextOf("TextBlock:Total"));

            game.DragIntoLineUp(first, Midfield);
            game.DragIntoLineUp(second, Wing);
            // The wing is already taken, so the two cards change places and the second one moves
            // to midfield.
            game.DragIntoLineUp(first, Wing);
            Assert.Equal((second, first), (CardIn(Midfield), CardIn(Wing)));
            int before = Rating;

            game.DragIntoLineUp(star, Midfield);
            Assert.Equal(SquadPlrLists.ScrollSelectable, Squad.WhichList(second));
            Assert.True(Rating > before && before > 52);
            // The shown number runs up to its new value, so it can be compared only after the bar
            // has stopped.
            game.WaitUntil(() => !Squad.teamRatingBar.IsAnimating, 3);
            Assert.Equal($"{Rating}", game.TextOf("TextBlock:Total"));

            game.DragIntoLineUp(first, Wing - 1);
            game.CarryCard(first, OverStrip);
            game.DropCard();
            // Order sorts by card index, so the check does not depend on how the strip arranges
            // the two benched cards.
            Assert.Equal([first, second], StripInView().Take(2).Select(figure => figure.CollectablePlrIndex).Order());
            game.Open("Button:Back", FEManager.MainMenuName);
            game.Wait(2);
            game.Kill();
        });

        sandbox.Run(game =>
        {
            game.StartQuietly();
            // Covers slots 4 to 7, where just slot 5 holds a card. The swaps and the benching must
            // all have been saved.
            Assert.Equal([-1, star, -1, -1], Enumerable.Range(Midfield - 1, 4).Select(CardIn));

            // The window is closed on the screen itself, with the player still in the air.
            game.OpenSquad();
            game.CarryCard(second, PointOf(Slot(Midfield)));
            game.Release();
        });

        sandbox.Run(game =>
        {
            game.StartQuietly();
            // The first run's star has been replaced, so letting go over the slot was enough to
            // place the card and save it, though the run ended right there.
            Assert.Equal(second, CardIn(Midfield));
        });
    }

    [Fact]
    public void ADropAnywhereButOnASuitableSlotChangesNothing() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        (int fielded, int spare) = (CardsFor(Midfield)[0], CardsFor(Midfield)[1]);
        Field(fielded, Midfield);
        GiveCard(spare);
        game.OpenSquad();

        (int, Vector2)[] drops = [(spare, PointOf(Slot(0))), (spare, OpenGrass), (fielded, PointOf(Slot(9))), (fielded, OpenGrass)];
        // The spare card is tried on slot 0 and the fielded one on slot 9, and both on open grass.
        // An unsuitable place is refused already while the card hovers, before the drop.
        foreach ((int card, Vector2 to) in drops)
        {
            game.CarryCard(card, to);
            Assert.Null(Squad.DstCarrySquadPlr);
            game.DropCard();
            Assert.Equal([fielded], Enumerable.Range(0, 11).Select(CardIn).Where(held => held >= 0));
            Assert.Equal(SquadPlayer.States.ScrollSelectable, game.FindFigure(spare).State);
            Assert.Equal(SquadPlayer.States.PitchSelectable, Slot(Midfield).State);
        }

        // The wing would accept this card, as the glow sound shows. Escape in mid-carry must
        // cancel the placement, leave the menu and stop either version of the sound.
        game.CarryCard(spare, PointOf(Slot(Wing)));
        Assert.True(AudioEvents.IsPlaying("UI/ManagePlayer_PlaceGlowFAST"));
        game.PressKey(Key.Escape);
        game.Release();
        game.WaitForMenu(FEManager.MainMenuName);
        Assert.Equal(-1, CardIn(Wing));
        Assert.False(AudioEvents.IsPlaying("UI/ManagePlayer_PlaceGlowFAST") || AudioEvents.IsPlaying("UI/ManagePlayer_PlaceGlow"));
    });

    [Fact]
    public void TheGestureDecidesBetweenScrollingPickingUpAndOpening() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Array.ForEach(CardsFor(Midfield)[..4], card => GiveCard(card));
        game.OpenSquad();

        // Slot 0 is empty, and index 4 is the fifth figure in a strip with four owned cards.
        // Neither may be opened by a tap or picked up by a long press.
        foreach (SquadPlayer untouchable in new[] { Slot(0), StripInView()[4] })
        {
            game.TapAt(PointOf(untouchable));
            game.Press(PointOf(untouchable));
            game.Wait(0.5f);
            Assert.Equal((SelModes.None, false), (Squad.SelMode, BigPlayerView.Active));
            game.Release();
        }

        game.Swipe(PointOf(StripInView()[0]), PointOf(Slot(Midfield)), frames: 20);
        game.Wait(0.5f);
        int flicked = CardIn(Midfield);
        Assert.True(flicked >= 0);
        // A drag from the strip up to the pitch must carry the card without scrolling the strip
        // along with it.
        Assert.InRange(Squad.scrollViewer.ScrollPosition.X, -5, 5);

        game.Swipe(PointOf(Slot(Midfield)), PointOf(Slot(Wing)), frames: 20);
        game.Wait(0.5f);
        Assert.Equal(flicked, CardIn(Wing));

        // The same kind of swipe along the strip, in 6 frames, must scroll it and neither pick up
        // a card nor open one.
        game.Swipe(PointOf(StripInView()[2]), PointOf(StripInView()[0]), frames: 6);
        Assert.Equal((SelModes.None, false), (Squad.SelMode, BigPlayerView.Active));
        Assert.True(Squad.scrollViewer.ScrollPosition.X > 100);
    });

    [Fact]
    public void ADragOfAnyPaceCarriesThePlayerAndAShakyClickDoesNot() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        int card = CardsFor(Midfield)[0];
        GiveCard(card);
        game.OpenSquad();

        int slot = Midfield;
        // The frame count is the distance divided by the pace, so 300 pixels at 5 a frame would
        // take 60 frames. The target alternates between the two slots, so each later drag starts
        // from the pitch.
        foreach (int pixelsPerFrame in (int[])[5, 2, 3, 4, 5, 8])
        {
            (Vector2 from, Vector2 to) = (PointOf(game.FindFigure(card)), PointOf(Slot(slot)));
            game.Press(from);
            game.GlideTo(to, (int)Vector2.Distance(from, to) / pixelsPerFrame);
            game.DropCard();
            // The pace stands on both sides so that a failure names the one that broke.
            Assert.Equal((pixelsPerFrame, card), (pixelsPerFrame, CardIn(slot)));
            slot = slot == Midfield ? Wing : Midfield;
        }

        Vector2 chest = PointOf(game.FindFigure(card));
        // A slip of 8 pixels each way still counts as a click and opens the card.
        game.Swipe(chest, chest + new Vector2(8, 8));
        Assert.True(BigPlayerView.Active);
    });

    [Fact]
    public void AClickOfAnyLengthOpensTheCardOrPutsThePlayerBack() => Sandbox.Play(game =>
    {
        const int leisurelyFrames = 16;
        game.StartQuietly();
        int keeper = CardsFor(0)[0];
        Field(keeper, 0);
        Array.ForEach(CardsFor(0)[1..6], card => GiveCard(card));
        game.OpenSquad();

        // The foot of the keeper's figure lies beyond the pitch's front edge, under the head of the spare keeper below him.
        Vector2 chest = PointOf(Slot(0));
        // Walks down from the chest a pixel at a time and keeps the last point where the ray still
        // meets the keeper. The point one pixel lower, tried as well, therefore just misses him.
        Vector2 foot = Enumerable.Range(0, 200).Select(down => chest - new Vector2(0, down)).Last(point => FigureAt(point) == Slot(0));
        foreach (Vector2 point in new[] { chest, foot, foot - new Vector2(0, 1) })
        {
            // Presses of 16 to 23 frames cross the border between a click and a pick-up. Either is
            // allowed, but a press that did not pick the keeper up must open his card, one that
            // did must not, and he keeps his slot. At 16 frames it must still be a click.
            for (int frames = leisurelyFrames; frames < leisurelyFrames + 8; frames++)
            {
                game.Press(point);
                game.Step(frames - 1);
                bool pickedUp = Squad.SelMode == SelModes.CarryingPlr;
                game.DropCard();
                Assert.Equal((frames, keeper, !pickedUp), (frames, CardIn(0), BigPlayerView.Active));
                Assert.False(pickedUp && frames == leisurelyFrames);
                if (!pickedUp)
                {
                    game.CloseCard();
                }
            }
        }

        // Carrying straight down past the same foot still has to bench the keeper, so the
        // tolerance for clicks must not swallow a real drag.
        game.CarryCard(keeper, chest with { Y = OverStrip.Y });
        game.DropCard();
        Assert.Equal(-1, CardIn(0));
    });

    [Fact]
    public void NoFigureReachesUnderTheFootersButtons() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        Array.ForEach(CardsFor(Midfield)[..6], card => GiveCard(card));
        game.OpenSquad();
        foreach (UIElement button in new[] { game.Find("Grid:Sort/Button:Next"), game.Find("Button:GetCards") })
        {
            // PointOf gives the button's middle, so half its height is added to reach the upper
            // edge. The whole screen width is then probed there every 8 pixels.
            float top = Driver.PointOf(button).Y + (button.RenderSize.Height / 2);
            Assert.All(Enumerable.Range(0, Screen.Width / 8), step => Assert.Null(FigureAt(new Vector2(step * 8, top))));
        }
    });

    [Fact]
    public void ASlotWhoseCardCannotBeCollectedIsEmptied() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // Looks for a nation whose player 0 the store does not count as collectable, and recruits
        // him directly, as the screen would not offer him.
        int team = Enumerable.Range(0, Stickers.numTeams).First(nation => !ShopManager.Store!.IsCollectablePlayer(nation, 0));
        Stickers.RecruitUserSticker(team, 0, 0, true);
        game.OpenSquad();
        Assert.Null(Slot(0).PlrSetup);
        Assert.Equal("52", game.TextOf("TextBlock:Total"));

        game.Open("Button:Back", FEManager.MainMenuName);
        // Loading again discards what is in memory, so this shows that the emptied slot was saved
        // and not just hidden.
        Stickers.Load();
        Assert.Equal(Stickers.unsetUserRank, Stickers.UserStickerInfo(0)[0]);
    });

    [Fact]
    public void TheRatingBarSettlesAfterAChangeThatLeavesTheNumberAlone() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        game.OpenSquad();
        // With no cards fielded these are 1, 3, 4 and 3 times 52, eleven shares in all, which
        // gives the average of 52.
        Assert.Equal([52, 156, 208, 156], TeamRatingBar.CalcRatings(Countries.customTeamIndex, -1, null)!.ArchetypeTotals);

        // Nothing has changed, so the animation has no distance to cover. It must still start, and
        // then end within 0.6 seconds instead of running on.
        Squad.teamRatingBar.Init(Countries.customTeamIndex, -1, null, anim: true);
        Assert.True(Squad.teamRatingBar.IsAnimating);
        game.WaitUntil(() => !Squad.teamRatingBar.IsAnimating, 0.6f);
    });

    /// <summary>
    /// Casts a ray from the squad camera through a screen point, up to 100 units and against the
    /// figures' layer alone. It takes the first hit in the order RaycastAll returns them, and gives
    /// null when nothing is hit.
    /// </summary>
    private static SquadPlayer? FigureAt(Vector2 point) =>
        Collisions.RaycastAll(Squad.cam3D.ScreenPointToRay(new Vector3(point, 0)), 100, Layers.Mask(PlrColLayer))
            .Select(hit => hit.Collider.GetComponent<SquadPlayer>()).FirstOrDefault();
}
