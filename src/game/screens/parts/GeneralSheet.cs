/// <summary>All about a general: who he is, what he is worth to each class of troops, what he can do. Screens put it into their own order.</summary>
public sealed class GeneralSheet : Component
{
    const string Talent = "Prefabs/parts/talent_worth";

    static readonly Colour wantedTalent = Colour.Parse("#E2BE7438");

    [Control("card")] SceneObject card = null!;
    [Control("people/Flag")] Image flag = null!;
    [Control("people/name")] Text fullName = null!;
    [Control("life")] SceneObject life = null!;
    [Control("talents")] SceneObject talents = null!;
    [Control("experience")] SceneObject experience = null!;
    [Control("experience/kills")] SceneObject kills = null!;
    [Control("skills")] SkillSlots skills = null!;
    [Control("sign")] RisingSign sign = null!;

    GeneralData? shown;

    public SkillSlots Skills => skills;

    /// <summary>The kind of unit that he is wanted for: its talent stands out.</summary>
    public pieces_type? WantedFor { private get; set; }

    /// <summary>Whether the talents also say what the next level would make of them.</summary>
    public bool m_showsNextLevel;

    protected override void WakeStep()
    {
        foreach (var _ in TroopCell.Classes) World.Current.Create(Talent, talents);
        skills.ShowsNextLevel = m_showsNextLevel;
    }

    /// <summary>One of the player's own as he is; anybody else as he would join.</summary>
    public void Show(int id)
    {
        var (row, general) = (GameConfigData.mGeneralDatas[id], GeneralManager.Instance.getGeneralById(id));
        var skill = row == shown ? skills.CurrentPlace : 0;
        if (general == null)
        {
            ShowAs(row, 0, 0);
            skills.Show([.. ShownSkill.OfGeneral(row)]);
            return;
        }
        ShowAs(row, general.Level, m_showsNextLevel && general.NextExp != -1 ? general.Level + 1 : general.Level);
        ShowExperience(general.Level, general.Exp);
        ShowKills(general);
        skills.Show([.. ShownSkill.OfGeneral(row, general)], skill);
    }

    /// <summary>Somebody as he is at a level, whoever owns him.</summary>
    /// <param name="skillLevel">From 0; his skills are all awake.</param>
    public void ShowAt(int id, int level, int skillLevel) => ShowAt(id, level, [.. ShownSkill.OfGeneral(GameConfigData.mGeneralDatas[id], skillLevel: skillLevel)]);

    public void ShowAt(int id, int level, IReadOnlyList<ShownSkill> known)
    {
        var row = GameConfigData.mGeneralDatas[id];
        ShowAs(row, level, level);
        card.Find("Level")!.Active = true;
        card.Get<Text>("Level/Text").Content = NumberText.Of(level);
        card.Get<Image>("Level").Sprite = level > PlayerData.mPromoteLevel ? "badge.promoted" : "badge";
        card.Find("Legion")!.Active = card.Find("Away")!.Active = false;
        ShowExperience(level, 0);
        skills.Show(known);
    }

    void ShowExperience(int level, int gathered)
    {
        experience.Active = true;
        kills.Active = false;
        BarLine.ShowExperience(experience, level, gathered, GameConfigData.mGeneralExpData[Math.Clamp(level, 0, GameConfigData.maxGeneralLevel())].m_nextExp);
    }

    /// <summary>Whom those under him have beaten: the sum, and for the pointer each class.</summary>
    void ShowKills(General general)
    {
        var all = general.getAllKillNum();
        kills.Active = all > 0;
        kills.Get<Text>("Text").Content = NumberText.Grouped(all);
        kills.Get<HoverHint>()!.m_words = string.Join('\n', TroopCell.Classes.Where(known => general.getCommandKillNum(known.Class) > 0)
            .Select(known => $"{Msg.getMsgByKey(known.TextKey)} {NumberText.Grouped(general.getCommandKillNum(known.Class))}").Prepend(Msg.getMsgByKey("key_TotalKill")));
    }

    void ShowAs(GeneralData row, int level, int next)
    {
        var isSame = shown == row;
        GeneralCard.Show(card, row.m_idx);
        var people = GameConfigData.mCountryConfig[row.m_countryId];
        flag.Sprite = people.mFlagTexture;
        flag.Object.Get<HoverHint>()!.m_words = people.mName;
        fullName.Content = row.m_fullName.Length > 0 ? row.m_fullName : row.m_name;
        var story = row.m_describ.Replace("\\\\n", "\n");
        life.Get<Text>("Text").Content = story;
        // Where there is no room for his life, the portrait tells it.
        card.Get<HoverHint>()!.m_words = life.Active ? "" : story;
        experience.Active = false;
        for (var i = 0; i < TroopCell.Classes.Length; i++)
        {
            var known = TroopCell.Classes[i].Class;
            TalentRow.Show(talents.Child(i), row, level, known, next, isSame);
            talents.Child(i).Get<Image>()!.Colour = WantedFor is { } wanted && Global.getMainPieceType(wanted) == known ? wantedTalent : Colour.Clear;
        }
        shown = row;
    }

    /// <summary>The general is glad of something, and a sign tells of what.</summary>
    public void Cheer(string sprite)
    {
        sign.Show(sprite);
        card.FinishTweens();
        card.Tween(0.14f, Ease.SineOut).LocalYBy(14).ThereAndBack(2);
    }
}
