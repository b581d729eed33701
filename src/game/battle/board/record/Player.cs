/// <summary>A player in a battle. The computer plays all of them except the user.</summary>
public sealed class Player
{
    public int m_id;
    public int m_campId;
    public int m_countryId;

    /// <summary>The plan by which the player's buildings recruit units; -1 for none.</summary>
    public int m_productId = -1;

    /// <summary>The set of discoveries of a computer player, from the table of sciences. No level sets it, so it is always 0.</summary>
    public int m_aiScienceDadaId;
}

/// <summary>One side of a battle, with its players in the order of their turns.</summary>
public sealed class CampData
{
    public int m_id;
    public readonly List<Player> m_controllers = [];

    public int getIndexOfPlayerById(int playerId) => m_controllers.FindIndex(player => player.m_id == playerId);
}
