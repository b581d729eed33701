using System.Text;

namespace vorn.ai;

/// <summary>The plans by which the computer plays units and buildings, by their names. They are read when a battle starts.</summary>
public static class AIManager
{
    public const string FileName = "ai_data.assets";

    public static readonly Dictionary<string, AI> mAI = [];
    public static readonly Dictionary<string, ProductAIData> mPAI = [];

    /// <exception cref="InvalidDataException">The file is missing or damaged, or another program has it open. No battle can be played then.</exception>
    public static void init()
    {
        clear();
        try
        {
            Read(FileUtils.getFileBinaryData(World.Current.Folders.Streaming + FileName) ?? throw new InvalidDataException("there is none"));
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or ArgumentException or FormatException)
        {
            clear();
            throw new InvalidDataException($"the plans in \"{FileName}\" cannot be read: {exception.Message}", exception);
        }
    }

    public static void clear()
    {
        mAI.Clear();
        mPAI.Clear();
    }

    public static AI? getAiByName(string? name) => mAI.GetValueOrDefault(name ?? "");
    [Outside] public static ProductAIData? getPAiByName(string? name) => mPAI.GetValueOrDefault(name ?? "");

    public static void Read(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file), Encoding.UTF8);
        for (var plans = reader.ReadCount(5); plans > 0; plans--)
        {
            var plan = new AI { mName = reader.ReadString() };
            for (var steps = reader.ReadCount(10); steps > 0; steps--)
            {
                var step = AiData.loadData(reader);
                plan.mAiDatas.Add(step.mId, step);
                if (step.isFirst) plan.mFirstData = step;
            }
            mAI.Add(plan.mName, plan);
        }
        for (var plans = reader.ReadCount(5); plans > 0; plans--)
        {
            var plan = new ProductAIData { mName = reader.ReadString() };
            for (var steps = reader.ReadCount(19); steps > 0; steps--)
            {
                var step = PAIData.loadData(reader);
                plan.mAiDatas.Add(step.mId, step);
                if (step.mIsFirst) plan.mFirstData = step;
            }
            mPAI.Add(plan.mName, plan);
        }
    }

    /// <summary>The content of a file with these plans for units, and with no plans for buildings.</summary>
    public static byte[] Write(IReadOnlyCollection<AI> plans)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        writer.Write(plans.Count);
        foreach (var plan in plans)
        {
            writer.Write(plan.mName);
            writer.Write(plan.mAiDatas.Count);
            foreach (var step in plan.mAiDatas.Values) step.save(writer);
        }
        writer.Write(0);
        return content.ToArray();
    }

    static void Reset() => clear();
}
