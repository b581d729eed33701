namespace vorn.Common;

/// <summary>A general that the player can own or meet.</summary>
public sealed partial class GeneralData
{
    public int m_idx { get; init; }
    public string m_name { get; init; } = "";
    public string m_fullName { get; init; } = "";
    public string m_describ { get; init; } = "";

    /// <summary>The portrait.</summary>
    public string m_icon { get; init; } = "";

    public int m_camp { get; init; }

    /// <summary>A <see cref="CountryType"/>.</summary>
    public int m_countryId { get; init; }

    public int minLevel { get; init; }

    // How the player gets him: for silver or gold, through an entry of the shop, or by signing in each day.
    public bool m_canBuy { get; init; }
    public int Price { get; init; }
    public int m_Shopid { get; init; }
    public int mIsGetBySign { get; init; }

    /// <summary>The price of an upgrade, in hundredths.</summary>
    public int upgradePrice { get; init; }

    public float upgradePricefloat => upgradePrice / 100f;

    /// <summary>For each of the five main classes of units the ability at level 0 and its growth from level to level.</summary>
    public IReadOnlyList<int> m_Ability { get; init; } = [];
    public IReadOnlyList<float> m_Ability_coe { get; init; } = [];

    /// <summary>The skills, and the levels that unlock them.</summary>
    public IReadOnlyList<int>? m_skillIds { get; init; }
    public IReadOnlyList<int>? m_skillUnlockLevel { get; init; }

    /// <summary>The skill that another general can learn from him.</summary>
    public int m_mantleId { get; init; }
}
