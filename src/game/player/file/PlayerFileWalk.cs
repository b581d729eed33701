/// <summary>
/// One walk through the player's file. The same description of its layout writes it, checks it and reads it:
/// a check goes through every byte and touches nothing, so that the reading after it cannot fail halfway.
/// </summary>
public sealed class PlayerFileWalk : FileWalk
{
    readonly BinaryWriter? writer;
    readonly BinaryReader? reader;

    PlayerFileWalk(BinaryWriter? writer, BinaryReader? reader, bool sets) : base(writer, reader, sets) => (this.writer, this.reader) = (writer, reader);

    public static PlayerFileWalk Writing(BinaryWriter writer) => new(writer, null, sets: false);
    public static PlayerFileWalk Checking(BinaryReader reader) => new(null, reader, sets: false);
    public static PlayerFileWalk Reading(BinaryReader reader) => new(null, reader, sets: true);

    /// <summary>The account to which the file belongs.</summary>
    public string Account { get; set; } = "";

    /// <summary>The parts of the version that wrote the file.</summary>
    public int[] WrittenBy { get; set; } = [];

    /// <summary>The file ends where the version that wrote it would not have ended.</summary>
    public bool IsCut { get; set; }

    /// <summary>Reads what only old files have.</summary>
    public BinaryReader Old => reader!;

    /// <summary>A date of which older games may have written none.</summary>
    public void ValueOrNone(ref DateTime value)
    {
        if (writer != null) writer.WriteDate(value);
        else if (reader!.ReadString() is { Length: > 0 } text) Keep(ref value, DateTexts.Parse(text));
    }

    /// <summary>What somebody else knows how to write, to check and to read.</summary>
    public void Block(Action<BinaryWriter> write, Action<BinaryReader> check, Action<BinaryReader> read)
    {
        if (writer != null) write(writer);
        else if (Sets) read(reader!);
        else check(reader!);
    }
}
