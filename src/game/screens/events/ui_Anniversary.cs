/// <summary>The event about the three days on which Caesar's heirs fought for his empire.</summary>
public sealed class ui_Anniversary : EventPage
{
    /// <summary>
    /// Session parameters without a levelIdx fall back to this same index in the base page, so they
    /// lead to the event's first battle.
    /// </summary>
    protected override int First => Global.mAnniversaryLevelIdx;
    protected override int Levels => 3;
    protected override int OpenLevel => PlayerData.m_curAnnLevel;
    /// <summary>
    /// The stars lie in an array of this event's own, so the level is used as it is, without adding
    /// First.
    /// </summary>
    protected override int StarsOf(int level) => PlayerData.m_annLevelStars[level];
    protected override int AllStars => PlayerData.GetAllStars();
    protected override IReadOnlyList<int> Thresholds { get; } = [2, 4, 6, 8];
    protected override IReadOnlyList<int> ProMedals { get; } = [0, 1, 5, 10];
    protected override bool IsClaimed(int reward) => PlayerData.m_haveGetAnnAward[reward];
    /// <summary>
    /// Only sets the flag that IsClaimed reads; the reward itself is not given here.
    /// </summary>
    protected override void Claim(int reward) => PlayerData.m_haveGetAnnAward[reward] = true;

    [Outside] public static ui_Anniversary? showDialog(uiParam? param = null, View_Id id = View_Id.ui_Anniversary) => UIManager.LoadDialg(id, param) as ui_Anniversary;

    protected override void FeaturePeople()
    {
        FeatureGeneral(307);
        FeatureGeneral(208);
        FeatureGeneral(218);
    }
}
