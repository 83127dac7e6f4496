namespace Fieldora.Scenes;

/// <summary>Gives its picture the flag of one side of the running match, each time it appears.</summary>
public sealed class TeamFlag : Behaviour
{
    public int side;

    protected override void OnEnable()
    {
        if (Globals.teams[side] is var team && team != null && Hud.Instance != null)
        {
            GetComponent<UIImage>()!.AtlasSprite = Hud.Instance.FlagOf(team);
        }
    }
}
