/*
 * Holds the one registered prize-giving panel and hides it as soon as it is created. A second
 * panel destroys itself and leaves the first registered, which is why OnDestroy clears Instance
 * only for its owner.
 */
namespace Fieldora;

/// <summary>A prize-giving panel that starts hidden; screens hold back while a scene shows it.</summary>
public sealed class Dlg_ChallengePrizeGiving : Behaviour
{
    public UIGrid parentGrid = null!;
    public TimelineController tlc = null!;

    public static Dlg_ChallengePrizeGiving? Instance { get; private set; }

    public static bool IsVisible =>
        Instance != null && Instance.SceneObject.ActiveSelf && Instance.parentGrid.Visibility == UIElement.VisibilityType.Visible;

    /// <summary>
    /// The scale goes to zero as well, so activating the objects alone leaves the panel without
    /// size.
    /// </summary>
    public void hideImmed()
    {
        UIHelp.SetBorderAlpha(this.Part<UIBorder>("Border:Black"), 0f);
        Transform.LocalScale = Vector3.Zero;
        SceneObject.SetActive(false);
        tlc.SceneObject.SetActive(false);
    }

    protected override void OnCreate()
    {
        if (Instance != null)
        {
            Destroy();
            return;
        }

        Instance = this;
        hideImmed();
    }

    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;
}
