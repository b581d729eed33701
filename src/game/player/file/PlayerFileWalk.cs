/// <summary>
/// Writes, checks or reads the player's file: one description of its layout serves all three.
/// A check goes through every byte and changes nothing, so that reading the file afterwards cannot fail halfway.
/// </summary>
public sealed class PlayerFileWalk : FileWalk
{
    readonly BinaryWriter? writer;
    readonly BinaryReader? reader;

    PlayerFileWalk(BinaryWriter? writer, BinaryReader? reader, bool sets) : base(writer, reader, sets) => (this.writer, this.reader) = (writer, reader);

    public static PlayerFileWalk Writing(BinaryWriter writer) => new(writer, null, sets: false);
    public static PlayerFileWalk Checking(BinaryReader reader) => new(null, reader, sets: false);
    public static PlayerFileWalk Reading(BinaryReader reader) => new(null, reader, sets: true);

    /// <summary>The account to which the file belongs; empty for none.</summary>
    public string Account { get; set; } = "";

    /// <summary>The version of the game that wrote the file, in its parts.</summary>
    public int[] WrittenBy { get; set; } = [];

    /// <summary>True when the file ends earlier than the version that wrote it would have ended it.</summary>
    public bool IsCut { get; set; }

    /// <summary>The reader itself, for parts that only old files have.</summary>
    public BinaryReader Old => reader!;

    /// <summary>Writes or reads a date. In files of older versions it may be empty, and the present value then stays.</summary>
    public void ValueOrNone(ref DateTime value)
    {
        if (writer != null) writer.WriteDate(value);
        else if (reader!.ReadString() is { Length: > 0 } text) Keep(ref value, DateTexts.Parse(text));
    }

    /// <summary>Writes, checks or reads a part of the file whose layout another class knows.</summary>
    public void Block(Action<BinaryWriter> write, Action<BinaryReader> check, Action<BinaryReader> read)
    {
        if (writer != null) write(writer);
        else if (Sets) read(reader!);
        else check(reader!);
    }
}
