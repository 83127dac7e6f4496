/*
 * Registers the "Audio" template, whose SoundBank reads events.json on creation and defines an
 * audio event for each entry. Events must be defined before they can be found by name, so the
 * object has to be created first.
 */
namespace Fieldora.Scenes;

/// <summary>"Audio": the object that puts every baked sound into the engine's table of events when it wakes.</summary>
public sealed class Sounds : IContentModule
{
    private const string Folder = "baked/sounds";

    private static readonly string[] musicGroups = ["_Group_Music"];
    private static readonly string[] effectGroups = ["_Group_Sfx", "_Group_SfxALL"];

    public void Register() => Resources.RegisterTemplate("Audio", root => root.AddComponent<SoundBank>());

    private sealed record BakedSound(string Name, string? File, bool Music, bool Loop, float PitchSpread)
    {
        /// <summary>
        /// An entry without a file, or whose wave gives no clip, still becomes an event, with an
        /// empty clip list. Music replaces its own group; effects replace nothing.
        /// </summary>
        public AudioEvent ToEvent() => new(Name)
        {
            Clips = File is not null && AudioClip.FromWave($"{Folder}/{File}") is { } clip ? [clip] : [],
            Groups = Music ? musicGroups : effectGroups,
            Replaces = Music ? musicGroups : [],
            Loop = Loop,
            PitchSpread = PitchSpread,
        };
    }

    private sealed class SoundBank : Component
    {
        protected override void OnCreate()
        {
            SceneObject.MakePersistent();
            foreach (BakedSound sound in AssetFiles.ReadJson<BakedSound[]>($"{Folder}/events.json"))
            {
                AudioEvents.Define(sound.ToEvent());
            }
        }
    }
}
