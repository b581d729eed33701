/*
 * Carries out effects on their targets and reports whether they did anything. Do sends each living
 * target to Give, which strengthens the blow now beginning, or to Act, which picks a helper by the
 * effect's id. Give works only while SkillManager.Now holds a fight in which the unit deals the
 * blow. ActAgain does its work later, through the board's followUps, while the other helpers act
 * at once. Chances are rolled with the dice of World.Current.
 */
using static Effect_AtionTrigger;

/// <summary>Carries out the effects of skills.</summary>
static class SkillDeeds
{
    /// <summary>
    /// A rate from here on succeeds without a roll of the dice.
    /// </summary>
    const int Certain = 100;

    /// <param name="more">How often the effect counts beyond the first time.</param>
    /// <returns>True when the effect has changed anything.</returns>
    public static bool Do(int more, in HeldEffect deed, PiecesLogic user, List<PiecesLogic> targets)
    {
        var done = false;
        foreach (var target in targets)
        {
            // The state is checked just before each target's turn, so a unit that died while
            // earlier targets were handled is left out.
            if (target.State == pieces_state.die) continue;
            // The operator |= evaluates its right side even when done is already true. A
            // short-circuiting || would skip the targets after the first success.
            done |= (EffectType)deed.Frame.m_effectType switch
            {
                EffectType.EffectType_function => Give(deed, target),
                EffectType.EffectType_triggerAction => Act(more, deed, user, target),
                _ => false,
            };
        }
        return done;
    }

    static bool Act(int more, in HeldEffect deed, PiecesLogic user, PiecesLogic target)
    {
        switch ((Effect_AtionTrigger)deed.Frame.m_effectId)
        {
            case Effect_AtionTrigger_Attack:
                // Reach is checked first, so a unit out of reach is not struck. Only this kind of
                // strike may be answered, and it is marked as a reaction only if the skill is not
                // used by command.
                return user.Reaches(target) && FollowUps.Strike(user, target, deed.DamageRate, mayAnswer: true, isReaction: deed.Skill.m_useCondition == Global.invalid);
            case Effect_AtionTrigger_supportFightback:
                return user.Reaches(target) && FollowUps.Strike(user, target, deed.DamageRate, mayAnswer: false);
            case Effect_AtionTrigger_helpAtk:
                // A unit that has attacked in this turn cannot join another attack.
                return !user.IsAttacked && user.Reaches(target) && FollowUps.Strike(user, target, deed.DamageRate, mayAnswer: false);
            case Effect_AtionTrigger_product:
                // Without a "rate" the default of 1000 makes success certain.
                return Passes(deed.Whole("rate", 1000)) && Produce(deed, target);
            case Effect_ActionTrigger_AddResources:
                return !target.IsAi() && AddResources(deed, target.mBoardLogic);
            case Effect_ActionTrigger_AddAnotherAttack or Effect_ActionTrigger_AddAnotherMove:
                return ActAgain(deed, user);
            case Effect_AtionTrigger_AddBuff:
                return AddBuff(deed, user, target);
            case Effect_ActionTrigger_RemoveBuff:
                return RemoveBuff(deed, target);
            case Effect_ActionTrigger_RecoverHp:
                return Heal(more, deed, target);
            case Effect_ActionTrigger_ChangeMorale:
                // With "valueType" 1 the number is a fraction of the highest morale: 0.5 of a
                // limit of 100 gives 50. Otherwise it is the amount itself.
                var morale = deed.getEffectParamValue("valueNum") * (deed.Whole("valueType") == 1 ? Global.GetScatterParamWhole(ScatterParamType.max_morale_limit) : 1);
                var before = target.getShiqi();
                target.addShiqi(Global.Whole(morale), false);
                // Morale is compared with its earlier value, so a call that leaves it as it was
                // does not count as a change.
                return target.getShiqi() != before;
            default:
                return false;
        }
    }

    /// <summary>True with this chance in percent.</summary>
    static bool Passes(int chance) => chance >= Certain || World.Current.Dice.Below(1, 100) < chance;

