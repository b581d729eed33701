/// <summary>Fills a <see cref="CandidateList"/> with generals: first the player's own, then those who could join him.</summary>
static class GeneralCandidates
{
    const float WithNumber = 62, LockAlone = 26;

    static readonly Colour notThere = new(0.45f, 0.45f, 0.45f);

    static GeneralManager Own => GeneralManager.Instance;

    static readonly IReadOnlyList<CandidateOrder> orders =
    [
        new("key_level", static id => Own.LevelOf(id)),
        .. TroopCell.Classes.Select(static (known, ability) => new CandidateOrder(known.TextKey, id => TalentOf(id, ability))),
    ];

    /// <summary>How well a general leads a class of troops.</summary>
    static float TalentOf(int id, int ability) => MathF.Floor(GameConfigData.mGeneralDatas[id].getAbilityVal(ability, Own.LevelOf(id)));

    static readonly IReadOnlyList<CandidateFilter> filters =
    [
        new("quality/senior", "key_senior", static id => General.getQuality(id) == GeneralQuality.GeneralQuality_Senior),
        new("quality/intermediate", "key_intermediate", static id => General.getQuality(id) == GeneralQuality.GeneralQuality_Intermediate),
        new("quality/junior", "key_junior", static id => General.getQuality(id) == GeneralQuality.GeneralQuality_Junior),
        new("menu/generals", "key_onlyowned", static id => Own.hasGeneral(id), IsApart: true),
    ];

    /// <summary>Sorts the list: the player's own generals first, and among them the best qualities.</summary>
    static int GroupOf(int id) => (int)General.getQuality(id) + (Own.hasGeneral(id) ? 0 : 10);

    /// <summary>All generals whom the player owns or can get.</summary>
    public static List<int> All => [.. Own.getGeneralLsit(), .. GameConfigData.mGeneralDatas.Values.Where(static row => row.m_canBuy && !Own.hasGeneral(row.m_idx)).Select(static row => row.m_idx)];

    /// <summary>Shows the price of a general, or a lock if he cannot be bought for gold.</summary>
    public static void ShowPrice(SceneObject price, GeneralData? row)
    {
        price.Active = row != null;
        if (row == null) return;
        var isForGold = GeneralOffers.IsForGold(row);
        price.Box!.Width = isForGold ? WithNumber : LockAlone;
        price.Get<Image>("Icon").Sprite = isForGold ? Selling.IconOf(RewardType.TYPE_MEDAL) : "menu/lock";
        price.Get<Text>("txt_Number").Content = isForGold ? NumberText.Grouped(row.Price) : "";
        price.Get<Text>("txt_Number").Colour = Selling.ColourOf(RewardType.TYPE_MEDAL, row.Price);
    }

    /// <summary>The pictures that the cards of the generals need. They are loaded before the list opens.</summary>
    public static IEnumerable<string> Pictures =>
    [
        .. All.OrderBy(GroupOf).Select(static id => GameConfigData.mGeneralDatas[id].m_icon),
        .. from piece in (string[])["card-back", "card-frame"] from look in (string[])["", ".fine", ".grand"] select piece + look,
    ];

    /// <summary>The class of troops by which the list is ordered; null for any other order.</summary>
    static pieces_type? ClassOf(CandidateOrder? order) => Array.FindIndex(TroopCell.Classes, known => known.TextKey == order?.TextKey) is >= 0 and var place ? TroopCell.Classes[place].Class : null;

    /// <param name="wantedFor">
    /// The kind of unit that the general will lead. The cards then say how well he leads it; if it is null, how well he leads the class by which the list is
    /// ordered.
    /// </param>
    /// <param name="also">Shows something more on each card; null if there is nothing.</param>
    public static void Prepare(CandidateList list, Action<int> chosen, pieces_type? wantedFor = null, Action<SceneObject, int>? also = null)
    {
        (list.Orders, list.Filters, list.Groups, list.Chosen) = (orders, filters, GroupOf, chosen);
        list.Fill = (card, id) =>
        {
            GeneralCard.Show(card, id);
            var isOwn = Own.hasGeneral(id);
            ShowPrice(card.Find("price")!, isOwn ? null : GameConfigData.mGeneralDatas[id]);
            card.Get<Image>("Window/Portrait").Colour = isOwn ? Colour.White : notThere;
            card.Find("Worth")!.Active = false;
            if ((ClassOf(list.Order) ?? wantedFor) is { } kind) TalentRow.ShowWorth(card.Find("Worth")!, id, kind);
            also?.Invoke(card, id);
        };
    }
}
