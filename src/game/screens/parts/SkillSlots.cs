/// <summary>A skill in a row of skills.</summary>
/// <param name="Level">The level of the skill, from 0.</param>
/// <param name="NeededLevel">The level that its owner must reach to unlock it; 0 if it is unlocked.</param>
/// <param name="IsSignature">True for a signature skill, which other generals can learn.</param>
/// <param name="IsLearned">True when an awakened general has learned it from another general.</param>
public readonly record struct ShownSkill(int Id, int Level = 0, bool ShowsLevel = false, int NeededLevel = 0, bool IsSignature = false, bool IsLearned = false)
{
    /// <summary>An empty place in which an awakened general can learn a skill.</summary>
    public static readonly ShownSkill FreePlace = new(-1, IsLearned: true);

    public bool IsFree => Id < 0;

    /// <summary>The skills of a general, with those that he will get at higher levels.</summary>
    /// <param name="general">The general as the player owns him; null if he does not.</param>
    public static IEnumerable<ShownSkill> OfGeneral(GeneralData row, General? general = null)
    {
        for (var place = 0; place < row.getSkillMax(); place++)
        {
            var skill = row.getSkillIdByIndx(place);
            if (general != null && place < general.getCurLevelSkillNumMax() && general.getSkillIdxBySortIdx(place) is >= 0 and var known)
                yield return new(known, general.getSkillLevelBySkillId(known), ShowsLevel: true, IsSignature: known == row.m_mantleId);
            // A general who joins the player brings the skills of his level. All others are locked.
            else
            {
                var needed = row.m_skillUnlockLevel?.ElementAtOrDefault(place) ?? 0;
                yield return new(skill, NeededLevel: needed > row.JoiningLevel ? needed : 0, IsSignature: skill == row.m_mantleId);
            }
        }
        if (general == null) yield break;
        if (GeneralManager.Instance.getPromoteSkillById(row.m_idx) is >= 0 and var learned)
            yield return new(learned, PlayerData.mGeneralPromoteSkillLevel.GetValueOrDefault(row.m_idx), ShowsLevel: true, IsLearned: true);
        else if (GeneralManager.Instance.IsPromoteGeneral(row.m_idx)) yield return FreePlace;
    }

    /// <summary>The skills that every unit of this kind has.</summary>
    public static IEnumerable<ShownSkill> OfKind(PiecesConfig row) => (row.skillIdxs ?? []).Select(static skill => new ShownSkill(skill));

    /// <summary>The skills of a new troop of this kind, with those that it will get at higher levels.</summary>
    public static IEnumerable<ShownSkill> OfRecruit(PiecesConfig row) =>
        row.mAcetroopSkill.Select((skill, place) => new ShownSkill(skill, NeededLevel: row.mAcetroopSkillUnlock.ElementAtOrDefault(place) is > 1 and var needed ? needed : 0));

    /// <summary>The skills of one of the player's troops, with those that it will get at higher levels.</summary>
    /// <param name="skills">The troop's own skills, or those of its ship at sea.</param>
    public static IEnumerable<ShownSkill> OfTroop(SpecialTroop troop, IReadOnlyList<int> skills)
    {
        var (levels, unlocks) = (troop.getSkillIdListLv(), troop.GetAceSkillUnLockLv());
        return skills.Select((skill, place) => new ShownSkill(skill, levels.ElementAtOrDefault(place), ShowsLevel: true,
            NeededLevel: unlocks.ElementAtOrDefault(place) is var needed && troop.getLevel() + 1 < needed ? needed : 0));
    }
}

/// <summary>A row of skills, and below it the text about one of them: the one at the pointer, or else the chosen one.</summary>
public sealed class SkillSlots : Component
{
    static readonly Colour asleep = new(0.5f, 0.5f, 0.5f);

    [Control("slots")] SceneObject row = null!;
    [Control("words")] SceneObject words = null!;
    [Control("words/txt_name")] Text title = null!;
    [Control("words/note")] SceneObject note = null!;
    [Control("words/txt_des")] Text text = null!;

    IReadOnlyList<ShownSkill> skills = [];
    object? owner;

    /// <summary>The key of the text that names the level at which a locked skill is unlocked.</summary>
    public string m_lockedKey = "key_skillUnlock_tip_Troop";

    /// <summary>True when the next level of a skill can be bought on this screen, so that its effect is shown, too.</summary>
    public bool ShowsNextLevel { private get; set; }

    /// <summary>Tells whether the general would lead a single unit. Skills for a whole legion do not work then, and say so. Null if that does not matter here.</summary>
    public Func<bool>? LeadsAlone { private get; set; }

    /// <summary>Called when the player has chosen a skill.</summary>
    public Action? Chosen { private get; set; }

    /// <summary>The index of the chosen skill in the row.</summary>
    public int CurrentPlace { get; private set; }

    public ShownSkill? Current => CurrentPlace < skills.Count ? skills[CurrentPlace] : null;

