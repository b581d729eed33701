/*
 * Judges each effect of a skill by how its word, moment, situation and target fit together.
 * CheckEffects first makes sure that each line of the frames belongs to a known skill or buff,
 * then turns the numbers of each effect back into its word and asks FaultsOf about it. FaultsOf
 * sorts the effect into classes, such as value, ability or action, and yields the contradictions
 * that follow from them. Only the first one is reported.
 */
using System.Xml.Linq;
using vorn.Common;
using static Effect_AtionTrigger;
using static vorn.Common.effectTrigger;
using static vorn.Common.SkillTrigger;

namespace Bake.Tables;

/// <summary>Finds effects of skills that are made of known words, but would do nothing in a battle, or go on without end.</summary>
sealed partial class RuleCheck
{
    /// <summary>Moments at which no other unit takes part.</summary>
    static readonly effectTrigger[] alone = [effectTrigger_attacked, effectTrigger_myTurnStart, effectTrigger_myTurnEnd, effectTrigger_selfStartMove];

    /// <summary>Situations that compare the unit with another one.</summary>
    static readonly SkillTrigger[] betweenTwo =
    [
        skillTrigger_tHaveAppointFunction, skillTrigger_targetHaveAppointFunction, skillTrigger_moraleThanMe, skillTrigger_targetOverBuilding, skillTrigger_HPMoreThenTaregt,
        skillTrigger_HPLessThenTaregt, skillTrigger_surrounEnemyPiece, skillTrigger_calcuWithDis, skillTrigger_targetMoreLessThenVal, skillTrigger_targetIsAppointPieceId,
        skillTrigger_enemyHpPecentLessThenVal, skillTrigger_selfHpPercentHOvertopValue, skillTrigger_selfAndTargetHpPercentLessthanValue, skillTrigger_selfNearWithTarget,
    ];

    void CheckEffects()
    {
        // The names of the sheets are built from the owner: "skill" leads from "skillframes" to
        // "skills", "buff" from "buffframes" to "buffs".
        foreach (var owner in (string[])["skill", "buff"])
            foreach (var row in sources.Sheet(owner + "frames").Rows)
                if (sources.Sheet(owner + "s").Find(row[owner]) == null) kitchen.Fault(row.Sheet.File, row.Line, $"{row[owner]}: there is no such {owner}");
        foreach (var skill in Rows("skill"))
            foreach (var line in skill.Elements())
            {
                // SkillSheets takes type and number from this same list, so the pair leads back to
                // a word. Both are needed, because the same number can mean different things under
                // different types.
                var word = Array.Find(SkillEffect.All, word => word.Type == Int(line, "effectType") && word.Number == Int(line, "effectID"))!;
                // The others mostly follow from the first one.
                if (FaultsOf(word, line, skill).FirstOrDefault() is { } fault) Must(false, line, $"\"{word.Word}\" {fault}");
            }
    }

