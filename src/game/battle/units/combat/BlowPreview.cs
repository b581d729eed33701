/// <summary>What an attack would bring, without luck.</summary>
/// <param name="Damage">What the target would lose.</param>
/// <param name="Answer">What the attacker would lose by the blow in return; 0 when there is none.</param>
/// <param name="AnswerComesFirst">The target strikes before the attacker does.</param>
/// <param name="IsPincer">Friends on two opposite sides hold the target, which makes a critical blow likelier.</param>
/// <param name="Luck">What luck could make of the attacker's blow.</param>
/// <param name="AnswerLuck">What luck could make of the blow in return.</param>
public readonly record struct BlowPreview(float Damage, float Answer, bool AnswerComesFirst, bool IsPincer, Luck Luck, Luck AnswerLuck);

/// <summary>What luck could make of one blow.</summary>
/// <param name="CriticalChance">In percent; 0 when a critical blow would take no more than any other.</param>
/// <param name="CriticalDamage">What a critical blow would take, or any blow if none can be critical.</param>
/// <param name="MissChance">In percent; 0 when there is nothing to miss.</param>
/// <param name="SecondChance">In percent: a skill may let a second blow follow.</param>
public readonly record struct Luck(int CriticalChance, float CriticalDamage, int MissChance, int SecondChance);
