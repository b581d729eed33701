/// <summary>How many troops of a country have a slot.</summary>
public sealed partial class SpecialTroopManager
{
    readonly OrderedDictionary<CountryType, int> mTroopSlotCount = [];

    [Outside] public int getTroopSlot(CountryType type) => mTroopSlotCount.GetValueOrDefault(type, 1);

    /// <summary>One more. Every country has its first without asking.</summary>
    public void addTroopSlot(CountryType type)
    {
        if (Global.addTroopSlotByGift) mTroopSlotCount[type] = mTroopSlotCount.GetValueOrDefault(type) + 1;
    }

    [Outside] public int getAllTroopSlotCount() => mTroopSlotCount.Values.Sum();
}
