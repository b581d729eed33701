/// <summary>Shows in stars how well a general leads a class of troops.</summary>
static class TalentRow
{
    const string Full = "menu/star", Empty = "menu/star.empty";

    /// <param name="kind">The class of troops, or a kind of unit that belongs to it.</param>
    /// <param name="next">Another level to compare with; null for none.</param>
    /// <param name="isSame">True when the row showed this general before. A new star is highlighted then.</param>
    public static void Show(SceneObject row, GeneralData general, int level, pieces_type kind, int? next = null, bool isSame = false)
    {
        var place = Array.FindIndex(TroopCell.Classes, known => known.Class == Global.getMainPieceType(kind));
        row.Active = place >= 0;
        if (place < 0) return;
        var (_, icon, textKey) = TroopCell.Classes[place];
        // The table lists the abilities of generals in the order of the classes.
        var ability = (int)TroopCell.Classes[place].Class - 1;
        row.Get<Image>("Icon").Sprite = icon;
        row.Get<Text>("name").Content = Msg.getMsgByKey(textKey);
        var now = WorthOf(general, ability, level);
        row.Get<HoverHint>()!.m_words = Msg.getMsgByKey("key_talentWorth", Msg.getMsgByKey(textKey), now);
        if (row.Find("value") is { } value) value.Get<Text>()!.Content = ValueNow.Compare(now, WorthOf(general, ability, next ?? level));
        var (stars, hasWon) = (general.getStarNum(ability, level), false);
        for (var star = 0; row.Find($"stars/{star}") is { } sign; star++)
        {
            var picture = sign.Get<Image>()!;
            if (isSame && star < stars && picture.Sprite == Empty)
            {
                sign.Tween(0.25f, Ease.SineOut).Scale(1.6f).ThereAndBack(1);
                hasWon = true;
            }
            picture.Sprite = star < stars ? Full : Empty;
        }
        if (hasWon) AudioManager.playAudio("levelup_star");
    }

    /// <summary>Shows on a card how well a general leads a kind of unit. If he has not joined the player, it is the value with which he would join.</summary>
    public static void ShowWorth(SceneObject badge, int general, pieces_type kind)
    {
        var (_, icon, textKey) = Array.Find(TroopCell.Classes, known => known.Class == Global.getMainPieceType(kind));
        badge.Active = icon != null;
        if (icon == null) return;
        var worth = WorthOf(GameConfigData.mGeneralDatas[general], (int)Global.getMainPieceType(kind) - 1, GeneralManager.Instance.LevelOf(general));
        badge.Get<Image>("Icon").Sprite = icon;
        badge.Get<Text>("Text").Content = worth;
        badge.Get<HoverHint>()!.m_words = Msg.getMsgByKey("key_talentWorth", Msg.getMsgByKey(textKey), worth);
    }

    static string WorthOf(GeneralData general, int ability, int level) => PercentText.Signed((int)MathF.Floor(general.getAbilityVal(ability, level)));
}
