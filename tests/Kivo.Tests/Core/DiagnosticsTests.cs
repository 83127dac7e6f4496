/*
 * Checks logging by level, the choice of log folder for each system, debug lines and labels, and
 * the bridge that reaches shader properties by name. The tests act on static helpers and read the
 * result back from recorders such as DebugLines and DebugLabels, or from Seen, the list that
 * AssertSeen compares. The private ShaderUtil class at the end is the far side of the bridge, and
 * its answers must agree with the table of values in the bridge test. The development flag is
 * static too, so it is put back after each test.
 */
using static Kivo.OSHelpers;

namespace Kivo.Tests;

/// <summary>The developer's aids: log levels and folders, debug drawing and the shader bridge.</summary>
public sealed class DiagnosticsTests : FrameworkTest
{
    /// <summary>
    /// The test class is disposed even when an assertion fails, so a development flag left on by
    /// one test can't reach the next.
    /// </summary>
    public override void Dispose()
    {
        App.IsDevelopmentBuild = false;
        base.Dispose();
    }

    [Fact]
    public void EveryLevelIsWrittenInADevelopmentBuildAndNoneInARelease()
    {
        Log.Written += (level, line) => Seen.Add($"{level} {line}");
        // The release pass comes first. A line written during it would stand ahead of the four
        // expected ones and fail the comparison.
        foreach (bool development in (bool[])[false, true])
        {
            App.IsDevelopmentBuild = development;
            // With no arguments the text isn't formatted, so the braces survive. The expected line
            // also shows that a Debug message is written at the Info level.
            DebugLog.Debug("{0} stays");
            DebugLog.Info("{0} goals", 3);
            DebugLog.Warning("{0} s", 1.5f);
            DebugLog.Error("{0}-{1}", 2, 1);
        }

        AssertSeen("Info {0} stays", "Info 3 goals", "Warning 1.5 s", "Error 2-1");
        TakeError();
    }

    [Theory]
    [InlineData(OSType.WindowsXP, Environment.SpecialFolder.ApplicationData, "/{0}/Logs")]
    [InlineData(OSType.WindowsVista7, Environment.SpecialFolder.LocalApplicationData, "/{0}/Logs")]
    [InlineData(OSType.MacOS, null, "/Library/Logs/{0}")]
    [InlineData(OSType.Unix, null, "/.{0}")]
    public void DesktopLogsLieInTheUsersFolders(OSType system, Environment.SpecialFolder? folder, string rest)
    {
        // HOME is preferred, then TMP, then the current folder. With HOME set to /home/a, the Unix
        // row expects /home/a/. followed by the company and project names joined by an underscore.
        string? home = Environment.GetEnvironmentVariable("HOME") ?? Environment.GetEnvironmentVariable("TMP");
        string root = folder is { } special ? Environment.GetFolderPath(special) : home ?? ".";
        string app = $"{ProjectGlobals.CompanyName}_{ProjectGlobals.ProjectName}";
        Assert.Equal(root + rest.Replace("{0}", app), GetLogDirectory(system));
    }

    [Fact]
    public void PhoneLogsLieBesideTheData()
    {
        DirectoryInfo app = Directory.CreateTempSubdirectory();
        // The Android folder is derived from the host's data folder by swapping its last part:
        // from files to a sibling called Logs. The host must therefore be restarted with that
        // folder before the path is asked for.
        Restart(new HeadlessHost { DataFolder = $"{app.FullName}/files" });
        Assert.Equal($"{app.FullName}/Logs", GetLogDirectory(OSType.Android));
        Assert.EndsWith("/Documents/Logs", GetLogDirectory(OSType.IOS));
        app.Delete(recursive: true);
    }

    [Fact]
    public void TheRunningSystemIsRecognised() => Assert.Equal(
        OperatingSystem.IsWindows() ? OSType.WindowsVista7 : OperatingSystem.IsMacOS() ? OSType.MacOS : OSType.Unix,
        GetOperatingSystem());

