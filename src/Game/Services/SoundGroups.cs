namespace Fieldora;

/// <summary>The effects and the music together, for whatever pauses or ends them both.</summary>
internal static class SoundGroups
{
    public static void Post(AudioAction action)
    {
        AudioEvents.Post("_Group_Sfx", action);
        AudioEvents.Post("_Group_Music", action);
    }
}
