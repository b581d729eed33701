/*
 * Pairs a boxed value with a tag for its kind and turns the pair into bytes and back. The tag goes
 * first, and both directions switch on it, so a kind added to one switch needs the same layout in
 * the other. KindOf and Wrap work out a tag, or fit a value to one, without touching an instance.
 * References to scene objects shrink to integer ids on saving, so a loaded parameter has an
 * integer kind where the saved one had an object kind.
 */
using static paramType;

/// <summary>One value of a scripted event. Units and tiles are saved as their ids, and are read back as ids, not as objects.</summary>
public sealed class CustomParam
{
    /// <summary>
    /// Must agree with the runtime type of the value: saving unboxes by this tag, and a boxed byte
    /// under the int kind throws an InvalidCastException.
    /// </summary>
    public paramType mtype;
    public object? mRealValue;

    /// <summary>
    /// Leaves the kind as it is, so a value of another type needs the kind changed too.
    /// </summary>
    public void setValue(object? value) => mRealValue = value;
    public object? getVal() => mRealValue;

    /// <summary>The kind of parameter for a value; <c>paramType_none</c> if the value cannot be saved.</summary>
    public static paramType KindOf(object? value) => value switch
    {
        int => paramType_int,
        float => paramType_float,
        bool => paramType_bool,
        byte => paramType_byte,
        long => paramType_long,
        double => paramType_double,
        string => paramType_string,
        SceneObject or Component => paramType_obj,
        int[] => paramType_intArray,
        float[] => paramType_floatArray,
        SceneObject[] or Component[] => paramType_objArray,
        EventNumParam => paramType_customobj,
        EventNumParam[] => paramType_customobjArray,
        _ => paramType_none,
    };

    /// <summary>Puts a single value into an array if an array is wanted.</summary>
    public static object? Wrap(object? value, paramType wanted) => (wanted, value) switch
    {
        (paramType_intArray, int number) => new[] { number },
        (paramType_floatArray, float number) => new[] { number },
        (paramType_objArray, SceneObject one) => new[] { one },
        (paramType_objArray, Component one) => new[] { one },
        (paramType_customobjArray, EventNumParam one) => new[] { one },
        _ => value,
    };

    public void saveToFile(BinaryWriter writer)
    {
        // Object kinds are stored under integer tags because only ids follow; the kind in memory
        // stays unchanged.
        writer.Write((byte)(mtype switch { paramType_obj => paramType_int, paramType_objArray => paramType_intArray, _ => mtype }));
        // A kind without a case, such as paramType_none, writes its tag alone. The reader consumes
        // nothing more for it and yields null, so the next parameter still starts at the right
        // byte.
        switch (mtype)
        {
            case paramType_int: writer.Write((int)mRealValue!); break;
            case paramType_float: writer.Write((float)mRealValue!); break;
            case paramType_long: writer.Write((long)mRealValue!); break;
            case paramType_double: writer.Write((double)mRealValue!); break;
            case paramType_bool: writer.Write((bool)mRealValue!); break;
            case paramType_byte: writer.Write((byte)mRealValue!); break;
            case paramType_string: writer.Write(mRealValue as string ?? ""); break;
            case paramType_obj: writer.Write(IdOf(mRealValue)); break;
            case paramType_intArray: WriteAll(writer, mRealValue as int[] ?? [], writer.Write); break;
            case paramType_floatArray: WriteAll(writer, mRealValue as float[] ?? [], writer.Write); break;
            case paramType_objArray: WriteAll(writer, mRealValue as object[] ?? [], item => writer.Write(IdOf(item))); break;
            case paramType_customobj: ((CustomObject)mRealValue!).WriteToFile(writer); break;
            case paramType_customobjArray: WriteAll(writer, mRealValue as EventNumParam[] ?? [], item => item.WriteToFile(writer)); break;
        }
    }

    public static CustomParam readFromFile(BinaryReader reader)
    {
        var kind = (paramType)reader.ReadByte();
        // The branches share no common type, so each result is boxed as its own type: an int stays
        // an int and can be unboxed when saved again.
        return new CustomParam
        {
            mtype = kind,
            mRealValue = kind switch
            {
                paramType_int => reader.ReadInt32(),
                paramType_float => reader.ReadSingle(),
                paramType_long => reader.ReadInt64(),
                paramType_double => reader.ReadDouble(),
                paramType_bool => reader.ReadBoolean(),
                paramType_byte => reader.ReadByte(),
                paramType_string => reader.ReadString(),
                paramType_intArray => ReadAll(reader, sizeof(int), reader.ReadInt32),
                paramType_floatArray => ReadAll(reader, sizeof(float), reader.ReadSingle),
                paramType_customobj => ReadCustom(reader),
                paramType_customobjArray => ReadAll(reader, sizeof(byte), () => ReadCustom(reader)!),
                _ => null,
            },
        };
    }

    static EventNumParam? ReadCustom(BinaryReader reader)
    {
        // The stored text is the class name itself, so renaming the class makes data saved earlier
        // unrecognisable here.
        if (reader.ReadString() != nameof(EventNumParam)) return null;
        var read = new EventNumParam();
        read.readFromFile(reader);
        return read;
    }

    /// <summary>The id of a unit, or else of a tile; -1 if the object is neither, or gone.</summary>
    static int IdOf(object? value)
    {
        var at = value as SceneObject ?? (value as Component)?.Object;
        // Only null moves the search on, so a unit whose id is 0 keeps it.
        return at?.Get<PiecesLogic>()?.m_guid ?? at?.Get<BoardTileLogic>()?.mTile.mIdx ?? -1;
    }

    /// <summary>
    /// A four-byte count precedes the items: two ints take 4 + 8 = 12 bytes after the tag.
    /// </summary>
    static void WriteAll<T>(BinaryWriter writer, T[] items, Action<T> write)
    {
        writer.Write(items.Length);
        foreach (var item in items) write(item);
    }

    static T[]? ReadAll<T>(BinaryReader reader, int bytesEach, Func<T> read)
    {
        var items = new T[reader.ReadCount(bytesEach)];
        for (var i = 0; i < items.Length; i++) items[i] = read();
        // Null arrays are saved with a count of 0, just like empty ones, and both come back as
        // null.
        return items.Length > 0 ? items : null;
    }
}