    [Fact]
    public void OnlyTheUpperArmOfATallCrossIsLong()
    {
        // The arms reach 0.5 from the centre except the upper one, which takes the height of 2.
        // The comparison also fixes the order of the lines: vertical, then z, then x.
        Assert.Equal(
            [(new(0, 2, 0), new(0, -0.5f, 0)), (new(0, 0, 0.5f), new(0, 0, -0.5f)), (new(0.5f, 0, 0), new(-0.5f, 0, 0))],
            DebugLines.DrawnBy(() => DebugKivo.DrawDebugCross_Tall(Vector3.Zero, Colour.Red, 0.5f, 2)));
        // The plain cross reaches equally far both ways: around y = 1 with a size of 3, the
        // vertical line runs from 1 + 3 = 4 to 1 - 3 = -2.
        Assert.Equal(
            (new(1, 4, 1), new(1, -2, 1)),
            DebugLines.DrawnBy(() => DebugKivo.DrawDebugCross(Vector3.One, Colour.Red, 3))[0]);
    }

    [Fact]
    public void AnOutlinedLabelIsARingOfSixteenUnderItsFace()
    {
        var area = new Rect(10, 10, 80, 20);
        GUIHelpers.OutlineGUIText(area, "Goal", Colour.White, Colour.Black);

        // The face has to be the last label, since later labels are drawn over earlier ones.
        Assert.Equal(new DebugLabels.Label(area, "Goal", Colour.White), DebugLabels.Current[^1]);
        // Distinct makes the sixteen labels differ in place. Reach takes the larger of the two
        // offsets, so the ring is square: a 5 by 5 grid of whole steps has 25 - 9 = 16 cells on
        // its border, each at a reach of 2.
        Assert.Equal(
            Enumerable.Repeat((2f, Colour.Black), 16),
            DebugLabels.Current.SkipLast(1).Distinct().Select(label => (Reach(label.Area.Position - area.Position), label.Colour)));

        static float Reach(Vector2 offset) => MathF.Max(MathF.Abs(offset.X), MathF.Abs(offset.Y));
    }

    [Fact]
    public void TheShaderBridgeReadsAndWritesEachKindOfProperty()
    {
        var (material, picture) = (new Material(UIMaterialManager.TransparentShaderName), new Texture(1, 1));
        // The index serves as both property and kind, because GetPropertyType returns the index it
        // is given. Kind 5 is unknown to the bridge and reads back as null.
        object?[] valueByKind = [Colour.Red, Vector4.UnitY, 2f, 0.5f, picture, null];
        for (int index = 0; index < valueByKind.Length; index++)
        {
            ShaderUtilInterface.SetProperty(material, index, valueByKind[index]);
            Assert.Equal(valueByKind[index], ShaderUtilInterface.GetProperty(material, index));
        }

        Assert.Equal([picture], ShaderUtilInterface.GetTextures(material));
        Assert.Throws<KeyNotFoundException>(() => ShaderUtilInterface.Call<int>("Unknown"));
    }

    [Fact]
    public void TheShellsHoldAValueAndPublishNothing()
    {
        Log.Written += (_, line) => Seen.Add(line);
        var variable = new RemoteDebugVariable<int>("Match", "Speed");
        Assert.Equal(0, variable.Get());
        variable.Set(7);
        Assert.Equal(7, variable.Get());

        KivoLogWindow2.Instance.Error("Unseen");
        // The second call runs only if the first returns false, so the assertion covers both
        // overloads.
        Assert.False(VersionControlInterface.AddAsset("pitch.png") || VersionControlInterface.AddAsset(new GraphData()));
        AssertSeen();
    }

    /// <summary>What the bridge finds by name. It lists one property of each kind, and one of no known kind.</summary>
    private static class ShaderUtil
    {
        /// <summary>
        /// Must equal the length of valueByKind in the bridge test, whose loop uses the same
        /// indices.
        /// </summary>
        public static int GetPropertyCount(Shader shader) => 6;

        public static int GetPropertyType(Shader shader, int index) => index;

        public static string GetPropertyName(Shader shader, int index) => $"_Property{index}";
    }
}
