using System.Globalization;
using System.Text;

namespace vorn.popup;

/// <summary>
/// What the popup engine remembers from run to run, and its file: whole numbers and texts in a fixed order.
/// Later versions add at the end, so a reader stops where the file does and keeps what it has.
/// </summary>
public sealed class PopupCounters
{
    const string DateForm = "M/d/yyyy h:mm:ss tt";

    public OrderedDictionary<popup_trigger, TriggerCount> Triggers { get; } = [];

    /// <summary>How often each rule was shown, by its id.</summary>
    public OrderedDictionary<int, int> Shown { get; } = [];
    public OrderedDictionary<int, int> ShownToday { get; } = [];
    public OrderedDictionary<int, int> ShownThisWeek { get; } = [];

    public float PayAmount { get; set; }
    public DateTime LastSave { get; set; } = new(2000, 1, 1);

    /// <summary>Days since the installation, counted from start to start.</summary>
    public int SustainDay { get; set; }

    /// <summary>The days before which the present week and the present share period began.</summary>
    public int WeekStartDay { get; set; }
    public int ShareCountStartDay { get; set; }

    /// <summary>Share popups shown in the present share period.</summary>
    public int ReceivedShareCount { get; set; }

    public byte[] ToBytes()
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write(Triggers.Count);
        foreach (var (trigger, count) in Triggers)
        {
            writer.Write((byte)trigger);
            writer.Write(count.m_dailyNum);
            writer.Write(count.m_allNum);
        }
        writer.Write(PayAmount);
        foreach (var map in new[] { Shown, ShownToday, ShownThisWeek })
        {
            writer.Write(map.Count);
            foreach (var (rule, count) in map)
            {
                writer.Write(rule);
                writer.Write(count);
            }
        }
        writer.Write(SustainDay);
        writer.Write(WeekStartDay);
        writer.Write(LastSave.ToString(DateForm, CultureInfo.InvariantCulture));
        writer.Write(ReceivedShareCount);
        writer.Write(ShareCountStartDay);
        writer.Flush();
        return memory.ToArray();
    }

    /// <summary>Reads up to the end of the bytes. What makes no sense is an <see cref="InvalidDataException"/>.</summary>
    public static PopupCounters Read(byte[] bytes)
    {
        var counters = new PopupCounters();
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        try
        {
            counters.Fill(reader);
        }
        catch (EndOfStreamException)
        {
            // The file ends inside a field: what came before it stands.
        }
        return counters;
    }

    void Fill(BinaryReader reader)
    {
        for (var left = Count(reader); left > 0; left--)
        {
            var trigger = (popup_trigger)reader.ReadByte();
            var today = reader.ReadInt32();
            Triggers[trigger] = new(reader.ReadInt32(), today);
        }
        PayAmount = reader.ReadSingle();
        foreach (var map in new[] { Shown, ShownToday, ShownThisWeek })
            for (var left = Count(reader); left > 0; left--) map[reader.ReadInt32()] = reader.ReadInt32();
        SustainDay = reader.ReadInt32();
        WeekStartDay = reader.ReadInt32();
        LastSave = Date(reader.ReadString());
        ReceivedShareCount = reader.ReadInt32();
        ShareCountStartDay = reader.ReadInt32();
    }

    static int Count(BinaryReader reader) =>
        reader.ReadInt32() is >= 0 and var count ? count : throw new InvalidDataException("a list has less than no entries");

    /// <summary>Other systems write a narrow space before the half of the day.</summary>
    static DateTime Date(string text) =>
        DateTime.TryParseExact(text.Replace('\u202F', ' '), DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date : throw new InvalidDataException($"\"{text}\" is no date");
}
