/// <summary>A skill takes effect.</summary>
/// <param name="Reached">To whom it does something.</param>
/// <param name="Colour">That of what it does: striking, protecting, healing, cheering, harming.</param>
public readonly record struct SkillFired(PiecesLogic Unit, SkillConfig Skill, IReadOnlyList<PiecesLogic> Reached, Colour Colour);
