namespace vorn.Common;

/// <summary>A general that the player can own or meet.</summary>
public sealed partial class GeneralData
{
    public int m_idx { get; init; }
    public string m_name { get; init; } = "";
    public string m_fullName { get; init; } = "";
    public string m_describ { get; init; } = "";

    /// <summary>The path of the general's portrait.</summary>
    public string m_icon { get; init; } = "";

    public int m_camp { get; init; }

    /// <summary>The general's country, as a <see cref="CountryType"/>.</summary>
    public int m_countryId { get; init; }

    /// <summary>The lowest level that the general can have in the player's army; 0 or 1 if he begins like everybody.</summary>
    public int minLevel { get; init; }

    /// <summary>The level at which the general joins the player.</summary>
    public int JoiningLevel => Math.Max(minLevel, 1);

    // How the player gets the general: for silver or gold, through an entry of the shop, or by signing in each day.
    public bool m_canBuy { get; init; }
    public int Price { get; init; }
    public int m_Shopid { get; init; }
    public int mIsGetBySign { get; init; }

    /// <summary>The price factor for raising the general's level, in hundredths.</summary>
    public int upgradePrice { get; init; }

    public float upgradePricefloat => upgradePrice / 100f;

    /// <summary>The general's ability with each of the five main classes of units at level 0. <see cref="m_Ability_coe"/> is what each level adds.</summary>
    public IReadOnlyList<int> m_Ability { get; init; } = [];
    public IReadOnlyList<float> m_Ability_coe { get; init; } = [];

    /// <summary>The ids of the general's skills. <see cref="m_skillUnlockLevel"/> has the level that unlocks each of them.</summary>
    public IReadOnlyList<int>? m_skillIds { get; init; }
    public IReadOnlyList<int>? m_skillUnlockLevel { get; init; }

    /// <summary>The id of the general's signature skill, which other generals can learn from him.</summary>
    public int m_mantleId { get; init; }
}
