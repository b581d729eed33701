using static PEvent;

/// <summary>
/// The skills of the running battle. They react to the events of units and change the values in their formulas. The folder "engine" holds what skills
/// do and to which units, "commands" the skills that the player uses himself, and "buffs" the lasting effects.
/// </summary>
public sealed class SkillManager
{
    /// <summary>The chance of a critical hit that a skill gives when it makes all of them certain.</summary>
    internal const int CriticalForSure = 100000;

    const int NobodyKnowsIt = (int)MianSkillCheckResult.MianSkillCheckResult_failedAsNonePerformer;

    static SkillManager? mInstance;

    readonly BoardLogic board;

    /// <summary>The units whose skills are being carried out now. Events that these skills cause do not start them again.</summary>
    readonly HashSet<PiecesLogic> mCurHandleSkillPieces = [];

    /// <summary>The units with skills that react to fights of friends nearby or to new friends, by unit id.</summary>
    readonly SortedList<int, PiecesLogic> watchful = [];

    Moment? now;
    int mCurRoundPlayer = Global.invalid;

    SkillManager(BoardLogic board) => this.board = board;

    /// <summary>The skills of the running battle; null without a battle.</summary>
    public static SkillManager? Instance => mInstance;

    /// <summary>True when this battle's strategy skill has been used.</summary>
    [Outside] public static bool IsStrategySkillUsed => mInstance?.Record.IsStrategySkillUsed == true;

    /// <summary>Raised when a skill takes effect, so that the screen can show it.</summary>
    public event Action<SkillFired>? Fired;

    /// <summary>The event that skills react to now. If one event causes another, it is the later one. Null outside of events.</summary>
    internal static Moment? Now => mInstance?.now;

    internal Auras Auras { get; } = new();

    readonly ActiveSkills commands = new();

    /// <summary>The part of the skills' state that is saved with the battle.</summary>
    internal SkillRecord Record => board.mBoardData.mSkills;

    public static void init(BoardLogic board)
    {
        var engine = mInstance = new(board);
        for (var kind = 0; kind < (int)FormulaType.Formula_max; kind++) PiecesLogic.addFormulaInterface((FormulaType)kind, engine.piecesAttributeValue);
        BuffLogic.init();
        PiecesEventManager.addListener(engine.onPiecesEvent);
        engine.Fired += SkillSigns.Show;
    }

    /// <summary>Called when the units of the battle exist.</summary>
    public static void onGameStart()
    {
        if (mInstance is { board: { isfirstTrunLoadFromFile: false } board }) GlobalBuffManager.AddRank(board.Start);
    }

    public static void OnDestroy()
    {
        if (mInstance is { } engine) PiecesEventManager.removeListener(engine.onPiecesEvent);
        Reset();
    }

    /// <summary>The skills that the player can use with this unit by a command, and below their levels in the same order.</summary>
    public static List<SkillConfig> getMainSkillList(PiecesLogic unit) => [.. ActiveSkills.Of(unit).Select(static offer => offer.Skill)];
    public static List<int> getMainSkillLevelList(PiecesLogic unit) => [.. ActiveSkills.Of(unit).Select(static offer => offer.Level)];

    /// <summary>Only asks whether a skill can be used now: 0 if it can, otherwise the number of the reason.</summary>
    [Outside] public static int readyUseMainSkill(PiecesLogic unit, SkillConfig skill) => mInstance is { } engine ? (int)engine.commands.readyUseMainSkill(unit, skill) : NobodyKnowsIt;

    /// <summary>Begins a skill that the player has chosen.</summary>
    /// <param name="start">Shows that the skill begins, and then calls the action that it gets.</param>
    /// <returns>0 if the skill has begun, otherwise the number of the reason why not.</returns>
    public static int handlerMainSkillSelected(PiecesLogic unit, SkillConfig skill, int level, Action<PiecesLogic, SkillConfig, Action?>? start) =>
        mInstance is { } engine ? (int)engine.commands.Begin(unit, skill, level, start) : NobodyKnowsIt;

