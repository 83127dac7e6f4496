namespace Fieldora;

public sealed partial class Gacha2
{
    /// <summary>The weighted entries of which one is drawn.</summary>
    public sealed class Pull(params Pull.Entry[] entries)
    {
        public Entry[] Entries { get; private set; } = entries;

        public int NumEntries => Entries.Length;

        public static Pull Certain(int reward, int amount) => new(new Entry(1, reward, amount));

        public Entry GetEntry(int i) => Entries[i];

        public void SetEntries(Entry[] newEntries) => Entries = newEntries;

        /// <summary>A packed reward with its weight and its number of cards or coins.</summary>
        public sealed record Entry(int probability = 0, int reward = 0, int amount = 0);
    }
}
