/*
 * Runs the card's example player. InitExample picks the first one from Offer, which must be set by
 * then, and RotateExample asks for another when the timer runs out. Both go through initFEPlr,
 * which updates the model, the name and the rarity decoration together. A null choice empties the
 * example and stops the rotation until InitExample runs again.
 */
namespace Fieldora;

// One of the players that the offer can give warms up on a plinth, and makes way for another every few seconds.
public sealed partial class Gacha2Card
{
    private const float ShortestExample = 2;
    private const float LongestExample = 5;

    public UITextBlock txtBlPlrName = null!;
    public UIButton? btnPlayer;
    public UIGrid gridPlayer = null!;

    /// <summary>One decoration for each rarity, each holding a "Plinth".</summary>
    public SceneObject[] rarityTimelineGos = [];

    private float examplePlrTimer;
    private PlayerSetup? examplePlrSetup;
    private SceneObject? plinthGo;
    private SceneObject? plrGo;

    public void TogglePlrGrid()
    {
        gridPlayer.SetVisible(false);
        gridPlayer.SetVisible(true);
    }

    protected override void OnLateFrame() => updatePlinth();

    private void InitExample()
    {
        showRarity(Stickers.Rarity.None);
        examplePlrSetup = null;
        initFEPlr(Offer.FirstGacha.RandomExampleReward(null));
        // Removing the handler first keeps it attached only once, however often the card is
        // initialised.
        btnPlayer?.onReleaseEvent -= onTapPlayer;
        btnPlayer?.onReleaseEvent += onTapPlayer;
    }

    private void RotateExample()
    {
        if (examplePlrSetup != null && (examplePlrTimer -= Clock.DeltaTime) <= 0)
        {
            initFEPlr(Offer.FirstGacha.RandomExampleReward(examplePlrSetup));
        }
    }

    private void initFEPlr(PlayerSetup? plrSetup)
    {
        if (plrSetup == null || Helper.FindInChildren<FEPlayer>(SceneObject, Skeleton.ModelName) is not { } model)
        {
            (examplePlrSetup, plrGo) = (null, null);
            UIHelp.SetText(txtBlPlrName, "");
            return;
        }

        // Set before showRarity, which lines the new plinth up with this model at once.
        plrGo = model.SceneObject;
        // The same player drawn again keeps the model as it is and only gets a new time of 2 to 5
        // seconds.
        if (plrSetup != examplePlrSetup)
        {
            model.InitFromPlrSetup(plrSetup, FEPlayer.Usage.Warmup);
            UIHelp.SetText(txtBlPlrName, plrSetup.plrName);
            showRarity(plrSetup.stickerRarity);
        }

        (examplePlrSetup, examplePlrTimer) = (plrSetup, Rng.Range(ShortestExample, LongestExample));
    }

    private void showRarity(Stickers.Rarity rarity)
    {
        Array.ForEach(rarityTimelineGos, decoration => decoration.SetActive(false));
        // The rarity's number is the index into the decorations; one without an entry leaves them
        // all hidden and no plinth to turn.
        SceneObject? shown = rarityTimelineGos.ElementAtOrDefault((int)rarity);
        shown?.SetActive(true);
        plinthGo = shown?.Transform.Find("Plinth")?.SceneObject;
        updatePlinth();
    }

    private void updatePlinth()
    {
        if (plinthGo != null && plrGo != null)
        {
            // Copies the parent's rotation, so the player model must sit under a parent object.
            plinthGo.Transform.LocalRotation = plrGo.Transform.Parent!.LocalRotation;
        }
    }

    private void onTapPlayer(UIControl control)
    {
        if (!FEManager.IsInputAllowed(control))
        {
            return;
        }

        Skerrow.HideFinger(false);
        if (examplePlrSetup != null && PlayerSetup.GetTeamAndPlayerIndex(examplePlrSetup, out int team, out int slot))
        {
            BigPlayerView.Show(team, slot);
        }
    }
}
