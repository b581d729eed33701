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

    /// <summary>Shows a buff that a script gives to one or more units, in one text for all of them.</summary>
    public static void Show(IReadOnlyList<PiecesLogic> units, Buff buff) => Tell(units, -buff.Id, buff.IsBad, buff.Name, BuffWords.Of(buff));

    /// <summary>Shows a change of morale that a script causes for one or more units, in one text for all of them.</summary>
    public static void ShowMorale(IReadOnlyList<PiecesLogic> units, int change) =>
        Tell(units, MoraleSign, change < 0, $"{Msg.getMsgByKey("key_morale")} {change.ToString("+0;-0;0", CultureInfo.InvariantCulture)}", "");

    /// <summary>
    /// Shows a text above a single unit. If there are several units, or if the player does not see all of it, a message says whose they are: above one of many
    /// the text would seem to be about that unit alone, and cover others.
    /// </summary>
    static void Tell(IReadOnlyList<PiecesLogic> units, int sign, bool isBad, string what, string does)
    {
        var unit = units[0];
        if (units.Count == 1 && unit.mBoardLogic.View.IsWhole(unit.Place.Position))
        {
            Show(unit, sign, isBad ? harming : protecting, earliest: 0, does.Length > 0 ? what + "\n" + does : what, picture: "");
            return;
        }
        var whose = units.Count == 1 ? Parties.FullNameOf(unit) : $"{WordList.Names(units.Select(Parties.OwnerOf))} {NumberText.Times(units.Count)}";
        unit.mBoardLogic.mGameUI?.TellOfTroops(WordList.Parts(whose, what, does));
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
