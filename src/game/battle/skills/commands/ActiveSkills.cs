using static MainSkillActionType;
using static MianSkillCheckResult;

/// <summary>The kinds of skills that the player uses by command.</summary>
enum MainSkillActionType
{
    MainSkillActionType_none = -1,
    MainSkillActionType_attack = 0,
    MainSkillActionType_recovery = 1,
    MainSkillActionType_extraMove = 2,
    MainSkillActionType_changeAttribute = 3,
    MainSkillActionType_product = 4,
    MainSkillActionType_addGameRes = 5,
}

/// <summary>The reasons why a skill cannot begin. <see cref="SkillManager.getMianSkillErrorMessage"/> has the messages for them.</summary>
enum MianSkillCheckResult
{
    MianSkillCheckResult_success = 0,
    MianSkillCheckResult_failedAsUesd = 1,
    MianSkillCheckResult_failedAsHPLimit = 2,
    MianSkillCheckResult_failedAsNonePerformer = 5,
    MianSkillCheckResult_failedAsNoneEnemy = 6,
    MianSkillCheckResult_failedAsStrategyUesd = 7,
    MianSkillCheckResult_failedAsNoneTile = 8,
    MianSkillCheckResult_failedAsFullRes = 9,
    MianSkillCheckResult_failedAsInCd = 10,
    MianSkillCheckResult_Attacked = 11,
    MianSkillCheckResult_Moved = 12,
    MianSkillCheckResult_NoRightOfAction = 13,
    MianSkillCheckResult_NobodyHurt = 14,
}

/// <summary>The skills that the player uses by command.</summary>
sealed class ActiveSkills
{
    const int Once = 1, AfterRest = 2;

    /// <summary>The unit and skill of a forced march that the player has chosen but not begun. The next move uses it up.</summary>
    (PiecesLogic Unit, SkillConfig Skill)? prepared;

    /// <summary>The unit and skill of the last forced march, as long as the player can take it back.</summary>
    (PiecesLogic Unit, SkillConfig Skill)? done;

    /// <summary>The skills that the player can use with this unit, and their levels.</summary>
    public static IEnumerable<(SkillConfig Skill, int Level)> Of(PiecesLogic unit)
    {
        if (unit.IsAi() || unit.hasFunction(Pfunction.Pfunction_cannotUseActiveSkill)) yield break;
        var (skills, levels) = (unit.getGeneralSkillIds(), unit.getGeneralSkillLevels());
        var all = skills.Select((id, i) => (id, levels.ElementAtOrDefault(i))).Concat(HeldSkills.TrainedSkillsOf(unit)).Concat((unit.getbaseTroopSKillList() ?? []).Select(static id => (id, 0)));
        foreach (var (id, level) in all)
            if (GameConfigData.mSkillConfig.TryGetValue(id, out var skill) && skill.m_useCondition is not (-1 or 0) && skill.canPiecesUseAble(unit.getPieceType())
                && (skill.mNeedAction < 0 || !(unit.IsMoved && unit.IsAttacked))) yield return (skill, level);
    }

    /// <summary>True when a skill that was used in an earlier round still has an effect.</summary>
    public static bool Works(PiecesLogic unit, SkillConfig skill)
    {
        var level = unit.GeneralIdx >= 0 && GeneralManager.Instance.getGeneralById(unit.GeneralIdx) is { } general ? general.getSkillLevelBySkillId(skill.m_id) : 0;
        var since = unit.mBoardLogic.RoundCount - unit.mPiecesData.getMianSkillUsedTurn(skill.m_id) - 1;
        return skill.m_frameList.Any(frame => frame.m_turn is { Count: > 0 } turns && since < (turns.Count == 1 ? turns[0] : turns.ElementAtOrDefault(level)));
    }

    /// <summary>True when the unit's skill is recorded as still working since an earlier use.</summary>
    public static bool IsInForce(PiecesLogic unit, int skill) =>
        SkillManager.Instance is { } engine && engine.Record.mCurUsedMianSkill.TryGetValue(unit.m_guid, out var skills) && skills.Contains(skill);

    /// <summary>The kind of unit that an effect creates.</summary>
    public static int KindOf(in HeldEffect effect) =>
        effect.Whole("unitID", Global.invalid) + (effect.Frame.m_conditionValueUp?.TryGetValue("unitID", out var step) == true ? step.Int * effect.Level : 0);

    /// <summary>
    /// The reason why a skill cannot be used any more in this turn: it needs a move or an attack that the unit has already used. Null if it can.
    /// </summary>
    public static MianSkillCheckResult? TooLate(PiecesLogic unit, SkillConfig skill) => (MainSkillActionType)skill.mActionType switch
    {
        MainSkillActionType_extraMove or MainSkillActionType_attack when unit.IsAttacked => MianSkillCheckResult_Attacked,
        // An attack mostly ends the unit's march, too, so it is the reason that the player reads.
        MainSkillActionType_extraMove when unit.IsMoved => MianSkillCheckResult_Moved,
        _ => null,
    };

