/// <summary>Counts how many slots for troops each country has.</summary>
public sealed partial class SpecialTroopManager
{
    readonly OrderedDictionary<CountryType, int> mTroopSlotCount = [];

    [Outside] public int getTroopSlot(CountryType type) => mTroopSlotCount.GetValueOrDefault(type, 1);

    /// <summary>Adds a slot for a troop. Every country already has one.</summary>
    public void addTroopSlot(CountryType type)
    {
        if (Global.addTroopSlotByGift) mTroopSlotCount[type] = mTroopSlotCount.GetValueOrDefault(type) + 1;
    }

    [Outside] public int getAllTroopSlotCount() => mTroopSlotCount.Values.Sum();
}
