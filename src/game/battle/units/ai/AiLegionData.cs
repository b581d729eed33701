/// <summary>A legion of a computer player: up to three units under one badge.</summary>
public sealed class AiLegionData
{
    const int Slots = 3;

    public int mId;
    public string mName = "";

    /// <summary>The picture of its badge.</summary>
    public string mFlag = "";

    /// <summary>-1 in a free slot.</summary>
    public readonly List<int> unitGuids = [.. Enumerable.Repeat(-1, Slots)];

    public int mLeaderUnitGuid = -1;

    [Outside] public int MaxUnitCount => unitGuids.Count;

    public bool existUnit(int guid) => unitGuids.Contains(guid);

    /// <summary>False when no slot is free.</summary>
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