    /// <summary>Only asks whether the skill can be used now, and returns the reason if not. It also marks the targets of an attack.</summary>
    public MianSkillCheckResult readyUseMainSkill(PiecesLogic unit, SkillConfig skill)
    {
        var (record, type) = (unit.mPiecesData, (MainSkillActionType)skill.mActionType);
        if (record.isMianSkillUsed(skill.m_id))
        {
            if (skill.m_useCondition == AfterRest && unit.mBoardLogic.RoundCount - record.getMianSkillUsedTurn(skill.m_id) < skill.m_coolDown) return MianSkillCheckResult_failedAsInCd;
            if (skill.m_useCondition == Once) return MianSkillCheckResult_failedAsUesd;
        }
        if (TooLate(unit, skill) is { } late) return late;
        if (type == MainSkillActionType_attack)
        {
            var targets = TargetsOf(unit, skill);
            unit.showAttackAblePath();
            if (targets.Count == 0) return MianSkillCheckResult_failedAsNoneEnemy;
        }
        if (type == MainSkillActionType_product && IsPlaceChosen(skill) && PlacesFor(unit, new(skill.m_frameList[0], 0, 0)).Count == 0) return MianSkillCheckResult_failedAsNoneTile;
        if (skill.mNeedAction >= 0 && unit.IsMoved && unit.IsAttacked) return MianSkillCheckResult_NoRightOfAction;
        // The skill would use up the turn and heal no unit.
        if (type == MainSkillActionType_recovery && !skill.m_frameList.Any(ReachesWounded)) return MianSkillCheckResult_NobodyHurt;
        return MianSkillCheckResult_success;

        bool ReachesWounded(SkillFramConfig frame) => SkillTargets.getSkillTarget(unit, frame, null).Exists(static friend => friend.getCurHp() < friend.getMaxHp());
    }

    /// <param name="show">Shows that the skill begins, and then calls the action that it gets.</param>
    public MianSkillCheckResult Begin(PiecesLogic unit, SkillConfig skill, int level, Action<PiecesLogic, SkillConfig, Action?>? show)
    {
        if (readyUseMainSkill(unit, skill) is not MianSkillCheckResult_success and var refusal) return refusal;
        var (type, board) = ((MainSkillActionType)skill.mActionType, unit.mBoardLogic);
        if (type != MainSkillActionType_attack) show?.Invoke(unit, skill, null);
        switch (type)
        {
            case MainSkillActionType_attack:
                unit.showFlagsTiles(TargetsOf(unit, skill), ConstantData.m_attackFlag, (chooser, tile) =>
                {
                    chooser.clearFlagList();
                    if (tile.getAttackAblePieces(chooser) is not { } target) return;
                    if (show != null) show(chooser, skill, () => Strike(chooser, target, skill, level));
                    else Strike(chooser, target, skill, level);
                });
                unit.CommandedBlow = skill.m_frameList.FirstOrDefault(IsBlow) is { } blow ? new HeldEffect(blow, level, 0).DamageRate : null;
                board.RashBlow.Forget();
                break;
            case MainSkillActionType_recovery or MainSkillActionType_changeAttribute:
                Apply(unit, skill, level, null);
                Spend(unit, skill);
                board.reselectCurrentTile();
                break;
            case MainSkillActionType_extraMove:
                // Choosing the skill a second time does not make the march longer.
                if (prepared?.Unit == unit) break;
                var effect = new HeldEffect(skill.m_frameList[0], level, 0);
                unit.mSkillMoveDistance = effect.Whole("valueNum") + unit.getMoveDistance();
                unit.unSelected(unit.mBoardTileLogic);
                unit.selected(unit.mBoardTileLogic!, false);
                prepared = (unit, skill);
                break;
            case MainSkillActionType_product when IsPlaceChosen(skill):
                var product = new HeldEffect(skill.m_frameList[0], level, 0);
                unit.showFlagsTiles(PlacesFor(unit, product), ConstantData.m_bujiFlag, (chooser, tile) =>
                {
                    chooser.clearFlagList();
                    if (board.BuildPieces(KindOf(product), chooser.CountryIdx, chooser.PlayerId, tile, Global.invalid) == null) return;
                    Spend(chooser, skill);
                    board.reselectCurrentTile();
                });
                break;
            case MainSkillActionType_product or MainSkillActionType_addGameRes:
                Apply(unit, skill, level, null);
                Spend(unit, skill);
                if (skill.m_frameList.Any(static frame => frame.m_turn?.Any(static turns => turns > 0) == true)) PutInForce(unit, skill);
                board.reselectCurrentTile();
                break;
        }
        unit.Sight.MayHaveChanged();
        return MianSkillCheckResult_success;
    }

