/// <summary>The news that a skill takes effect, for everything that shows it.</summary>
/// <param name="Reached">The units that the skill affects.</param>
/// <param name="Colour">The colour for what the skill does: attacking, protecting, healing, cheering or harming.</param>
public readonly record struct SkillFired(PiecesLogic Unit, SkillConfig Skill, IReadOnlyList<PiecesLogic> Reached, Colour Colour);
