using System.Globalization;

/// <summary>Names a skill over its unit when it takes effect, and what a story does to a unit.</summary>
static class SkillSigns
{
    /// <summary>Skills have numbers above 0, lasting effects below.</summary>
    const int MoraleSign = int.MinValue;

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

    /// <summary>A skill is named over its unit. That of a legion has its banner; then its picture rises from all whom it reaches.</summary>
    public static void Show(SkillFired fired)
    {
        const int ofLegion = 0;
        // The number of a blow goes first.
        const float afterNumber = 0.6f;
        if (fired.Skill.m_useCondition != ofLegion) Show(fired.Unit, fired.Skill.m_id, fired.Colour, afterNumber, fired.Skill.m_name, picture: "");
        else
            foreach (var unit in fired.Reached)
                if (!unit.isBuildPiece()) Show(unit, fired.Skill.m_id, fired.Colour, StrategySkillReleasePanel.Seconds, words: "", fired.Skill.getIcon());
    }

    /// <summary>What a story does to a unit, or to so many of which this one stands in the middle.</summary>
    public static void Show(PiecesLogic unit, Buff buff, int count) => Tell(unit, -buff.Id, buff.IsBad, buff.Name, BuffWords.Of(buff), count);

    /// <summary>The same for their morale.</summary>
    public static void ShowMorale(PiecesLogic unit, int change, int count) =>
        Tell(unit, MoraleSign, change < 0, $"{Msg.getMsgByKey("key_morale")} {change.ToString("+0;-0;0", CultureInfo.InvariantCulture)}", "", count);

    /// <summary>Over the unit, or on the screen when the player looks elsewhere.</summary>
    static void Tell(PiecesLogic unit, int sign, bool isBad, string what, string does, int count)
    {
        if (MianCamera.Main?.Shows(unit.Place.Position) != false)
        {
            var name = count > 1 ? $"{what} {NumberText.Times(count)}" : what;
            Show(unit, sign, isBad ? harming : protecting, earliest: 0, does.Length > 0 ? name + "\n" + does : name, picture: "");
            return;
        }
        var whom = count > 1 ? GameConfigData.mCountryConfig[unit.CountryIdx].mName : unit.ShownName;
        unit.mBoardLogic.mGameUI?.showMessage(WordList.Parts(whom, what, does));
    }

    /// <summary>One after the other, and each once.</summary>
    static void Show(PiecesLogic unit, int sign, Colour colour, float earliest, string words, string picture)
    {
        const float shown = 0.6f;
        var now = World.Current.Clock.Time;
        if (!unit.IsWatched || unit.State == pieces_state.die || unit.lastSign.Sign == sign && now < unit.lastSign.Until) return;
        var delay = Math.Max((float)(unit.lastSign.Until - now), earliest);
        unit.lastSign = (sign, now + delay + shown);
        unit.showToastText(words, colour, delay, riseTime: 1, picture, size: 0.7f);
    }
}
