namespace Engine.Tests;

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
        Prefs.SetLong("ticks", long.MinValue + 5);
        Prefs.SetArray("pages", ["a,b", "\"c\""]);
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
        DataFiles.WriteJson<int[]>("save", [2]);
        File.WriteAllText(Path.Combine(folder, "save"), damaged);

        Assert.Equal([1], DataFiles.ReadJson<int[]>("save")!);
        DataFiles.WriteJson<int[]>("save", [5]);

        Assert.Equal(damaged, DataFiles.ReadText("save.damaged1"));
        Assert.Equal([5], DataFiles.ReadJson<int[]>("save")!);
    }

    [Fact]
    public void AnUnwritableFolderIsReportedOnce()
    {
        string blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        Reopen(Path.Combine(blocked, "data"));
        int reports = 0;
        Log.Written += (_, _) => reports++;

        Assert.Equal((false, false, 1), (DataFiles.Write("a", "1"), DataFiles.AppendLine("b", "2"), reports));
    }

    private void Reopen(string dataFolder) => Restart(new HeadlessHost { DataFolder = dataFolder });
}
