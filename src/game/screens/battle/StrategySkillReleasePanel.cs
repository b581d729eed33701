/// <summary>A banner that announces a legion skill, with its legion, its general and what it does. It disappears after three seconds, and the battle goes on meanwhile.</summary>
public sealed class StrategySkillReleasePanel : BaseUI
{
    /// <summary>Seconds for which the banner is visible.</summary>
    public const float Seconds = 3;

    /// <summary>Generals with a higher number lead enemies. All their legions have the same badge.</summary>
    const int LastOwnGeneral = 900;

    /// <summary>The colour for values in the text. The usual green cannot be read on the red banner.</summary>
    const string Gold = "#F6D98A";

    public int mGeneralId = 201, mSkillId = 501, mSkillLevel;
    public string legionFlag = "0";

    [Control("Canvas/Panel/bg/legionicon")] SceneObject trs_legionicon = null!;
    [Control("Canvas/Panel/bg/general_0")] SceneObject trs_generalImg = null!;
    [Control("Canvas/Panel/bg/img_skillparent")] SceneObject trs_skillicon = null!;
    [Control("Canvas/Panel/bg/text_skillname")] SceneObject trs_skillname = null!;

    public static StrategySkillReleasePanel? showDialog(int skillId, int skillLevel, int generalId, string flag, View_Id id = View_Id.StrategySkillReleasePanel)
    {
        if (UIManager.LoadDialg(id) is not StrategySkillReleasePanel banner) return null;
        // There is nothing to press on the banner, so the keys stay with the screen below.
        UIManager.GetCurrView()?.requestFocus();
        (banner.mSkillId, banner.mSkillLevel, banner.mGeneralId, banner.legionFlag) = (skillId, skillLevel, generalId, flag);
        return banner;
    }

    protected override void StartStep()
    {
        base.StartStep();
        var skill = GameConfigData.mSkillConfig.GetValueOrDefault(mSkillId) ?? GameConfigData.mSkillConfig.Values[0];
        var badge = legionFlag.Contains('/', StringComparison.Ordinal) ? legionFlag : "UI/common/troop_c/badge_" + (mGeneralId > LastOwnGeneral ? "18" : legionFlag);
        trs_legionicon.Get<Image>("legionBadge").Sprite = badge;
        trs_generalImg.Get<Image>("portrait").Sprite = $"general/{mGeneralId}";
        trs_skillicon.Get<Image>("skill").Sprite = skill.getIcon();
        trs_skillname.Get<Text>("name").Content = skill.m_name;
        trs_skillname.Get<Text>("detail").Content = skill.getDescrib(mSkillLevel, false).Replace(SkillConfig.Green, Gold);
        Play();
    }

    void Play()
    {
        const float beat = 0.16666f, quick = 0.13333f, stay = 2.33333f, end = 2.83333f;
        foreach (var part in new[] { trs_generalImg, trs_skillicon, trs_skillname }) part.Active = true;
        (trs_generalImg.Get<FadeGroup>()!.Alpha, trs_skillname.Get<FadeGroup>()!.Alpha) = (0, 0);
        trs_generalImg.Box!.Position = trs_generalImg.Box.Position with { X = -700 };
        trs_skillicon.Place.LocalScale = Vector3.Zero;

        trs_legionicon.Tween(beat).Scale(0);
        trs_generalImg.Tween(quick).Delay(0.2f).Alpha(1);
        trs_generalImg.Tween(quick).Delay(0.2f).AnchoredX(0).Then(() => trs_generalImg.Tween(stay).AnchoredX(30).Then(() =>
        {
            trs_generalImg.Tween(beat).AnchoredX(664);
            trs_generalImg.Tween(beat).Alpha(0);
        }));
        trs_skillicon.Tween(0.1f).Delay(0.4f).Scale(1).Then(() => trs_skillicon.Tween(beat).Delay(beat).AnchoredX(-232.5f));
        trs_skillname.Tween(beat).Delay(0.83333f).Alpha(1);
        trs_skillicon.Tween(beat).Delay(end).Alpha(0);
        trs_skillname.Tween(beat).Delay(end).Alpha(0).Then(() => UIManager.DestoryView(this));
    }
}
