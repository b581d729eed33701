/// <summary>The troops that the player keeps between battles.</summary>
public sealed class SpecialTroopManager
{
    public static SpecialTroopManager Instance { get; private set; } = new();

    public readonly List<SpecialTroop> mTroopDatas = [];

    SpecialTroopManager() { }

    public SpecialTroop? getTroopData(int index) => index < 0 ? null : mTroopDatas.Find(troop => troop.m_idx == index);

    static void Reset() => Instance = new();
}
