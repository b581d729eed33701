namespace vorn.Common;

/// <summary>Something that a shop or a gift pack sells.</summary>
public sealed class ShopData
{
    public int m_id { get; init; }
    public string m_name { get; init; } = "";
    public string m_des { get; init; } = "";
    public int m_MiniStoreId { get; init; }

    /// <summary>The product code under which a store of real money knows it.</summary>
    public string m_sku { get; init; } = "";

    public PayType m_payType { get; init; }
    public int Price { get; init; }

    /// <summary>The gold medals of a price in silver and gold.</summary>
    [Outside] public int Price2 { get; init; }

    public int mRealPrice { get; init; }
    public string m_pseudoPrice { get; init; } = "";

    /// <summary>The pages that show it, and its place on each of them.</summary>
    public IReadOnlyList<int> m_pageIdxs { get; init; } = [];
    public IReadOnlyList<int> m_sort { get; init; } = [];

    /// <summary>Only players of this country see it; none is everybody.</summary>
    public CountryType m_camp { get; init; }

    // What it grants: entry i of each list is reward i.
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

    /// <summary>Whether it can be bought only once.</summary>
    public bool m_limitBuy { get; init; }

    public bool mIsDailyGift { get; init; }
    public IReadOnlyList<int> m_relativeGift { get; init; } = [];

    /// <summary>The entry to which it is tied, or -1.</summary>
    public int mSlaveID { get; init; }

    /// <summary>The first and the last day of the year on which it is sold, such as 418 for 18 April; 0 is always.</summary>
    public (int From, int Until) m_season { get; init; }

    /// <summary>Its place on a page that shows it.</summary>
    public int GetSort(ShopPage shopPage)
    {
        for (var i = 0; i < m_pageIdxs.Count; i++)
            if (m_pageIdxs[i] == (int)shopPage) return m_sort[i];
        throw new ArgumentException($"\"{m_name}\" does not stand on {shopPage}");
    }
}
