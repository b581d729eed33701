/// <summary>The record of one battle. So far only what units ask of it.</summary>
public sealed partial class BoardData
{
    /// <summary>The player whom the user controls.</summary>
    public int m_UserPlayerId = -1;

    public TurnData m_trunData = new();
    public readonly List<CampData> mCampData = [];
    public readonly List<AiLegionData> mAiLegions = [];

    /// <summary>The strength of everybody outside the user's camp, as a factor.</summary>
    public float mEnemyHpPecent = 1;

    /// <summary>Buildings that units were ordered to raise.</summary>
    public int m_curproductorbuildNum;

    public Player? getPlayerById(int playerId) => mCampData.SelectMany(static camp => camp.m_controllers).FirstOrDefault(player => player.m_id == playerId);

    public int getCampIdByPlayerId(int playerId) => playerId < 0 ? -1 : getPlayerById(playerId)?.m_campId ?? -1;

    public int getUserCampId() => getCampIdByPlayerId(m_UserPlayerId);

    public AiLegionData? getAiLegionById(int legionId) => legionId < 0 ? null : mAiLegions.Find(legion => legion.mId == legionId);
}
