/// <summary>The picture of the field on which the battle is fought. In the challenge also the enemies at each difficulty.</summary>
public sealed partial class ui_missionDetail
{
    [Control("Canvas/Panel/ground")] SceneObject mGround = null!;
    [Control("Canvas/Panel/rightPanel/field")] SceneObject mField = null!;

    /// <summary>
    /// Shows the field above the battle's name. Battles of events lie on no map, so their field fills the whole page. A saved battle is shown as the player
    /// left it.
    /// </summary>
    void ShowGround()
    {
        mGround.Active = m_curChapter == game_ChapterState.game_ActivityChapter;
        var field = (mGround.Active ? mGround : mField).Get<FieldGraphic>()!;
        if (IsSaved) FieldPicture.Show(field, Level.mPrefab, SaveFile);
        else if (record != null) FieldPicture.Show(field, Level.mPrefab, record, isSaved: false);
    }

    void ShowFoes()
    {
        for (var i = 0; i < Difficulties; i++)
        {
            var stars = PlayerData.GetChallengeLevelRewardsByLevelID(Level.mId, i + 1);
            for (var star = 0; star < 3; star++) mDifficulty[i].Object.Get<Image>($"stars/star{star + 1}").Sprite = star < stars ? "menu/star" : "menu/star.empty";
            for (var foe = 0; foe < Difficulties; foe++)
            {
                var place = mDifficulty[i].Object.Find($"foes/foe{foe}")!;
                place.Active = foe <= i;
                place.Box!.Position = place.Box.Position with { X = (foe - i / 2f) * 24 };
            }
        }
    }

    /// <summary>Shows the level of the enemies and their most common kind at each difficulty.</summary>
    void ShowLevels(BoardData field)
    {
        if (!IsChallenge) return;
        for (var i = 0; i < Difficulties; i++)
        {
            if (Outlook.Of(field, BattleStart.OfChallenge(m_curSelecedLevel, i + 1)).Enemies is not { Usual: { } usual, Level: var level }) return;
            mDifficulty[i].Object.Get<Text>("txt_level").Content = $"{Msg.getMsgByKey("key_LV")} {NumberText.Of(level)}";
            for (var foe = 0; foe < Difficulties; foe++) UnitArt.Show(mDifficulty[i].Object.Find($"foes/foe{foe}")!, usual.Kind, usual.Country);
        }
    }

    static void ShowWeek(SceneObject line, int won, int most)
    {
        line.Get<Text>("Text").Content = $"{NumberText.Grouped(won)} / {NumberText.Grouped(most)}";
        line.Find("bar/Fill")!.Box!.AnchorMax = new(most > 0 ? Math.Clamp((float)won / most, 0, 1) : 0, 1);
    }
}
