/*
 * Makes sure that the expansion file of the installed version is on the device. DownloadObb_Async
 * runs CheckDownload once, which deletes old files and starts a fetch if the current one is
 * missing, and then polls IsDownloadComplete every half second. Builds without expansion files
 * skip all of it.
 */
using System.Collections;

namespace Fieldora;

/// <summary>For a build whose data ships in an expansion file: clears out old ones and waits until the current one is there.</summary>
public sealed class DownloadObb : Behaviour
{
    private const float PollSeconds = 0.5f;

    private static IExpansionDownloader Downloader => PlatformServices.Expansion;

    public static IEnumerator DownloadObb_Async()
    {
        if (!KivoBuildSettings.UseAPKExpansionFiles)
        {
            yield break;
        }

        CheckDownload();
        while (!IsDownloadComplete())
        {
            yield return Wait.Seconds(PollSeconds);
        }
    }

    public static void CheckDownload()
    {
        DeleteOldFiles();
        if (Downloader.Folder != null && !IsDownloadComplete())
        {
            Downloader.Fetch();
        }
    }

    public static bool IsDownloadComplete() =>
        Downloader.Folder is { } folder && !string.IsNullOrEmpty(Downloader.MainFilePath(folder));

    public static void DeleteOldFiles()
    {
        if (Downloader.Folder is not { } folder || !Directory.Exists(folder))
        {
            return;
        }

        // Both sides are compared as full paths, so a different way of writing the folder cannot
        // make the current file look old and get it deleted.
        string current = Path.GetFullPath(MainFileName(folder));
        foreach (string file in Directory.GetFiles(folder, "*.obb").Where(file => Path.GetFullPath(file) != current))
        {
            File.Delete(file);
        }
    }

    /// <summary>
    /// Version code 12 of a package com.example.game gives "main.12.com.example.game.obb" in the
    /// folder.
    /// </summary>
    public static string MainFileName(string folder)
    {
        PackageInfo package = PlatformServices.System.Package;
        return $"{folder}/main.{package.VersionCode}.{package.Name}.obb";
    }
}
