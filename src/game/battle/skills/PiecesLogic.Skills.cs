/// <summary>Values that the skill engine stores in each unit.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The unit's skills, sorted by their effects. Null until they are needed.</summary>
    internal HeldSkills? heldSkills;

    /// <summary>The functions that the unit has only by its skills and buffs, as bits.</summary>
    internal int[]? givenFunctions;

    /// <summary>The skill whose name was last shown above the unit, and the time until which this text needs its place.</summary>
    internal (int Sign, double Until) lastSign;
}