    /// <summary>
    /// Yields faults lazily, the basic ones first. The caller takes only the first, so a new
    /// condition belongs before those that would merely follow from it.
    /// </summary>
    static IEnumerable<string> FaultsOf(SkillEffect word, XElement line, XElement skill)
    {
        // These are values of different attributes, so equal texts do not clash: "0" is the unit
        // itself in "targetCamp", but a chosen target in "targetCondition".
        const string itself = "0", friends = "1", enemies = "2", opponent = "4", legion = "5", chosen = "0", around = "1", aroundTheOther = "2";
        const string passive = "-1", noAction = "-1", attack = "0", march = "2", building = "4";
        var (isValue, isAbility) = (word.Type == (int)EffectType.EffectType_attribute, word.Type == (int)EffectType.EffectType_function);
        // Values are numbered from FirstAttribute on, so subtracting it gives the formula. Words
        // that are no values get -1, which keeps them out of the comparisons with formulas below.
        var (kind, number, isAura) = ((FormulaType)(isValue ? word.Number - HeldSkills.FirstAttribute : -1), word.Number, line.Attribute("isAura") != null);
        var isKill = number == (int)Effect_ActionTrigger_ImmediatelyKill;
        var isTwice = isAbility && number == (int)Pfunction.Pfunction_canSecondAttack;
        var isSafe = isAbility && number == (int)Effect_Function.E_Function_UnCrite;
        // What counts only while a blow is reckoned: the kill, some abilities, and all values
        // except movement, range and Formula_Shiye.
        var isOfBlow = isKill || isTwice || isSafe || isAbility && number is (int)Effect_Function.E_Function_absolutelyCrite or (int)Pfunction.Pfunction_canSputterAttack
            || isValue && kind is not (FormulaType.Formula_moveValue or FormulaType.Formula_AtkDistance or FormulaType.Formula_Shiye);
        // True for actions that take place at some point, in contrast to values and abilities,
        // which are merely in force. Most conditions below turn on this difference.
        var happens = !isValue && !isAbility && !isKill;
        var isCritical = kind == FormulaType.Formula_CriticalRate || isSafe || isAbility && number == (int)Effect_Function.E_Function_absolutelyCrite;
        var (moment, situation, camp) = ((effectTrigger)Number("effectTrigger"), (SkillTrigger)Number("effectCondition"), Text(line, "targetCamp"));
        var (hasMoment, isPassive, action) = (moment != effectTrigger_none, Text(skill, "UseCondition") == passive, Text(skill, "actionType"));
        // A skill whose "UseCondition" is 0 is neither passive nor by command, but it can still be
        // an attack.
        var (isAttack, isByCommand, condition) = (!isPassive && action == attack, Int(skill, "UseCondition") > 0, Text(line, "targetCondition"));

        if (SkillSheets.OnlyLasts(word)) yield return "is only a lasting effect: let the skill give one that has it";
        if (isValue && kind < 0 && Int(skill, "ID") < HeldSkills.FirstAwakening) yield return "comes only with an awakening";
        // The chain yields one fault at most, so each branch may rely on the earlier ones having
        // failed. An aura without fault skips the branch about a missing moment, because it works
        // all the time on purpose.
        if (isAura && (number != (int)Effect_AtionTrigger_AddBuff || hasMoment || !isPassive)) yield return "makes no aura: a passive skill has one that \"gives\", without a moment";
        else if (happens && !isAura && isPassive && !hasMoment) yield return "needs a moment, or the unit would do it all the time";
        else if (happens && !isPassive && hasMoment) yield return "has no moment here: a skill by command does it when it is used";
        else if (!happens && !isPassive && !isAttack) yield return "does not happen by command: let the skill give a lasting effect";
        else if (!happens && isAttack && !skill.Elements().Any(static other => IsBlow(Int(other, "effectID")))) yield return "counts in the blow of the skill, and this one has none";
        else if (isByCommand && action == noAction) yield return "does not happen: a skill by command needs an \"actionType\"";
        else if (isByCommand && action == march && number != (int)Effect_ActionTrigger_AddAnotherMove) yield return "has no place in a forced march";
        else if (!happens && !isOfBlow && hasMoment) yield return "lasts as long as the skill, so it has no moment";
        else if (isOfBlow && hasMoment && !Moments.IsOfBlow(moment)) yield return "counts in a blow, and this moment has none";
        else if (isOfBlow && hasMoment && IsStruck() != Protects()) yield return $"counts when the unit {(Protects() ? "is struck" : "strikes")}, not at this moment";
        else if (isCritical && moment == effectTrigger_SelfAttackCrit) yield return "comes too late: whether a blow is critical is decided before";
        else if (isTwice && moment is effectTrigger_fightbackTargetType or effectTrigger_firstPlaceFightBack) yield return "counts when the unit attacks, not when it strikes back";

        // An action reaches units and a value or ability changes them, so each has its own list of
        // camps. An empty camp is allowed only for values.
        if (!(happens ? WhomItReaches() : WhomItChanges()).Contains(camp)) yield return $"cannot be for \"targetCamp\" {(camp.Length > 0 ? camp : "(empty)")}";
        if ((happens || isAbility) && camp == itself && Text(line, "targetType").Length == 0) yield return "reaches nobody without a \"targetType\"; -1 is every class";
        if (happens && camp == enemies && Text(line, "targetCondition").Length == 0) yield return "reaches nobody without a \"targetCondition\"; -1 is all of them";
        // Tells whether a second unit is involved. A passive action has one unless its moment is
        // in the list "alone", an action of an active skill has one only in an attack, and values
        // and abilities have one only within a blow.
        var hasOther = happens ? !isAura && (isPassive ? !alone.Contains(moment) : isAttack) : isOfBlow;
        // At these two moments the other unit is not taken for an enemy, so effects on an opponent
        // or a chosen enemy find nobody.
        var hasEnemy = hasOther && moment is not (effectTrigger_newSurroundFriendProduct or effectTrigger_occupyTargetType);
        var isChosen = happens && condition == chosen && camp == enemies;
        if (!hasOther && betweenTwo.Contains(situation) || !hasEnemy && (isChosen || camp == opponent || condition == aroundTheOther)) yield return "is about another unit, and none takes part here";
        // The fallen enemy can no longer be a target, but units around it can, so the condition
        // "around" stays allowed for the opponent's camp.
        if (moment == effectTrigger_killTaregtType && (isChosen || camp == opponent && condition != around)) yield return "comes too late for an enemy who has fallen";
        // A choice needs a skill that asks for a target: a product is chosen with a building
        // action, everything else with an attack.
        if (!isPassive && condition == chosen && (number == (int)Effect_AtionTrigger_product ? action != building : !isAttack)) yield return "has nothing that the player could choose";
        if (Missing() is { } missing) yield return $"needs \"{missing}\" here";

        // An attribute that the line does not have counts as -1.
        int Number(string attribute) => line.Attribute(attribute) == null ? -1 : Int(line, attribute);

        // The moments at which the unit takes a blow; at other moments of a blow it counts as the
        // one who strikes.
        bool IsStruck() => moment is effectTrigger_attackedByTargetType or effectTrigger_fightbackByType;

        // Tells on which side of a blow the effect works. Better defence for the unit itself
        // counts when it is struck, but a change to the opponent's defence counts when the unit
        // strikes, so that camp gives false.
        bool Protects() => camp != opponent
            && (isSafe || kind is FormulaType.Formula_defPecent or FormulaType.Formula_defValue or FormulaType.Formula_damageReducePecent or FormulaType.Formula_MissRate);

        // Words that need a value only in some lines.
        string? Missing() => (Effect_AtionTrigger)number switch
        {
            Effect_AtionTrigger_AddBuff when !isAura && !Has("turn=") => "turn",
            Effect_ActionTrigger_AddResources when !Has("Num=") => "goldNum",
            Effect_ActionTrigger_RemoveBuff when Has("removeType=3") && !Has("buffId=") => "buffId",
            _ => null,
        };

        // Callers include the "=" in the text, so that a mere name without a value is not enough.
        bool Has(string value) => Text(line, "param").Contains(value, StringComparison.Ordinal);

        // The first arm catches all blows, which cannot be aimed at the unit's own side.
        string[] WhomItReaches() => (Effect_AtionTrigger)number switch
        {
            _ when IsBlow(number) => [enemies, opponent],
            Effect_ActionTrigger_AddResources => [itself, friends, legion],
            Effect_ActionTrigger_AddAnotherAttack or Effect_ActionTrigger_AddAnotherMove => [itself],
            _ => [itself, friends, enemies, opponent, legion],
        };

        // The order matters: protection from critical blows is an ability too, but it may also be
        // set for the opponent, so it is tested before abilities in general.
        string[] WhomItChanges() => isKill ? [opponent] : isSafe ? [itself, opponent] : isAbility ? [itself]
            : kind == FormulaType.Formula_defPecent ? ["", itself, legion, opponent] : ["", itself, legion];
    }

    /// <summary>
    /// The effects that strike a blow. Values and abilities of an attacking skill need one of them
    /// among its lines, or there is nothing in which they could count.
    /// </summary>
    static bool IsBlow(int effect) => (Effect_AtionTrigger)effect
        is Effect_AtionTrigger_Attack or Effect_AtionTrigger_supportFightback or Effect_AtionTrigger_helpAtk;
}
