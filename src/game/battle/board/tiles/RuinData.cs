namespace vorn.Common;

/// <summary>A ruin on a tile, and the number of rounds until it disappears.</summary>
public sealed class RuinData(int tileId)
{
    public int m_tileId = tileId;
    public int m_round = ConstantData.RUINS_HIDE_ROUND;
}
