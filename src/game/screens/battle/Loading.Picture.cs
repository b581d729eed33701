/// <summary>The picture on the way into a battle: its place on the map, and the leaders of both sides.</summary>
public sealed partial class Loading
{
    const float Near = 1.9f, Nearer = 2.05f, ComeSeconds = 0.45f, StepIn = 60, NearSeconds = 6;

    /// <summary>Where the place of the battle appears on the screen: between the two armies, above the title.</summary>
    static readonly Vector2 seenAt = new(0, 60);

    [Control("Canvas/map")] SceneObject map = null!;
    [Control("Canvas/map/paper")] SceneObject paper = null!;
    [Control("Canvas/field")] FieldGraphic field = null!;
    [Control("Canvas/armies")] SceneObject armies = null!;
    [Control("Canvas/own")] SceneObject own = null!;
    [Control("Canvas/foe")] SceneObject foe = null!;
    [Control("Canvas/chapter")] Text chapter = null!;

    void ShowPlace(BattleStart battle)
    {
        armies.Active = false;
        var sheet = battle.Row == null ? null : battle.Mode == GameMode.GAME_MODE_CHALLENGE ? ChallengeModeManager.GetCurOpenChallengeChapter()
            : GameConfigData.mChapterData.GetValueOrDefault((int)battle.Chapter);
        chapter.Content = sheet?.mName ?? "";
        if (sheet == null || battle.Chapter == game_ChapterState.game_ActivityChapter || PlaceOf(battle) is not { } place)
        {
            ShowField(battle);
            return;
        }
        // The player comes back to this map, which may not be the one that he saw last.
        World.Current.KeepPicture(sheet.mMap);
        World.Current.PreparePictures([sheet.mMap], () =>
        {
            if (!this.Alive()) return;
            paper.Get<Image>()!.Sprite = sheet.mMap;
            map.Active = true;
            Look(Near);
            paper.Tween(NearSeconds, Ease.SineOut).Number(Near, Nearer, Look);
        });

        void Look(float zoom)
        {
            paper.Place.LocalScale = new(zoom, zoom, 1);
            paper.Place.LocalPosition = new(seenAt - place * zoom, 0);
        }
    }

    /// <summary>Shows the field with both armies, for battles that lie on no map: events, the endless war and lessons.</summary>
    void ShowField(BattleStart battle)
    {
        field.Object.Active = true;
        FieldPicture.Show(field, battle.Board);
    }

    /// <summary>The place of the battle on the map; null if it has none. The level for the other side lies where the first one does.</summary>
    static Vector2? PlaceOf(BattleStart battle)
    {
        var row = battle.Row!;
        if (row.mPreLevel != Global.invalid && GameConfigData.mLevelDatas.GetValueOrDefault(battle.Chapter)?.Find(first => first.mEnemyLevel == row.mId) is { } first) row = first;
        return row.mLevelMapPos == Vector2.Zero ? null : row.mLevelMapPos;
    }

    void ShowSides((BattleSide? Own, BattleSide? Foe) sides)
    {
        if (!this.Alive() || isRefused) return;
        var introducer = GameConfigData.mGeneralDatas.GetValueOrDefault(Battles.Chosen.Introducer);
        // The general who introduces the battle belongs to one of the sides and stands for it. For the other side its best general on the board is shown.
        var speaksForFoe = introducer != null && sides is { Own: { } mine, Foe: { } theirs } && introducer.m_countryId == theirs.Country && introducer.m_countryId != mine.Country;
        Show(own, "own", sides.Own, speaksForFoe ? null : introducer, -StepIn);
        Show(foe, "foe", sides.Foe, speaksForFoe ? introducer : null, StepIn);
        armies.Active = !field.Object.Active && sides is { Own: not null, Foe: not null };
    }

    void Show(SceneObject card, string army, BattleSide? side, GeneralData? leader, float from)
    {
        leader ??= side == null ? null : GameConfigData.mGeneralDatas.GetValueOrDefault(side.General);
        if (leader != null) LeaderCard.Show(card, leader);
        else if (side != null) LeaderCard.Show(card, GameConfigData.mPiecesConfig[side.Unit], side.Country, GameConfigData.mCountryConfig.GetValueOrDefault(side.Country)?.mName ?? "");
        else return;
        var light = card.Get<FadeGroup>() ?? card.Add<FadeGroup>();
        light.Alpha = 0;
        card.Place.LocalPosition += new Vector3(from, 0, 0);
        card.Tween(ComeSeconds, Ease.SineOut).LocalXBy(-from).Alpha(1);
        if (side == null) return;
        var squad = armies.Get<FigureGraphic>(army);
        (squad.Side, squad.Troop) = (UnitArt.ClothOf(side.Country), side.Unit);
        squad.Player.Play("standby3", loop: true);
    }
}
