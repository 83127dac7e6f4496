namespace Kivo;

public sealed partial class AssetList
{
    private const string SetMarker = "fallback:";

    /// <summary>Each set is a line "fallback:name", a line "anything:root pattern" and one line per matching pattern.</summary>
    public static List<AssetFallbackSet> BuildAssetFallbackList(string[]? lines)
    {
        List<AssetFallbackSet> sets = [];
        for (int index = NextSetLine(lines ??= [], 0); index < lines.Length;)
        {
            var set = new AssetFallbackSet();
            index = set.Parse(lines, index);
            if (set.IsWellFormed)
            {
                sets.Add(set);
            }
        }

        return sets;
    }

    public void BuildAssetFallbacks(string[]? lines) => assetFallbacks = BuildAssetFallbackList(lines);

    private static int NextSetLine(string[] lines, int from) =>
        Array.FindIndex(lines, from, line => line.Contains(SetMarker)) is >= 0 and int found ? found : lines.Length;

    /// <summary>Names a stand-by asset for the missing names that match its patterns.</summary>
    public sealed class AssetFallbackSet
    {
        private string fallbackAsset = "";
        private string? rootPattern;
        private List<string> matchingPatterns = [];

        public bool IsWellFormed => fallbackAsset.Length > 0 && rootPattern is not null;

        /// <summary>Reads the set that starts at the index, and gives the index at which the next one starts.</summary>
        public int Parse(string[] lines, int index)
        {
            int end = NextSetLine(lines, index + 1);
            string[] own = [.. lines[index..end].Select(line => line.ToLowerInvariant())];
            fallbackAsset = SecondField(own[0]) ?? "";
            rootPattern = SecondField(own.ElementAtOrDefault(1));
            matchingPatterns = [.. own.Skip(2)];
            return end;
        }

        /// <summary>Empty when the set does not apply.</summary>
        public string TryGetAssetName(string name)
        {
            name = name.ToLowerInvariant();
            return rootPattern is not null && name.Contains(rootPattern) && matchingPatterns.Exists(name.Contains)
                ? fallbackAsset
                : "";
        }

        private static string? SecondField(string? line) => line?.Split(':').ElementAtOrDefault(1);
    }
}
