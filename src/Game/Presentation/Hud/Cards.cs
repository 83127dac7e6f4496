/*
 * Shows a coloured frame while the tackle bar says a tackle would bring a card, working it out
 * afresh each frame in UpdateCards and keeping no card state.
 */
namespace Fieldora;

// The frame that warns of a tackle worth a card.
public sealed partial class Hud
{
    public SceneObject? cardYellow;
    public SceneObject? cardRed;

    public enum HudCardStates
    {
        Off,
        FirstYellow,
        SecondYellow,
        Red,
    }

    /// <summary>Cards are shown as alerts, so the HUD itself never holds one up.</summary>
    public bool cardOn => false;

    public void SetCardState(HudCardStates state)
    {
    }

    public void RefreshTackleBarTransform()
    {
    }

    public void ShowCardBorder(bool visible = true, Colour? colour = null)
    {
        foreach (SceneObject frame in inGameUI.cardBorder)
        {
            if (visible)
            {
                frame.GetComponent<UIBorder>()?.Colour = colour ?? Colour.White;
            }

            frame.SetActive(visible);
        }
    }

    private void UpdateCards()
    {
        gameScoreDisplayTimer -= Match.UpdateDeltaTime;
        // Repeated each frame, so a card object switched on elsewhere is off again by the next
        // update.
        cardYellow?.SetActive(false);
        cardRed?.SetActive(false);
        // Tutorials and replays count as no card, which also takes down a frame left from play.
        HUD_TackleBar.Card card =
            Match.IsTutorial || ReplayManager.isPlaying ? HUD_TackleBar.Card.None : HUD_TackleBar.CurrentCard(false);
        ShowCardBorder(card != HUD_TackleBar.Card.None, card == HUD_TackleBar.Card.Red ? Colour.Red : Colour.Yellow);
    }
}
