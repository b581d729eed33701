/// <summary>
/// Small cards in the lower bar that say what the others did to the player since his last turn. They stay until he ends his turn. A chosen unit takes their place
/// for as long as it is chosen.
/// </summary>
sealed class HarmCards(BoardLogic board, SceneObject cards, Lookout lookout)
{
    const string HarmChip = "Prefabs/battle/harm_chip";

    /// <summary>The most cards that the bar has room for beside the objectives, and the rows in which they stand.</summary>
    const int MostCards = 8, Rows = 2;

    const float Gap = 16;

    static readonly Colour gain = Colour.Parse("#9FCB7A");

    public bool AreShown => cards.Active;

    /// <summary>How much of the bar the cards need, with the space beside them. 0 if there are none.</summary>
    public float Width => AreShown ? cards.Box!.Width + Gap : 0;

    /// <param name="lost">The player's losses since his last turn began. They tell whose general has fallen.</param>
    public void Show(IReadOnlyCollection<LostGeneralTroopInfo> lost)
    {
        var all = board.Harms.WorstFirst.Select(harm => (Harm: harm, General: GeneralOf(harm, lost))).OrderByDescending(static told => told.General >= 0).ToArray();
        cards.DestroyChildren();
        cards.Active = all.Length > 0;
        var alone = all.Length > MostCards ? MostCards - 1 : all.Length;
        foreach (var (harm, general) in all[..alone]) Add(harm, general);
        if (alone < all.Length) AddRest([.. all[alone..].Select(static told => told.Harm)]);
        var grid = cards.Get<Grid>()!;
        grid.Columns = (cards.ChildCount + Rows - 1) / Rows;
        cards.Box!.Size = new Vector2(grid.Columns, Math.Min(cards.ChildCount, Rows)) * (grid.Cell + grid.Spacing) - grid.Spacing;
    }

    public void PutAway() => cards.Active = false;

    /// <summary>The number of the general who fell with this unit; -1 if none did.</summary>
    static int GeneralOf(Harm harm, IReadOnlyCollection<LostGeneralTroopInfo> lost) =>
        lost.FirstOrDefault(unit => unit.Guid == harm.Unit) is { } fallen && GameConfigData.mGeneralDatas.ContainsKey(fallen.mGeneralId) ? fallen.mGeneralId : Global.invalid;

    void Add(Harm harm, int general)
    {
        if (AddCard($"{harm.Name}\n{WordsOf(harm)}", harm) is not { } card) return;
        card.Find("stage/img_unit")!.Active = general < 0;
        card.Find("stage/img_head")!.Active = general >= 0;
        if (general >= 0) card.Get<Image>("stage/img_head").Sprite = $"general/{general}.head";
        else UnitArt.Show(card.Find("stage/img_unit")!, GameConfigData.mPiecesConfig[harm.Kind], harm.Country);
        card.Get<Text>("lost").Content = harm.End == HarmEnd.None ? LossOf(harm) : "";
        var end = card.Get<Image>("end");
        end.Object.Active = harm.End != HarmEnd.None;
        if (harm.End is HarmEnd.Taken or HarmEnd.Deserted) end.Sprite = "command/capture";
        if (harm.End == HarmEnd.Deserted) end.Colour = gain;
    }

    /// <summary>Adds the last card, which names all harms that have no card of their own.</summary>
    void AddRest(Harm[] rest)
    {
        var names = rest.GroupBy(static harm => harm.Name, static (name, same) => same.Count() is > 1 and var count ? $"{name} {NumberText.Times(count)}" : name);
        if (AddCard(WordList.Names(names, rest.Length), rest) is not { } card) return;
        foreach (var part in card.Children) part.Active = part.Name == "more";
        card.Get<Text>("more").Content = $"+{rest.Length}";
    }

    SceneObject? AddCard(string hint, params Harm[] harms)
    {
        if (World.Current.Create(HarmChip, cards) is not { } card) return null;
        card.Get<HoverHint>()!.m_words = hint;
        card.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            lookout.Press(harms, [.. harms.Select(board.Harms.PlaceOf).OfType<BoardTileLogic>().Distinct()]);
        });
        return card;
    }

    static string LossOf(Harm harm) => $"-{Global.Whole(harm.Lost)}";

    /// <summary>The damage to a unit in one sentence, with the name of each attacker.</summary>
    public static string WordsOf(Harm harm) => harm.End != HarmEnd.None ? harm.Words() : Msg.getMsgByKey("key_hitBy", LossOf(harm), harm.Words());
}
