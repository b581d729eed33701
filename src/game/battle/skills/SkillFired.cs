/// <summary>A skill takes effect.</summary>
/// <param name="Colour">That of what it does: striking, protecting, healing, cheering, harming.</param>
public readonly record struct SkillFired(PiecesLogic Unit, SkillConfig Skill, Colour Colour);
