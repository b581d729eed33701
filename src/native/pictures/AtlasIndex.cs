using System.Numerics;

namespace Native;

/// <summary>A picture and the place on a page that the build has found for it. Measured in pixels and units, as in <see cref="Picture"/>.</summary>
public sealed record BakedPicture(string Name, int Page, int Left, int Top, int Width, int Height)
{
    public float Density { get; init; } = 1;
    public Insets Slice { get; init; }
    public Insets Bleed { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);
}

/// <summary>
/// The list of pictures that is stored beside the pages of an atlas. The build writes it and each start of the game reads it, so it is
/// small and binary.
/// </summary>
public sealed record AtlasIndex(IReadOnlyList<string> Pages, IReadOnlyList<BakedPicture> Pictures)
{
    const uint Sign = 0x31415456; // "VTA1"

    /// <summary>Further names of pictures, also of pictures in other lists.</summary>
    public IReadOnlyList<(string Name, string Picture)> Names { get; init; } = [];

    public byte[] ToBytes()
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write(Sign);
        writer.Write(Pages.Count);
        foreach (var page in Pages) writer.Write(page);
        writer.Write(Pictures.Count);
        foreach (var picture in Pictures)
        {
            writer.Write(picture.Name);
            writer.Write((ushort)picture.Page);
            writer.Write((ushort)picture.Left);
            writer.Write((ushort)picture.Top);
            writer.Write((ushort)picture.Width);
            writer.Write((ushort)picture.Height);
            writer.Write(picture.Density);
            Write(writer, picture.Slice);
            Write(writer, picture.Bleed);
            writer.Write(picture.Pivot.X);
            writer.Write(picture.Pivot.Y);
        }
        writer.Write(Names.Count);
        foreach (var (name, picture) in Names)
        {
            writer.Write(name);
            writer.Write(picture);
        }
        writer.Flush();
        return memory.ToArray();
    }

    public static AtlasIndex Read(string file)
    {
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(file)));
        if (reader.ReadUInt32() != Sign) throw new InvalidDataException($"{file} is no list of baked pictures; build the project again");
        var pages = new string[reader.ReadInt32()];
        for (var i = 0; i < pages.Length; i++) pages[i] = reader.ReadString();
        var pictures = new BakedPicture[reader.ReadInt32()];
        for (var i = 0; i < pictures.Length; i++)
            pictures[i] = new(reader.ReadString(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16())
            {
                Density = reader.ReadSingle(),
                Slice = ReadInsets(reader),
                Bleed = ReadInsets(reader),
                Pivot = new(reader.ReadSingle(), reader.ReadSingle()),
            };
        var names = new (string, string)[reader.ReadInt32()];
        for (var i = 0; i < names.Length; i++) names[i] = (reader.ReadString(), reader.ReadString());
        return new(pages, pictures) { Names = names };
    }

    static void Write(BinaryWriter writer, Insets insets)
    {
        writer.Write(insets.Left);
        writer.Write(insets.Top);
        writer.Write(insets.Right);
        writer.Write(insets.Bottom);
    }

    static Insets ReadInsets(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}
