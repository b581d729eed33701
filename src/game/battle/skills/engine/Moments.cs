using static PEvent;
using static vorn.Common.effectTrigger;

/// <summary>An event as the skills of units see it. It stays the same while further events happen within it.</summary>
/// <param name="Actor">The unit that does something, or to which something happens.</param>
/// <param name="Other">The unit on the other side of the event, such as the target; null if there is none.</param>
/// <param name="BySkill">True when the attack is itself a reaction by a skill, not a command.</param>
/// <param name="ByBlow">The damage, if it came from an attack; otherwise 0.</param>
readonly record struct Moment(PEvent Event, PiecesLogic? Actor, PiecesLogic? Other, bool BySkill, float ByBlow)
{
    public static Moment Of(PEvent e, DataBundle values)
    {
        return e switch
        {
            PEvent_readyMove => new(e, Unit(EventKey.Attacker) ?? Unit(EventKey.MovingUnit), Unit(EventKey.Target), false, 0),
            PEvent_readyAttack or PEvent_readyAttackTaregt or PEvent_AttackTaregtEnd or PEvent_attackReadyFightBack or PEvent_attackFightBackEnd or PEvent_attackEnd or PEvent_PiecesDodge =>
                new(e, Unit(EventKey.Attacker), Unit(EventKey.Target), values.haskey(EventKey.BySkill) && values.getValue(EventKey.BySkill, false), 0),
            // For a unit that dies while it is carried, the event names no killer.
            PEvent_piecesDie => new(e, Unit(EventKey.Killer), Unit(EventKey.Dead), false, 0),
            PEvent_occupy => new(e, Unit(EventKey.Occupier), Unit(EventKey.Occupied), false, 0),
            PEvent_hurt => new(e, Unit(EventKey.Unit), null, false, IsBlow() ? values.getValue(EventKey.Damage, 0f) : 0),
            PEvent_SeaLandChange => new(e, Unit(EventKey.UnitAfter), Unit(EventKey.UnitBefore), false, 0),
            _ => new(e, Unit(EventKey.Unit), null, false, 0),
        };

        // Asking for a value that the event does not have would write a warning to the log.
        PiecesLogic? Unit(string key) => values.haskey(key) ? values.getValue<PiecesLogic?>(key, null) : null;

        bool IsBlow() => values.haskey(EventKey.Reason) && values.getValue(EventKey.Reason, "") == EventKey.ByAttack;
    }

    /// <summary>The attack that takes place at this moment; <c>Fight.None</c> if there is none.</summary>
    public Fight Fight => Actor == null || Other == null ? Fight.None : Event switch
    {
        PEvent_readyAttackTaregt => Fight.Between(Actor, Other) with { IsCritical = Actor.Bonuses.IsCritical },
        PEvent_attackReadyFightBack => Fight.Between(Actor, Other, BlowPhase.Answer) with { IsCritical = Other.Bonuses.IsCritical },
        _ => Fight.None,
    };

    /// <summary>True when this event triggers an effect of this unit.</summary>
    public bool Brings(SkillFramConfig frame, PiecesLogic user) => (effectTrigger)frame.m_effectTrigger switch
    {
        effectTrigger_none => true,
        effectTrigger_attackTargetTypeEnd => Event == PEvent_AttackTaregtEnd && user == Actor && Moments.IsOf(frame, "unitType", Other),
        effectTrigger_MissAtk => Event == PEvent_PiecesDodge && user == Other,
        effectTrigger_killTaregtType => Event == PEvent_piecesDie && user == Actor && Moments.IsOf(frame, "unitType", Other),
        effectTrigger_attacked => Event == PEvent_hurt && user == Actor && ByBlow > 0,
        // Reactions must not trigger further reactions.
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

/// <summary>Decides whether an effect belongs to a certain attack: to the attacker, the target, or the answer.</summary>
static class Moments
{
    /// <summary>True when an effect changes a unit's values now. Effects of other events count as long as such an event lasts.</summary>
    public static bool Fits(SkillFramConfig frame, PiecesLogic user, PiecesLogic? other, in Fight fight) =>
        frame.hasTrigger(effectTrigger_none) || Fits(frame, user, fight) || SkillManager.Now is { } now && !IsOfBlow((effectTrigger)frame.m_effectTrigger) && now.Brings(frame, user);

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

    /// <summary>True when the unit is of a kind that the effect names. An effect that names none applies to all.</summary>
    public static bool IsOf(SkillFramConfig frame, string key, PiecesLogic? unit) =>
        frame.m_effectTriggerParam?.TryGetValue(key, out var types) != true || unit != null && SkillTargets.IsOneOf(types!.Ints, unit);

    /// <summary>True when this is the moment of a blow: effects count for that blow. At all other moments something has happened.</summary>
    public static bool IsOfBlow(effectTrigger moment) => moment is effectTrigger_attackTargetType or effectTrigger_attackedByTargetType
        or effectTrigger_fightbackTargetType or effectTrigger_fightbackByType or effectTrigger_SelfAttackCrit or effectTrigger_firstPlaceFightBack;
}
