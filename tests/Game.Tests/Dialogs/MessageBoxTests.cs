/*
 * Drives the shared message box through its queue, its buttons, its hold over panels beneath it
 * and its two-layer text. Requests go in through Box.Enqueue and come out by Hide or by an
 * answered button, after which the next one shows. The tests read the box's static state, so each
 * plays in a sandbox of its own.
 */
using Fieldora.Playtest;
using static Fieldora.Tests.Session;

namespace Fieldora.Tests;

/// <summary>The queue and the buttons of the message box.</summary>
public sealed class MessageBoxTests
{
    [Fact]
    public void RequestsQueueByGroupWhileRootsAndCloudBoxesReplace() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // Leaves title and text empty, since only the order of the ids matters here.
        void Raise(Dlg.ID id, bool replaceRoot = false) => Box.Enqueue(id, Dlg.Type.Okay, "", "", replaceGroupRoot: replaceRoot);

        Raise(Dlg.ID.ELiminated);
        Raise(Dlg.ID.ELiminated_ReplayMatch, replaceRoot: true);
        Assert.Equal(Dlg.ID.ELiminated_ReplayMatch, Box.ActiveID);
        Raise(Dlg.ID.Game_QuitMatch);
        Raise(Dlg.ID.ELiminated_ContinueSim, replaceRoot: true);
        Raise(Dlg.ID.Game_RestartMatch);
        Raise(Dlg.ID.Cloud_Restoring);

        List<Dlg.ID> shown = [];
        // Hide brings up the next waiting request, so the loop records the order of display and
        // ends when the queue is empty.
        for (; Box.IsActive; Box.Hide())
        {
            shown.Add(Box.ActiveID);
        }

        // Six requests leave four boxes. ContinueSim replaces ReplayMatch but waits behind the
        // Game boxes, RestartMatch joins QuitMatch ahead of it, and Cloud_Restoring comes first
        // although it was raised last.
        Assert.Equal([Dlg.ID.Cloud_Restoring, Dlg.ID.Game_QuitMatch, Dlg.ID.Game_RestartMatch, Dlg.ID.ELiminated_ContinueSim], shown);
    });

    [Fact]
    public void EachButtonRunsTheHandlerOfItsCaption() => Sandbox.Play(game =>
    {
        // Handlers are passed as left, mid and right, but a layout may put a caption on another
        // button: in Play_GetCoins_Cancel the right button runs "mid" and the back button runs
        // "right".
        game.StartQuietly();
        (Dlg.Type Layout, XUIButton? Button, string Handler)[] taps =
        [
            (Dlg.Type.Okay, Box.btnMid, "mid"),
            (Dlg.Type.Yes_No, Box.btnRight, "right"),
            (Dlg.Type.Play_GetCoins_Cancel, Box.btnRight, "mid"),
            (Dlg.Type.Play_GetCoins_Cancel, Box.btnBack, "right"),
            (Dlg.Type.Cancel_Test, Box.btnMid, "right"),
            (Dlg.Type.Cancel_Test1_Test2, Box.btnLeft, "mid"),
            (Dlg.Type.Cancel_Test1_Test2, Box.btnBack, "left"),
            (Dlg.Type.GetCards_Cancel, Box.btnGetCards, "left"),
            (Dlg.Type.Continue_MyTeam_Cancel, Box.btnMyTeam, "mid"),
            (Dlg.Type.Continue_GetCards_Cancel, Box.btnOverrCentre, "left"),
        ];
        foreach ((Dlg.Type layout, XUIButton? button, string handler) in taps)
        {
            // The handlers append to this text, so a tap that ran two of them, or one twice, would
            // fail the comparison.
            string ran = "";
            Box.Enqueue(Dlg.ID.TEST, layout, "", "", () => ran += "left", () => ran += "mid", () => ran += "right");
            game.Answer(Dlg.ID.TEST, button!);
            Assert.Equal((layout, handler, false), (layout, ran, Box.IsActive));
        }

        // Left over from the last row: the centre button there reports itself as a left tap, with
        // the caption it showed.
        Assert.Equal((Dlg.Tap.Left, "CONTINUE"), (Box.LastTap, Box.LastTapStr));
    });

    [Fact]
    public void APanelUnderTheBoxTakesNeitherItsClicksNorEscape() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        OfferManager.ActivateOffer(OfferManager.WelcomeOfferUid);
        Dlg_Offer.Show();
        Box.Enqueue(Dlg.ID.TEST, Dlg.Type.Okay, "", "");
        AssertOnlyTheBoxAnswers("Button:OfferBack");
        game.CloseOffer();

        // Now the box is raised before the panel, so both orders of opening are covered.
        Box.Enqueue(Dlg.ID.TEST, Dlg.Type.Okay, "", "");
        Dlg_Challenge.Show(true, ChallengeManager.GetChallengeFromHash(1));
        AssertOnlyTheBoxAnswers("Button:CloseChallenge");

        void AssertOnlyTheBoxAnswers(string closeButton)
        {
            game.Wait(1);
            game.PressKey(Key.Escape);
            // Both Escape and the panel's own close button are tried while the box is up; the
            // panel must still be showing after the box is answered.
            game.Tap(closeButton);
            game.Answer(Dlg.ID.TEST, Box.btnMid);
            game.Wait(1);
            Assert.Equal((closeButton, false, true), (closeButton, Box.IsActive, Driver.Shows(closeButton)));
        }
    });

    [Fact]
    public void MarkedTextIsDrawnByTheOverlayAlone() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        (string, string) Texts() => (Box.descr.Text, UIHelp.GetAltTextBlock(Box.descr)!.Text);

        UIHelp.SetTextWithCurrency(Box.descr, "30 @");
        // Both layers hold the same characters, and each makes transparent what the other draws,
        // so the text stays aligned.
        Assert.Equal(("30 <#00000000>@</>", "<#00000000>30 </>@<#00000000>"), Texts());

        // With justFirstAlt only "20" is marked, and the later "2" stays with the main text.
        UIHelp.SetTextAndColour(Box.descr, "20 or 2", UIHelp.TextColour.White, ["20", "2"], UIHelp.TextColour.Red, justFirstAlt: true);
        Assert.Equal(("<#00000000>20</> or 2", "<#00000000></>20<#00000000> or 2"), Texts());
    });
}
