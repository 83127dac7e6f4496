namespace Fieldora.Scenes;

/// <summary>Runs each slide's film only while that slide is up.</summary>
public sealed class Projectionist : Behaviour
{
    /// <summary>Each is on the set that it films.</summary>
    public List<Camera> cameras = [];

    protected override void OnLateFrame()
    {
        Texture? picture = Dlg_TutorialSlide.Picture;
        foreach (Camera camera in cameras)
        {
            camera.Scope!.SceneObject.SetActive(camera.TargetTexture == picture);
        }
    }
}
