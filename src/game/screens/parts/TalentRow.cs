/// <summary>What a general is worth to a class of troops, in stars.</summary>
static class TalentRow
{
    /// <param name="kind">A class, or a kind of unit below it.</param>
    /// <param name="next">The level with which the value is compared, where the row shows it.</param>
    public static void Show(SceneObject row, GeneralData general, int level, pieces_type kind, int? next = null)
    {
        var place = Array.FindIndex(TroopCell.Classes, known => known.Class == Global.getMainPieceType(kind));
        row.Active = place >= 0;
        if (place < 0) return;
        var (_, icon, textKey) = TroopCell.Classes[place];
        // The abilities of generals stand in the order of the classes.
        var ability = (int)TroopCell.Classes[place].Class - 1;
        row.Get<Image>("Icon").Sprite = icon;
        row.Get<Text>("name").Content = Msg.getMsgByKey(textKey);
        var now = WorthOf(general, ability, level);
        row.Get<HoverHint>()!.m_words = Msg.getMsgByKey("key_talentWorth", Msg.getMsgByKey(textKey), now);
        if (row.Find("value") is { } value) value.Get<Text>()!.Content = ValueNow.Compare(now, WorthOf(general, ability, next ?? level));
        var stars = general.getStarNum(ability, level);
        for (var star = 0; row.Find($"stars/{star}") is { } sign; star++) sign.Get<Image>()!.Sprite = star < stars ? "menu/star" : "menu/star.empty";
    }

    static string WorthOf(GeneralData general, int ability, int level) => $"+{NumberText.Of(MathF.Floor(general.getAbilityVal(ability, level)))}%";
}
