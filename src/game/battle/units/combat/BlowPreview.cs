/// <summary>The result of an attack as the player sees it beforehand, without luck.</summary>
/// <param name="Damage">The strength that the target would lose.</param>
/// <param name="Answer">The strength that the attacker would lose by the answer; 0 if there is none.</param>
/// <param name="AnswerComesFirst">True when the target strikes before the attacker does.</param>
/// <param name="IsPincer">True when the target stands between two enemies on opposite sides, which makes a critical hit more likely.</param>
/// <param name="Luck">How luck could change the attacker's blow.</param>
/// <param name="AnswerLuck">How luck could change the answer.</param>
/// <param name="AfterMiss">
/// The chance in percent that the attacker misses and the answer is harder for that, and the strength that the attacker then loses. Both are 0 if a
/// miss makes no difference to the answer.
/// </param>
public readonly record struct BlowPreview(float Damage, float Answer, bool AnswerComesFirst, bool IsPincer, Luck Luck, Luck AnswerLuck, (int Chance, float Answer) AfterMiss)
{
    internal float WorstAnswer => Math.Max(AnswerLuck.CriticalDamage, AfterMiss.Answer);
}

/// <summary>How luck could change one blow.</summary>
/// <param name="CriticalChance">The chance of a critical hit in percent; 0 if it would do no extra damage.</param>
/// <param name="CriticalDamage">The damage of a critical hit. If none is possible, the usual damage.</param>
/// <param name="MissChance">The chance of a miss in percent; 0 if there is no damage anyway.</param>
/// <param name="SecondChance">The chance in percent that a skill gives a second blow.</param>
public readonly record struct Luck(int CriticalChance, float CriticalDamage, int MissChance, int SecondChance);
