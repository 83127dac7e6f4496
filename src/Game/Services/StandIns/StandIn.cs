namespace Fieldora;

/// <summary>
/// A local stand-in for an outside service. Like the real thing it answers on a later frame, and it can be made to fail.
/// </summary>
public abstract class StandIn
{
    private static LaterAnswers? answers;

    /// <summary>Makes every request take its failure path.</summary>
    public bool Fails { get; set; }

    protected static void Later(Action answer)
    {
        if (App.IsQuitting)
        {
            return;
        }

        if (answers == null)
        {
            answers = new SceneObject(nameof(LaterAnswers)).AddComponent<LaterAnswers>();
            answers.SceneObject.MakePersistent();
        }

        answers.Add(answer);
    }

    protected static string Text(string name) => _Global.TextMsg($"TXT_Offline_[{name}]");

    protected static void ShowNotice(string title, string message) => SystemDialogs.ShowMessage(title, message, [Text("OK")]);

    protected static void ShowNotAvailable() => ShowNotice(Text("OFFLINE"), Text("NOT AVAILABLE"));
}