    public SceneObject SlotAt(int place) => row.Child(place);

    /// <param name="of">Whose skills these are. While it stays the same, skills that have been unlocked or raised show it. Null if nothing changes here.</param>
    public void Show(IReadOnlyList<ShownSkill> shown, int current = 0, object? of = null)
    {
        var before = of != null && of == owner ? skills : [];
        (skills, owner) = (shown, of);
        row.DestroyChildren();
        for (var i = 0; i < skills.Count; i++)
        {
            Add(i, skills[i]);
            foreach (var was in before.Where(was => was.Id == skills[i].Id)) ShowGrowth(row.Child(i), was, skills[i]);
        }
        words.Active = skills.Count > 0;
        Choose(Math.Clamp(current, 0, Math.Max(skills.Count - 1, 0)));
    }

    void Add(int place, ShownSkill skill)
    {
        var slot = World.Current.Create("Prefabs/parts/skill", row)!;
        var picture = slot.Get<Image>()!;
        picture.Sprite = skill.IsFree ? "UI/common/awakening_c/awakening_icon_01" : GameConfigData.mSkillConfig[skill.Id].getIcon();
        slot.Find("signature")!.Active = skill.IsSignature || skill.IsLearned && !skill.IsFree;
        if (skill.NeededLevel > 0) picture.Colour = asleep;
        slot.Find("lock")!.Active = slot.Find("needed")!.Active = skill.NeededLevel > 0;
        slot.Get<Text>("needed/Text").Content = NumberText.Of(skill.NeededLevel);
        slot.Find("img_level")!.Active = skill.ShowsLevel && skill.NeededLevel == 0;
        slot.Get<Image>("img_level").Sprite = "UI/common/skill_c/skill_lv" + (skill.Level + 1);
        slot.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            Choose(place);
            Chosen?.Invoke();
        });
        slot.Add<SkillTouch>().Slots = this;
    }

    /// <summary>Lets a skill grow for a moment if it has just been unlocked or raised.</summary>
    static void ShowGrowth(SceneObject slot, ShownSkill was, ShownSkill now)
    {
        var isUnlocked = was.NeededLevel > 0 && now.NeededLevel == 0;
        if (!isUnlocked && now.Level <= was.Level) return;
        if (isUnlocked) AudioManager.playAudio("skill_get");
        slot.Tween(0.25f, Ease.SineOut).Scale(1.3f).ThereAndBack(1);
    }

    void Choose(int place)
    {
        CurrentPlace = place;
        for (var i = 0; i < row.ChildCount; i++) row.Child(i).Find("Chosen")!.Active = i == place;
        Explain(place);
    }

    void Explain(int place)
    {
        if (place >= skills.Count) return;
        ShowNote(skills[place]);
        if (skills[place].IsFree)
        {
            (title.Content, text.Content) = (Msg.getMsgByKey("key_skillLearning"), Msg.getMsgByKey("key_learnedSkill_explain"));
            return;
        }
        var (skill, config) = (skills[place], GameConfigData.mSkillConfig[skills[place].Id]);
        var level = skill.ShowsLevel && skill.NeededLevel == 0 ? $"  {Msg.getMsgByKey("key_LV")} {skill.Level + 1}" : "";
        title.Content = config.m_name + level;
        var words = SkillWords.Of(config, skill.Level, ShowsNextLevel && skill is { ShowsLevel: true, NeededLevel: 0 });
        if (skill.NeededLevel > 0) words = $"<color=#F0806A>{Msg.getMsgByKey(m_lockedKey, skill.NeededLevel)}</color>\n{words}";
        if (IsOfLegion(skill) && LeadsAlone?.Invoke() == true) words += $"\n<color=#F0806A>{Msg.getMsgByKey("key_legionSkillAlone")}</color>";
        text.Content = words;
    }

    /// <summary>Says whether this is a signature skill or a skill for a whole legion. The hint at the pointer explains it.</summary>
    void ShowNote(ShownSkill skill)
    {
        var isOfLegion = IsOfLegion(skill);
        note.Active = skill.IsSignature || isOfLegion;
        if (!note.Active) return;
        note.Get<Text>("Text").Content = Msg.getMsgByKey(isOfLegion ? "key_legionSkill" : "key_learnedSkill");
        note.Get<HoverHint>()!.m_words = Msg.getMsgByKey(isOfLegion ? "key_noLegionSkill" : "key_learnedSkill_explain");
    }

    static bool IsOfLegion(ShownSkill skill) => !skill.IsFree && GameConfigData.mSkillConfig[skill.Id].m_useCondition == 0;

    /// <summary>Explains a skill as soon as the pointer is on it.</summary>
    sealed class SkillTouch : Component, IHovered
    {
        public SkillSlots Slots = null!;

        void IHovered.Hovered(bool over) => Slots.Explain(over ? Object.SiblingIndex : Slots.CurrentPlace);
    }
}
