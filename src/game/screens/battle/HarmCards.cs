/// <summary>
/// Small cards in the lower bar that say what the others did to the player since his last turn, and who has fallen in his own. They stay until he ends his turn. A
/// chosen unit takes their place for as long as it is chosen.
/// </summary>
sealed class HarmCards(BoardLogic board, SceneObject cards, Lookout lookout)
{
    const string HarmChip = "Prefabs/battle/harm_chip";

    /// <summary>The most columns of cards beside the objectives, and the cards in each.</summary>
    const int MostColumns = 4, Rows = 2;

    const float Gap = 16;

    static readonly Colour gain = Colour.Parse("#9FCB7A");

    public bool AreShown => cards.Active;

    /// <summary>How much of the bar the cards need, with the space beside them. 0 if there are none.</summary>
    public float Width => AreShown ? cards.Box!.Width + Gap : 0;

    /// <summary>All harms in the order of their cards, each with the player's unit that fell; null if none did.</summary>
    (Harm Harm, LostGeneralTroopInfo? Fallen)[] told = [];

    int columns;

    /// <param name="harms">What happened, the worst first, each with the player's unit that fell; null if none did.</param>
    public void Show(IEnumerable<(Harm Harm, LostGeneralTroopInfo? Fallen)> harms)
    {
        told = [.. harms.OrderByDescending(static told => GeneralOf(told.Fallen) >= 0)];
        cards.Active = told.Length > 0;
        Fill(MostColumns);
    }

    /// <summary>Gives up one column, because the objectives need its room. The last card then names more of the harms.</summary>
    /// <returns>False if there is only one column left.</returns>
    public bool GiveWay()
    {
        if (!AreShown || columns < 2) return false;
        Fill(columns - 1);
        return true;
    }

    void Fill(int mostColumns)
    {
        cards.DestroyChildren();
        var room = mostColumns * Rows;
        var alone = told.Length > room ? room - 1 : told.Length;
        foreach (var (harm, fallen) in told[..alone]) Add(harm, fallen);
        if (alone < told.Length) AddRest([.. told[alone..].Select(static told => told.Harm)]);
        var grid = cards.Get<Grid>()!;
        grid.Columns = columns = (cards.ChildCount + Rows - 1) / Rows;
        cards.Box!.Size = new Vector2(columns, Math.Min(cards.ChildCount, Rows)) * (grid.Cell + grid.Spacing) - grid.Spacing;
    }

    public void PutAway() => cards.Active = false;

    /// <summary>The number of the general who fell with this unit; -1 if none did.</summary>
    static int GeneralOf(LostGeneralTroopInfo? fallen) => fallen != null && GameConfigData.mGeneralDatas.ContainsKey(fallen.mGeneralId) ? fallen.mGeneralId : Global.invalid;

    void Add(Harm harm, LostGeneralTroopInfo? fallen)
    {
        if (AddCard($"{harm.Name}\n{WordList.Parts(WordsOf(harm), fallen?.WhatFollows ?? "")}", harm) is not { } card) return;
        var general = GeneralOf(fallen);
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
