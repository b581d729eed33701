// .NET marks its reader for this old format as a preview, and warns of its use.
#pragma warning disable SYSLIB5005
using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;

/// <summary>
/// The turn data as saved battles have always held it: a stream of .NET's old binary format, padded to the size that its
/// writer's buffer had. Only these records are written and read; no code from a file ever runs.
/// </summary>
static class TurnRecord
{
    /// <summary>
    /// Read compares the turn's class name with TurnClass, so changing that text makes existing
    /// saves unreadable. The name of the user's class is written but not compared.
    /// </summary>
    const string TurnClass = "vorn.Common.TurnData", UserClass = "vorn.Common.ResourceDataInGame";
    const string Library = "Vorn.Game, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    /// <summary>
    /// Write stores exactly this many numbers, and Read refuses an array of any other length.
    /// </summary>
    const int Materials = 4;

    /// <summary>
    /// The values are the format's own codes and go into the stream as single bytes, so they must
    /// not be renumbered.
    /// </summary>
    enum Kind : byte { Header = 0, ClassWithTypes = 5, Reference = 9, End = 11, Library = 12, PrimitiveArray = 15 }
    enum Type : byte { Primitive = 0, Class = 4, PrimitiveArray = 7 }

    const byte Int32 = 8;

    /// <summary>
    /// Objects refer to each other by number: 1 is the turn, 2 the library, 3 the user's data and 4
    /// the materials. The order of the writes is the layout of the format, so none can be moved
    /// alone.
    /// </summary>
    public static byte[] Write(TurnData turn)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content);
        writer.Write((byte)Kind.Header);
        // The first number names the root object and must equal the id given to the turn below.
        foreach (var number in (ReadOnlySpan<int>)[1, -1, 1, 0]) writer.Write(number);
        writer.Write((byte)Kind.Library);
        writer.Write(2);
        writer.Write(Library);

        BeginClass(writer, 1, TurnClass, "m_curRoundPlayerId", "m_curRoundCamp", "m_userData", "m_firstRoundPlayerId", "m_RoundCount");
        // One type code for each member comes first, in the order of the names. Then follow the
        // details in the same order: a primitive code for each number, and for the class its name
        // and library id.
        writer.Write([(byte)Type.Primitive, (byte)Type.Primitive, (byte)Type.Class, (byte)Type.Primitive, (byte)Type.Primitive]);
        writer.Write([Int32, Int32]);
        writer.Write(UserClass);
        writer.Write(2);
        writer.Write([Int32, Int32]);
        writer.Write(2);
        writer.Write(turn.m_curRoundPlayerId);
        writer.Write(turn.m_curRoundCamp);
        // Only the number of the user's data stands here; the object itself follows after the
        // turn's last value.
        Refer(writer, 3);
        writer.Write(turn.m_firstRoundPlayerId);
        writer.Write(turn.m_RoundCount);

        var user = turn.m_userData;
        BeginClass(writer, 3, UserClass, "m_materials", "m_myCountry", "m_myCamp", "m_myPlayerId");
        writer.Write([(byte)Type.PrimitiveArray, (byte)Type.Primitive, (byte)Type.Primitive, (byte)Type.Primitive]);
        writer.Write([Int32, Int32, Int32, Int32]);
        writer.Write(2);
        Refer(writer, 4);
        writer.Write(user.m_myCountry);
        writer.Write(user.m_myCamp);
        writer.Write(user.m_myPlayerId);

        writer.Write((byte)Kind.PrimitiveArray);
        writer.Write(4);
        writer.Write(Materials);
        writer.Write(Int32);
        for (var i = 0; i < Materials; i++) writer.Write(user.m_materials[i]);
        writer.Write((byte)Kind.End);

        // Doubles the size until the content fits. The content is a little over 400 bytes, so 256
        // grows once to 512, and zeros fill the rest after the end record.
        var size = 256;
        while (size < content.Length) size *= 2;
        var padded = new byte[size];
        content.ToArray().CopyTo(padded, 0);
        return padded;
    }

    public static TurnData Read(byte[] block)
    {
        try
        {
            // Decoding stops at the end record, so the padding behind it does no harm.
            var turn = NrbfDecoder.DecodeClassRecord(new MemoryStream(block));
            if (turn.TypeName.FullName != TurnClass || turn.GetClassRecord(Member(turn, 2)) is not { } user) throw new InvalidDataException("the turn is missing");
            // The length is checked here because getMaterialNum and addMaterial index the array
            // without a check of their own.
            if (user.GetArrayRecord(Member(user, 0)) is not SZArrayRecord<int> { Length: Materials } materials) throw new InvalidDataException("the materials are missing");
            return new TurnData
            {
                m_curRoundPlayerId = Number(turn, 0),
                m_curRoundCamp = Number(turn, 1),
                m_firstRoundPlayerId = Number(turn, 3),
                m_RoundCount = Number(turn, 4),
                m_userData = new ResourceDataInGame
                {
                    m_materials = materials.GetArray(),
                    m_myCountry = Number(user, 1),
                    m_myCamp = Number(user, 2),
                    m_myPlayerId = Number(user, 3),
                },
            };
        }
        catch (Exception exception) when (MeansDamage(exception))
        {
            // Gives damage the exception type on which loadDataFromFile turns to the save of the
            // turn before. The InvalidDataExceptions thrown above do not match the filter and pass
            // through unchanged.
            throw new InvalidDataException($"the turn cannot be read: {exception.Message}", exception);
        }
    }

    /// <summary>True for everything that the reader throws when the bytes are not what it expects.</summary>
    static bool MeansDamage(Exception exception) => exception
        is SerializationException or NotSupportedException or InvalidOperationException or KeyNotFoundException or InvalidCastException or DecoderFallbackException;

    /// <summary>The name of a field, by its position. The names in older files may differ, but not their order.</summary>
    static string Member(ClassRecord record, int place) => record.MemberNames.ElementAtOrDefault(place) ?? throw new InvalidDataException("the turn is not whole");
    /// <summary>
    /// Places count from 0 in the order in which Write names the members: for the turn, 2 is the
    /// user's data and 4 the round.
    /// </summary>
    static int Number(ClassRecord record, int place) => record.GetInt32(Member(record, place));

    /// <summary>
    /// Writes only the head of a class record. The caller must go on with the member types, their
    /// details, the library id and the values, in this order.
    /// </summary>
    static void BeginClass(BinaryWriter writer, int id, string name, params string[] members)
    {
        writer.Write((byte)Kind.ClassWithTypes);
        writer.Write(id);
        writer.Write(name);
        writer.Write(members.Length);
        foreach (var member in members) writer.Write(member);
    }

    static void Refer(BinaryWriter writer, int id)
    {
        writer.Write((byte)Kind.Reference);
        writer.Write(id);
    }
}
