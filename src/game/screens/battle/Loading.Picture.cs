/// <summary>Meanwhile the player sees where he is and who stands against him.</summary>
public sealed partial class Loading
{
    const float Near = 1.9f, Nearer = 2.05f, ComeSeconds = 0.45f, StepIn = 60, NearSeconds = 6;

    /// <summary>The place of the battle lies between the armies, above the title.</summary>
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

    /// <summary>Events, the endless war and lessons have no map: both armies stand on their field.</summary>
    void ShowField(BattleStart battle)
    {
        field.Object.Active = true;
        FieldPicture.Show(field, battle.Board);
    }

    /// <summary>The other side of a battle is fought where its first side is.</summary>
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
        // He speaks for one of both sides. Who leads on the board comes after him.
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
