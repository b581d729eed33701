/// <summary>A troop that the player keeps between battles: a unit of the table with what it has learned and suffered.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>Its place in the roster, by which everybody knows it.</summary>
    public int m_idx { get; private set; }

    public CountryType m_countryId { get; private set; }

    /// <summary>In the language in which it joined. Screens show the name of its <see cref="Row"/>, which follows the player's.</summary>
    public string m_name { get; private set; }

    /// <summary>Its row in the unit table. Only an advance changes it.</summary>
    public int PiecesId { get; private set; }

    public TroopItem troopData { get; private set; }
    public TroopClass troopClass { get; set; }

    /// <summary>Won in the present endless war.</summary>
    public bool mIsForEndLess { get; set; }

    public int RankExp { get; set; }

    int m_sortIdx;

    /// <summary>Without a place of its own it stands where it joined.</summary>
    [Outside] public int SortIdx
    {
        get => m_sortIdx == 0 ? m_sortIdx = m_idx + 1 : m_sortIdx;
        set => m_sortIdx = value;
    }

    /// <summary>One that joins the roster next.</summary>
    internal SpecialTroop(int index, CountryType countryId, string name, int pieceId)
    {
        (m_idx, m_countryId, m_name, PiecesId) = (index, countryId, name, pieceId);
        troopData = new(pieceId);
    }

    public PiecesConfig Row => GameConfigData.mPiecesConfig[PiecesId];

    [Outside] public void setTroopName(string stName) => m_name = stName;

    /// <summary>Counted from 0; players see one more.</summary>
    public int getLevel() => troopData.m_lv;
    public void setLevel(int lv) => troopData.m_lv = lv;

    /// <summary>All that it ever learned.</summary>
    public int getExp() => troopData.m_exp;
    public void setExp(int exp) => troopData.m_exp = exp;

    /// <summary>What is left of its strength, 0 to 1.</summary>
    public float getHpPercent() => troopData.m_hpPercent;
    public void setHpPercent(float val) => troopData.m_hpPercent = Math.Max(val, 0);
}
