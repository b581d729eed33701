/// <summary>The card of a kind of troop. It is as large as that of a general.</summary>
static class TroopCard
{
    public static void Show(SceneObject card, PiecesConfig row)
    {
        var troop = card.Find("Window/Likeness")!;
        troop.Get<FigureGraphic>()!.Side = UnitArt.ClothOf((int)row.m_country);
        troop.Get<LargeTroop>()!.Show(row);
        card.Get<Image>("Window").Sprite = TroopCell.PlaceOf(row);
        card.Get<Image>("Class/Icon").Sprite = TroopCell.IconOf(row);
        card.Get<Text>("Text").Content = row.mName;
    }
}
