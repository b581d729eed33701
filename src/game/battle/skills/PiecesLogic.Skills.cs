/// <summary>What the skill engine keeps with each unit.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Its skills, sorted; none until somebody asks.</summary>
    internal HeldSkills? heldSkills;

    /// <summary>Those of its dynamic functions that come from skills and buffs.</summary>
    internal int[]? givenFunctions;

    /// <summary>The skill that was named over it last, and until when that fills the place.</summary>
    internal (int Sign, double Until) lastSign;
}
