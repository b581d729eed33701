/// <summary>What an attack would bring, without luck.</summary>
/// <param name="Damage">What the target would lose.</param>
/// <param name="Answer">What the attacker would lose by the blow in return; 0 when there is none.</param>
/// <param name="AnswerAtWorst">The same when luck is with the target.</param>
/// <param name="AnswerComesFirst">The target strikes before the attacker does.</param>
/// <param name="IsPincer">Friends on two opposite sides hold the target, which makes a critical blow likelier.</param>
/// <param name="CriticalChance">In percent.</param>
/// <param name="CriticalDamage">What the target would lose then.</param>
/// <param name="MissChance">In percent.</param>
public readonly record struct BlowPreview(float Damage, float Answer, float AnswerAtWorst, bool AnswerComesFirst, bool IsPincer, int CriticalChance, float CriticalDamage, int MissChance);
