namespace vorn.Common;

/// <summary>The experience that generals need for one level.</summary>
public sealed class GeneralExpInfo : LevelInfo;

/// <summary>The experience that troops need for one level.</summary>
public sealed class TroopExpInfo : LevelInfo;

public abstract class LevelInfo
{
    /// <summary>The number of the level.</summary>
    public int m_id { get; init; }

    /// <summary>The experience that is needed from this level to the next one; -1 at the highest level.</summary>
    public int m_nextExp { get; init; }

    /// <summary>The experience that is needed in all to reach this level.</summary>
    public int m_totalExp { get; init; }

    public int m_levelupCost { get; init; }
}
