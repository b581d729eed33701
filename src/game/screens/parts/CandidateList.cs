/// <summary>
/// A list of generals or troops from which the player chooses one. He can order and filter it, and his choice is remembered. The arrow keys move through the
/// list. Set <see cref="Orders"/>, <see cref="Filters"/>, <see cref="Fill"/> and <see cref="Chosen"/>, then call <see cref="Offer"/>.
/// </summary>
public sealed class CandidateList : Component
{
    [Control("List")] ScrollList list = null!;
    [Control("List")] ScrollView view = null!;
    [Control("bar")] ScrollBar bar = null!;
    [Control("tools/filters")] SceneObject filterRow = null!;
    [Control("tools/order")] ChoiceButton orderButton = null!;
    [Control("tools/btn_turn")] Button turn = null!;
    [Control("empty")] SceneObject empty = null!;

    IReadOnlyList<int> all = [];
    List<int> shown = [];

    /// <summary>The name under which the player's order and filters are saved.</summary>
    public string m_name = "";

    /// <summary>The orders that the player can choose. The first one is used until he has chosen.</summary>
    public IReadOnlyList<CandidateOrder> Orders { private get; set; } = [];
    public IReadOnlyList<CandidateFilter> Filters { private get; set; } = [];

    /// <summary>Returns the group of a candidate. Groups with lower numbers stand first, whatever order the player has chosen. Null puts all into one group.</summary>
    public Func<int, int>? Groups { private get; set; }

    /// <summary>Fills the cell of a candidate. Cells are used again, so every part of them must be set.</summary>
    public Action<SceneObject, int>? Fill { private get; set; }

    /// <summary>Called when the player chooses a candidate, also if he clicks the present one again.</summary>
    public Action<int>? Chosen { private get; set; }

    /// <summary>The order that the player has chosen.</summary>
    public CandidateOrder? Order => Orders.ElementAtOrDefault(OrderNow);

    /// <summary>The candidate whose cell is marked, or -1.</summary>
    public int Current { get; private set; } = Global.invalid;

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
    /// <param name="current">The candidate to mark and scroll to. With -1 the present one stays marked, or the first one if it is gone.</param>
    public void Offer(IReadOnlyList<int> ids, int current = Global.invalid)
    {
        var isSame = ids.Count == all.Count && !ids.Except(all).Any();
        all = ids;
        ShowTools();
        Arrange(isSame ? shown : []);
        // A candidate that is filtered out cannot be marked.
        if (!shown.Contains(current)) current = shown.Contains(Current) ? Current : shown.FirstOrDefault(Global.invalid);
        Mark(current);
    }

    /// <summary>Fills all visible cells anew.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++)
            if (list.getCellAtIdx(i) is { } cell) FillCell(cell, i);
    }

    /// <summary>Marks a candidate and scrolls to it. <see cref="Chosen"/> is not called.</summary>
    public void Mark(int id)
    {
        Current = id;
        Refresh();
        if (shown.IndexOf(id) is >= 0 and var index) BringIntoSight(index);
    }

    /// <summary>Marks the next or the previous candidate. After the last one follows the first.</summary>
    public void Step(int way)
    {
        // A step by a whole row can be longer than a short list. The remainder may then be negative, which the last addition corrects.
        if (shown.Count > 0) Choose(shown[((Math.Max(shown.IndexOf(Current), 0) + way) % shown.Count + shown.Count) % shown.Count]);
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
        Go(id);
    }

    void Go(int id)
    {
        Mark(id);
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
        var filters = Filters.Where((_, index) => IsOn(index)).ToArray();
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
        var (length, opening, offset) = (list.mCellItemSize.Y, view.Object.Box!.Height, view.Content!.Box!.Position.Y);
        var top = index / list.mColumns * length;
        if (top < offset) list.setOffSet(top);
        else if (top + length > offset + opening) list.setOffSet(top + length - opening);
    }

    // What the player has chosen, read from and saved to the preferences.

    int OrderNow { get => Kept("order", 0); set => Keep("order", value); }
    int FilterNow { get => Kept("filter", Global.invalid); set => Keep("filter", value); }

    bool IsOn(int filter) => Filters[filter].IsApart ? Kept($"filter{filter}", 0) == 1 : filter == FilterNow;

    void Switch(int filter, bool on)
    {
        if (Filters[filter].IsApart) Keep($"filter{filter}", on ? 1 : 0);
        else if (on)
        {
            FilterNow = filter;
            for (var other = 0; other < Filters.Count; other++)
                if (other != filter && !Filters[other].IsApart) filterRow.Child(other).Get<Toggle>()!.IsOn = false;
        }
        else if (filter == FilterNow) FilterNow = Global.invalid;
    }

    int Kept(string what, int otherwise) => World.Current.Preferences.Get($"list_{m_name}_{what}", otherwise);

    void Keep(string what, int value)
    {
        World.Current.Preferences.Set($"list_{m_name}_{what}", value);
        World.Current.Preferences.Save();
        Arrange([]);
        // If the new filter hides the marked candidate, the first visible one is marked.
        if (shown.Count > 0 && !shown.Contains(Current)) Go(shown[0]);
        else Mark(Current);
    }

    void ShowTools()
    {
        orderButton.Object.Active = Orders.Count > 1;
        orderButton.Offer([.. Orders.Select(static order => Msg.getMsgByKey(order.TextKey))], Math.Clamp(OrderNow, 0, Math.Max(Orders.Count - 1, 0)), chosen => OrderNow = chosen);
        filterRow.DestroyChildren();
        for (var i = 0; i < Filters.Count; i++)
        {
            var (index, filter) = (i, Filters[i]);
            var toggle = World.Current.Create("Prefabs/parts/filter", filterRow)!.Get<Toggle>()!;
            toggle.Object.Get<Image>("Icon").Sprite = filter.Sprite;
            toggle.Get<HoverHint>()!.m_msgTextKey = filter.TextKey;
            toggle.IsOn = IsOn(index);
            toggle.Change.Add(on => Switch(index, on));
        }
        turn.Object.Active = Groups != null && Orders.Count > 0;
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
