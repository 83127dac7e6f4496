namespace Fieldora;

/// <summary>Marks the root of a menu scene and registers it with the <see cref="FEManager"/>.</summary>
public sealed class FEScene : Component
{
    public const string RootPrefix = "FEScene:";

    public FEMenu? menu;

    public string MenuName => field ??= SceneObject.Name.Replace(RootPrefix, "", StringComparison.Ordinal);

    public void Activate(bool enable) => SceneObject.SetActive(enable);

    public void DestroyRoot() => SceneObject.Destroy();

    protected override void OnCreate() => FEManager.OnFESceneLoaded(this);

    protected override void OnDestroy() => FEManager.OnFESceneDestroyed(this);
}
