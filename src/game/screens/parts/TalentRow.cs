/// <summary>What a general is worth to a class of troops, in stars.</summary>
static class TalentRow
{
    /// <param name="kind">A class, or a kind of unit below it.</param>
    public static void Show(SceneObject row, GeneralData general, int level, pieces_type kind)
    {
        var place = Array.FindIndex(TroopCell.Classes, known => known.Class == Global.getMainPieceType(kind));
        row.Active = place >= 0;
        if (place < 0) return;
        var (_, icon, textKey) = TroopCell.Classes[place];
        // The abilities of generals stand in the order of the classes.
        var ability = (int)TroopCell.Classes[place].Class - 1;
        row.Get<Image>("Icon").Sprite = icon;
        row.Get<Text>("name").Content = Msg.getMsgByKey(textKey);
        row.Get<HoverHint>()!.m_words = $"{Msg.getMsgByKey(textKey)}  {NumberText.Of(MathF.Floor(general.getAbilityVal(ability, level)))}";
        var stars = general.getStarNum(ability, level);
        for (var star = 0; row.Find($"stars/{star}") is { } sign; star++) sign.Get<Image>()!.Sprite = star < stars ? "menu/star" : "menu/star.empty";
    }
}
