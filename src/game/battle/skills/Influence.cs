/// <summary>Something that acts on a unit now, beside what it can do by itself.</summary>
/// <param name="Skill">The skill that brings it; none for effects of scripts and challenges.</param>
/// <param name="Level">Of that skill, counted from 0.</param>
/// <param name="From">Whose skill it is, while he is on the board.</param>
/// <param name="Turns">How many of its turns the unit will still feel it; none while somebody is near, or for the whole battle.</param>
public readonly record struct Influence(Buff Buff, SkillConfig? Skill, int Level, PiecesLogic? From, int? Turns)
{
    /// <summary>What acts on the unit, from whom and for how long. Nobody whom the player does not see is named.</summary>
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
