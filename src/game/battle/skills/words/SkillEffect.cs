using static Effect_AtionTrigger;
using static FormulaType;
using static vorn.Common.Pfunction;

/// <summary>
/// The effects that skills and buffs can have, by their words in the tables. A new effect needs an entry here and the code that carries it out. The
/// build checks the tables against these words.
/// </summary>
public sealed record SkillEffect : SkillTerm
{
    /// <summary>The kind of the effect, as a number of <see cref="EffectType"/>.</summary>
    public int Type { get; }

    /// <summary>True when the number is a percentage: 10 adds a tenth of the value.</summary>
    public bool IsPercent { get; private init; }

    /// <summary>The key of the text that tells the player what a lasting effect does to a unit; {0} stands for the amount. Empty if there is none.</summary>
    public string Told { get; private init; } = "";

    SkillEffect(string word, EffectType type, int number, string parameters) : base(word, number, parameters) => Type = (int)type;

    static SkillEffect Value(string word, FormulaType kind, bool isPercent = false, string told = "") =>
        new(word, EffectType.EffectType_attribute, HeldSkills.FirstAttribute + (int)kind, "valueNum!") { IsPercent = isPercent, Told = told };

    static SkillEffect Function(string word, Pfunction function, string parameters = "", string told = "") => new(word, EffectType.EffectType_function, (int)function, parameters) { Told = told };

    static SkillEffect Deed(string word, Effect_AtionTrigger deed, string parameters = "") => new(word, EffectType.EffectType_triggerAction, (int)deed, parameters);

    public static readonly SkillEffect[] All =
    [
        // Effects that change a value of a unit
        Value("attack", Formula_atkPecent, isPercent: true, told: "key_doesAttack"),
        Value("attack points", Formula_atkValue),
        Value("defence", Formula_defPecent, isPercent: true, told: "key_doesDefence"),
        Value("defence points", Formula_defValue),
        Value("damage", Formula_damageAddPecent, isPercent: true, told: "key_doesDamage"),
        Value("damage points", Formula_damageValue),
        Value("damage taken", Formula_damageReducePecent, isPercent: true, told: "key_doesDamageTaken"),
        Value("critical chance", Formula_CriticalRate, told: "key_doesCritical"),
        Value("critical damage", Formula_CriticalVal, isPercent: true),
        Value("landed damage", Formula_damagemole, isPercent: true),
        Value("movement", Formula_moveValue, told: "key_doesMovement"),
        Value("range", Formula_AtkDistance),
        Value("dodging", Formula_MissRate, told: "key_doesDodging"),
        Value("sight", Formula_Shiye, told: "key_doesSight"),
        Value("regained strength", Formual_bloodPercent, isPercent: true),
        new("trait of regained strength", EffectType.EffectType_attribute, 40, "valueNum!"),

        // Effects that give a unit a function
        Function("critical for sure", (Pfunction)Effect_Function.E_Function_absolutelyCrite),
        Function("never struck critically", (Pfunction)Effect_Function.E_Function_UnCrite),
        Function("attacks ships", Pfunction_atkNavy),
        Function("attacks land units", Pfunction_atkLand),
        Function("takes buildings", Pfunction_occupy),
        Function("attacks after moving", Pfunction_attackAbleAfterMove),
        Function("moves after attacking", Pfunction_moveAbleAfterAttack),
        Function("holds up land units", Pfunction_madeLandZoc),
        Function("holds up ships", Pfunction_madeNavyZoc),
        Function("is not held up", Pfunction_ignoreZoc),
        Function("strikes back", Pfunction_fightBackAble),
        Function("strikes back from afar", Pfunction_longRangFightBackAble),
        Function("strikes back first", Pfunction_firstPlaceFightBack),
        Function("is not struck back", Pfunction_cannotFightBackAble),
        Function("is not surprised", Pfunction_cannotAmbush),
        Function("keeps its morale", Pfunction_notDownMoralWhenHurt),
        Function("strikes twice", Pfunction_canSecondAttack, "rate damageRate"),
        Function("strikes around", Pfunction_canSputterAttack, "damagePercent!"),
        Function("least morale", Pfunction_haveMoralFloor, "moraleThreshold!"),
        Function("plain ground", Pfunction_dontcostextraMoveCost, "terrainType[]!"),
        Function("cannot die", Pfunction_CantDie, told: "key_doesNotFall"),
        Function("burns", Pfunction_beBurn, "type! value!", told: "key_doesBurn"),
        Function("regains no strength", Pfunction_cannotReplyHp, told: "key_doesNotHeal"),
        Function("regains no morale", Pfunction_cannotReplyMoral),
        Function("cannot act", Pfunction_noAction, told: "key_doesNotAct"),
        Function("cannot move", Pfunction_noMove, told: "key_doesNotMove"),
        Function("cannot attack", Pfunction_noActtack),
        Function("no skill by command", Pfunction_cannotUseActiveSkill, told: "key_doesNoSkill"),
        Function("lends a skill", Pfunction_addSkillToSelf, "skillID!", told: "key_doesLend"),

        // Effects that carry out an action
        Deed("blow", Effect_AtionTrigger_Attack, "damageRate"),
        Deed("blow for a friend", Effect_AtionTrigger_supportFightback, "damageRate"),
        Deed("joins a friend's attack", Effect_AtionTrigger_helpAtk, "damageRate"),
        Deed("raises", Effect_AtionTrigger_product, "unitID! rate"),
        Deed("brings", Effect_ActionTrigger_AddResources, "valueType goldNum oilNum steelNum"),
        Deed("attacks again", Effect_ActionTrigger_AddAnotherAttack, "triggerCount damageRate"),
        Deed("moves again", Effect_ActionTrigger_AddAnotherMove, "triggerCount valueNum"),
        Deed("kills", Effect_ActionTrigger_ImmediatelyKill),
        Deed("gives", Effect_AtionTrigger_AddBuff, "buffID! rate! turn"),
        Deed("takes away", Effect_ActionTrigger_RemoveBuff, "removeType! buffId"),
        Deed("strength", Effect_ActionTrigger_RecoverHp, "valueNum! valueType!"),
        Deed("morale", Effect_ActionTrigger_ChangeMorale, "valueNum! valueType"),
    ];

    static readonly SkillEffect?[] values =
    [
        .. from kind in Enumerable.Range(0, (int)Formula_max)
           select Array.Find(All, effect => effect.Type == (int)EffectType.EffectType_attribute && effect.Number == HeldSkills.FirstAttribute + kind),
    ];

    /// <summary>The effect that changes this value of units; null if skills and buffs cannot change it.</summary>
    internal static SkillEffect? Of(FormulaType kind) => values[(int)kind];
}
