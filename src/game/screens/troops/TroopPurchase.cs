/// <summary>Sells new troops for gold. Kinds whose science the player has come first, and among them the best.</summary>
public sealed class TroopPurchase : BaseUI
{
    const int Rome = (int)CountryType.type_Rome;

    [Control("Canvas/Panel/Box/kinds")] CandidateList kinds = null!;
    [Control("Canvas/Panel/Box/about")] TroopSheet about = null!;
    [Control("Canvas/Panel/Box/missing")] Text missing = null!;
    [Control("Canvas/Panel/Box/btn_buy")] PriceButton buy = null!;

    /// <summary>
    /// The set is filled once, when the dialog object is made. A money refresh does not read the
    /// sciences again, so the order, the locks and the choice in ShowKind all rest on the same set
    /// while the dialog is open.
    /// </summary>
    readonly HashSet<int> mUnlockPieces = [.. ScienceManager.getUnlockPieceIdList()];
    Action<int>? bought;
    /// <summary>
    /// Only initView reads this, and only once. It must therefore be set before initView runs, or
    /// the list opens unfiltered.
    /// </summary>
    pieces_type wanted = pieces_type.pieces_type_none;

    /// <param name="bought">Called with the index of the new troop.</param>
    /// <param name="wanted">The class that the list shows at first; none for all troops.</param>
    public static void showDialog(Action<int> bought, pieces_type wanted = pieces_type.pieces_type_none)
    {
        AudioManager.playAudio("click_button");
        if (UIManager.LoadDialg(View_Id.TroopPurchase) is TroopPurchase dialog) (dialog.bought, dialog.wanted) = (bought, wanted);
    }

    /// <summary>True when the player knows a kind of this class and can pay for it.</summary>
    public static bool CanRecruit(pieces_type wanted) => GameConfigData.getPieceIdsByCountry(Rome).Select(Row).Any(row => TroopCell.ClassOf(row) == wanted && TroopOffers.Recruit(row).CanTake);

    protected override void initView(uiParam? param)
    {
        kinds.Filters = TroopCell.Filters(Row);
        kinds.Fill = ShowCell;
        kinds.Chosen = ShowKind;
        kinds.Suggestion = static shown => shown.FirstOrDefault(Global.invalid);
        // True sorts before false in a descending order, so the known kinds lead, and rank decides
        // only within each half. For example, a known kind of rank 2, an unknown one of rank 5 and
        // a known one of rank 4 come out as known 4, known 2, unknown 5. Equal ranks keep the
        // order of the config.
        kinds.Offer([.. GameConfigData.getPieceIdsByCountry(Rome).OrderByDescending(mUnlockPieces.Contains).ThenByDescending(static id => Row(id).mQualityRank)]);
        // The index in Classes serves as the number of the filter, because TroopCell.Filters makes
        // one filter per entry in the same order; ships, for example, give 4. Reordering one
        // without the other would open the list at the wrong class.
        if (wanted != pieces_type.pieces_type_none) kinds.Filter(Array.FindIndex(TroopCell.Classes, known => known.Class == wanted));
        ShowKind(kinds.Current);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, refreshBuyTroopCellCost);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(refreshBuyTroopCellCost);
        base.DestroyStep();
    }

    static PiecesConfig Row(int id) => GameConfigData.mPiecesConfig[id];

    /// <summary>
    /// The colours of the prices and the state of the button depend on the player's money, so both
    /// the cells and the chosen kind are drawn again.
    /// </summary>
    void refreshBuyTroopCellCost(string name, DataBundle? data)
    {
        kinds.Refresh();
        ShowKind(kinds.Current);
    }

    void ShowCell(SceneObject cell, int id)
    {
        var (row, isKnown) = (Row(id), mUnlockPieces.Contains(id));
        cell.Get<Text>("Text").Content = row.mName;
        cell.Get<Image>("Class").Sprite = TroopCell.IconOf(row);
        cell.Find("lock")!.Active = !isKnown;
        cell.Find("price")!.Active = !FirstArmy.WillBring(RewardType.TYPE_TROOP, id);
        cell.Get<Text>("price/txt_Number").Content = NumberText.Grouped(row.ConscriptionPrice);
        cell.Get<Text>("price/txt_Number").Colour = Selling.ColourOf(RewardType.TYPE_MEDAL, row.ConscriptionPrice);
        var figure = cell.Get<FigureGraphic>("Likeness");
        // Pose fades a new figure in through its alpha. The present alpha is kept here, because a
        // refresh during the fade would otherwise make the figure fully visible at once.
        figure.Colour = (isKnown ? Colour.White : new(0.5f, 0.5f, 0.5f)) with { A = figure.Alpha };
        TroopCell.Pose(figure, row, "troop3");
    }

    /// <summary>
    /// A negative id means that no kind is chosen, as when a filter leaves the list empty; the
    /// sheet and the button are then hidden. The text is emptied first because TellScience writes
    /// nothing if the kind has no science.
    /// </summary>
    void ShowKind(int id)
    {
        about.Object.Active = buy.Object.Active = id >= 0;
        missing.Content = "";
        if (id < 0) return;
        var row = Row(id);
        about.Show(row);
        if (mUnlockPieces.Contains(id))
        {
            var offer = TroopOffers.Recruit(row);
            buy.Offer(Msg.getMsgByKey("key_Recruit"), offer, () => Ask(row));
            missing.Content = offer.WhyNot() is { } reason ? Msg.getMsgByKey(reason) : Msg.getMsgByKey("key_joinsAtLevel", Prospect.LevelOfTroops);
            return;
        }
        buy.Refuse(this, "key_Recruit", "key_techmology_limit");
        TroopCell.TellScience(missing, row);
    }

    void Ask(PiecesConfig row)
    {
        // Both callbacks below share this variable: the offer's callback stores the index of the
        // new troop in it, and the last one hands it to the opener. The offer's callback has to
        // run first, or the opener receives Global.invalid.
        var place = Global.invalid;
        Selling.Ask(this, TroopOffers.Recruit(row, troop => place = troop.m_idx), "key_Recruit", Msg.getMsgByKey("key_recruitTroop_ask", row.mName, row.ConscriptionPrice), () =>
        {
            AudioManager.playAudio("product_unit");
            bought?.Invoke(place);
            UIManager.DestoryView(this);
            UI_RewardMsg.showDialog(new Somebody(RewardType.TYPE_TROOP, row.mIdx));
        });
    }
}
