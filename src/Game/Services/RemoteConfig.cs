namespace Fieldora;

/// <summary>
/// Hands the "key=value" lines of an optional local file to the guide, the offers and the advert policy, once the menus are up.
/// </summary>
public sealed class RemoteConfig : Behaviour
{
    public const string FileName = "config.txt";

    protected override void OnFrame()
    {
        if (FEManager.CurrentMenu == null || FEManager.IsSwitching)
        {
            return;
        }

        Enabled = false;
        foreach (string line in (DataFiles.ReadText(FileName) ?? "").Split('\n'))
        {
            if (line.Split('=', 2, StringSplitOptions.TrimEntries) is [[not '#', ..] key, string value])
            {
                AdManager.OnFuseConfig(key, value);
                OfferManager.OnFuseConfig(key, value);
                Skerrow.OnFuseConfig(key, value, false);
            }
        }
    }
}
