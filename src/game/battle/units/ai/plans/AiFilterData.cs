/*
 * Stores the filters and extra action of a filter step. AiData.loadData creates the step from its
 * kind byte and then calls load. What save writes, loadData and load must read back in the same
 * order and widths.
 */
namespace vorn.ai;

/// <summary>A question of a plan about enemies: are there any that meet these conditions? It can also choose one of them as the target.</summary>
public sealed class AiFilterData : AiData
{
    public AiFilter[] m_curFilter = [];
    public ExtraAction mExtraAction = ExtraAction.extraAction_none;

    [Outside] public int FilterCount => m_curFilter.Length;

    [Outside] public AiFilter? getAiFilter(int index)
    {
        if (index >= 0 && index < m_curFilter.Length) return m_curFilter[index];
        World.Current.Log.Error("getAiFilter failed index < 0 || index >= m_curFilter.Length");
        return null;
    }

    protected override dataType Kind => dataType.dataType_filter;

    public override void load(BinaryReader reader)
    {
        // Reads just the two links, because loadData has already read the id, first flag, action
        // and kind.
        base.load(reader);
        // A filter takes 5 bytes: one for mFilter and four for mParam.
        m_curFilter = new AiFilter[reader.ReadCount(5)];
        for (var i = 0; i < m_curFilter.Length; i++) m_curFilter[i] = new((ai_filter)reader.ReadByte(), reader.ReadInt32());
        mExtraAction = (ExtraAction)reader.ReadByte();
    }

    public override void save(BinaryWriter writer)
    {
        base.save(writer);
        writer.Write(m_curFilter.Length);
        foreach (var filter in m_curFilter)
        {
            writer.Write((byte)filter.mFilter);
            writer.Write(filter.mParam);
        }
        writer.Write(unchecked((byte)mExtraAction));
    }
}

public sealed record AiFilter(ai_filter mFilter, int mParam);