    /// <summary>The message for the player when a skill cannot begin.</summary>
    public static string getMianSkillErrorMessage(int code) => code switch
    {
        1 => Msg.getMsgByKey("key_mianskill_err_used"),
        2 => Msg.getMsgByKey("key_mianskill_err_hplimit"),
        NobodyKnowsIt => Msg.getMsgByKey("key_mianskill_err_noneUser"),
        6 => Msg.getMsgByKey("key_mianskill_err_noEnemy"),
        7 => Msg.getMsgByKey("key_mianskill_err_usedStrategy"),
        8 => Msg.getMsgByKey("key_mianskill_err_noneTile"),
        9 => Msg.getMsgByKey("key_mianskill_err_resfull"),
        10 => Msg.getMsgByKey("key_mianskill_err_incd"),
        11 => Msg.getMsgByKey("key_mianskill_err_attacked"),
        12 => Msg.getMsgByKey("key_mianskill_err_moved"),
        14 => Msg.getMsgByKey("key_mianskill_err_nobodyHurt"),
        _ => "",
    };

    /// <summary>Cancels the skill that was chosen but not used yet.</summary>
    public static void MainSkillUnSelect() => mInstance?.commands.MainSkillUnSelect();

    /// <summary>Called when the player takes a move back. A skill that this move had used up can be used again.</summary>
    internal static void onPiecesMoveBack(PiecesLogic unit)
    {
        if (mInstance is not { } engine) return;
        engine.commands.OnMovedBack(unit);
        engine.Auras.Refresh();
    }

    /// <summary>
    /// Lets a legion use the skill of its general. This method does not check whether the legion has used it before; the battle's record knows that.
    /// </summary>
    public static void HandlerLegionSKill(PiecesLogic unit)
    {
        const int ofLegion = 0;
        var (skills, levels) = (unit.getGeneralSkillIds(), unit.getGeneralSkillLevels());
        var place = Array.FindLastIndex(skills, static id => GameConfigData.mSkillConfig.GetValueOrDefault(id) is { m_useCondition: ofLegion });
        if (place < 0) World.Current.Log.Warning("将领技能配置有问题");
        else ActiveSkills.Apply(unit, GameConfigData.mSkillConfig[skills[place]], levels.ElementAtOrDefault(place), null);
        unit.mBoardLogic.LastMove.Keep();
        unit.mBoardLogic.reselectCurrentTile();
    }

    /// <summary>The units that belong to a legion of this player.</summary>
    public static List<PiecesLogic> getSelfLegionTroop(int playerId, int legionId) => PieceManager.mInstance?.getPiecesByPlayerId(playerId).FindAll(unit => unit.LegionId == legionId) ?? [];

    /// <summary>The unit that gave this buff to another one; null if it is gone.</summary>
    internal PiecesLogic? GiverOf(PiecesLogic unit, Buff buff) =>
        Record.Givers.TryGetValue((unit.m_guid, buff.Id), out var giver) ? PieceManager.mInstance?.getPieceLogicByGuid(giver) : null;

    /// <summary>What all skills together add to one value of a unit.</summary>
    public float piecesAttributeValue(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float current, in Fight fight)
    {
        switch (kind)
        {
            case FormulaType.Formula_maxHpPecent:
                return 1;
            case FormulaType.Formula_CriticalRate:
                return CriticalRate(unit, other, fight);
            case FormulaType.Formula_defPecent:
                return (HeldSkills.Of(unit).Sum(kind, unit, other, fight) + (other != null ? HeldSkills.Of(other).SumAgainst(kind, other, unit, fight) : 0)) / 100;
        }
        if (SkillEffect.Of(kind) is not { } effect) return 0;
        var sum = HeldSkills.Of(unit).Sum(kind, unit, other, fight);
        // The damage is multiplied by this value, so without any skill it must be 1.
        return kind == FormulaType.Formula_damagemole ? (sum + 100) / 100 : effect.IsPercent ? sum / 100 : sum;
    }

    /// <summary>The chance of a critical hit that skills add. Some skills make every hit critical, and others forbid critical hits.</summary>
    static float CriticalRate(PiecesLogic unit, PiecesLogic? other, in Fight fight)
    {
        const int never = -1000;
        var own = HeldSkills.Of(unit);
        if (other != null)
        {
            var isForbidden = HeldSkills.Of(other).Gives(Effect_Function.E_Function_UnCrite, toEnemy: false, other, unit, fight)
                || own.Gives(Effect_Function.E_Function_UnCrite, toEnemy: true, unit, other, fight)
                || mInstance?.Auras.Gives(Effect_Function.E_Function_UnCrite, other, unit, fight) == true;
            if (isForbidden) return never;
        }
        return own.Gives(Effect_Function.E_Function_absolutelyCrite, toEnemy: false, unit, other, fight) ? CriticalForSure : own.Sum(FormulaType.Formula_CriticalRate, unit, other, fight);
    }

