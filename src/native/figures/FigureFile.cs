/*
 * Packs a figure into a compact run of bytes and unpacks it again. The bytes carry no field names,
 * only a count before most lists, so Read must take the values in the same order and widths in
 * which Write puts them, and a change to one needs the same change in the other. Clips come last
 * because they refer by number to the lists of tracks stored just before them.
 */
namespace Native;

/// <summary>The compact file of a figure, which the build writes and the game reads.</summary>
static class FigureFile
{
    /// <summary>
    /// Written low byte first, so the file begins with the letters V, F, G, 1. Read refuses a
    /// stream that begins otherwise before it takes anything else from it.
    /// </summary>
    const uint Sign = 0x31474656; // "VFG1"

    public static byte[] Write(Figure figure)
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory);
        writer.Write(Sign);
        writer.Write(figure.Name);
        writer.Write(figure.Width);
        writer.Write(figure.Height);
        writer.Write(figure.SoldierSize);
        List(figure.Squad, soldier => { writer.Write(soldier.X); writer.Write(soldier.Y); writer.Write(soldier.Late); });
        // The parent is a signed byte so that it can hold -1 for none; this limits parents to
        // bones 0 to 127.
        List(figure.Bones, bone => { writer.Write((sbyte)bone.Parent); writer.Write(bone.Steady); });
        List([.. figure.Colours], colour => { writer.Write(colour.Key); writer.Write(colour.Value); });
        List(figure.Views, view =>
        {
            writer.Write(view.Name);
            writer.Write((byte)view.Facing);
            writer.Write(view.Mirror);
            List(view.Rest, writer.Write);
            List(view.Layers, layer => List(layer, part =>
            {
                writer.Write((byte)part.Bone);
                writer.Write(part.Art);
                writer.Write(part.X);
                writer.Write(part.Y);
                writer.Write(part.Turn);
                writer.Write(part.Scale);
                writer.Write(part.Dim);
                writer.Write(part.Outlined);
            }));
        });
        // Clips of one animation differ in their view alone, so their keys are written once.
        var animations = figure.Clips.Select(clip => clip.Tracks).Distinct().ToList();
        // Distinct above and IndexOf below compare track arrays by reference, so clips share an
        // entry only when they hold the same array object; equal copies would be stored twice.
        List(animations, tracks => List(tracks, track =>
        {
            writer.Write((ushort)track.Slot);
            List(track.Times, writer.Write);
            // No count precedes the values and ways. ReadTrack takes as many of each as there are
            // times, so the three arrays must be equally long.
            foreach (var value in track.Values) writer.Write(value);
            foreach (var way in track.Ways) writer.Write((byte)way);
        }));
        List([.. figure.Clips], clip =>
        {
            writer.Write(clip.Name);
            writer.Write(clip.Length);
            writer.Write(clip.Loop);
            writer.Write((byte)clip.View);
            // One byte holds the position, which leaves room for at most 256 different animations
            // in a figure.
            writer.Write((byte)animations.IndexOf(clip.Tracks));
            List([.. clip.Events], moment => { writer.Write(moment.Time); writer.Write(moment.Name); });
        });
        writer.Flush();
        return memory.ToArray();

        // The count takes two bytes, so a list may have at most 65535 items. A squad of three
        // takes 2 + 3 * 12 = 38 bytes.
        void List<T>(IReadOnlyCollection<T> items, Action<T> write)
        {
            writer.Write((ushort)items.Count);
            foreach (var item in items) write(item);
        }
    }

    /// <exception cref="InvalidDataException">The stream holds no figure.</exception>
    public static Figure Read(Stream stream)
    {
        // Disposing the reader also closes the caller's stream.
        using var reader = new BinaryReader(stream);
        if (reader.ReadUInt32() != Sign) throw new InvalidDataException("no baked figure; build the project again");
        var (name, width, height, size) = (reader.ReadString(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        var squad = List(() => new Soldier(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
        var bones = List(() => new Bone(reader.ReadSByte(), reader.ReadBoolean()));
        var colours = List(() => KeyValuePair.Create(reader.ReadString(), reader.ReadUInt32()));
        var views = List(() => new FigureView(reader.ReadString(), reader.ReadByte(), reader.ReadBoolean(), List(reader.ReadSingle), List(() => List(Part))));
        var animations = List(() => List(ReadTrack));
        // A clip's Index is not stored: it is the clip's position in the file, so a new order of
        // clips gives new numbers.
        var index = 0;
        return new Figure
        {
            Name = name, Width = width, Height = height, SoldierSize = size, Squad = squad, Bones = bones, Colours = new(colours), Views = views,
            Clips = List(() => new FigureClip
            {
                Name = reader.ReadString(), Length = reader.ReadSingle(), Loop = reader.ReadBoolean(), View = reader.ReadByte(),
                Tracks = animations[reader.ReadByte()], Events = List(() => (reader.ReadSingle(), reader.ReadString())), Index = index++,
            }),
        };

        FigurePart Part() => new(reader.ReadByte(), reader.ReadString(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadBoolean());

        Track ReadTrack()
        {
            var (slot, times) = (reader.ReadUInt16(), List(reader.ReadSingle));
            var (values, ways) = (new float[times.Length], new Way[times.Length]);
            for (var i = 0; i < values.Length; i++) values[i] = reader.ReadSingle();
            for (var i = 0; i < ways.Length; i++) ways[i] = (Way)reader.ReadByte();
            return new(slot, times, values, ways);
        }

        // Reads one item after another. C# evaluates arguments and initialisers from left to
        // right, which keeps the nested reads in the file's order.
        T[] List<T>(Func<T> read)
        {
            var items = new T[reader.ReadUInt16()];
            for (var i = 0; i < items.Length; i++) items[i] = read();
            return items;
        }
    }
}
