/// <summary>The record of one battle.</summary>
public sealed partial class BoardData
{
    /// <summary>The player whom the user controls.</summary>
    public int m_UserPlayerId = -1;

    /// <summary>The strength of everybody outside the user's camp, as a factor.</summary>
    public float mEnemyHpPecent = 1;

    /// <summary>Buildings that units were ordered to raise.</summary>
    public int m_curproductorbuildNum;

    public AiLegionData? getAiLegionById(int legionId) => throw new NotImplementedException();
}
