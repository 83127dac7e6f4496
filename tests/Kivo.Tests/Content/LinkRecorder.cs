/*
 * Appends records to the arrays of a PrefabLink so that tests can describe changes to a prefab. A
 * caller starts with Target, then adds Field and Property changes, which attach to the latest
 * target. Their int value is either the number itself or what Bits, Text, Floats, Listed or
 * Reference returned, so those run first. Names go into the string pool and are referred to by
 * hash.
 */
using System.Text;

namespace Kivo.Tests;

/// <summary>Writes a link's records as an authoring tool would.</summary>
internal sealed class LinkRecorder(PrefabLink link)
{
    /// <summary>
    /// Target's default key. The cast needs unchecked because the number exceeds int.MaxValue.
    /// </summary>
    public const int OwnKey = unchecked((int)0xD279B6CA);

    public PrefabLink Link => link;

    /// <summary>
    /// Keeps the bit pattern, not the rounded number: 1f becomes 1,065,353,216.
    /// </summary>
    public static int Bits(float value) => BitConverter.SingleToInt32Bits(value);

    /// <summary>The key of a nested link, from each link's file id and template identifier, innermost first.</summary>
    public static int Key(params uint[] positions) => (int)Helper.GenerateHash32(positions, positions.Length, 0x561CCD1B);

    /// <summary>Starts a component record, to which the following changes belong.</summary>
    public void Target(string className, int fileID = 0, string name = "", int key = OwnKey, bool create = false) =>
        link.prefabComponentInfo =
        [
            .. link.prefabComponentInfo,
            new()
            {
                prefabLinkHash = key, fileID = fileID, prefabGuid = Pooled(name),
                typeReference = Pooled(className), create = create
            },
        ];

    public void Field(string path, int value) =>
        link.componentFieldInfo = [.. link.componentFieldInfo, Change<ComponentFieldInfo>(path, value)];

    public void Property(string path, int value) =>
        link.componentPropertyInfo = [.. link.componentPropertyInfo, Change<ComponentPropertyInfo>(path, value)];

    /// <summary>
    /// Returns the hash of the text, not its position in the pool; a repeated text is appended
    /// again.
    /// </summary>
    public int Pooled(string text)
    {
        link.stringPool = [.. link.stringPool, text];
        return text.GetHashCodeMonoMethod();
    }

    /// <summary>
    /// A two-byte count of UTF-8 bytes comes first, so "é" is stored as a count of 2 and then two
    /// bytes.
    /// </summary>
    public int Text(string text) =>
        Append([.. BitConverter.GetBytes((short)Encoding.UTF8.GetByteCount(text)), .. Encoding.UTF8.GetBytes(text)]);

    public int Floats(params float[] values) => Append(values.SelectMany(BitConverter.GetBytes));

    public int Listed(EngineObject target)
    {
        link.objectReferenceInfo = [.. link.objectReferenceInfo, target];
        return link.objectReferenceInfo.Length - 1;
    }

    /// <summary>
    /// Writes five ints, 20 bytes, and encodes their offset as -2 - offset: 0 gives -2 and 20 gives
    /// -22. Such values stay apart from -1 and from the indexes that Listed returns, which start at
    /// 0.
    /// </summary>
    public int Reference(PrefabLink through, int key, int fileID, Type wanted) =>
        -2 - Append(
            new[] { key, 0, fileID, wanted.FullName!.GetHashCodeMonoMethod(), Listed(through) }.SelectMany(BitConverter.GetBytes));

    private int Append(IEnumerable<byte> bytes)
    {
        int offset = link.dataStream.Length;
        link.dataStream = [.. link.dataStream, .. bytes];
        return offset;
    }

    private T Change<T>(string path, int value)
        where T : ComponentMemberInfo, new() =>
        new() { componentIndex = link.prefabComponentInfo.Length - 1, propertyPathReference = Pooled(path), valueData = value };
}
