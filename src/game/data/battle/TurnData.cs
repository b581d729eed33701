namespace vorn.Common;

/// <summary>Whose turn it is, and what the player has.</summary>
public sealed class TurnData
{
    public int m_curRoundPlayerId;
    public int m_curRoundCamp;
    public ResourceDataInGame m_userData = new();

    /// <summary>The player who opens each round.</summary>
    public int m_firstRoundPlayerId;

    /// <summary>Rounds begun so far.</summary>
    public int m_RoundCount;
}

/// <summary>What the player has in a battle, and who he is there.</summary>
public sealed class ResourceDataInGame
{
    /// <summary>Amounts by <see cref="materials"/>.</summary>
    public int[] m_materials = new int[4];

    public int m_myCountry;
    public int m_myCamp;
    public int m_myPlayerId;
}
