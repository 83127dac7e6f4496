namespace Fieldora.Scenes;

/// <summary>A footballer of the title screen, who appears in his team's kit as soon as the teams have been built.</summary>
internal sealed class CoverStar : Behaviour
{
    public FEPlayer figure = null!;
    public string teamCode = "";
    public int slot;

    protected override void OnFrame()
    {
        if (TeamsStore.isInit)
        {
            Enabled = false;
            figure.Transform.Parent!.SceneObject.SetActive(true);
            figure.InitFromPlrSetup(TeamsStore.GetTeam(teamCode)!.allPlayers[slot].setup, figure.usage);
        }
    }
}
