namespace vorn.Common;

/// <summary>An entry of the shop: a thing or a gift pack that players can buy.</summary>
public sealed class ShopData
{
    public int m_id { get; init; }
    public string m_name { get; init; } = "";
    public string m_des { get; init; } = "";
    public int m_MiniStoreId { get; init; }

    /// <summary>The product code of the entry in a store that takes real money.</summary>
    public string m_sku { get; init; } = "";

    public PayType m_payType { get; init; }
    public int Price { get; init; }

    /// <summary>The second number of a price such as "100,20"; 0 for one with a single number. The shop takes only the first.</summary>
    [Outside] public int Price2 { get; init; }

    public int mRealPrice { get; init; }
    public string m_pseudoPrice { get; init; } = "";

    /// <summary>The pages of the shop that show the entry. <see cref="m_sort"/> has its place on each of them.</summary>
    public IReadOnlyList<int> m_pageIdxs { get; init; } = [];
    public IReadOnlyList<int> m_sort { get; init; } = [];

    /// <summary>The country whose players are offered the entry; none means all players.</summary>
    public CountryType m_camp { get; init; }

    // What the player gets. Entry i of each of these lists belongs to reward i.
    public IReadOnlyList<RewardType> m_rewardTypes { get; init; } = [];
    public IReadOnlyList<string> m_rewardIds { get; init; } = [];
    public IReadOnlyList<int> m_rewardNums { get; init; } = [];

    public ShopStyle m_style { get; init; }
    [Outside] public string m_icon { get; init; } = "";
    [Outside] public string m_giftIcon { get; init; } = "";
    [Outside] public string m_offIcon { get; init; } = "";
    [Outside] public string m_titleIcon { get; init; } = "";
    [Outside] public string m_giftTitleIcon { get; init; } = "";
    [Outside] public string m_giftSmallTitleIcon { get; init; } = "";
    [Outside] public int m_disDialogbg { get; init; }

    [Outside] public bool m_hotSale { get; init; }
    public ShopSaleState onSaleState { get; init; }

    /// <summary>True when the entry can be bought only once.</summary>
    public bool m_limitBuy { get; init; }

    public bool mIsDailyGift { get; init; }
    public IReadOnlyList<int> m_relativeGift { get; init; } = [];

    /// <summary>The id of another entry to which this one is tied; -1 for none.</summary>
    public int mSlaveID { get; init; }

    /// <summary>The first and the last day of the year on which the entry is sold, such as 418 for 18 April; 0 is always.</summary>
    public (int From, int Until) m_season { get; init; }

    /// <summary>The entry's place on a page that shows it.</summary>
    public int GetSort(ShopPage shopPage)
    {
        for (var i = 0; i < m_pageIdxs.Count; i++)
            if (m_pageIdxs[i] == (int)shopPage) return m_sort[i];
        throw new ArgumentException($"\"{m_name}\" does not stand on {shopPage}");
    }
}