    /// <summary>Lets a unit strike twice, or also hit those beside its target, in the blow that begins now.</summary>
    static bool Give(in HeldEffect deed, PiecesLogic unit)
    {
        // Moment.Fight holds units only just before a strike or an answer, so at other events this
        // ends here.
        if (SkillManager.Now?.Fight is not { } fight || fight.Dealer.Unit != unit) return false;
        var function = (Pfunction)deed.Frame.m_effectId;
        switch (function)
        {
            case Pfunction.Pfunction_canSecondAttack:
                // A second strike is given only for a strike, not for an answer, and not to a unit
                // that already has the function or carries the mark. Splash below has no such
                // limits.
                if (fight.Phase != BlowPhase.Strike || unit.hasFunction(function) || unit.getCustomDataByKey(PiecesExtendFuncBehavior.SecondAttackMark, false)) return false;
                if (deed.Has("rate") && World.Current.Dice.Below(1, 100) > deed.Whole("rate")) return false;
                unit.Bonuses.StrikeTwice(deed.DamageRate);
                break;
            case Pfunction.Pfunction_canSputterAttack:
                unit.Bonuses.SplashWith(deed.getEffectParamValue("damagePercent"));
                break;
            default:
                return false;
        }
        // The bonus set above holds the numbers, and the function is added beside it. Both belong
        // together, so a new case needs both.
        unit.addDynamicFunction(function);
        return true;
    }

    static bool AddBuff(in HeldEffect deed, PiecesLogic user, PiecesLogic unit)
    {
        if (GameConfigData.mBuffConfig.GetValueOrDefault(deed.Whole("buffID", Global.invalid)) is not { } buff) return false;
        // A unit that cannot have the buff is turned away before the dice are rolled. A missing
        // "rate" counts as 0 here, unlike the default for producing units.
        var canHaveIt = PiecesExtendFuncBehavior.dealCanNotPositiveDown(unit, buff);
        if (!canHaveIt || !Passes(deed.Whole("rate"))) return false;
        var turns = deed.getEffectParamValue("turn", Global.invalid);
        // During its own turn, a unit gets half a turn more. So a buff lasts as many whole turns as one from another player's turn.
        if (deed.Skill.m_useCondition == Global.invalid && unit.PlayerId == unit.mBoardLogic.CurRoundPlayerId) turns += BuffLogic.HalfTurn;
        unit.bufflogic.AddBuff(buff, deed.Level, turns, deed.Skill.m_id);
        // The key is the unit and the buff, so a later giver of the same buff replaces the earlier
        // one.
        if (SkillManager.Instance is { } engine) engine.Record.Givers[(unit.m_guid, buff.Id)] = user.m_guid;
        unit.bufflogic.HandleBuff(unit);
        return true;
    }

    static bool RemoveBuff(in HeldEffect deed, PiecesLogic unit)
    {
        // These are the values of "removeType" in the configuration, so they must keep their
        // numbers. Type 3 without a "buffId" falls through to the warning.
        const int all = 0, bad = 1, good = 2, one = 3;
        var buffs = unit.bufflogic;
        switch (deed.Whole("removeType", Global.invalid))
        {
            case all: buffs.buffDic.Clear(); break;
            case bad: buffs.RemoveAllDeBuff(); break;
            case good: buffs.RemoveAllBuff(); break;
            case one when deed.Has("buffId"): buffs.RemoveBuffAtId(deed.Whole("buffId")); break;
            default: return Misses(deed, nameof(Effect_ActionTrigger_RemoveBuff));
        }
        buffs.HandleBuff(unit);
        return true;
    }

    static bool Heal(int more, in HeldEffect deed, PiecesLogic unit)
    {
        // Healing does not bring back a unit that has no strength left.
        if (unit.getCurHp() <= 0) return false;
        if (!deed.Has("valueNum") || !deed.Has("valueType")) return Misses(deed, nameof(Effect_ActionTrigger_RecoverHp));
        var before = unit.getCurHp();
        var amount = deed.getEffectParamValue("valueNum");
        // The loop runs more + 1 times. With "valueType" 1 the amount is a fraction of full
        // strength: 0.1 of 50 heals 5 each time, so a more of 2 calls addHp three times with 5.
        for (; more >= 0; more--) unit.addHp(deed.Whole("valueType") == 1 ? Global.Whole(unit.getMaxHp() * amount) : amount);
        return unit.getCurHp() > before;
    }

