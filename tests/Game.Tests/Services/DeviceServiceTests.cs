/*
 * Checks the device services one at a time: what analytics writes and how it bears a failure, how
 * a device is graded, which links may open and which expansion files stay. The tests share nothing
 * but the static services, which most of them use inside a sandbox.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Analytics, device grading, web links and expansion files.</summary>
public sealed class DeviceServiceTests
{
    [Fact]
    public void AnalyticsOpensItsSessionCleansValuesAndNeverThrows() => Sandbox.Play(
        game =>
        {
            Anal.Post(Anal.Event.TEST, "", "a,b");
            Anal.Post(Anal.Event.Match_Restarted, "Ignored", "");
            // The first post also writes the session's opening line. An empty name becomes Param,
            // a comma in a value an underscore, and an empty value drops the parameter. The header
            // line and the first word of each line are left out of the comparison.
            Assert.Equal(
                ["Session_Init.5, Device=||", "TEST.5, Param=a_b", "Match_Restarted.5"],
                DataFiles.ReadText(LocalAnalytics.EventsFile)!.TrimEnd().Split('\n').Skip(1).Select(line => line.Split(' ', 2)[1]));

            // Errors are now collected instead of ending the run, so the failing post can be seen
            // to report itself without throwing.
            game.StopAtErrors = false;
            ((LocalAnalytics)PlatformServices.Analytics!).Fails = true;
            Anal.Post(Anal.Event.TEST);
            Assert.StartsWith("TEST > ", Assert.Single(game.Errors));
        },
        Session.Unbooted);

    [Fact]
    public void TheAverageFrameRateLeavesOutRareRates()
    {
        // The infinite rate makes 1 / rate a frame time of zero; its 99 frames outnumber all the
        // others together and must still not count.
        foreach ((float rate, int frames) in new[] { (60.5f, 50), (30.5f, 10), (59.5f, 3), (float.PositiveInfinity, 99) })
        {
            Enumerable.Repeat(1f / rate, frames).ToList().ForEach(KivoAnalyticsManager.CountFrame);
        }

        Assert.Equal(56f, KivoAnalyticsManager.AverageFPS);
    }

    /// <summary>
    /// A zero means that the figure is unknown and is left out; with all three unknown the answer
    /// is -1.
    /// </summary>
    [Theory]
    [InlineData(4, 1500, 3000, 2012)]
    [InlineData(2, 0, 1024, 2011)]
    [InlineData(1, 0, 4096, 2011)]
    [InlineData(0, 0, 0, -1)]
    public void ADeviceIsDatedByTheMedianOfWhatIsKnown(int cores, int megahertz, int megabytes, int year) =>
        Assert.Equal(year, DeviceYearClass.CategorizeByYear(cores, megahertz, megabytes));

    [Fact]
    public void ASlowDeviceGetsNoRealShadows() => Sandbox.Play(game =>
    {
        Device.Model = "iPad3";
        game.ReachOpenPlay();
        Assert.Equal(ShadowMode.None, GameManager.Instance.disableLightForSkerrow!.Shadows);
    });

    [Fact]
    public void OnlySecureWebPagesLeaveTheGame() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // One link has no host, one is a local file and one is not encrypted; each must end in a
        // message box.
        foreach (string link in new[] { "https:///help", "file:///etc/passwd", "http://example.org" })
        {
            KivoWebManager.WebView(link);
            game.AnswerSystemDialog("OK");
        }

        KivoWebManager.WebView("https://example.org/help");
        Assert.Equal(["https://example.org/help"], game.Host.OpenedUrls);
    });

    [Fact]
    public void OnlyTheCurrentExpansionFileIsKept() => Sandbox.Play(
        _ =>
        {
            string folder = DataFiles.Folder!;
            PlatformServices.Expansion = new LocalExpansionDownloader { Folder = folder };
            string current = Path.GetFullPath(DownloadObb.MainFileName(folder));
            Array.ForEach([current, $"{folder}/main.41.game.obb", $"{folder}/patch.41.game.obb"], file => File.WriteAllText(file, ""));

            // False on the first call means that the routine ended without waiting. With expansion
            // files switched off it must leave all three files alone.
            Assert.False(DownloadObb.DownloadObb_Async().MoveNext());
            Assert.Equal(3, Directory.GetFiles(folder, "*.obb").Length);

            KivoBuildSettings.UseAPKExpansionFiles = true;
            Assert.False(DownloadObb.DownloadObb_Async().MoveNext());
            Assert.Equal([current], Directory.GetFiles(folder, "*.obb"));
        },
        Session.Unbooted);
}
