/*
 * Posts named events to AudioEvents, moves the engine on by frames and reads the numbers that
 * AudioMixer.Mix writes, so loudness and timing are checked as values. The base constructor has
 * already started the engine when this one defines two loops that share the Music group and one
 * sound that ends. Level takes a step before it mixes, so a reading also moves time on.
 */
namespace Engine.Tests;

/// <summary>Sound events, groups and mixing, with no device.</summary>
public class AudioTests : EngineTest
{
    public AudioTests()
    {
        AudioMixer.HasDevice = true;
        var quarterScale = new AudioClip(100, 100, () => [.. Enumerable.Repeat((short)(short.MaxValue / 4), 100)]);
        var tune = new AudioEvent("Tune") { Clips = [quarterScale], Loop = true, Groups = ["Music"], Replaces = ["Music"] };
        AudioEvents.Define(tune);
        AudioEvents.Define(tune with { Name = "Anthem" });
        AudioEvents.Define(new AudioEvent("Kick") { Clips = [quarterScale] });
    }

    [Fact]
    public void ALoopIsNeverDoubledAndFollowsItsGroup()
    {
        AudioEvents.Post("Tune");
        AudioEvents.Post("Tune");
        AudioEvents.SetGroupVolume("Music", 0.5f);
        // A quarter-scale clip at half group volume gives 0.25 × 0.5 = 0.125. A second copy of the
        // loop would give 0.25.
        Assert.Equal(0.125f, Level(), 0.001f);

        AudioEvents.Post("Music", AudioAction.Pause);
        Assert.Equal(0f, Level());
        AudioEvents.Post("Music", AudioAction.Unpause);
        Assert.Equal(0.125f, Level(), 0.001f);
    }

    [Fact]
    public void ASourceSetBeforeItsStartPlaysFromTheStart()
    {
        AudioClip clip = AudioEvents.Defined.First().Clips[0];
        new SceneObject().AddComponent<AudioSource>(source => (source.Clip, source.Time) = (clip, -0.5f)).Play();
        Assert.Equal(0.25f, Level(), 0.001f);
    }

    [Fact]
    public void SoundsEndByTheFrameClockWithNoDevice()
    {
        Array.ForEach(["Tune", "Kick", "Anthem"], name => AudioEvents.Post(name));
        Step(30);
        // Anthem was made from Tune with its Replaces list, so posting it last ends Tune but
        // leaves Kick, which has no group.
        Assert.Equal((false, true), (AudioEvents.IsPlaying("Tune"), AudioEvents.IsPlaying("Kick")));

        Step(40);
        Assert.Equal((true, false), (AudioEvents.IsPlaying("Anthem"), AudioEvents.IsPlaying("Kick")));
    }

    [Fact]
    public void ALoudSumStaysWithinFullScale()
    {
        Array.ForEach(new int[8], _ => AudioEvents.Post("Kick"));

        // Eight kicks of 0.25 add up to 2, twice full scale, so the mixer has to hold the sum
        // down.
        Assert.InRange(Level(), 0.9f, 1f);
    }

    [Fact]
    public void ASoundIsReadWhenItIsDefinedAndOneThatCannotBeIsReportedAndSilent()
    {
        int reads = 0;
        var lost = new AudioClip(100, 100, () => throw new FileNotFoundException($"Read {++reads}")) { Name = "lost" };
        AudioEvents.Define(new AudioEvent("Lost") { Clips = [lost], Loop = true });
        Assert.Contains("lost", TakeError());

        AudioEvents.Post("Lost");
        // The count stays at 1 because Define made the one attempt to read and Post did not try
        // again.
        Assert.Equal((0f, 1), (Level(), reads));

        Assert.Null(AudioClip.FromWave("absent.wav"));
        Assert.Contains("absent.wav", TakeError());
    }

    private static float Level()
    {
        Step();
        float[] stereo = new float[2048];
        AudioMixer.Mix(stereo);
        return stereo[^1];
    }
}
