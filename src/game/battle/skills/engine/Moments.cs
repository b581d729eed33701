using static PEvent;
using static vorn.Common.effectTrigger;

/// <summary>Something that happens to units, as their skills see it. One event has one moment, also while others happen within it.</summary>
/// <param name="Actor">Who does it, or to whom it happens.</param>
/// <param name="Other">With whom he has to do.</param>
/// <param name="BySkill">A skill began it.</param>
/// <param name="ByBlow">The damage of a blow.</param>
readonly record struct Moment(PEvent Event, PiecesLogic? Actor, PiecesLogic? Other, bool BySkill, float ByBlow)
{
    public static Moment Of(PEvent e, DataBundle values)
    {
        return e switch
        {
            PEvent_readyMove => new(e, Unit(EventKey.Attacker) ?? Unit(EventKey.MovingUnit), Unit(EventKey.Target), false, 0),
            PEvent_readyAttack or PEvent_readyAttackTaregt or PEvent_AttackTaregtEnd or PEvent_attackReadyFightBack or PEvent_attackFightBackEnd or PEvent_attackEnd or PEvent_PiecesDodge =>
                new(e, Unit(EventKey.Attacker), Unit(EventKey.Target), values.haskey(EventKey.BySkill) && values.getValue(EventKey.BySkill, false), 0),
            // A unit that was carried dies without a killer's name.
            PEvent_piecesDie => new(e, Unit(EventKey.Killer), Unit(EventKey.Dead), false, 0),
            PEvent_occupy => new(e, Unit(EventKey.Occupier), Unit(EventKey.Occupied), false, 0),
            PEvent_hurt => new(e, Unit(EventKey.Unit), null, false, IsBlow() ? values.getValue(EventKey.Damage, 0f) : 0),
            PEvent_SeaLandChange => new(e, Unit(EventKey.UnitAfter), Unit(EventKey.UnitBefore), false, 0),
            _ => new(e, Unit(EventKey.Unit), null, false, 0),
        };

        // A bag that is asked for what it lacks complains.
        PiecesLogic? Unit(string key) => values.haskey(key) ? values.getValue<PiecesLogic?>(key, null) : null;

        bool IsBlow() => values.haskey(EventKey.Reason) && values.getValue(EventKey.Reason, "") == EventKey.ByAttack;
    }

    /// <summary>The blow that falls, where one does.</summary>
    public Fight Fight => Actor == null || Other == null ? Fight.None : Event switch
    {
        PEvent_readyAttackTaregt => Fight.Between(Actor, Other) with { IsCritical = Actor.damgeContinesCritical },
        PEvent_attackReadyFightBack => Fight.Between(Actor, Other, BlowPhase.Answer) with { IsCritical = Other.damgeContinesCritical },
        _ => Fight.None,
    };

    /// <summary>Whether this is the moment of an effect that the user has.</summary>
    public bool Brings(SkillFramConfig frame, PiecesLogic user) => (effectTrigger)frame.m_effectTrigger switch
    {
        effectTrigger_none => true,
        effectTrigger_attackTargetTypeEnd => Event == PEvent_AttackTaregtEnd && user == Actor && Moments.IsOf(frame, "unitType", Other),
        effectTrigger_MissAtk => Event == PEvent_PiecesDodge && user == Other,
        effectTrigger_killTaregtType => Event == PEvent_piecesDie && user == Actor && Moments.IsOf(frame, "unitType", Other),
        effectTrigger_attacked => Event == PEvent_hurt && user == Actor && ByBlow > 0,
        // Nobody reacts to what was a reaction itself.
        effectTrigger_surroundFriendAttacked => Event == PEvent_attackEnd && !BySkill && IsFriendBeside(user, Other, 1) && Moments.IsOf(frame, "friendType", Other),
        effectTrigger_surroundFriendTriggerAtk => Event == PEvent_attackEnd && !BySkill && IsFriendBeside(user, Actor, 1) && Moments.IsOf(frame, "friendType", Actor),
        effectTrigger_occupyTargetType => Event == PEvent_occupy && user == Actor && Moments.IsOf(frame, "buildingType", Other),
        effectTrigger_newSurroundFriendProduct => Event == PEvent_PiecesStart && user.mBoardLogic.mCurrentState == gameState.gameState_runing && !GameEventManager.isEventActive()
            && IsFriendBeside(user, Actor, frame.m_effectTriggerParam?.TryGetValue("range", out var range) == true ? range.Int : 1),
        effectTrigger_myTurnEnd => Event == PEvent_TurnEnd && user == Actor,
        effectTrigger_AttackEventComplete => Event == PEvent_attackEnd && (user == Actor || user == Other),
        effectTrigger_myTurnStart => Event == PEvent_TurnStart && user == Actor,
        effectTrigger_selfStartMove => Event == PEvent_readyMove && user == Actor,
        effectTrigger_useMainSkill => false,
        _ => Moments.Fits(frame, user, Fight),
    };

    static bool IsFriendBeside(PiecesLogic user, PiecesLogic? friend, int range) =>
        friend != null && friend != user && friend.PieceCampId == user.PieceCampId && Fight.None.Distance(user, friend) is > 0 and var distance && distance <= range;
}

/// <summary>Whether an effect belongs to a blow: to who strikes, who is struck, and who answers.</summary>
static class Moments
{
    /// <summary>For the values of units. What belongs to other moments counts while those last.</summary>
    public static bool Fits(SkillFramConfig frame, PiecesLogic user, PiecesLogic? other, in Fight fight) =>
        frame.hasTrigger(effectTrigger_none) || Fits(frame, user, fight) || SkillManager.Now is { } now && IsOfMoment(frame) && now.Brings(frame, user);

    public static bool Fits(SkillFramConfig frame, PiecesLogic user, in Fight fight)
    {
        var (strikes, answers) = (fight.Phase == BlowPhase.Strike, fight.Phase == BlowPhase.Answer);
        var (attacker, target) = (fight.Attacker.Unit, fight.Target.Unit);
        return (effectTrigger)frame.m_effectTrigger switch
        {
            effectTrigger_attackTargetType => strikes && user == attacker && IsOf(frame, "unitType", target),
            effectTrigger_attackedByTargetType => strikes && user == target && IsOf(frame, "unitType", attacker),
            effectTrigger_fightbackTargetType => answers && user == target && IsOf(frame, "unitType", attacker),
            effectTrigger_fightbackByType => answers && user == attacker && IsOf(frame, "unitType", target),
            effectTrigger_SelfAttackCrit => fight.IsCritical && user == fight.Dealer.Unit,
            effectTrigger_firstPlaceFightBack => answers && user == target && user.hasFunction(Pfunction.Pfunction_firstPlaceFightBack),
            _ => false,
        };
    }

    /// <summary>An effect without such a list is for all.</summary>
    public static bool IsOf(SkillFramConfig frame, string key, PiecesLogic? unit) =>
        frame.m_effectTriggerParam?.TryGetValue(key, out var types) != true || unit != null && SkillTargets.IsOneOf(types!.Ints, unit);

    static bool IsOfMoment(SkillFramConfig frame) => (effectTrigger)frame.m_effectTrigger
        is not (effectTrigger_attackTargetType or effectTrigger_attackedByTargetType or effectTrigger_fightbackTargetType or effectTrigger_fightbackByType
            or effectTrigger_SelfAttackCrit or effectTrigger_firstPlaceFightBack);
}
