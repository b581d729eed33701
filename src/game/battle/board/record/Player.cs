/// <summary>A player of a battle; a computer plays all but the user.</summary>
public sealed class Player
{
    public int m_id;
    public int m_campId;
    public int m_countryId;

    /// <summary>By which plan its buildings recruit, or -1.</summary>
    public int m_productId = -1;

    /// <summary>What it has discovered: a set of the table of sciences. No board tells another.</summary>
    public int m_aiScienceDadaId;
}

/// <summary>One side, with its players in the order of their turns.</summary>
public sealed class CampData
{
    public int m_id;
    public readonly List<Player> m_controllers = [];

    public int getIndexOfPlayerById(int playerId) => m_controllers.FindIndex(player => player.m_id == playerId);
}
