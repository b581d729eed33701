/// <summary>Lets an awakened general learn the signature skill of another general. Each skill can be learned by only one general at a time.</summary>
public sealed class ui_SkillLearning : BaseUI
{
    const string Picture = "Prefabs/Item/Img_bg_general", Row = "Prefabs/Item/Emp_skill_list";

    [Control("Canvas/Panel/ui_topComp")] ui_topComp top = null!;
    [Control("Canvas/Panel/SV_general_list")] PromoteScrollView m_generalView = null!;
    [Control("Canvas/Panel/SV_skill_list")] PromoteScrollView m_skillView = null!;
    [Control("Canvas/Panel/bar")] ScrollBar bar = null!;
    [Control("Canvas/Panel/empty")] SceneObject empty = null!;

    /// <summary>The number of the general who learns.</summary>
    public int curSelectGeneralID;

    /// <summary>Called when the dialog is closed, with the number of the general who learns.</summary>
    public Action<int>? onHide;

    readonly List<EmpSkillList> rows = [];
    int current;

    public static ui_SkillLearning? showDialog(View_Id id = View_Id.ui_SkillLearning) => UIManager.LoadDialg(id) as ui_SkillLearning;

    protected override void initView(uiParam? param)
    {
        var pupil = GameConfigData.mGeneralDatas.GetValueOrDefault(curSelectGeneralID);
        top.setTextTitle(Msg.getMsgByKey("key_skillLearning") + (pupil == null ? "" : $" · {pupil.m_name}"));
        if (pupil != null) ShowPupil(pupil);
        top.mBtnQuit.Click.Add(closeDialog);
        SetExitFunc(closeDialog);
        var donors = Donors();
        empty.Active = donors.Length == 0;
        if (donors.Length == 0) return;
        ShowPictures(donors);
        ShowSkills(donors);
        keyChoose(0);
    }

    /// <summary>Shows the portrait of the general who learns, beside his name in the title.</summary>
    void ShowPupil(GeneralData pupil)
    {
        const float gap = 12;
        var (head, title) = (top.Object.Find("pupil")!, top.Object.Get<Text>("txt_title"));
        head.Active = true;
        head.Get<Image>()!.Sprite = "head-ring" + GeneralCard.LookOf(pupil.getQuality());
        head.Get<Image>("Head").Sprite = GeneralCard.HeadOf(pupil.m_idx);
        head.Box!.Position = new(title.Object.Box!.Position.X + Math.Min(title.PreferredWidth, title.Object.Box.Width) + gap, title.Object.Box.Position.Y);
    }

    protected override void DestroyStep()
    {
        onHide?.Invoke(curSelectGeneralID);
        onHide = null;
        base.DestroyStep();
    }

    /// <summary>
    /// The player's generals whose signature skill this general could learn. First those whose skill nobody else has learned, and among them the best. The
    /// general whose skills the player chooses may have another skill in that place; then he is left out.
    /// </summary>
    int[] Donors()
    {
        var generals = GeneralManager.Instance;
        var known = GameConfigData.mGeneralDatas.GetValueOrDefault(curSelectGeneralID)?.m_skillIds?.Concat(generals.getGeneralById(curSelectGeneralID)?.getSkillIndex() ?? []).ToHashSet() ?? [];
        return
        [
            .. from id in generals.getGeneralLsit()
               let row = GameConfigData.mGeneralDatas[id]
               let general = generals.getGeneralById(id)!
               where id != curSelectGeneralID && general.Level >= row.getUnlockMantleLevel() && GameConfigData.mSkillConfig.ContainsKey(row.m_mantleId)
               where !known.Contains(row.m_mantleId)
               where id != General.PlayersOwn || general.hasSkill(row.m_mantleId)
               orderby generals.skillBeLearned(row.m_mantleId), row.getQuality()
               select id,
        ];
    }

    /// <summary>Piles the pictures up: each one lies half a picture lower than the one before, and below it.</summary>
    void ShowPictures(int[] donors)
    {
        var content = m_generalView.Object.Find("Mask/Viewport/Content")!;
        for (var i = donors.Length - 1; i >= 0; i--) World.Current.Create(Picture, content)!.Get<ImgBGGeneral>()!.Init(donors[i], i, this);
        m_generalView.Dragged = LookAt;
        var half = content.Child(0).Box!.Height / 2;
        m_generalView.InitContent(half * (donors.Length + 1));
        for (var i = 0; i < donors.Length; i++) content.Child(donors.Length - 1 - i).Box!.Position = new(0, -half * i);
        m_generalView.CalculatePage();
    }

    void ShowSkills(int[] donors)
    {
        var content = m_skillView.Object.Find("Viewport/Content")!;
        for (var i = 0; i < donors.Length; i++)
        {
            var row = World.Current.Create(Row, content)!.Get<EmpSkillList>()!;
            row.Init(donors[i], i, this);
            rows.Add(row);
        }
        m_skillView.InitContent(rows.Count * content.Child(0).Box!.Height);
        bar.View = m_skillView.Object.Get<ScrollView>();
    }

    /// <summary>Marks the skill of the picture that the player chose, and scrolls to it.</summary>
    public void LookAt(int index)
    {
        keyChoose(index);
        m_skillView.Object.Get<ScrollView>()!.Relative = new(0, 1 - (float)index / Math.Max(1, rows.Count - 1));
    }

    /// <summary>Marks a skill and shows the general who teaches it.</summary>
    public void keyChoose(int index)
    {
        current = index;
        for (var i = 0; i < rows.Count; i++) rows[i].IsChosen = i == index;
        BroadcastCenter.BoradCast(ConstantData.SCROLLTOTARGETPAGE, DataBundle.getDefaultBundle().setValue("Index", index));
    }

    /// <summary>Lets the general learn the skill, for free. He forgets the one that he learned before.</summary>
    public void keyLearn(int skill)
    {
        if (GeneralManager.Instance.skillBeLearned(skill) || !GeneralManager.Instance.hasGeneral(curSelectGeneralID)) return;
        GeneralManager.Instance.addPromoteSkill(curSelectGeneralID, skill);
        PlayerData.saveToFile();
        AudioManager.playAudio("skill_get");
        BroadcastCenter.BoradCast(ConstantData.REFRESH_SKILLITEM, DataBundle.getDefaultBundle().setValue("SkillID", skill));
    }

    protected override void FrameStep()
    {
        if (!IsFocusView || rows.Count == 0) return;
        var input = World.Current.Input;
        if (input.KeyDown(Key.Enter)) keyLearn(rows[current].mantleSkillID);
        else if ((input.KeyStep(Key.Down) ? 1 : input.KeyStep(Key.Up) ? -1 : 0) is not 0 and var way)
        {
            AudioManager.playAudio("click_button");
            LookAt((current + way + rows.Count) % rows.Count);
        }
    }
}