    void onPiecesEvent(PEvent e, DataBundle values)
    {
        var moment = Moment.Of(e, values);
        var around = now;
        now = moment;
        try
        {
            Handle(moment, values);
            // During a fight, what skills have brought about waits for its end.
            if (around == null && !board.IsFighting) board.followUps.GoOn(null);
        }
        finally
        {
            now = around;
        }
    }

    void Handle(in Moment moment, DataBundle values)
    {
        var (actor, other) = (moment.Actor, moment.Other);
        switch (moment.Event)
        {
            case PEvent_readyMove or PEvent_readyAttack or PEvent_readyAttackTaregt or PEvent_PiecesDodge:
                if (moment.Event == PEvent_readyAttack && actor != null) commands.OnStriking(actor);
                handlePiecesSkill(actor, other);
                handlePiecesSkill(other, actor);
                break;
            case PEvent_AttackTaregtEnd or PEvent_attackReadyFightBack or PEvent_attackFightBackEnd:
                handlePiecesSkill(other, actor);
                handlePiecesSkill(actor, other);
                break;
            case PEvent_attackEnd:
                handlePiecesSkill(other, actor);
                handlePiecesSkill(actor, other);
                LetOthersReact(actor, other);
                actor?.Bonuses.FightIsOver();
                other?.Bonuses.FightIsOver();
                break;
            case PEvent_moveEnd or PEvent_occupy:
                Auras.Refresh();
                handlePiecesSkill(actor, other);
                if (moment.Event == PEvent_moveEnd && actor != null) commands.OnMoved(actor);
                break;
            case PEvent_piecesDie:
                if (other != null) Leave(other);
                handlePiecesSkill(actor, other);
                Auras.Refresh();
                break;
            case PEvent_PiecesRemove or PEvent_PiecesLoad:
                if (actor != null) Leave(actor);
                Auras.Refresh();
                break;
            case PEvent_PiecesStart or PEvent_PiecesUnload or PEvent_AddGeneral:
                if (actor != null) Arrive(actor, isNew: moment.Event == PEvent_PiecesStart);
                break;
            case PEvent_SeaLandChange:
                if (other != null) Leave(other);
                if (actor != null) Arrive(actor, isNew: false);
                break;
            case PEvent_hurt or PEvent_AddBuff or PEvent_AttributeChanged:
                handlePiecesSkill(actor, null);
                break;
            case PEvent_TurnStart when actor != null:
                BeginTurn(actor, !values.haskey(EventKey.BringsIncome) || values.getValue(EventKey.BringsIncome, true));
                break;
            case PEvent_TurnEnd when actor != null:
                EndTurn(actor);
                break;
        }
    }

    /// <summary>Carries out the skills of a unit that react to the present event.</summary>
    /// <param name="other">The unit on the other side of the event, such as the target; null if there is none.</param>
    internal void handlePiecesSkill(PiecesLogic? unit, PiecesLogic? other, effectTrigger? only = null)
    {
        if (unit == null || unit.State == pieces_state.die || now is not { } moment) return;
        if (only == null) GivenFunctions.Refresh(unit);
        if (HeldSkills.Of(unit).Deeds is not { Count: > 0 } deeds || !mCurHandleSkillPieces.Add(unit)) return;
        try
        {
            foreach (var deed in deeds)
            {
                if (only is { } wanted && !deed.Frame.hasTrigger(wanted) || !moment.Brings(deed.Frame, unit)) continue;
                if (Situations.isSkillTriggerCmpt(deed.Frame, unit, other, deed.Level, moment.Fight) is >= 0 and var more)
                    handleSkillData(more, deed, unit, SkillTargets.getSkillTarget(unit, deed.Frame, other));
            }
        }
        finally
        {
            mCurHandleSkillPieces.Remove(unit);
        }
    }

    /// <summary>Carries out an effect of a skill on its targets, and reports it if it has changed anything.</summary>
    internal void handleSkillData(int more, in HeldEffect deed, PiecesLogic user, List<PiecesLogic> targets)
    {
        if (targets.Count > 0 && SkillDeeds.Do(more, deed, user, targets)) Fired?.Invoke(new(user, deed.Skill, targets, SkillSigns.ColourOf(deed.Frame)));
    }

