namespace Fieldora;

/// <summary>Keeps its object's front turned against a camera's direction of view.</summary>
public sealed class Billboard : Behaviour
{
    public Camera? cam;

    protected override void OnLateFrame()
    {
        if (cam != null)
        {
            Transform.Rotation = Quaternion.LookRotation(-cam.Transform.Forward, cam.Transform.Up);
        }
    }
}
