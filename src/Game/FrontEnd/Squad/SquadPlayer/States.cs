/*
 * Puts a figure into one of its states and makes the model, platform, effects, collider and label
 * agree with it. SetState stores the state first, because the helpers it then calls read it back,
 * and ends with the boost markers and the model's position. EnableRarity shows the platform in
 * use, and initStateGos switches the effects that are its children. The active platform and its
 * rarity are kept in fields between calls.
 */
namespace Fieldora;

public sealed partial class SquadPlayer
{
    /// <summary>
    /// Order and names both count: WearsClubKit tests the range from PitchSelectable to
    /// PitchSwapSrc, initStateGos loops up to _Max_, and getRarityStateGos finds effects by the
    /// name of a state.
    /// </summary>
    public enum States
    {
        Normal,
        Carried,
        ScrollSelectable,
        ScrollUnselectable,
        ScrollCarried,
        PitchSelectable,
        PitchUnselectable,
        PitchCarried,
        CarryHighlighted,
        PitchSwapDst,
        PitchSwapSrc,
        ScrollSwapSrc,
        ScrollSwapReplaced,
        ScrollDrop,
        _Max_,
    }

    private bool IsTouchable => State is States.Normal or States.ScrollSelectable or States.PitchSelectable or States.CarryHighlighted;

    private bool IsSilhouette => State is States.ScrollUnselectable or States.PitchUnselectable;

    private bool IsVacated =>
        State is States.ScrollCarried or States.PitchCarried or States.PitchSwapSrc or States.ScrollSwapSrc or States.ScrollDrop;

    private bool HasNoBase => State == States.Carried || (State == States.ScrollUnselectable && PlrSetup == null);

    /// <summary>Enters a state, on the platform of the player's own rarity unless another is given.</summary>
    public void SetState(States state, Stickers.Rarity overrRarity = Stickers.Rarity._Max_, bool doInitStateGos = true)
    {
        State = state;
        // These two states keep the scale that the figure already has.
        if (state is not (States.ScrollSwapReplaced or States.ScrollDrop))
        {
            Transform.LocalScale = Vector3.One;
        }

        collider.Enabled = IsTouchable;
        SceneObject.SetLayer(IsSilhouette ? GameMenuSquad.UnselectableColLayer : GameMenuSquad.PlrColLayer);
        ShowModel();
        PlrUI2D?.InitConfig();

        // _Max_ stands for the player's own rarity. A swap preview overrules even a given one:
        // PitchCarried takes the destination's, which is Common while there is no destination.
        Stickers.Rarity rarity = PlatformRarity(overrRarity == Stickers.Rarity._Max_ ? Rarity : overrRarity);
        if (rarity != activeRarity)
        {
            EnableRarity(rarity);
        }

        // Has to follow the change of platform, as it works on the one now active.
        activePlatformGo?.Transform.GetChild(0).SceneObject.SetActive(!HasNoBase);
        initStateGos(doInitStateGos ? state : States.Normal, rarity);
        InitBoostStates();
        updatePlrPos();
    }

    /// <summary>
    /// A rarity without a platform, such as one past the end of the array, leaves all platforms
    /// switched off.
    /// </summary>
    public void EnableRarity(Stickers.Rarity rarity)
    {
        (activeRarity, activePlatformGo) = (rarity, PlatformOf(rarity));
        foreach (SceneObject? platform in rarityPlatforms)
        {
            platform?.SetActive(platform == activePlatformGo);
        }
    }

    /// <summary>
    /// The two exclude each other: a booster in slot 3 holds ~3, which is -4, while a boosted
    /// player holds a slot of 0 or more.
    /// </summary>
    public void InitBoostStates() => SetBoostStates(IsBooster, OnPitch && BoostedByPlrIndex >= 0);

    public void SetBoostStates(bool booster, bool boosted)
    {
        boosterGo.SetActive(booster);
        activePlatformGo.FindInChildren(BoostedMarkerName)?.SetActive(boosted);
    }

    /// <summary>Brings a missing card's platform forward, so that it hides the silhouette while the strip is turned over.</summary>
    public void FixLayersForSortTransition()
    {
        if (State != States.ScrollUnselectable || PlrSetup == null || activePlatformGo == null)
        {
            return;
        }

        // The platform is moved first, and its state effects are then put on the other layer.
        activePlatformGo.SetLayer(GameMenuSquad.PlrColLayer);
        foreach (SceneObject effect in getRarityStateGos(Rarity, States.ScrollUnselectable))
        {
            effect.SetLayer(GameMenuSquad.UnselectableColLayer);
        }
    }

    private void ShowModel()
    {
        if (fePlr != null)
        {
            fePlr.SceneObject.SetActive(PlrSetup != null && !IsVacated);
            fePlr.SceneObject.SetLayer(GameMenuSquad.PlrColLayer);
            fePlr.EnableSilhouette(IsSilhouette);
        }
    }

    /// <summary>While a swap is previewed, each slot shows the rarity of the player that it would receive.</summary>
    private Stickers.Rarity PlatformRarity(Stickers.Rarity given) => State switch
    {
        _ when HasNoBase && PlrSetup == null => Stickers.Rarity.None,
        States.PitchCarried or States.PitchSwapSrc => RarityOf(Squad.DstCarrySquadPlr),
        States.CarryHighlighted => Squad.carrySquadPlayer.Rarity,
        _ => given,
    };

    private SceneObject? PlatformOf(Stickers.Rarity rarity) => rarityPlatforms.ElementAtOrDefault((int)rarity);

    private IEnumerable<SceneObject> getRarityStateGos(Stickers.Rarity rarity, States state) =>
        PlatformOf(rarity)?.Transform.Children.Select(child => child.SceneObject).Where(child => child.Name == state.ToString()) ?? [];

    private void initStateGos(States state, Stickers.Rarity rarity)
    {
        for (States each = States.Normal; each < States._Max_; each++)
        {
            foreach (SceneObject effect in getRarityStateGos(rarity, each))
            {
                if (each != state && effect.ActiveSelf)
                {
                    // Cleared before it is switched off, so that old particles do not show when
                    // the effect comes on again.
                    ClearParticles(effect);
                }

                effect.SetActive(each == state);
            }
        }
    }

    private static void ClearParticles(SceneObject effect)
    {
        foreach (ParticleEmitter emitter in effect.GetComponentsInChildren<ParticleEmitter>(true))
        {
            emitter.Stop();
            emitter.Clear();
        }
    }
}
