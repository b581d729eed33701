/// <summary>
/// The list of the player's latest losses, one card for each. It opens only when he clicks on their number in the upper bar. It has all who fell since his last
/// turn began, also in the turn that is running now.
/// </summary>
public sealed partial class GameUI
{
    const string LostCell = "Prefabs/battle/lost_cell", LostRow = "Prefabs/battle/lost_row";
    const float LostWidth = 264, LostGap = 12;

    /// <summary>The most rows of cards that have room for a picture of the ground. With more rows the cards are lower and leave it out.</summary>
    const int FullRows = 2;
    const float LowCard = 116;

    [Control("Canvas/Panel/turnpanel")] DropPanel mTrunPanel = null!;
    [Control("Canvas/Panel/UI_TopPart/right/UI_Death/latest")] Button latestLosses = null!;

    /// <summary>Who fell between the beginnings of the player's last turn and of this one.</summary>
    LostGeneralTroopInfo[] lostBefore = [];

    LostGeneralTroopInfo[] LatestLosses => [.. lostBefore.Union(mBoardLogic.Casualties.LostInTurn.Values)];

    void InitLosses() => latestLosses.Click.Add(() =>
    {
        AudioManager.playAudio("click_button");
        ShowLost(mTrunPanel.Object, LatestLosses);
        mTrunPanel.Open();
    });

    /// <summary>Lists the lost units, those with generals first. A click on a card shows the place where the unit fell.</summary>
    void ShowLost(SceneObject report, IEnumerable<LostGeneralTroopInfo> all)
    {
        LostGeneralTroopInfo[] lost = [.. all.OrderByDescending(static unit => unit.mGeneralId >= 0)];
        var (band, list) = (report.Find("bg")!, report.Find("bg/List/Content")!);
        list.DestroyChildren();
        var fit = Math.Max(1, (int)((report.Box!.Width - LostGap) / (LostWidth + LostGap)));
        var rows = (lost.Length + fit - 1) / fit;
        foreach (var some in lost.Chunk((lost.Length + rows - 1) / rows))
        {
            if (World.Current.Create(LostRow, list) is not { } row) return;
            foreach (var unit in some)
                if (AddLost(row, unit) is { } card && rows > FullRows) (card.Find("ground")!.Active, card.Box!.Height) = (false, LowCard);
            row.Box!.Height = row.Child(0).Box!.Height;
        }
        var (area, height) = (list.Parent!.Box!, list.Children.Sum(static row => row.Box!.Height + LostGap) - LostGap);
        // The band behind the cards grows with them, so that its margins above and below stay as they are.
        (band.Box!.Height, area.Height) = (band.Box.Height + height - area.Height, height);
    }

    SceneObject? AddLost(SceneObject row, LostGeneralTroopInfo unit)
    {
        if (World.Current.Create(LostCell, row) is not { } cell) return null;
        var general = GameConfigData.mGeneralDatas.GetValueOrDefault(unit.mGeneralId);
        cell.Get<Text>("words/txt_name").Content = general?.m_name ?? unit.Name;
        Tell("words/kind", general == null || general.m_name == unit.Name ? "" : unit.Name);
        Tell("words/by", unit.Killer.Length > 0 ? Msg.getMsgByKey("key_fallen_by", unit.Killer) : "");
        UnitArt.Show(cell.Find("stage/img_unit")!, unit.Kind, unit.Country < 0 ? UserCountry : unit.Country);
        cell.Find("img_head")!.Active = general != null;
        if (general != null) cell.Get<Image>("img_head").Sprite = $"general/{unit.mGeneralId}.head";
        var place = mBoardLogic.getTileDataByIdx(unit.Tile);
        cell.Find("ground")!.Active = place != null;
        if (place == null) return cell;
        var ground = GroundOf(place).Kind;
        cell.Get<Text>("ground/Text").Content = ground.mName;
        cell.Get<Image>("ground/Icon").Sprite = GameConfigData.mTypechian[ground.mType].icon;
        cell.Get<Button>()!.Click.Add(() =>
        {
            mTrunPanel.Close();
            lookout.Press(unit, [place]);
        });
        return cell;

        void Tell(string line, string words)
        {
            cell.Find(line)!.Active = words.Length > 0;
            cell.Get<Text>(line).Content = words;
        }
    }
}
