/// <summary>A general with his troop. To stand in the same army is all that binds the two.</summary>
public sealed class ArmyData
{
    /// <summary>-1 without one.</summary>
    public int mGeneralId = -1, mSpecialTroopId = -1;

    public bool IsWhole => mGeneralId != -1 && mSpecialTroopId != -1;
}
