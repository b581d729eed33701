/// <summary>The legions that take part in a battle.</summary>
public sealed partial class LegionManager
{
    readonly List<UseLegion> mUseLegionList = [];

    public IReadOnlyList<UseLegion> GetAllUseLegion() => mUseLegionList;
    public UseLegion? GetAllUseLegion(int legionId) => mUseLegionList.Find(used => used.m_idx == legionId);

    /// <summary>True when a legion takes part in a battle, so that it cannot be changed.</summary>
    public bool JudgeLegionIsUsed(int id) => GetAllUseLegion(id) != null;

    public void AddUseLegion(int idx, game_ChapterState state, int levelid)
    {
        if (Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE && state != game_ChapterState.game_ChapterNone) state = game_ChapterState.game_ChallengeChapter;
        mUseLegionList.Add(new(idx, state, levelid));
    }

    public bool IsGeneralInUseLegion(int generalId) => LegionOfGeneral(generalId) is not -1 and var legion && JudgeLegionIsUsed(legion);

    /// <summary>The id of the legion in which a troop takes part in a battle; -1 if there is none.</summary>
    public int GetLegionIdByTroopData(SpecialTroop troopData) =>
        mUseLegionList.Find(used => GetLegionById(used.m_idx)?.Armies.Any(army => army.mSpecialTroopId == troopData.m_idx) == true)?.m_idx ?? -1;

    public void removeAllUsedLegionList() => mUseLegionList.Clear();
}
