namespace Fieldora;

/// <summary>A target area, which remembers what touched it last.</summary>
public sealed class TutorialAreaCol : Behaviour
{
    /// <summary>The ball passes through whatever has this tag.</summary>
    public const string AreaTag = "TutorialArea";

    private Contact? lastCollision;

    public void ClearLastCollsion() => lastCollision = null;

    public SceneObject? GetLastCollisionGo(bool clear)
    {
        SceneObject? other = lastCollision?.SceneObject;
        if (clear)
        {
            ClearLastCollsion();
        }

        return other;
    }

    protected override void OnStart() => ClearLastCollsion();

    protected override void OnContactBegin(Contact contact) => lastCollision = contact;

    protected override void OnContactStay(Contact contact) => lastCollision = contact;
}
