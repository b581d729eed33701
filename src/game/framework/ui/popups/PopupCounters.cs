using System.Globalization;
using System.Text;

namespace vorn.popup;

/// <summary>
/// What the popup rules remember between runs, such as how often each popup was shown. The file contains numbers and texts in a fixed order.
/// Later versions of the game add values at its end. Values that are missing in an older file keep their defaults.
/// </summary>
public sealed class PopupCounters
{
    const string DateForm = "M/d/yyyy h:mm:ss tt";

    /// <summary>The date of the last save before there was one.</summary>
    public static readonly DateTime Never = new(2000, 1, 1);

    public OrderedDictionary<popup_trigger, TriggerCount> Triggers { get; } = [];

    /// <summary>How often each popup was shown, by the id of its rule.</summary>
    public OrderedDictionary<int, int> Shown { get; } = [];
    public OrderedDictionary<int, int> ShownToday { get; } = [];
    public OrderedDictionary<int, int> ShownThisWeek { get; } = [];

    public float PayAmount { get; set; }
    public DateTime LastSave { get; set; } = Never;

    /// <summary>The number of days since the game was installed, as of the last start.</summary>
    public int SustainDay { get; set; }

    /// <summary>The value of <see cref="SustainDay"/> before the first day of the present week. <see cref="ShareCountStartDay"/> is that of the present share period.</summary>
    public int WeekStartDay { get; set; }
    public int ShareCountStartDay { get; set; }

    /// <summary>How often the game asked the player to share it, in the present share period.</summary>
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

    /// <summary>Reads the counters from the content of their file. Wrong values cause an <see cref="InvalidDataException"/>.</summary>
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
            // The file ends inside a value. Everything before that value counts.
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

    /// <summary>Reads a date. Some systems write a narrow space before AM and PM.</summary>
    static DateTime Date(string text) =>
        DateTime.TryParseExact(text.Replace('\u202F', ' '), DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date : throw new InvalidDataException($"\"{text}\" is no date");
}
