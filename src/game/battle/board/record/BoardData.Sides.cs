/// <summary>Who plays on which side.</summary>
public sealed partial class BoardData
{
    public Player? getPlayerById(int playerId)
    {
        foreach (var camp in mCampData)
            foreach (var player in camp.m_controllers)
                if (player.m_id == playerId) return player;
        return null;
    }

    public CampData? getCampDataByPlayerId(int playerId) =>
        playerId < 0 ? null : mCampData.Find(camp => camp.getIndexOfPlayerById(playerId) >= 0);

    public int getCampIdByPlayerId(int playerId) => getCampDataByPlayerId(playerId)?.m_id ?? -1;

    public int getUserCampId() => getPlayerById(m_UserPlayerId)?.m_campId ?? -1;

    public CampData? getCameDataByCampId(int campId) => mCampData.Find(camp => camp.m_id == campId);

    [Outside] public int getCampDataIndexById(int campId) => mCampData.FindIndex(camp => camp.m_id == campId);
    public int getCampDataIndex(CampData camp) => mCampData.IndexOf(camp);
    public CampData? getCampDataByIndex(int index) => index >= 0 && index < mCampData.Count ? mCampData[index] : null;
    public int CampDataCount => mCampData.Count;
    public void addCampData(CampData camp) => mCampData.Add(camp);
}
