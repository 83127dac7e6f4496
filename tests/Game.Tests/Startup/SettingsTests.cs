/*
 * Tests the build settings by assigning properties and reading others that depend on them, without
 * booting the game. The last two tests need no session at all: they look at the environment and at
 * the way an outside program is started and its output collected.
 */
using System.Diagnostics;
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>Build settings and their presets.</summary>
public sealed class SettingsTests
{
    [Fact]
    public void BuildSettingsDeriveIdentifiersAndApplyPresetsOnlyOnAChange() => Sandbox.Play(
        _ =>
        {
            (KivoBuildSettings.ChinaBuild, KivoBuildSettings.EnterpriseBuild) = (true, true);
            KivoBuildSettings.iOSBundleIdentifierChina = "cn.game";
            // The China build selects its own identifier, and the enterprise build adds .ent to
            // it.
            Assert.Equal("cn.game.ent", KivoBuildSettings.iOSBundleIdentifierSelected);

            KivoBuildSettings.AutoRunPlayer = false;
            // Assigning 0 here is no change and leaves AutoRunPlayer off. Assigning 4 below is
            // one, so its preset switches it on.
            KivoBuildSettings.BuildTypeIndex = 0;
            Assert.False(KivoBuildSettings.AutoRunPlayer);
            KivoBuildSettings.BuildTypeIndex = 4;
            Assert.True(KivoBuildSettings.AutoRunPlayer && KivoBuildSettings.RetailBuild);

            KivoBuildSettings.DeployToDevice = false;
            KivoBuildSettings.DeployToDevice = true;
            Assert.False(KivoBuildSettings.GlobalCompress);
        },
        Session.Unbooted);

    [Fact]
    public void SigningPasswordsComeFromTheEnvironment()
    {
        Assert.Equal("vidodiro", KivoBuildSettings.AndroidAliasPassword);
        Environment.SetEnvironmentVariable("KIVO_ALIAS_PASSWORD", "from the builder");
        string password = KivoBuildSettings.AndroidAliasPassword;
        // The variable belongs to the whole process, so it is cleared before the assertion, which
        // might throw.
        Environment.SetEnvironmentVariable("KIVO_ALIAS_PASSWORD", null);
        Assert.Equal("from the builder", password);
    }

    [Fact]
    public void RevertingPassesThePathAsOneArgumentAndSurvivesATalkativeClient()
    {
        // The path contains quotation marks and something that looks like an option. As a single
        // entry of the argument list it cannot fall apart, and after -- it is not read as an
        // option.
        Assert.Equal(["revert", "--", "a\" --force \"b"], KivoBuildSettings.RevertCommand("a\" --force \"b").ArgumentList);

        // The child fills its error stream with far more than a pipe usually holds before it
        // prints the result. If nobody read that stream, the child would block and "done" would
        // never come.
        ProcessStartInfo flood = OperatingSystem.IsWindows()
            ? new("cmd", ["/c", "(for /l %i in (1,1,20000) do @echo padding 1>&2) & echo done"])
            : new("sh", ["-c", "head -c 200000 /dev/zero >&2; echo done"]);
        Assert.Equal("done", KivoBuildSettings.RunForOutput(flood).Trim());
    }
}
