/// <summary>Where the battle is fought, and in the challenge who waits there at each difficulty.</summary>
public sealed partial class ui_missionDetail
{
    /// <summary>So many levels more or less than the player's best troops are worth a warning, or none.</summary>
    const int Even = 3;

    static readonly Colour above = Colour.Parse("#F0806A"), below = Colour.Parse("#9CC867"), even = Colour.Parse("#E2BE74");

    [Control("Canvas/Panel/ground")] SceneObject mGround = null!;
    [Control("Canvas/Panel/rightPanel/field")] SceneObject mField = null!;

    /// <summary>The battles of an event lie on no map: their own field is below the preparation.</summary>
    void ShowGround()
    {
        mGround.Active = true;
        FieldPicture.Show(mGround.Get<FieldGraphic>()!, Level.mPrefab, IsSaved ? Global.MissionFile(m_curSelecedLevel, m_curChapter) : null);
    }

    void ShowFoes()
    {
        MakeRoomForField();
        var best = SpecialTroopManager.Instance.getAllTroopList().Select(static troop => troop.getLevel() + 1).OrderDescending().Take(9).DefaultIfEmpty(1).Average();
        mChallengePanel.Get<Text>("txt_own").Content = Msg.getMsgByKey("key_challengeOwnLevel", (int)Math.Round(best));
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
        FieldPicture.Show(mField.Get<FieldGraphic>()!, Level.mPrefab, shown: record => ShowLevels(record, (int)Math.Round(best)));
    }

    /// <summary>Nobody changes sides in the challenge, so there is room above the story.</summary>
    void MakeRoomForField()
    {
        const float storyHeight = 142;
        mField.Active = true;
        var story = mRightPanel.Find("story")!.Box!;
        var shorter = story.Height - storyHeight;
        story.Height = storyHeight;
        foreach (var (name, down) in new[] { ("txt_name", 104f), ("story", 102f), ("list_passiveMission", 102 - shorter), ("slots", 102 - shorter) })
        {
            var box = mRightPanel.Find(name)!.Box!;
            box.Position -= new Vector2(0, down);
        }
    }

    /// <summary>The level in the middle of all enemies, and the kind of whom there are most.</summary>
    void ShowLevels(BoardData record, int own)
    {
        var user = record.getUserCampId();
        PiecesData[] foes = [.. from tile in record.mTiles.Values from unit in tile.mPieces
                                where unit.mPlayerId >= 0 && unit.mCampId != user && World.Current.Figures.OfTroop(unit.mPiecesIdx) != null orderby unit.m_rank select unit];
        if (foes.Length == 0) return;
        var usual = GameConfigData.mPiecesConfig[foes.GroupBy(static unit => unit.mPiecesIdx).MaxBy(static kind => kind.Count())!.Key];
        for (var i = 0; i < Difficulties; i++)
        {
            var level = foes[foes.Length / 2].m_rank + 1 + GlobalBuffManager.GetFixedLevel(BattleStart.OfChallenge(m_curSelecedLevel, i + 1), 1);
            var words = mDifficulty[i].Object.Get<Text>("txt_level");
            words.Content = $"{Msg.getMsgByKey("key_LV")} {NumberText.Of(level)}";
            words.Colour = level > own + Even ? above : level < own - Even ? below : even;
            for (var foe = 0; foe < Difficulties; foe++) UnitArt.Show(mDifficulty[i].Object.Find($"foes/foe{foe}")!, usual, foes[foes.Length / 2].countryIdx);
        }
    }

    static void ShowWeek(SceneObject line, int won, int most)
    {
        line.Get<Text>("Text").Content = $"{NumberText.Grouped(won)} / {NumberText.Grouped(most)}";
        line.Find("bar/Fill")!.Box!.AnchorMax = new(most > 0 ? Math.Clamp((float)won / most, 0, 1) : 0, 1);
    }
}
