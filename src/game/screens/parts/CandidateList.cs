/// <summary>
/// A list of generals or troops from which the player chooses one. He can order and filter it, which never changes whom he has chosen; only the order is
/// remembered. The arrow keys move through the list. Set <see cref="Orders"/>, <see cref="Filters"/>, <see cref="Fill"/> and <see cref="Chosen"/>, then call
/// <see cref="Offer"/>.
/// </summary>
public sealed class CandidateList : Component
{
    [Control("List")] ScrollList list = null!;
    [Control("List")] ScrollView view = null!;
    [Control("bar")] ScrollBar bar = null!;
    [Control("tools")] ToggleGroup onlyOneFilter = null!;
    [Control("tools/filters")] SceneObject filterRow = null!;
    [Control("tools/order")] ChoiceButton orderButton = null!;
    [Control("tools/btn_turn")] Button turn = null!;
    [Control("empty")] SceneObject empty = null!;

    IReadOnlyList<int> all = [];
    List<int> shown = [];

    /// <summary>The candidate whom the player has chosen or the page was asked to show, or -1.</summary>
    int chosen = Global.invalid;

    /// <summary>The name under which the player's order is saved.</summary>
    public string m_name = "";

    /// <summary>The orders that the player can choose. The first one is used until he has chosen.</summary>
    public IReadOnlyList<CandidateOrder> Orders { private get; set; } = [];
    public IReadOnlyList<CandidateFilter> Filters { private get; set; } = [];

    /// <summary>True when the player can choose the order of the list, and turn it round.</summary>
    public bool Sorts { private get; set; } = true;

    /// <summary>Returns the group of a candidate. Groups with lower numbers stand first, whatever order the player has chosen. Null puts all into one group.</summary>
    public Func<int, int>? Groups { private get; set; }

    /// <summary>Fills the cell of a candidate. Cells are used again, so every part of them must be set.</summary>
    public Action<SceneObject, int>? Fill { private get; set; }

    /// <summary>Returns whom the page suggests among these candidates until the player has chosen, or -1 for nobody. If it is null, the first one counts as chosen.</summary>
    public Func<IEnumerable<int>, int>? Suggestion { private get; set; }

    /// <summary>Called when the player chooses a candidate, also if he clicks the present one again, and after he has ordered or filtered the list.</summary>
    public Action<int>? Chosen { private get; set; }

    /// <summary>The order that the player has chosen.</summary>
    public CandidateOrder? Order => Orders.ElementAtOrDefault(OrderNow);

    /// <summary>The candidate whose cell is marked, even if a filter hides it, or -1.</summary>
    public int Current => chosen == Global.invalid && Suggestion != null ? Suggestion(shown) : chosen;

    /// <summary>Says why nobody is marked: a filter hides those who are free, or nobody is. Empty while somebody is marked.</summary>
    public string WhyNobody => Current != Global.invalid ? "" : Msg.getMsgByKey(Suggestion?.Invoke(all) is >= 0 ? "key_freeAreFiltered" : "key_nobodyFree");

    /// <summary>The candidates in the order in which the player sees them, without those that are filtered out.</summary>
    public IReadOnlyList<int> Shown => shown;

