/*
 * Turns the single integer of a record into a value for a member. Small values sit in the integer
 * itself; strings, vectors and references use it as an offset into dataStream, and objects as an
 * index into objectReferenceInfo.
 */
using System.Buffers.Binary;
using System.Text;

namespace Kivo;

public sealed partial class PrefabLink
{
    private const int NoObject = -1;
    private const int FirstReferenceCode = -2;

    /// <summary>
    /// Decodes a record's value for a member of the type. False for arrays; data that makes no sense raises an error.
    /// </summary>
    public bool ConvertToValueObject(Type type, int valueData, IFormatProvider culture, out object? value)
    {
        // The array case comes first, so no data is read for it. Float bits 0x3F800000 give 1.0,
        // and 1 gives true for a bool. Enums are stored by name.
        value = type switch
        {
            { IsArray: true } => null,
            { IsEnum: true } => Enum.Parse(type, ReadString(valueData)),
            _ when type == typeof(float) => BitConverter.Int32BitsToSingle(valueData),
            _ when type == typeof(string) => ReadString(valueData),
            _ when type == typeof(Vector2) => new Vector2(ReadFloats(valueData, 2)),
            _ when type == typeof(Vector3) => new Vector3(ReadFloats(valueData, 3)),
            _ when type == typeof(Vector4) => new Vector4(ReadFloats(valueData, 4)),
            _ when type == typeof(Quaternion) => new Vector4(ReadFloats(valueData, 4)).AsQuaternion(),
            _ when type.IsSubclassOf(typeof(EngineObject)) => ReadObject(type, valueData),
            _ => Convert.ChangeType(valueData, type, culture),
        };
        // Null can be a valid decoded object, so callers must test this result, not the value.
        return !type.IsArray;
    }

    private string ReadString(int offset)
    {
        // The length counts UTF-8 bytes, not characters, and precedes the text; zero or less gives
        // an empty string.
        int length = BinaryPrimitives.ReadInt16LittleEndian(dataStream.AsSpan(offset));
        return length < 1 ? "" : Encoding.UTF8.GetString(dataStream, offset + sizeof(short), length);
    }

    private int[] ReadInts(int offset, int count) =>
        [.. Enumerable.Range(0, count)
            .Select(i => BinaryPrimitives.ReadInt32LittleEndian(dataStream.AsSpan(offset + (i * sizeof(int)))))];

    private float[] ReadFloats(int offset, int count) => Array.ConvertAll(ReadInts(offset, count), BitConverter.Int32BitsToSingle);

    /// <summary>
    /// Codes from 0 up are list indexes, -1 is null, and lower codes are stream offsets: -2 means
    /// offset 0 and -7 offset 5.
    /// </summary>
    private EngineObject? ReadObject(Type type, int code) => code switch
    {
        NoObject => null,
        > NoObject => objectReferenceInfo[code] is { IsDestroyed: false } listed ? listed : null,
        _ => ReadReference(FirstReferenceCode - code).GetObject(type),
    };

    private PrefabLinkHelper.ObjectReference ReadReference(int offset)
    {
        // Five integers take 20 bytes; the last is an index into objectReferenceInfo, and an entry
        // there that is no PrefabLink leaves the reference without a link.
        int[] entry = ReadInts(offset, 5);
        return new PrefabLinkHelper.ObjectReference
        {
            prefabLinkHash = entry[0],
            prefabGuid = entry[1],
            fileID = entry[2],
            objectType = entry[3],
            objectLink = objectReferenceInfo[entry[4]] as PrefabLink,
        };
    }
}
