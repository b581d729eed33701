/// <summary>
/// Cards that say what enemies did to the player's units and buildings. They appear below the upper edge when his turn begins, and disappear when he chooses
/// something on the board. After that the pointer tells the same about each unit.
/// </summary>
sealed class HarmCards(BoardLogic board, SceneObject cards, SceneObject away, SceneObject challenge)
{
    const string HarmCell = "Prefabs/battle/harm_cell";

    static readonly Colour gain = new(0.62f, 0.86f, 0.5f);

    public bool AreShown => cards.Active;

    /// <summary>The town that the game has chosen for the player. The cards stay, because he has not chosen anything himself.</summary>
    BoardTileLogic? ledTo;

    public void LeadTo(BoardTileLogic place) => ledTo = place;

    /// <summary>True when the cards are no longer needed, because the player has chosen another tile or ended his turn.</summary>
    public bool AreRead => AreShown && (board.IsComputersTurn || board.CurSelectedTile is { } chosen && chosen != ledTo);

    Harm[] ToTell => GameUI.IsLessonRunning ? [] : [.. board.Harms.WorstFirst];

    public void Show()
    {
        const float margin = 16;
        ledTo = null;
        var all = ToTell;
        cards.Active = all.Length > 0;
        cards.DestroyChildren();
        var grid = cards.Get<Grid>()!;
        // In a challenge the signs of its effects stand on the right, so the cards get less room.
        grid.Columns = challenge.ChildCount == 0 ? 0 : Math.Max(2, (int)((cards.Box!.Width - challenge.Box!.Width) / (grid.Cell.X + grid.Spacing.X)));
        var fit = grid.ColumnsNow;
        // If there are too many cards, the last one opens the rest.
        foreach (var harm in all.Length > fit ? all[..(fit - 1)] : all) AddHarm(harm);
        away.Active = all.Length > 0;
        away.Box!.Position = new(margin + Math.Min(all.Length, fit) * (grid.Cell.X + grid.Spacing.X), cards.Box!.Position.Y);
        if (all.Length <= fit || World.Current.Create(HarmCell, cards) is not { } more) return;
        foreach (var part in more.Children) part.Active = part.Name == "more";
        more.Get<Text>("more").Content = Msg.getMsgByKey("key_harmsMore", all.Length - fit + 1);
        more.Get<Button>()!.Click.Add(() =>
        {
            more.Destroy();
            foreach (var harm in all[(fit - 1)..]) AddHarm(harm);
        });
    }

    void AddHarm(Harm harm)
    {
        if (World.Current.Create(HarmCell, cards) is not { } cell) return;
        UnitArt.Show(cell.Find("img_unit")!, GameConfigData.mPiecesConfig[harm.Kind], harm.Country);
        cell.Get<Text>("name").Content = harm.Name;
        var by = cell.Get<Text>("by");
        for (var most = harm.Culprits.Count; ; most--)
        {
            by.Content = harm.Words(most);
            if (most <= 1 || by.Fits) break;
        }
        if (harm.End == HarmEnd.Deserted) by.Colour = gain;
        cell.Get<Text>("lost").Content = harm.End == HarmEnd.None ? LossOf(harm) : "";
        cell.Get<HoverHint>()!.m_words = WordsOf(harm);
        cell.Get<Button>()!.Click.Add(() =>
        {
            if (board.Harms.PlaceOf(harm) is not { } place) return;
            MianCamera.Main?.CameraMove(place.Object);
            board.showTargetTileTip(place.Object);
        });
    }

    public void PutAway()
    {
        cards.Active = away.Active = false;
    }

    static string LossOf(Harm harm) => $"-{Global.Whole(harm.Lost)}";

    /// <summary>The damage to a unit in one sentence, with the name of each attacker.</summary>
    public static string WordsOf(Harm harm) => harm.End != HarmEnd.None ? harm.Words() : Msg.getMsgByKey("key_hitBy", LossOf(harm), harm.Words());
}
