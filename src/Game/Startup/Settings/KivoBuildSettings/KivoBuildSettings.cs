/*
 * Holds the logic around the build settings: switching the build type, editing the package list,
 * reading signing passwords and running the svn client. Apart from the passwords, values live in
 * the in-memory dictionary of the shared SettingsAsset instance, and nothing here saves it.
 * Assigning a new BuildTypeIndex stores it and then lets ApplyPreset overwrite several switches,
 * so individual switches must be set after the type.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Fieldora;

/// <summary>How the game is built for each store: names, versions, signing and build switches.</summary>
public sealed partial class KivoBuildSettings : SettingsAsset<KivoBuildSettings>
{
    /// <summary>
    /// AllPlatforms is 4 + 8 + 16 = 28 and leaves Enabled (2) out, which has to be combined
    /// separately: Enabled | Android is 6.
    /// </summary>
    [Flags]
    public enum DefineFlags : byte
    {
        None = 0,
        Enabled = 2,
        Android = 4,
        iPhone = 8,
        Standalone = 16,
        AllPlatforms = Android | iPhone | Standalone,
    }

    public const string BuildSettingsAssetName = nameof(KivoBuildSettings);
    public const string BuildSettingsPath = "Resources";
    public const string BuildSettingsAssetExtension = ".asset";

    private const string PlaceholderPassword = "vidodiro";
    private const int RetailBuildType = 4;

    /// <summary>The passwords come from the builder's environment and never enter the asset, which ships with the game.</summary>
    public static string AndroidKeystorePassword { get => field ?? Password("KIVO_KEYSTORE_PASSWORD"); set; }

    public static string AndroidAliasPassword { get => field ?? Password("KIVO_ALIAS_PASSWORD"); set; }

    /// <summary>The kind of build, 0 to 4; choosing another applies its preset.</summary>
    public static int BuildTypeIndex
    {
        get => Get(0);
        set
        {
            if (value != BuildTypeIndex)
            {
                Set(value);
                ApplyPreset(value);
            }
        }
    }

    public static bool DeployToDevice
    {
        get => Get(true);
        set
        {
            // Only a change from true to false clears GlobalCompress; turning deployment back on
            // does not restore it.
            if (DeployToDevice && !value)
            {
                GlobalCompress = false;
            }

            Set(value);
        }
    }

    /// <summary>
    /// The first call stores its empty list and later calls return that same list, so changing the
    /// result changes the setting.
    /// </summary>
    public static List<string> ContentPackages() => Get<List<string>>([]);

    public static void AddOrRemoveContentPackage(bool doAdd, string pkg)
    {
        if (doAdd)
        {
            ContentPackages().AddUnique(pkg);
        }
        else
        {
            ContentPackages().Remove(pkg);
        }
    }

    /// <summary>Reverts a working-copy path and returns the client's output; empty when that failed.</summary>
    public static string ExecuteSvnRevert(string path)
    {
        string output = RunForOutput(RevertCommand(path));
        if (output.Length == 0)
        {
            Log.Warning("Unable to revert " + path);
        }

        return output;
    }

    /// <summary>
    /// The path is an argument of its own, so spaces need no quoting, and -- keeps a path that
    /// begins with a dash from being read as an option.
    /// </summary>
    internal static ProcessStartInfo RevertCommand(string path) => new("svn", ["revert", "--", path]);

    internal static string RunForOutput(ProcessStartInfo command)
    {
        command.RedirectStandardOutput = command.RedirectStandardError = command.CreateNoWindow = true;
        try
        {
            using Process process = Process.Start(command)!;

            // Both pipes are drained together: a child that fills either would otherwise never end.
            Task<string> errors = process.StandardError.ReadToEndAsync();
            string output = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            // A non-zero exit gives the same empty result as a client that cannot be started, and
            // ExecuteSvnRevert warns on either.
            if (process.ExitCode != 0)
            {
                return "";
            }

            Log.Info(output + "\n" + errors.Result);
            return output;
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or IOException)
        {
            Log.Info("Got exception: " + error.Message);
            return "";
        }
    }

    private static string Password(string variable) => Environment.GetEnvironmentVariable(variable) ?? PlaceholderPassword;

    private static void ApplyPreset(int buildType)
    {
        AutoRunPlayer = true;
        DevelopmentBuild = ScriptDebugging = AutoConnectProfiler = false;
        // Types 1 and 3 give a final build, 4 a final retail build with production analytics, 0
        // and 2 neither; any other number leaves these four switches as they were.
        if (buildType is >= 0 and <= RetailBuildType)
        {
            FinalBuild = buildType is 1 or 3 or RetailBuildType;
            RetailBuild = AnalyticsProduction = buildType == RetailBuildType;
            QABuild = false;
        }
    }
}
