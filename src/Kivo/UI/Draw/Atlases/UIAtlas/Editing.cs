/*
 * Edits the sprite list and keeps it parallel to both levels' spriteUVs, since one index addresses
 * all three. Each change then clears the name lookup, which GetSpriteIndex refills on demand.
 */
namespace Kivo;

public sealed partial class UIAtlas
{
    public int GetSpriteCount() => sprites.Count;

    public List<string> GetSpriteNames() => [.. sprites.Select(sprite => sprite.name).Order(StringComparer.Ordinal)];

    public void SetSpriteInfo(int index, SpriteInfo info)
    {
        if (GetSpriteInfo(index) != null)
        {
            sprites[index] = info;
            ClearNameLookup();
        }
    }

    /// <summary>
    /// An unknown name gives index -1, for which SetSpriteInfo does nothing.
    /// </summary>
    public void SetNamedSpriteInfo(string name, SpriteInfo info) => SetSpriteInfo(GetSpriteIndex(name), info);

    public void AddNewSprite(string name)
    {
        sprites.Add(new SpriteInfo { name = name });
        lodInfoSD.spriteUVs.Add(new SpriteUVs());
        lodInfoHD.spriteUVs.Add(new SpriteUVs());
        ClearNameLookup();
    }

    public void DeleteSprite(string name)
    {
        int index = sprites.FindIndex(sprite => sprite.name == name);
        if (index >= 0)
        {
            sprites.RemoveAt(index);
            lodInfoSD.spriteUVs.RemoveAt(index);
            lodInfoHD.spriteUVs.RemoveAt(index);
            ClearNameLookup();
        }
    }

    /// <summary>
    /// Needed after a sprite is renamed in place: GetSpriteIndex notices only a changed count.
    /// </summary>
    public void ClearNameLookup() => lookupNameToIndex.Clear();
}
