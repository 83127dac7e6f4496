/*
 * Holds what the JSON says of a package; after reading, a null packageID or assetList becomes an
 * empty one, while the other members may stay null.
 */
using System.Text.Json.Serialization;

namespace Kivo;

/// <summary>A package of archives, as its "contentinfo.txt" describes it.</summary>
public sealed class ContentPackage : IJsonOnDeserialized
{
    public string packageID = "";
    public string[]? deployPlatforms;
    public string[]? compressPlatforms;
    public string? buildTime;
    public string? buildVersion;
    public AssetList assetList = new();

    void IJsonOnDeserialized.OnDeserialized() => (packageID, assetList) = (packageID ?? "", assetList ?? new());
}
