/*
 * Drives the engine's file and preference storage through damage, interrupted saves and refused
 * access, using real files in a temporary folder. The constructor starts the engine on that
 * folder, and Reopen restarts it to stand for the next launch, so what a test reads afterwards has
 * come from disk. Several tests create the on-disk state by hand, relying on the names that
 * storage gives its side files: .tmp, .bak, .damaged1 and .unread1.
 */
using System.Runtime.ExceptionServices;

namespace Engine.Tests;

/// <summary>Files and preferences against damage, kills and unwritable folders.</summary>
public class StorageTests : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("fieldora-").FullName;

    public StorageTests() => Reopen(folder);

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void PreferencesSurviveAQuit()
    {
        // A double would round this value to long.MinValue, so the test fails if numbers pass
        // through one. The array's commas and quotes likewise catch naive joining.
        Prefs.SetLong("ticks", long.MinValue + 5);
        Prefs.SetArray("pages", ["a,b", "\"c\""]);
        // Nothing has called Flush, so stopping must itself write the preferences.
        Runtime.Stop();
        Reopen(folder);

        Assert.Equal((long.MinValue + 5, 0L), (Prefs.GetLong("ticks"), Prefs.GetLong("absent")));
        Assert.Equal(["a,b", "\"c\""], Prefs.GetArray<string>("pages"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[3, 4")]
    [InlineData("{\"wrong\": true}")]
    public void ADamagedFileIsSetAsideAndTheLastGoodCopyIsUsed(string damaged)
    {
        DataFiles.WriteJson<int[]>("save", [1]);
        // The second write turns [1] into the backup. That is why the damaged file falls back to
        // [1] and not [2].
        DataFiles.WriteJson<int[]>("save", [2]);
        File.WriteAllText(Path.Combine(folder, "save"), damaged);

        Assert.Equal([1], DataFiles.ReadJson<int[]>("save")!);
        DataFiles.WriteJson<int[]>("save", [5]);

        // Writing [5] must not destroy the damaged text, which stays readable under its own name.
        Assert.Equal(damaged, DataFiles.ReadText("save.damaged1"));
        Assert.Equal([5], DataFiles.ReadJson<int[]>("save")!);
    }

    [Fact]
    public void AnUnwritableFolderIsReportedOnce()
    {
        string blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        // The data folder would lie beneath an ordinary file, so it cannot be created whatever the
        // user's permissions are.
        Reopen(Path.Combine(blocked, "data"));
        int reports = 0;
        Log.Written += (_, _) => reports++;

        // Tuple items are evaluated from left to right, so reports is read after both failed
        // writes and must still be 1.
        Assert.Equal((false, false, 1), (DataFiles.Write("a", "1"), DataFiles.AppendLine("b", "2"), reports));
    }

    [Fact]
    public void AKillBetweenTheTwoRenamesLeavesTheOldFileInUse()
    {
        DataFiles.WriteJson<int[]>("save", [1]);
        File.WriteAllText(Path.Combine(folder, "save.tmp"), "[2]");
        // This is the state halfway through a save: the new text is in save.tmp, the old file has
        // become save.bak, and nothing is called save.
        File.Move(Path.Combine(folder, "save"), Path.Combine(folder, "save.bak"));
        Reopen(folder);
        Assert.Equal([1], DataFiles.ReadJson<int[]>("save")!);

        DataFiles.WriteJson<int[]>("save", [3]);
        // With no save to move aside, the write must keep [1] as the backup.
        Assert.Equal([3, 1], [.. DataFiles.ReadJson<int[]>("save")!, .. DataFiles.ReadJson<int[]>("save.bak")!]);
    }

    [Fact]
    public void AFileThatCouldNotBeOpenedIsNeverWrittenOver()
    {
        DataFiles.Write("save", "[1]");
        using (File.Open(Path.Combine(folder, "save"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Null(DataFiles.ReadJson<int[]>("save"));
        }

        // The first write moves the unread [1] to save.unread1 and not into the backup, where the
        // next write would replace it. The second write then makes [2] the backup.
        DataFiles.Write("save", "[2]");
        DataFiles.Write("save", "[3]");
        Assert.Equal(("[1]", "[2]"), (DataFiles.ReadText("save.unread1"), DataFiles.ReadText("save.bak")));
    }

    [Fact]
    public void PreferencesThatCouldNotBeWrittenAreTriedAgain()
    {
        // A directory with the temporary file's name makes the flush fail. It is gone before Stop,
        // which has to write the pending value.
        DirectoryInfo obstacle = Directory.CreateDirectory(Path.Combine(folder, "prefs.json.tmp"));
        Prefs.SetInt("coins", 7);
        Prefs.Flush();
        obstacle.Delete();
        Runtime.Stop();
        Reopen(folder);
        Assert.Equal(7, Prefs.GetInt("coins"));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(int.MaxValue, false)]
    public void ARenameIsTriedAgainWhileItsFileIsBrieflyHeld(int refusals, bool saved)
    {
        DirectoryInfo obstacle = Directory.CreateDirectory(Path.Combine(folder, "save"));
        void GiveWay(object? sender, FirstChanceExceptionEventArgs refusal)
        {
            // First-chance exceptions are raised before any catch block runs, so the directory can
            // vanish between attempts. With 2 refusals a later attempt succeeds; int.MaxValue is
            // never counted down to zero, so Write gives up and returns false.
            if (--refusals == 0)
            {
                obstacle.Delete();
            }
        }

        AppDomain.CurrentDomain.FirstChanceException += GiveWay;
        bool written = DataFiles.Write("save", "[1]");
        // The event belongs to the whole process, so the handler must not outlive the write.
        AppDomain.CurrentDomain.FirstChanceException -= GiveWay;
        Assert.Equal((saved, saved ? "[1]" : null), (written, DataFiles.ReadText("save")));
    }

    private void Reopen(string dataFolder) => Restart(new HeadlessHost { DataFolder = dataFolder });
}
