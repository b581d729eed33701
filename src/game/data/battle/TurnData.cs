namespace vorn.Common;

/// <summary>Whose turn it is in a battle, and what the player has there.</summary>
public sealed class TurnData
{
    public int m_curRoundPlayerId;
    public int m_curRoundCamp;
    public ResourceDataInGame m_userData = new();

    /// <summary>The player who begins each round.</summary>
    public int m_firstRoundPlayerId;

    /// <summary>The number of rounds that have begun so far.</summary>
    public int m_RoundCount;
}

/// <summary>The player's materials in a battle, and his country, side and number there.</summary>
public sealed class ResourceDataInGame
{
    /// <summary>The amount of each material, by the numbers of <see cref="materials"/>.</summary>
    public int[] m_materials = new int[4];

    public int m_myCountry;
    public int m_myCamp;
    public int m_myPlayerId;
}
