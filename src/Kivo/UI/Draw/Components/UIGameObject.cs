namespace Kivo;

/// <summary>Holds an ordinary 3D object in a UI tree and scales it, in depth too, to the UI's definition.</summary>
public class UIGameObject : UIDecorator
{
    protected override void RenderOverride()
    {
        base.RenderOverride();
        if (RenderDirty)
        {
            Transform.LocalScale = new Vector3(Scale, Scale.X) * UIManager.DefinitionScalar;
        }
    }
}
