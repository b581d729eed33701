/// <summary>Names a skill over its unit when it takes effect.</summary>
static class SkillSigns
{
    static readonly Colour striking = new(0.96f, 0.62f, 0.30f), harming = new(0.93f, 0.42f, 0.36f), healing = new(0.55f, 0.85f, 0.45f),
        cheering = new(0.98f, 0.84f, 0.42f), protecting = new(0.56f, 0.78f, 0.96f);

    public static Colour ColourOf(SkillFramConfig frame)
    {
        if ((EffectType)frame.m_effectType != EffectType.EffectType_triggerAction) return striking;
        return (Effect_AtionTrigger)frame.m_effectId switch
        {
            Effect_AtionTrigger.Effect_ActionTrigger_RecoverHp => healing,
            Effect_AtionTrigger.Effect_AtionTrigger_AddBuff or Effect_AtionTrigger.Effect_ActionTrigger_ChangeMorale when SkillTargets.IsForEnemies(frame) => harming,
            Effect_AtionTrigger.Effect_AtionTrigger_AddBuff or Effect_AtionTrigger.Effect_ActionTrigger_RemoveBuff => protecting,
            Effect_AtionTrigger.Effect_ActionTrigger_ChangeMorale or Effect_AtionTrigger.Effect_ActionTrigger_AddResources
                or Effect_AtionTrigger.Effect_ActionTrigger_AddAnotherAttack or Effect_AtionTrigger.Effect_ActionTrigger_AddAnotherMove => cheering,
            _ => striking,
        };
    }

    /// <summary>One after the other, and each once, however many it reaches.</summary>
    public static void Show(SkillFired fired)
    {
        // The number of a blow goes first.
        const float shown = 0.6f, afterNumber = 0.6f;
        var (unit, now) = (fired.Unit, World.Current.Clock.Time);
        if (!unit.IsWatched || unit.lastSign.Skill == fired.Skill.m_id && now < unit.lastSign.Until) return;
        var delay = Math.Max((float)(unit.lastSign.Until - now), afterNumber);
        unit.lastSign = (fired.Skill.m_id, now + delay + shown);
        unit.showToastText(fired.Skill.m_name, fired.Colour, delay, riseTime: 1, image: "", size: 0.7f);
    }
}
