using System.Globalization;

/// <summary>Shows texts above a unit: the name of a skill that takes effect, or what a script does to it.</summary>
static class SkillSigns
{
    /// <summary>The number of the text about morale. Texts about skills have positive numbers, and texts about buffs negative ones.</summary>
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

    /// <summary>
    /// Shows the name of a skill above its unit. The skill of a legion has a banner on the screen instead, and its picture appears above all units
    /// that it affects.
    /// </summary>
    public static void Show(SkillFired fired)
    {
        const int ofLegion = 0;
        // The seconds before the name of the skill appears, so that it does not cover the damage number.
        const float afterNumber = 0.8f;
        if (fired.Skill.m_useCondition != ofLegion) Show(fired.Unit, fired.Skill.m_id, fired.Colour, afterNumber, fired.Skill.m_name, picture: "");
        else
            foreach (var unit in fired.Reached)
                if (!unit.isBuildPiece()) Show(unit, fired.Skill.m_id, fired.Colour, StrategySkillReleasePanel.Seconds, words: "", fired.Skill.getIcon());
    }

    /// <summary>Shows a buff that a script gives to one or more units. The text appears only once, above this unit.</summary>
    public static void Show(PiecesLogic unit, Buff buff, int count) => Tell(unit, -buff.Id, buff.IsBad, buff.Name, BuffWords.Of(buff), count);

    /// <summary>Shows a change of morale that a script causes for one or more units. The text appears only once, above this unit.</summary>
    public static void ShowMorale(PiecesLogic unit, int change, int count) =>
        Tell(unit, MoraleSign, change < 0, $"{Msg.getMsgByKey("key_morale")} {change.ToString("+0;-0;0", CultureInfo.InvariantCulture)}", "", count);

    /// <summary>Shows a text above the unit, or as a message if the player does not see all of the unit.</summary>
    static void Tell(PiecesLogic unit, int sign, bool isBad, string what, string does, int count)
    {
        if (unit.mBoardLogic.View.IsWhole(unit.Place.Position))
        {
            var name = count > 1 ? $"{what} {NumberText.Times(count)}" : what;
            Show(unit, sign, isBad ? harming : protecting, earliest: 0, does.Length > 0 ? name + "\n" + does : name, picture: "");
            return;
        }
        var whom = count > 1 ? GameConfigData.mCountryConfig[unit.CountryIdx].mName : unit.ShownName;
        unit.mBoardLogic.mGameUI?.showMessage(WordList.Parts(whom, what, does));
    }

    /// <summary>Shows a text above a unit. Several texts appear one after the other, and the same one is not repeated.</summary>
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
