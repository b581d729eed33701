/*
 * Packs drawings into one block of bytes and reads them back from a file into a lookup by name.
 * ToBytes and Read mirror each other field by field, with no field names or lengths of records in
 * between, so a change to one needs the same change in the other. Paths stay plain text here;
 * nothing parses them while the book is read.
 */
namespace Native;

/// <summary>A file with many vector drawings, found by name. The build writes it. The path of a drawing is read when it is first painted.</summary>
sealed class DrawingBook
{
    /// <summary>
    /// BinaryWriter puts the lowest byte first, so the file begins with the bytes 56 56 42 31,
    /// which read as the text above.
    /// </summary>
    const uint Sign = 0x31425656; // "VVB1"

    readonly Dictionary<string, VectorDrawing> drawings;

    /// <summary>
    /// Names must be unique, as ToDictionary throws on a second one, and they differ by case.
    /// </summary>
    public DrawingBook(IEnumerable<VectorDrawing> drawings) => this.drawings = drawings.ToDictionary(drawing => drawing.Name, StringComparer.Ordinal);

    public VectorDrawing this[string name] => drawings.TryGetValue(name, out var drawing) ? drawing : throw new KeyNotFoundException($"there is no drawing \"{name}\"");

    public IEnumerable<VectorDrawing> All => drawings.Values;

    public byte[] ToBytes()
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write(Sign);
        writer.Write(drawings.Count);
        foreach (var drawing in drawings.Values)
        {
            writer.Write(drawing.Name);
            writer.Write(drawing.Box.Left);
            writer.Write(drawing.Box.Top);
            writer.Write(drawing.Box.Width);
            writer.Write(drawing.Box.Height);
            // Two bytes hold this count, so a drawing may have up to 65535 shapes; dashes and
            // fades have one byte each, up to 255.
            writer.Write((ushort)drawing.Shapes.Length);
            foreach (var shape in drawing.Shapes)
            {
                writer.Write(shape.Path);
                Write(shape.Fill);
                Write(shape.Stroke);
                writer.Write(shape.Width);
                writer.Write(shape.Round);
                writer.Write((byte)shape.Dash.Length);
                foreach (var length in shape.Dash) writer.Write(length);
                writer.Write(shape.Opacity);
            }
        }
        writer.Flush();
        return memory.ToArray();

        void Write(Tone tone)
        {
            writer.Write(tone.Argb);
            writer.Write(tone.Name);
            // No fades and an empty array both become 0, which Read turns into null; Tone.None
            // relies on that null.
            writer.Write((byte)(tone.Fades?.Length ?? 0));
            foreach (var fade in tone.Fades ?? [])
            {
                writer.Write(fade.At);
                writer.Write(fade.Argb);
            }
        }
    }

    public static DrawingBook Read(string file)
    {
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)));
        if (reader.ReadUInt32() != Sign) throw new InvalidDataException($"{file} is no book of drawings; build the project again");
        var drawings = new VectorDrawing[reader.ReadInt32()];
        // C# evaluates arguments from left to right, so their order here and in the local
        // functions below is the order of the fields in the file.
        for (var i = 0; i < drawings.Length; i++)
            drawings[i] = new(reader.ReadString(), (reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()), Many(reader.ReadUInt16(), ReadShape));
        return new(drawings);

        Shape ReadShape() => new(reader.ReadString(), ReadTone(), ReadTone(), reader.ReadSingle(), reader.ReadBoolean(), Many(reader.ReadByte(), reader.ReadSingle), reader.ReadSingle());

        Tone ReadTone()
        {
            var (colour, name, count) = (reader.ReadUInt32(), reader.ReadString(), reader.ReadByte());
            return new(colour, name, count == 0 ? null : Many(count, () => new Fade(reader.ReadSingle(), reader.ReadUInt32())));
        }

        // The count is read as an argument, before the first call of read, just as it stands ahead
        // of its items in the file.
        static T[] Many<T>(int count, Func<T> read)
        {
            var items = new T[count];
            for (var i = 0; i < count; i++) items[i] = read();
            return items;
        }
    }
}
