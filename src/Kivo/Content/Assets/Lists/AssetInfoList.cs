using System.Text.Json.Serialization;

namespace Kivo;

/// <summary>The entries of a file list. It is no <see cref="IEnumerable{T}"/>, because it is stored as an object.</summary>
public sealed class AssetInfoList : IJsonOnDeserialized
{
    public List<AssetInfo> assetInfoList = [];

    [JsonIgnore]
    public int Count => assetInfoList.Count;

    public AssetInfo this[int index] => assetInfoList[index];

    public void Add(AssetInfo entry) => assetInfoList.Add(entry);

    public void AddRange(AssetInfoList other) => AddRange(other.assetInfoList);

    public void AddRange(IEnumerable<AssetInfo> entries) => assetInfoList.AddRange(entries);

    public List<AssetInfo>.Enumerator GetEnumerator() => assetInfoList.GetEnumerator();

    void IJsonOnDeserialized.OnDeserialized() => (assetInfoList ??= []).RemoveAll(entry => entry is null);
}
