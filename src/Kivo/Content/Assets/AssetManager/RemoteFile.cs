/*
 * Downloads one file by URL and writes it into the device folder, unpacking it if asked.
 * DownloadLocal_Async checks the target path, then DownloadWithRetries makes the attempts and
 * hands the bytes of a successful one to Store. Failures are logged and kept in Error without
 * being thrown to the caller. A batch shares one RemoteFileContext, so that each folder is created
 * once.
 */
using System.Collections;

namespace Kivo;

public sealed partial class AssetManager
{
    /// <summary>One file to download into the player's data folder, unpacked on the way when it is a packed frame.</summary>
    public sealed class RemoteFile
    {
        private const float TimeLimit = 15f;
        private const int MostRetries = 2;
        private const int FramesBeforeRetry = 30;
        private const string CacheFailure = "Failed to initialize cache";

        /// <summary>
        /// The folder that the target must lie within. The constructor taking an AssetInfo widens
        /// it from the file's own folder to the whole device root.
        /// </summary>
        private readonly string deviceRoot;
        private readonly string deviceFolder;
        private readonly string deviceFile;
        private readonly bool compressed;

        public RemoteFile(string url, string deviceFolder, string fileName, bool compressed)
        {
            (URL, deviceRoot, deviceFile) = (url, deviceFolder, $"{deviceFolder}/{fileName}");
            (this.deviceFolder, this.compressed) = (deviceFolder, compressed);
        }

        /// <summary>The device root ends with a slash, as <see cref="ResolveDataPathRoot"/> does.</summary>
        public RemoteFile(AssetInfo entry, string remoteRoot, string deviceRoot, bool compressed)
            : this(
                $"{remoteRoot}/{entry.NormalisedBundlePath()}",
                $"{deviceRoot}{entry.packageRoot}/{entry.BundleFolder()}",
                entry.BundleName(),
                compressed) => this.deviceRoot = deviceRoot;

        public string URL { get; }

        public bool Error { get; private set; }

        public bool Complete { get; private set; }

        public IEnumerator DownloadLocal_Async(RemoteFileContext context)
        {
            Complete = false;
            // Both the file and its folder are checked before anything is fetched, because
            // EnsureFolder creates the folder separately.
            if (ContentPaths.IsInside(deviceRoot, deviceFile) && ContentPaths.IsInside(deviceRoot, $"{deviceFolder}/"))
            {
                yield return DownloadWithRetries(context);
            }
            else
            {
                Fail($"{deviceFile} lies outside the content root.");
            }

            // Complete means finished, not successful; callers must read Error as well.
            Complete = true;
        }

        public void Log()
        {
        }

        private static IEnumerator WaitWithTimeLimit(Download request)
        {
            // Ends on completion or after 15 seconds of unscaled time, without saying which, so
            // the caller has to test IsDone.
            for (float left = TimeLimit; left > 0 && !request.IsDone; left -= Clock.UnscaledDeltaTime)
            {
                yield return Core.WaitForEndOfFrame;
            }
        }

        private IEnumerator DownloadWithRetries(RemoteFileContext context)
        {
            // Retries runs 2, 1, 0, which makes at most three attempts.
            for (int retries = MostRetries; ; retries--)
            {
                using (var request = new Download(URL))
                {
                    yield return WaitWithTimeLimit(request);
                    // An unfinished request can also have an empty error text, so both conditions
                    // are needed to recognise success.
                    if (request is { IsDone: true, Error: "" })
                    {
                        Store(request.Bytes, context);
                        // Ends the attempts even if Store failed: a write error is not cured by
                        // downloading again.
                        yield break;
                    }

                    if (!ReportFailure(request.Error, mayRetry: retries > 0))
                    {
                        Error = true;
                        yield break;
                    }
                }

                // The pause lies outside the using block, so the failed request is disposed of
                // before the 30 frames begin.
                for (int frame = 0; frame < FramesBeforeRetry; frame++)
                {
                    yield return Core.WaitForEndOfFrame;
                }
            }
        }

        /// <summary>True when the download is to be tried again. No error text means that time ran out.</summary>
        private bool ReportFailure(string errorText, bool mayRetry)
        {
            bool timedOut = errorText.Length == 0;
            Engine.Log.Error(URL);
            Engine.Log.Error($"WWW error - {(timedOut ? "timeout" : errorText)}");
            // Only a timeout or the cache failure is worth another attempt; a text such as "404
            // Not Found" gives up at once, even with retries left.
            bool retry = mayRetry && (timedOut || errorText.Contains(CacheFailure));
            if (retry)
            {
                Engine.Log.Info($"Trying again on {(timedOut ? "timeout" : "cache initialisation")} error");
            }

            return retry;
        }

        private void Store(byte[] bytes, RemoteFileContext context)
        {
            try
            {
                EnsureFolder(context);
                Engine.Log.Info($"[DLC] Try write file : {deviceFile}");
                if (compressed)
                {
                    AssetCompressor.DecompressBytes(bytes, deviceFile);
                }
                else
                {
                    KivoSystem.IO.File.WriteAllBytes(deviceFile, bytes);
                }
            }
            catch (Exception error)
            {
                // Catches errors from creating the folder, unpacking and writing alike, so that
                // one bad file does not break the routine that runs the batch.
                Fail(error.GetType().Name);
            }
        }

        private void EnsureFolder(RemoteFileContext context)
        {
            if (!context.ContainsDirectory(deviceFolder))
            {
                Engine.Log.Info($"[DLC] Try create folder : {deviceFolder}");
                KivoSystem.IO.Directory.CreateDirectory(deviceFolder);
            }

            // Recorded only after creation has succeeded, so a folder that could not be made is
            // tried again for the next file. Later files raise its count.
            context.AddDirectory(deviceFolder);
        }

        private void Fail(string line)
        {
            Error = true;
            Engine.Log.Error(line);
        }
    }
}
