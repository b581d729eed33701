/// <summary>The event about two battles, from the beginning and the end of Alexander's march.</summary>
public sealed class ui_ChristmasActivities2022 : EventPage
{
    protected override int First => Global.mChristmasLevelIdx;
    protected override int Levels => 2;
    protected override int OpenLevel => PlayerData.m_curChirLevel;
    /// <summary>
    /// Stars are looked up by the index within the chapter, so level 1 is read at First + 1.
    /// </summary>
    protected override int StarsOf(int level) => PlayerData.getCurLevelStarNum(Events, First + level);
    /// <summary>
    /// Names both battles one by one, so it must change together with Levels.
    /// </summary>
    protected override int AllStars => StarsOf(0) + StarsOf(1);
    protected override IReadOnlyList<int> Thresholds { get; } = [1, 3, 5, 6];
    protected override IReadOnlyList<int> ProMedals { get; } = [2, 3, 4, 5];
    /// <summary>
    /// One bit per reward, reward 0 lowest. The shift comes before the mask: with 5 stored, reward
    /// 2 gives 1 &amp; 1, claimed, and reward 1 gives 2 &amp; 1, unclaimed.
    /// </summary>
    protected override bool IsClaimed(int reward) => (PlayerData.m_haveGetChirAward >> reward & 1) != 0;
    protected override void Claim(int reward) => PlayerData.m_haveGetChirAward |= 1 << reward;

    [Outside] public static ui_ChristmasActivities2022? showDialog(uiParam? param = null, View_Id id = View_Id.ui_ChristmasActivities2022) =>
        UIManager.LoadDialg(id, param) as ui_ChristmasActivities2022;

    protected override void FeaturePeople()
    {
        FeatureGeneral(316);
        FeatureTroop(2602);
        FeatureTroop(1607);
    }
}
