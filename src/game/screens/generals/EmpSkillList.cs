/// <summary>A row with a signature skill that a general can learn. It says if another general has learned it already.</summary>
public sealed class EmpSkillList : Component
{
    [Control("Chosen")] SceneObject chosen = null!;
    [Control("Img_skill_icon")] Image icon = null!;
    [Control("Tex_name")] Text title = null!;
    [Control("Tex_skill_detail")] Text text = null!;
    [Control("Tex_learned")] Text learned = null!;
    [Control("Btn_learn")] Button learn = null!;

    public int mantleSkillID { get; private set; }

    public bool IsChosen { set => chosen.Active = value; }

    public void Init(int generalID, int index, ui_SkillLearning dialog)
    {
        mantleSkillID = GameConfigData.mGeneralDatas[generalID].m_mantleId;
        var skill = GameConfigData.mSkillConfig[mantleSkillID];
        icon.Sprite = skill.getIcon();
        title.Content = $"{skill.m_name}  <color={SkillWords.Dull}>{GameConfigData.mGeneralDatas[generalID].m_name}</color>";
        // Whoever learns the skill begins at its first level, whatever the teacher has reached.
        text.Content = SkillWords.Of(skill, 0);
        Object.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            dialog.keyChoose(index);
        });
        learn.Click.Add(() =>
        {
            dialog.keyChoose(index);
            dialog.keyLearn(mantleSkillID);
        });
        BroadcastCenter.addListener(ConstantData.REFRESH_SKILLITEM, ShowPupil);
        ShowPupil();
    }

    /// <summary>Shows who has learned this skill. It is checked again whenever a general learns another skill, because he gives up his old one.</summary>
    void ShowPupil(string name = "", DataBundle? data = null)
    {
        var pupil = GeneralManager.Instance.getGeneralByPromoteSkillID(mantleSkillID);
        learn.Object.Active = pupil < 0;
        learned.Object.Active = pupil >= 0;
        if (pupil >= 0) learned.Content = $"{Msg.getMsgByKey("key_learned")}\n{GameConfigData.mGeneralDatas[pupil].m_name}";
    }

    protected override void DestroyStep() => BroadcastCenter.removeAllListenersByActions(ShowPupil);
}
