/// <summary>The skills that the player can choose for a place of his general. Only one general has places whose skills can be chosen.</summary>
public sealed class ui_selectSkill : BaseUI
{
    [Control("Canvas/Panel/Box/tabs")] SceneObject tabs = null!;
    [Control("Canvas/Panel/Box/skills")] CandidateList skills = null!;
    [Control("Canvas/Panel/Box/about")] SceneObject about = null!;
    [Control("Canvas/Panel/Box/btn_use")] PriceButton button = null!;

    /// <summary>The skills that fit into this place, by the tab on which they stand.</summary>
    readonly Dictionary<int, List<int>> m_skillDic = [];

    int m_curselectPage = Global.invalid, m_slotIdx;
    Action? closeEvent;

    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_selectSkill) => UIManager.loadView(id);

    public static BaseUI? showDialog(SkillPlace place) => UIManager.LoadDialg(View_Id.ui_selectSkill, uiParam.Of(place));

    static General? Own => GeneralManager.Instance.getGeneralById(General.PlayersOwn);

    /// <summary>The skill that the general has in this place now, or -1.</summary>
    int InPlace => m_slotIdx is >= 0 and < General.SkillSlots && Own is { } own ? own.getSkillIdxBySortIdx(m_slotIdx) : Global.invalid;

    /// <summary>True when the general has this skill already, in another place or learnt from another general. Having it twice would bring nothing.</summary>
    static bool IsKnown(int skill) => Own?.hasSkill(skill) == true || GeneralManager.Instance.getPromoteSkillById(General.PlayersOwn) == skill;

    protected override void initView(uiParam? param)
    {
        (m_slotIdx, closeEvent) = SkillPlace.Of(param);
        foreach (var skill in GameConfigData.mSkillConfig.Values.Where(skill => skill.m_customSkillSlot?.Contains(m_slotIdx) == true))
            foreach (var page in skill.m_customSkillType ?? [])
            {
                if (!m_skillDic.TryGetValue(page - 1, out var list)) m_skillDic.Add(page - 1, list = []);
                list.Add(skill.m_id);
            }
        // Skills that the player may use stand before the locked ones.
        skills.Groups = static skill => CustomSkill.IsOpen(GameConfigData.mSkillConfig[skill]) ? 0 : 1;
        skills.Fill = ShowCell;
        skills.Chosen = _ => ShowSkill();
        for (var i = 0; i < tabs.ChildCount; i++)
        {
            var page = i;
            tabs.Child(i).Get<Button>()!.Click.Add(() => ShowPage(page));
        }
        // Open the tab with the present skill.
        ShowPage(m_skillDic.FirstOrDefault(page => page.Value.Contains(InPlace)).Key);
    }

    protected override void DestroyStep()
    {
        closeEvent?.Invoke();
        base.DestroyStep();
    }

    void ShowPage(int page)
    {
        if (page == m_curselectPage) return;
        if (m_curselectPage != Global.invalid)
        {
            AudioManager.playAudio("click_button");
            if (!m_skillDic.ContainsKey(page))
            {
                Toast(Msg.getMsgByKey("key_noSkill"));
                return;
            }
        }
        m_curselectPage = page;
        for (var i = 0; i < tabs.ChildCount; i++) tabs.Child(i).Get<Image>()!.Sprite = i == page ? "UI/common/general/general_btn_02" : "UI/common/general/general_btn_03";
        var there = m_skillDic.GetValueOrDefault(page) ?? [];
        List(there.Contains(InPlace) ? InPlace : Global.invalid);
    }

    void List(int current = Global.invalid)
    {
        skills.Offer(m_skillDic.GetValueOrDefault(m_curselectPage) ?? [], current);
        ShowSkill();
    }

    void ShowCell(SceneObject cell, int id)
    {
        var skill = GameConfigData.mSkillConfig[id];
        var isOpen = CustomSkill.IsOpen(skill);
        cell.Get<Image>("icon").Sprite = skill.getIcon();
        cell.Get<Image>("icon").Colour = isOpen ? Colour.White : new(0.5f, 0.5f, 0.5f);
        cell.Find("icon/lock")!.Active = !isOpen;
        cell.Find("has")!.Active = IsKnown(id);
        cell.Get<Text>("Text").Content = skill.m_name;
    }

    void ShowSkill()
    {
        var isThere = skills.Shown.Contains(skills.Current);
        about.Active = button.Object.Active = isThere;
        if (!isThere) return;
        var skill = GameConfigData.mSkillConfig[skills.Current];
        about.Get<Image>("icon").Sprite = skill.getIcon();
        about.Get<Text>("txt_name").Content = skill.m_name;
        var reason = CustomSkill.IsOpen(skill) ? "" : CustomSkill.ConditionOf(skill);
        about.Get<Text>("txt_des").Content = (reason.Length == 0 ? "" : $"<color=#F0806A>{reason}</color>\n") + SkillWords.Of(skill, LevelOf(skill));
        if (IsKnown(skill.m_id)) button.Refuse(this, "key_selected", "key_hasOwnSkill");
        else if (CustomSkill.IsOpen(skill)) button.Offer(Msg.getMsgByKey("key_learn"), RewardType.TYPE_MONEY, 0, () => Use(skill.m_id));
        else if (CustomSkill.PriceOf(skill) is var (currency, price)) button.Offer(Msg.getMsgByKey("key_unlock"), currency, price, () => Unlock(skill, currency, price));
        else button.Refuse(Msg.getMsgByKey("key_lock"), reason, () => Toast(reason));
    }

    /// <summary>The level that the skill would have here. It belongs to the place, so a new skill takes it over.</summary>
    int LevelOf(SkillConfig skill) => m_slotIdx >= 0 && Own is { } own ? Math.Min(own.getSkillLevelBySortIdxDirectly(m_slotIdx), skill.m_maxLv - 1) : 0;

    void Use(int skill)
    {
        AudioManager.playAudio("skill_get");
        if (m_slotIdx >= 0) Own?.changeSkill(m_slotIdx, skill);
        PlayerData.saveToFile();
        List();
    }

    void Unlock(SkillConfig skill, RewardType currency, int price) => Selling.AskForGold(this, GeneralOffers.OwnSkill(skill, currency, price), skill.m_name, () =>
    {
        AudioManager.playAudio("skill_get");
        List();
    });
}