    protected override void WakeStep()
    {
        list.mUpdateCell = FillCell;
        bar.View = view;
        // The scroll bar gets the height of the list, which differs from screen to screen.
        var (own, beside) = (bar.Object.Box!, list.Object.Box!);
        (own.SizeDelta, own.Position) = (own.SizeDelta with { Y = beside.SizeDelta.Y }, own.Position with { Y = beside.Position.Y });
        turn.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            Keep("turned", 1 - Kept("turned", 0));
            ShowTurn();
        });
    }

    /// <summary>
    /// Shows other candidates, or the present ones after a change. The present ones keep their order, so that the next click meets whom it means. The list keeps its
    /// scroll position if possible.
    /// </summary>
    /// <param name="wanted">The candidate to mark and scroll to, which no filter hides. With -1 the present one stays marked.</param>
    public void Offer(IReadOnlyList<int> ids, int wanted = Global.invalid)
    {
        var isSame = ids.Count == all.Count && !ids.Except(all).Any();
        all = ids;
        ShowTools();
        if (all.Contains(wanted))
        {
            chosen = wanted;
            for (var i = 0; i < Filters.Count; i++) SwitchOf(i).IsOn &= Filters[i].Keeps(wanted);
        }
        Arrange(isSame ? shown : []);
        if (!all.Contains(chosen)) chosen = Suggestion == null ? shown.FirstOrDefault(Global.invalid) : Global.invalid;
        ShowCurrent();
    }

    /// <summary>Fills all visible cells anew.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++)
            if (list.getCellAtIdx(i) is { } cell) FillCell(cell, i);
    }

    void ShowCurrent()
    {
        Refresh();
        if (shown.IndexOf(Current) is >= 0 and var index) BringIntoSight(index);
    }

    /// <summary>Marks the next or the previous candidate. After the last one follows the first, and so it does after one that is filtered out.</summary>
    public void Step(int way)
    {
        if (shown.Count == 0) return;
        // A step by a whole row can be longer than a short list. The remainder may then be negative, which the last addition corrects.
        Choose(shown.IndexOf(Current) is >= 0 and var place ? shown[((place + way) % shown.Count + shown.Count) % shown.Count] : shown[0]);
    }

    /// <summary>Scrolls to a candidate and returns its cell; null if it is not in the list.</summary>
    public SceneObject? Reveal(int id)
    {
        if (shown.IndexOf(id) is not (>= 0 and var index)) return null;
        BringIntoSight(index);
        return list.getCellAtIdx(index);
    }

    void Choose(int id)
    {
        AudioManager.playAudio("click_button");
        chosen = id;
        ShowCurrent();
        Chosen?.Invoke(id);
    }

    void FillCell(SceneObject cell, int index)
    {
        var id = shown[index];
        Fill?.Invoke(cell, id);
        cell.Find("Chosen")!.Active = id == Current;
        var button = cell.Get<Button>()!;
        button.Click.Clear();
        button.Click.Add(() => Choose(id));
    }

    /// <param name="before">Candidates that keep this order within their group, even if they have changed. Empty sorts all anew.</param>
    void Arrange(List<int> before)
    {
        var (place, order) = (view.Relative, Order);
        var filters = Filters.Where((_, index) => SwitchOf(index).IsOn).ToArray();
        var kept = all.Where(id => filters.All(filter => filter.Keeps(id))).OrderBy(id => Groups?.Invoke(id) ?? 0);
        var way = order?.HighestFirst == (Kept("turned", 0) == 0) ? -1 : 1;
        shown = [.. order == null ? kept : kept.ThenBy(id => before.IndexOf(id)).ThenBy(id => way * order.By(id))];
        list.mCellItemNum = shown.Count;
        list.reloadData();
        view.Relative = place;
        empty.Active = shown.Count == 0;
    }

    void BringIntoSight(int index)
    {
        var (length, opening, offset) = (list.mCellItemSize.Y, view.Content!.Parent!.Box!.Height, view.Content.Box!.Position.Y);
        var top = index / list.mColumns * length;
        if (top < offset) list.setOffSet(top);
        else if (top + length > offset + opening) list.setOffSet(top + length - opening);
    }

    /// <summary>Switches one of the <see cref="Filters"/> on, as a click of the player would.</summary>
    public void Filter(int filter) => SwitchOf(filter).IsOn = true;

    Toggle SwitchOf(int filter) => filterRow.Child(filter).Get<Toggle>()!;

    /// <summary>Shows the list from its top, after the player has ordered or filtered it.</summary>
    void ArrangeAnew()
    {
        list.setOffSet(0);
        Arrange([]);
        if (chosen == Global.invalid) ShowCurrent();
        Chosen?.Invoke(Current);
    }

    int OrderNow { get => Kept("order", 0); set => Keep("order", value); }

    int Kept(string what, int otherwise) => World.Current.Preferences.Get($"list_{m_name}_{what}", otherwise);

    void Keep(string what, int value)
    {
        World.Current.Preferences.Set($"list_{m_name}_{what}", value);
        World.Current.Preferences.Save();
        ArrangeAnew();
    }

    void ShowTools()
    {
        orderButton.Object.Active = Sorts && Orders.Count > 1;
        orderButton.Offer([.. Orders.Select(static order => Msg.getMsgByKey(order.TextKey))], Math.Clamp(OrderNow, 0, Math.Max(Orders.Count - 1, 0)), order => OrderNow = order);
        for (var i = filterRow.ChildCount; i < Filters.Count; i++)
        {
            var toggle = World.Current.Create("Prefabs/parts/filter", filterRow)!.Get<Toggle>()!;
            toggle.Object.Get<Image>("Icon").Sprite = Filters[i].Sprite;
            toggle.Get<HoverHint>()!.m_msgTextKey = Filters[i].TextKey;
            toggle.Group = Filters[i].IsApart ? null : onlyOneFilter;
            toggle.Change.Add(_ => ArrangeAnew());
        }
        turn.Object.Active = Sorts && Groups != null && Orders.Count > 0;
        ShowTurn();
    }

    void ShowTurn() => turn.Object.Get<Image>("Icon").Sprite = Kept("turned", 0) == 0 ? "menu/arrow-down" : "menu/arrow-up";

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (Object.GetUpwards<BaseUI>() is not { HearsKeys: true }) return;
        if (input.KeyStep(Key.Up)) Step(-list.mColumns);
        else if (input.KeyStep(Key.Down)) Step(list.mColumns);
        else if (input.KeyStep(Key.Left)) Step(-1);
        else if (input.KeyStep(Key.Right)) Step(1);
        else if (input.KeyDown(Key.Home) && shown.Count > 0) Choose(shown[0]);
        else if (input.KeyDown(Key.End) && shown.Count > 0) Choose(shown[^1]);
    }
}

/// <summary>An order in which the player can see the candidates.</summary>
public sealed record CandidateOrder(string TextKey, Func<int, float> By, bool HighestFirst = true);

/// <summary>A filter that hides all candidates it does not keep. Only one filter is active at a time, except for those that stand apart, which can be added to it.</summary>
public sealed record CandidateFilter(string Sprite, string TextKey, Predicate<int> Keeps, bool IsApart = false);
