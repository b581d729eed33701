/// <summary>A legion of a computer player: up to three units under one badge.</summary>
public sealed class AiLegionData
{
    const int Slots = 3;

    public int mId;
    public string mName = "";

    /// <summary>The path of the badge's picture.</summary>
    public string mFlag = "";

    /// <summary>The ids of the legion's units; -1 for a free place.</summary>
    public readonly List<int> unitGuids = [.. Enumerable.Repeat(-1, Slots)];

    public int mLeaderUnitGuid = -1;

    [Outside] public int MaxUnitCount => unitGuids.Count;

    public bool existUnit(int guid) => unitGuids.Contains(guid);

    /// <summary>Adds a unit; false when the legion is full.</summary>
    public bool addUnit(int guid)
    {
        var free = unitGuids.IndexOf(-1);
        if (free < 0) return false;
        unitGuids[free] = guid;
        return true;
    }

    [Outside] public void removeUnit(int guid)
    {
        if (mLeaderUnitGuid == guid) mLeaderUnitGuid = -1;
        var slot = unitGuids.IndexOf(guid);
        if (slot >= 0) unitGuids[slot] = -1;
    }

    [Outside] public int getUnitGuidByIndex(int slot) => slot >= 0 && slot < unitGuids.Count ? unitGuids[slot] : -1;
}