    /// <summary>Cancels a skill that was chosen but not used, because another unit is selected.</summary>
    public void MainSkillUnSelect()
    {
        if (prepared is { } waiting && waiting.Unit.State != pieces_state.move) waiting.Unit.mSkillMoveDistance = 0;
        prepared = null;
    }

    /// <summary>Cancels a forced march that the unit has not begun, because it strikes instead. It can march so in a later turn.</summary>
    public void OnStriking(PiecesLogic unit)
    {
        if (prepared?.Unit == unit) MainSkillUnSelect();
    }

    /// <summary>Ends a forced march after the move: the unit cannot attack in this turn any more.</summary>
    public void OnMoved(PiecesLogic unit)
    {
        done = null;
        if (prepared is not { } march || march.Unit != unit) return;
        (prepared, done) = (null, prepared);
        unit.mPiecesData.addUsedMainSkill(march.Skill.m_id, unit.mBoardLogic.RoundCount);
        unit.IsAttacked = true;
    }

    /// <summary>Lets the unit use its forced march again after the player has taken the move back.</summary>
    public void OnMovedBack(PiecesLogic unit)
    {
        if (done is not { } march || march.Unit != unit) return;
        unit.mPiecesData.removeUsedMianSkill(march.Skill.m_id);
        (prepared, done) = (done, null);
    }

    /// <summary>Carries out all effects of a skill whose conditions are met.</summary>
    public static void Apply(PiecesLogic unit, SkillConfig skill, int level, PiecesLogic? other)
    {
        foreach (var frame in skill.m_frameList) Apply(unit, new(frame, level, 0), other);
        unit.mBoardLogic.followUps.GoOn(null);
    }

    static void Apply(PiecesLogic unit, HeldEffect effect, PiecesLogic? other)
    {
        if (SkillManager.Instance is { } engine && Situations.isSkillTriggerCmpt(effect.Frame, unit, other, effect.Level, Fight.None) is >= 0 and var more)
            engine.handleSkillData(more, effect, unit, SkillTargets.getSkillTarget(unit, effect.Frame, other));
    }

    /// <summary>Carries out a skill with an attack. Its other effects on the target follow after the attack.</summary>
    void Strike(PiecesLogic unit, PiecesLogic target, SkillConfig skill, int level)
    {
        var board = unit.mBoardLogic;
        unit.curMainSKillDic[skill.m_id] = level;
        HeldSkills.Forget(unit);
        foreach (var frame in skill.m_frameList.OrderByDescending(IsBlow))
            if (IsBlow(frame)) Apply(unit, new(frame, level, 0), target);
            else board.followUps.Add(() =>
            {
                if (target.State != pieces_state.die) Apply(unit, new(frame, level, 0), target);
                return false;
            });
        board.followUps.Add(() =>
        {
            Spend(unit, skill);
            return false;
        });
        board.followUps.GoOn(null);
    }

    static bool IsBlow(SkillFramConfig frame) => frame.m_effectId == (int)Effect_AtionTrigger.Effect_AtionTrigger_Attack;

    static void Spend(PiecesLogic unit, SkillConfig skill)
    {
        unit.mPiecesData.addUsedMainSkill(skill.m_id, unit.mBoardLogic.RoundCount);
        if (skill.mNeedAction == 1) unit.IsMoved = unit.IsAttacked = true;
        // The move can no longer be taken back, because that would also return the turn that the skill has used up.
        unit.CanMoveBack = false;
        unit.mBoardLogic.LastMove.Keep();
        unit.ShowThatItCanAct();
    }

    static void PutInForce(PiecesLogic unit, SkillConfig skill)
    {
        var working = SkillManager.Instance!.Record.mCurUsedMianSkill;
        if (!working.TryGetValue(unit.m_guid, out var skills)) working.Add(unit.m_guid, skills = []);
        if (!skills.Contains(skill.m_id)) skills.Add(skill.m_id);
        HeldSkills.Forget(unit);
    }

    static List<BoardTileLogic> TargetsOf(PiecesLogic unit, SkillConfig skill) =>
        unit.getAttackAbleList(true).FindAll(tile => tile.getAttackAblePieces(unit) is { } target && SkillTargets.IsMeant(skill.m_frameList[0], target));

    static bool IsPlaceChosen(SkillConfig skill) => skill.m_frameList is [{ m_targetCondition: (int)TargetCondition.TargetCondition_playerChoose }, ..];

    static List<BoardTileLogic> PlacesFor(PiecesLogic unit, in HeldEffect product)
    {
        var around = new List<BoardTileLogic>();
        unit.getSurrodTile(around);
        return GameConfigData.mPiecesConfig.TryGetValue(KindOf(product), out var row) ? around.FindAll(tile => tile.canBulidByEvent(row)) : [];
    }
}
