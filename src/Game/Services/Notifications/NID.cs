namespace Fieldora;

/// <summary>Hands out notification numbers and stores the last, so that the next run can cancel them all.</summary>
internal sealed class NID
{
    private const string LastUsedKey = "LastUsedNID";
    private const int None = -1;

    private int nextID = 1;

    public static int LastUsed
    {
        get => Prefs.GetInt(LastUsedKey, None);
        private set
        {
            Prefs.SetInt(LastUsedKey, value);
            Prefs.Flush();
        }
    }

    public int Next() => LastUsed = nextID++;

    public void Reset()
    {
        nextID = 1;
        LastUsed = None;
    }
}
