namespace Kivo;

/// <summary>Holds a 3D model in a UI tree, at the UI's definition, and hides and shows it with the element.</summary>
public class UIMesh : UIDecorator
{
    private static bool isSubscribed;

    public void UpdateVisibility()
    {
        foreach (var renderer in GetComponentsInChildren<Renderer>(false))
        {
            renderer.Enabled = Visibility == VisibilityType.Visible;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!isSubscribed)
        {
            isSubscribed = true;
            Subscribe<UIMesh>(mesh => mesh.UpdateVisibility(), nameof(Visibility));
            Subscribe<UIMesh>(mesh => mesh.ScaleToDefinition(), nameof(Scale));
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ScaleToDefinition();
    }

    protected override void OnStart() => UpdateVisibility();

    private void ScaleToDefinition() => Transform.LocalScale = new Vector3(Scale, 1) * UIManager.DefinitionScalar;
}
