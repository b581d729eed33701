/// <summary>A sheet with everything about a general: who he is, how well he leads each class of troops, and his skills. Each screen arranges its parts in its own way.</summary>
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
    [Control("experience/joins")] SceneObject joins = null!;
    [Control("skills")] SkillSlots skills = null!;
    [Control("sign")] RisingSign sign = null!;

    GeneralData? shown;

    public SkillSlots Skills => skills;

    /// <summary>The kind of unit that the general will lead. How well he leads it is highlighted.</summary>
    public pieces_type? WantedFor { private get; set; }

    /// <summary>True when the sheet also shows how well the general would lead at the next level.</summary>
    public bool m_showsNextLevel;

    protected override void WakeStep()
    {
        foreach (var _ in TroopCell.Classes) World.Current.Create(Talent, talents);
        skills.ShowsNextLevel = m_showsNextLevel;
    }

    /// <summary>Shows a general: one of the player's own with his present values, any other with those with which he would join.</summary>
    /// <param name="withProspect">True when somebody who has not joined also has the values of a high level beside his own.</param>
    public void Show(int id, bool withProspect = false)
    {
        var (row, general) = (GameConfigData.mGeneralDatas[id], GeneralManager.Instance.getGeneralById(id));
        var skill = row == shown ? skills.CurrentPlace : 0;
        if (general == null)
        {
            ShowAs(row, row.JoiningLevel, withProspect ? Prospect.Level : row.JoiningLevel);
            ShowJoining(row.JoiningLevel, withProspect);
            skills.Show([.. ShownSkill.OfGeneral(row)]);
            return;
        }
        ShowAs(row, general.Level, m_showsNextLevel && general.NextExp != -1 ? general.Level + 1 : general.Level);
        ShowExperience(general.Level, general.Exp);
        ShowKills(general);
        skills.Show([.. ShownSkill.OfGeneral(row, general)], skill, general);
    }

    /// <summary>Shows a general at a certain level and with certain skills, whoever owns him.</summary>
    public void ShowAt(int id, int level, IReadOnlyList<ShownSkill> known)
    {
        var row = GameConfigData.mGeneralDatas[id];
        ShowAs(row, level, level);
        card.Get<Text>("Level/Text").Content = NumberText.Of(level);
        card.Get<Image>("Level").Sprite = level > PlayerData.mPromoteLevel ? "badge.promoted" : "badge";
        card.Find("Legion")!.Active = card.Find("Away")!.Active = false;
        ShowExperience(level, 0);
        skills.Show(known);
    }

    void ShowExperience(int level, int gathered)
    {
        foreach (var part in experience.Children) part.Active = part != kills && part != joins;
        BarLine.ShowExperience(experience, level, gathered, GameConfigData.mGeneralExpData[Math.Clamp(level, 0, GameConfigData.maxGeneralLevel())].m_nextExp);
    }

    /// <summary>Says at which level somebody would join. If the player is no further himself, it also says from which level of his own on he can train him.</summary>
    void ShowJoining(int level, bool withProspect)
    {
        foreach (var part in experience.Children) part.Active = part == joins;
        var limit = level >= PlayerData.getPlayerLevel() ? "\n" + Msg.getMsgByKey("key_learnsFromLevel", level + 1) : "";
        joins.Get<Text>()!.Content = (withProspect ? Prospect.WordsFor(level) : Msg.getMsgByKey("key_joinsAtLevel", level)) + limit;
    }

    /// <summary>Shows how many enemies the general's units have beaten. The pointer shows the number for each class of troops.</summary>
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
        // If the sheet has no room for the general's story, it appears when the pointer is on his portrait.
        card.Get<HoverHint>()!.m_words = life.Active ? "" : story;
        for (var i = 0; i < TroopCell.Classes.Length; i++)
        {
            var known = TroopCell.Classes[i].Class;
            TalentRow.Show(talents.Child(i), row, level, known, next, isSame);
            talents.Child(i).Get<Image>()!.Colour = WantedFor is { } wanted && Global.getMainPieceType(wanted) == known ? wantedTalent : Colour.Clear;
        }
        shown = row;
    }

    /// <summary>Lets the card jump for a moment and shows a sign above it, because the general has improved.</summary>
    public void Cheer(string sprite)
    {
        sign.Show(sprite);
        card.FinishTweens();
        card.Tween(0.14f, Ease.SineOut).LocalYBy(14).ThereAndBack(2);
    }
}
