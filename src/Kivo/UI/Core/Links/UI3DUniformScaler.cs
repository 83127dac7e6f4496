namespace Kivo;

/// <summary>Keeps an object as deep as it is wide in the world, whatever the UI above it does to its scale.</summary>
public sealed class UI3DUniformScaler : Behaviour
{
    protected override void OnFrame()
    {
        // A width of 0 is skipped too: the depth it would write could never be scaled up again.
        var world = Transform.WorldScale;
        if (world.Z != 0 && world.X != 0 && !Maths.Approximately(world.X, world.Z))
        {
            Transform.LocalScale *= new Vector3(1, 1, world.X / world.Z);
        }
    }
}
