namespace Fieldora;

/// <summary>Dresses the menu footballer on its object as one of the club's line-up, afresh each time he is shown.</summary>
public sealed class ClubFootballer : Behaviour
{
    public int slot;

    private bool isDressed;

    protected override void OnEnable() => isDressed = false;

    protected override void OnFrame()
    {
        // Teams are rebuilt after a match or a visit to the club editor, which takes a few frames.
        if (isDressed || !TeamsStore.isInit || TeamsStore.GetTeam(Countries.customTeamIndex) is not { } club)
        {
            return;
        }

        FEPlayer model = GetComponent<FEPlayer>()!;
        model.InitFromPlrSetup(PlayerSetup.GetPlayerSetupForTeam(club, slot)!, model.usage, Countries.customTeamIndex);
        isDressed = true;
    }
}
