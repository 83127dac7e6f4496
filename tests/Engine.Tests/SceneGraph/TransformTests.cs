/*
 * Checks that a child's local and world poses stay consistent when its parent changes or takes
 * extreme values.
 */
namespace Engine.Tests;

/// <summary>Poses through reparenting and hiding.</summary>
public class TransformTests : EngineTest
{
    [Fact]
    public void ReparentingKeepsTheWorldPoseOrTheLocalOne()
    {
        Transform parent = new SceneObject().Transform;
        (parent.Position, parent.EulerAngles, parent.LocalScale) =
            (new Vector3(1f, 0f, 0f), new Vector3(0f, 90f, 0f), new Vector3(2f));
        Transform child = new SceneObject().Transform;
        child.Position = new Vector3(5f, 0f, 0f);

        child.SetParent(parent);
        // The child is 4 along X from a parent turned 90 degrees and scaled by 2, so it lies 4 / 2
        // = 2 along the parent's own Z.
        Assert.True(child.LocalPosition.Approximately(new Vector3(0f, 0f, 2f)), $"{child.LocalPosition}");
        Assert.True(child.WorldScale.Approximately(Vector3.One));

        child.SetParent(null, keepWorld: false);
        Assert.True(child.Position.Approximately(new Vector3(0f, 0f, 2f)));
    }

    [Fact]
    public void HidingByScaleOrByParkingLeavesNoTrace()
    {
        Transform parent = new SceneObject().Transform;
        Transform child = new SceneObject("child", parent).Transform;
        child.LocalPosition = Vector3.One;

        parent.LocalScale = Vector3.Zero;
        // A zero scale has no inverse, yet the result must stay finite.
        Assert.True(parent.InverseTransformPoint(child.Position).AllFinite);
        parent.Position = new Vector3(float.MaxValue, 0f, 0f);
        // Reading the position here makes the child work out a pose from the extreme parent, which
        // must not survive the restore.
        _ = child.Position;
        (parent.Position, parent.LocalScale) = (Vector3.Zero, Vector3.One);

        Assert.Equal(Vector3.One, child.Position);
    }
}
