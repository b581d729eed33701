/// <summary>A troop that the player keeps between battles: a unit of the table, with the experience and the wounds that it has got.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>The troop's index in the list of all the player's troops. Legions and battles know the troop by it.</summary>
    public int m_idx { get; private set; }

    public CountryType m_countryId { get; private set; }

    /// <summary>The name in the language in which the troop joined. Screens show the name in its <see cref="Row"/>, which is in the player's present language.</summary>
    public string m_name { get; private set; }

    /// <summary>The id of the troop's row in the unit table. It changes only when the troop becomes a better kind.</summary>
    public int PiecesId { get; private set; }

    public TroopItem troopData { get; private set; }
    public TroopClass troopClass { get; set; }

    /// <summary>True when the player won the troop in the present endless war.</summary>
    public bool mIsForEndLess { get; set; }

    public int RankExp { get; set; }

    int m_sortIdx;

    /// <summary>The troop's place in the order that the player chose. Without one, it is the place at which the troop joined.</summary>
    [Outside] public int SortIdx
    {
        get => m_sortIdx == 0 ? m_sortIdx = m_idx + 1 : m_sortIdx;
        set => m_sortIdx = value;
    }

    /// <summary>Makes a troop that will be added at the end of the player's list.</summary>
    internal SpecialTroop(int index, CountryType countryId, string name, int pieceId)
    {
        (m_idx, m_countryId, m_name, PiecesId) = (index, countryId, name, pieceId);
        troopData = new(pieceId);
    }

    public PiecesConfig Row => GameConfigData.mPiecesConfig[PiecesId];

    [Outside] public void setTroopName(string stName) => m_name = stName;

    /// <summary>The troop's level, counted from 0. Players see it counted from 1.</summary>
    public int getLevel() => troopData.m_lv;
    public void setLevel(int lv) => troopData.m_lv = lv;

    /// <summary>All experience that the troop has ever got.</summary>
    public int getExp() => troopData.m_exp;
    public void setExp(int exp) => troopData.m_exp = exp;

    /// <summary>The part of its strength that the troop still has, from 0 to 1.</summary>
    public float getHpPercent() => troopData.m_hpPercent;
    public void setHpPercent(float val) => troopData.m_hpPercent = Math.Max(val, 0);
}
