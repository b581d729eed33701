/// <summary>Finds the sides of the battle and the players on each.</summary>
public sealed partial class BoardData
{
    public Player? getPlayerById(int playerId)
    {
        foreach (var side in mCampData)
            foreach (var player in side.m_controllers)
                if (player.m_id == playerId) return player;
        return null;
    }

    /// <summary>
    /// A negative id gives null without a search. Otherwise the first side whose list holds the
    /// player is returned.
    /// </summary>
    public CampData? getCampDataByPlayerId(int playerId) =>
        playerId < 0 ? null : mCampData.Find(side => side.getIndexOfPlayerById(playerId) >= 0);

    /// <summary>
    /// Takes the id from the side that lists the player, whereas getUserCampId reads the player's
    /// own m_campId, so both must be kept equal.
    /// </summary>
    public int getCampIdByPlayerId(int playerId) => getCampDataByPlayerId(playerId)?.m_id ?? -1;

    public int getUserCampId() => getPlayerById(m_UserPlayerId)?.m_campId ?? -1;

    public CampData? getCameDataByCampId(int sideId) => mCampData.Find(side => side.m_id == sideId);

    /// <summary>
    /// Gives a place in the turn order, not an id. It is -1 for an unknown side, which
    /// getCampDataByIndex turns into null.
    /// </summary>
    [Outside] public int getCampDataIndexById(int sideId) => mCampData.FindIndex(side => side.m_id == sideId);
    public int getCampDataIndex(CampData side) => mCampData.IndexOf(side);
    public CampData? getCampDataByIndex(int index) => index >= 0 && index < mCampData.Count ? mCampData[index] : null;
    public int CampDataCount => mCampData.Count;
    public void addCampData(CampData side) => mCampData.Add(side);
}
