/// <summary>A sheet with everything about a troop of the player, or about a kind that he could get. Each screen arranges its parts in its own way.</summary>
public sealed class TroopSheet : Component
{
    [Control("name")] Text title = null!;
    [Control("Stage")] Image stage = null!;
    [Control("Stage/Likeness")] LargeTroop likeness = null!;
    [Control("values")] SceneObject values = null!;
    [Control("strength")] SceneObject strength = null!;
    [Control("experience")] SceneObject experience = null!;
    [Control("trait")] SceneObject trait = null!;
    [Control("skills")] SkillSlots skills = null!;
    [Control("Stage/sign")] RisingSign sign = null!;

    SpecialTroop? shown;

    public SkillSlots Skills => skills;
    public SceneObject Trait => trait;

    /// <summary>True when the sheet also shows the values that the troop would have at the next level.</summary>
    public bool m_showsNextLevel;

    protected override void WakeStep() => skills.ShowsNextLevel = m_showsNextLevel;

    public void Show(SpecialTroop troop)
    {
        if (shown != null && shown != troop) likeness.StepIn();
        shown = troop;
        var (level, isHighest) = (troop.getLevel(), GameConfigData.isTroopLevelMax(troop.getLevel()));
        ShowAs(troop.Row);
        ValueNow.ShowAll(values, troop.Row, level, otherLevel: m_showsNextLevel && !isHighest ? level + 1 : level, withStrength: false);
        var most = troop.getBaseHp();
        BarLine.Show(strength, troop.getHpPercent(), $"{NumberText.Grouped(troop.getHpPercent() * most)} / {NumberText.Grouped(most)}");
        TroopCell.ShowStrength(strength.Find("bar")!, troop.getHpPercent());
        BarLine.ShowExperience(experience, level + 1, Global.getCurLevelExp(troop.getExp()), isHighest ? -1 : GameConfigData.mTroopExpData[level].m_nextExp);
        ShowTrait(troop);
        skills.Show([.. ShownSkill.OfKind(troop.Row), .. ShownSkill.OfTroop(troop, troop.GetAceSkillList())], skills.CurrentPlace, troop);
    }

    /// <summary>Lets the troop jump for a moment and shows a sign above it, because it has improved.</summary>
    public void Cheer(string sprite)
    {
        likeness.Cheer();
        sign.Show(sprite);
    }

    /// <summary>Shows a kind of which the player has no troop, as a new one joins him.</summary>
    /// <param name="later">A level, from 0, whose values stand beside the first ones.</param>
    public void Show(PiecesConfig row, int later = 0)
    {
        ShowAs(row);
        ValueNow.ShowAll(values, row, 0, otherLevel: later);
        strength.Active = experience.Active = trait.Active = false;
        skills.Show([.. ShownSkill.OfKind(row), .. ShownSkill.OfRecruit(row)]);
    }

    void ShowAs(PiecesConfig row)
    {
        title.Content = GameUI.FullName(row);
        stage.Sprite = TroopCell.PlaceOf(row);
        likeness.Show(row);
    }

    /// <summary>Shows the trait that the troop got by its awakening, or the level at which it can be awakened.</summary>
    void ShowTrait(SpecialTroop troop)
    {
        var isAwake = PlayerData.mTroopPromoteSkillID.ContainsKey(troop.m_idx);
        trait.Get<Image>("Icon").Sprite = isAwake ? "menu/star" : "menu/star.empty";
        trait.Get<Text>("Text").Content = isAwake ? troop.GetDesByPromoteSkill() : Msg.getMsgByKey("key_traitAtLevel", PlayerData.mPromoteLevel);
        trait.Get<HoverHint>()!.m_words = Msg.getMsgByKey("key_troopPromote_explain", Global.GetScatterParamWhole(ScatterParamType.troop_promotion_cost));
    }
}
