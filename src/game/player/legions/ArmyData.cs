/// <summary>A general with his troop. Only their common place in a legion connects the two.</summary>
public sealed class ArmyData
{
    /// <summary>The ids of the general and of the troop; -1 for an empty place.</summary>
    public int mGeneralId = -1, mSpecialTroopId = -1;

    public bool IsWhole => mGeneralId != -1 && mSpecialTroopId != -1;
}
