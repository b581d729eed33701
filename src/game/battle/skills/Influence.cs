/// <summary>A buff that acts on a unit now, with its source. The unit's sheet shows these.</summary>
/// <param name="Skill">The skill that gives the buff; null for buffs of scripts and challenges.</param>
/// <param name="Level">The level of the skill, counted from 0.</param>
/// <param name="From">The unit that has the skill; null if it is no longer on the board.</param>
/// <param name="Turns">For how many more turns the buff lasts. Null for buffs that last the whole battle, or as long as a certain unit is near.</param>
public readonly record struct Influence(Buff Buff, SkillConfig? Skill, int Level, PiecesLogic? From, int? Turns)
{
    /// <summary>All buffs that act on this unit. Auras of units that the player does not see are left out.</summary>
    public static IEnumerable<Influence> On(PiecesLogic unit)
    {
        if (SkillManager.Instance is not { } engine) yield break;
        foreach (var entry in unit.bufflogic.buffDic.Values.SelectMany(static entries => entries))
            if (entry is { pos: 0, Buff: { } buff })
            {
                int? turns = entry.Turn > BuffLogic.WholeBattle / 2 ? null : (int)MathF.Ceiling(entry.Turn);
                yield return new(buff, GameConfigData.mSkillConfig.GetValueOrDefault(entry.skillID), entry.BuffLevel, engine.GiverOf(unit, buff), turns);
            }
        foreach (var (bearer, aura) in engine.Auras.On(unit))
            if (Auras.BuffOf(aura) is { } buff && bearer.isShow()) yield return new(buff, aura.Skill, aura.Level, bearer, null);
    }
}