    /// <summary>Lets units near a fight react to it with their skills. They do not react to fights that a skill has started.</summary>
    void LetOthersReact(PiecesLogic? attacker, PiecesLogic? defender)
    {
        if (watchful.Count == 0 || attacker == null || defender == null || attacker.State == pieces_state.die) return;
        foreach (var unit in watchful.Values.ToArray())
        {
            if (unit == attacker || unit == defender) continue;
            handlePiecesSkill(unit, attacker, effectTrigger.effectTrigger_surroundFriendAttacked);
            if (defender.State != pieces_state.die) handlePiecesSkill(unit, defender, effectTrigger.effectTrigger_surroundFriendTriggerAtk);
        }
    }

    void Arrive(PiecesLogic unit, bool isNew)
    {
        HeldSkills.Forget(unit);
        Auras.Join(unit);
        if (!watchful.ContainsKey(unit.m_guid) && HeldSkills.Of(unit).Deeds.Any(static deed => IsWatchful(deed.Frame))) watchful.Add(unit.m_guid, unit);
        if (isNew) GlobalBuffManager.AddBuffForTarget(unit);
        unit.bufflogic.HandleBuff(unit);
        if (isNew)
        {
            handlePiecesSkill(unit, null);
            foreach (var friend in watchful.Values.ToArray())
                if (friend != unit) handlePiecesSkill(friend, unit, effectTrigger.effectTrigger_newSurroundFriendProduct);
        }
        Auras.Refresh();
    }

    static bool IsWatchful(SkillFramConfig frame) => frame.hasTrigger(effectTrigger.effectTrigger_surroundFriendAttacked)
        || frame.hasTrigger(effectTrigger.effectTrigger_surroundFriendTriggerAtk) || frame.hasTrigger(effectTrigger.effectTrigger_newSurroundFriendProduct);

    /// <summary>Removes the skills of a unit that has left the board or has changed into another unit.</summary>
    void Leave(PiecesLogic unit)
    {
        Auras.Leave(unit);
        if (watchful.GetValueOrDefault(unit.m_guid) == unit) watchful.Remove(unit.m_guid);
        // Units that board a ship or are carried still live, so their skills stay in the record.
        if (now is not { Event: PEvent_piecesDie or PEvent_PiecesRemove }) return;
        Record.mCurUsedMianSkill.Remove(unit.m_guid);
        if (Record.Strategy?.Unit == unit.m_guid) Record.Strategy = null;
    }

    /// <param name="isFirst">False when the turn begins again after loading. Buffs must not burn, heal or pay a second time then.</param>
    void BeginTurn(PiecesLogic unit, bool isFirst)
    {
        // The unit's general may have learnt skills since the last turn.
        HeldSkills.Forget(unit);
        if (mCurRoundPlayer != board.CurRoundPlayerId)
        {
            mCurRoundPlayer = board.CurRoundPlayerId;
            if (mCurRoundPlayer == board.getUserPlayerId()) onNewTurnStart();
        }
        if (isFirst)
        {
            handlePiecesSkill(unit, null);
            unit.bufflogic.TurnPass(unit);
            unit.bufflogic.HandleBuffEffect(unit);
        }
        else
        {
            GivenFunctions.Refresh(unit);
        }
        if (unit.State != pieces_state.die) unit.Sight.MayHaveChanged();
    }

    void EndTurn(PiecesLogic unit)
    {
        handlePiecesSkill(unit, null);
        unit.bufflogic.TurnPass(unit);
        // An extra attack or move from a skill that was not used is lost.
        commands.MainSkillUnSelect();
        unit.Bonuses.ForgetRepeated();
        unit.mSkillMoveDistance = 0;
        if (unit.curMainSKillDic.Count == 0) return;
        unit.curMainSKillDic.Clear();
        HeldSkills.Forget(unit);
    }

    /// <summary>Removes skills whose effect has ended since the last round.</summary>
    void onNewTurnStart()
    {
        foreach (var (guid, skills) in Record.mCurUsedMianSkill.ToArray())
        {
            if (PieceManager.mInstance?.getPieceLogicByGuid(guid) is not { } unit) continue;
            skills.RemoveAll(id => !GameConfigData.mSkillConfig.TryGetValue(id, out var skill) || !ActiveSkills.Works(unit, skill));
            if (skills.Count == 0) Record.mCurUsedMianSkill.Remove(guid);
            HeldSkills.Forget(unit);
        }
        foreach (var (guid, buff) in Record.Givers.Keys.ToArray())
            if (PieceManager.mInstance?.getPieceLogicByGuid(guid)?.bufflogic.Entries.Any(entry => entry.Id == buff) != true) Record.Givers.Remove((guid, buff));
    }

    static void Reset() => mInstance = null;
}
