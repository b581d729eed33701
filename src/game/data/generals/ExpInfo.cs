namespace vorn.Common;

/// <summary>A level of generals.</summary>
public sealed class GeneralExpInfo : LevelInfo;

/// <summary>A level of troops.</summary>
public sealed class TroopExpInfo : LevelInfo;

public abstract class LevelInfo
{
    /// <summary>The level.</summary>
    public int m_id { get; init; }

    /// <summary>Experience from here to the next level; -1 at the highest.</summary>
    public int m_nextExp { get; init; }

    /// <summary>Experience up to here.</summary>
    public int m_totalExp { get; init; }

    public int m_levelupCost { get; init; }
}
