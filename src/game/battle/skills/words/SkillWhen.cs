/*
 * Gives the skill tables their vocabulary for when an effect applies, as two fixed lists that tie
 * a written word to an enum value and to the parameters it may carry. The entries hold only data:
 * the constructors of SkillSituation and SkillMoment pass the enum value on as the Number of
 * SkillTerm, whose FaultIn checks written parameters against the entry. A word has its meaning
 * only within its own list, since "kills" and "strikes back" are moments here but also effects in
 * SkillEffect.All, with different parameters.
 */
using static vorn.Common.effectTrigger;
using static vorn.Common.SkillTrigger;

/// <summary>The conditions and events of skill effects, by their words in the tables.</summary>
public static class SkillWhen
{
    /// <summary>
    /// The parameter names are compared exactly, so renaming one here makes FaultIn reject table
    /// lines that still use the old name. For "strength below", "hpThreshold=40" passes, while
    /// "valueType=1" alone is reported as lacking hpThreshold, unless the line holds steps per
    /// level. For "on ground", "terrain=[1,2]" passes and "terrain=3" fails, because the brackets
    /// in the declaration demand a list.
    /// </summary>
    public static readonly SkillSituation[] Situations =
    [
        new("on ground", skillTrigger_targetTerrainType, "terrain[]!"),
        new("morale from", skillTrigger_moraleHighThan, "moraleThreshold!"),
        new("friend beside", skillTrigger_frientType, "friendType[]!"),
        new("for each friend of morale", skillTrigger_surroundMorale, "moraleThreshold! range!"),
        new("for each enemy able to", skillTrigger_surroundEnemyHaveFunction, "functionID! range!"),
        new("has not attacked", skillTrigger_NotAttackInTurn),
        new("for each tile moved", skillTrigger_moveDistanceInTurn),
        new("has not moved", skillTrigger_unMoveInTurn),
        new("is unit", skillTrigger_selfIsAppointPieceId, "unitID[]!"),
        new("other able to", skillTrigger_tHaveAppointFunction, "functionID!"),
        new("other of less morale", skillTrigger_moraleThanMe, "range"),
        new("two friends beside", skillTrigger_surrounMoreThanTwoPiece, "friendType[]!"),
        new("other in a building", skillTrigger_targetOverBuilding),
        new("other weaker", skillTrigger_HPMoreThenTaregt),
        new("other stronger", skillTrigger_HPLessThenTaregt),
        new("strength below", skillTrigger_HPLessThenVal, "hpThreshold! valueType"),
        new("other has a general", skillTrigger_targetHasGeneral),
        new("for each friend beside", skillTrigger_surroundTargetPiece, "friendType[]!"),
        new("for each friend beside the other", skillTrigger_surrounEnemyPiece),
        new("for each tile between", skillTrigger_calcuWithDis),
        new("other of morale below", skillTrigger_targetMoreLessThenVal, "moraleThreshold!"),
        new("in a building", skillTrigger_InBuild),
        new("other is unit", skillTrigger_targetIsAppointPieceId, "unitID[]!"),
        new("other's strength below", skillTrigger_enemyHpPecentLessThenVal, "hpThreshold!"),
        new("other's function", skillTrigger_targetHaveAppointFunction, "functionID!"),
        new("other hurt more", skillTrigger_selfHpPercentHOvertopValue),
        new("for each general around", skillTrigger_selfRangefriendHaveGeneral, "range!"),
        new("both below", skillTrigger_selfAndTargetHpPercentLessthanValue, "hpThreshold!"),
        new("side by side", skillTrigger_selfNearWithTarget),
        new("strength above", skillTrigger_HPHighThenVal, "hpThreshold! valueType"),
    ];

    /// <summary>
    /// No parameter here is marked as required, so a bare word such as "strikes" passes FaultIn. A
    /// written filter must still have the declared form: "unitType=[2]" passes and "unitType=2"
    /// does not, whereas "friend arrives" takes "range=2" and rejects "range=[2]".
    /// </summary>
    public static readonly SkillMoment[] Moments =
    [
        new("strikes", effectTrigger_attackTargetType, "unitType[]"),
        new("strikes back", effectTrigger_fightbackTargetType, "unitType[]"),
        new("has struck", effectTrigger_attackTargetTypeEnd, "unitType[]"),
        new("is struck", effectTrigger_attackedByTargetType, "unitType[]"),
        new("strikes critically", effectTrigger_SelfAttackCrit),
        new("dodges", effectTrigger_MissAtk),
        new("kills", effectTrigger_killTaregtType, "unitType[]"),
        new("was hurt", effectTrigger_attacked),
        new("friend was attacked", effectTrigger_surroundFriendAttacked, "friendType[]"),
        new("friend has attacked", effectTrigger_surroundFriendTriggerAtk, "friendType[]"),
        new("takes a building", effectTrigger_occupyTargetType, "buildingType[]"),
        new("friend arrives", effectTrigger_newSurroundFriendProduct, "range"),
        new("turn ends", effectTrigger_myTurnEnd),
        new("is struck back", effectTrigger_fightbackByType, "unitType[]"),
        new("fight is over", effectTrigger_AttackEventComplete),
        new("turn begins", effectTrigger_myTurnStart),
        new("sets out", effectTrigger_selfStartMove),
        new("strikes back first", effectTrigger_firstPlaceFightBack),
    ];
}