    static bool Produce(in HeldEffect deed, PiecesLogic unit)
    {
        // For such a skill, the player chooses the tile himself.
        if (deed.Skill.m_useCondition != Global.invalid && deed.Frame.m_targetCondition == (int)TargetCondition.TargetCondition_playerChoose) return false;
        var kind = ActiveSkills.KindOf(deed);
        if (!GameConfigData.mPiecesConfig.TryGetValue(kind, out var row)) return false;
        var around = new List<BoardTileLogic>();
        unit.getSurrodTile(around);
        // Of the tiles around that can take the new unit, the last in the list is used. The result
        // is false if there is none or if BuildPieces returns null.
        return around.FindLast(tile => tile.canBulidByEvent(row)) is { } place && unit.mBoardLogic.BuildPieces(kind, unit.CountryIdx, unit.PlayerId, place, Global.invalid) != null;
    }

    static bool AddResources(in HeldEffect deed, BoardLogic board)
    {
        // The copy lets the local function Amount read the effect, since it cannot capture an "in"
        // parameter.
        var effect = deed;
        // With "valueType" 1 the numbers are percentages of the stock, not fractions as in Heal: a
        // "goldNum" of 5 with 200 in stock adds 10.
        var ofStock = deed.Whole("valueType") == 1;
        // The amounts are worked out before anything is added, so percentages refer to the stock
        // as it was. Note that "oilNum" goes to wood.
        var (funds, wood, steel) = (Amount("goldNum", materials.materials_qian), Amount("oilNum", materials.materials_wood), Amount("steelNum", materials.materials_steel));
        if ((funds, wood, steel) == (0, 0, 0)) return false;
        board.addMaterial(funds, wood, steel);
        return true;

        int Amount(string key, materials material) => Global.Whole(ofStock ? board.getMaterialNum(material) * effect.getEffectParamValue(key) / 100 : effect.getEffectParamValue(key));
    }

    /// <summary>Lets the player's unit act once more in his turn.</summary>
    static bool ActAgain(in HeldEffect deed, PiecesLogic unit)
    {
        var (board, skill, effect) = (unit.mBoardLogic, deed.Skill.m_id, deed.Frame.m_effectId);
        if (unit.IsAi() || board.IsComputersTurn || board.CurRoundPlayerId != unit.PlayerId) return false;
        // Uses are counted for each unit, skill and effect together. With a "triggerCount" of 2,
        // counts of 0 and 1 pass and 2 is refused.
        if (board.mBoardData.GetTriggerCount(unit.m_guid, skill, effect) >= deed.Whole("triggerCount", 1)) return false;
        // The use is counted now, not when the follow-up runs, so another trigger before then
        // already finds it.
        board.mBoardData.AddTriggerCount(unit.m_guid, skill, effect);
        // These values are taken out here because the lambda below cannot capture deed. A rate of
        // -1 stands for a missing "damageRate", where DamageRate itself would give 1.
        var (strikes, rate) = (effect == (int)Effect_ActionTrigger_AddAnotherAttack, deed.Has("damageRate") ? deed.DamageRate : -1);
        // This has to wait until the present fight is over, because its end would mark the unit as done again.
        board.followUps.Add(() =>
        {
            // The unit may have died or left its tile between the trigger and this call.
            if (unit.State == pieces_state.die || unit.mBoardTileLogic == null) return false;
            if (strikes)
            {
                // Only the flag for the granted action is cleared, so another attack does not also
                // allow another move.
                unit.IsAttacked = false;
                unit.Bonuses.StrikeAgain(rate);
            }
            else unit.IsMoved = false;
            unit.ShowThatItCanAct();
            return false;
        });
        // True means that the action has been granted and queued, not that the unit can already
        // act.
        return true;
    }

    static bool Misses(in HeldEffect deed, string what)
    {
        // The result is false in all cases, so a caller can log the bad configuration and leave in
        // one statement.
        World.Current.Log.Warning($"{what}参数配置错误 {deed.Skill.m_id}");
        return false;
    }
}
