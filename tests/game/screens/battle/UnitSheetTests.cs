namespace Game.Tests.Screens;

/// <summary>What the panels say about units and ground.</summary>
[Collection(Worlds.Name)]
public sealed class UnitSheetTests : IDisposable
{
    const int Guard = 5008;

    readonly OpenBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// The level of a troop is counted from 1. The troop learns in the battle's own copy, and the panel shows what it has learned and will
    /// learn.
    /// </summary>
    [Fact]
    public void A_troop_of_the_player_shows_its_training()
    {
        const int level = 8, learned = 50;
        var unit = battle.Board.mDicBoard[Guard].getTopPieces()!;
        var troop = SpecialTroopManager.Instance.addSpecialTroop(unit.PiecesIdx);
        troop.setLevel(level);
        troop.troopData.m_extraSkillLv[0] = 2;
        (unit.TroopId, unit.Rank) = (0, level);
        battle.Board.troopTmpDic[0] = new(0, level, PiecesLogic.expByJunJieLevel(level) + learned, 1);

        battle.Board.setCurSelectTile(unit.mBoardTileLogic, false);
        battle.Click("Panel/UI_UnderPart/INFO/Button");
        Assert.Equal(("9", $"{learned} / {GameConfigData.mTroopExpData[level].m_nextExp}"), (Words("panel_leftPart/img_lv/text_lv"), Words("panel_leftPart/img_EXP/value")));
        Assert.False(Sheet.Find("panel_rightPart/panel_ability/UI_Population")!.Active);
        // The skill that the troop has by its kind, then those of levels 3, 8 and 15.
        var skills = Sheet.Find("panel_rightPart/skills/slots")!.Children;
        Assert.Equal([false, false, false, true], skills.Select(static skill => skill.Find("lock")!.Active));
        Assert.Equal([false, true, true, false], skills.Select(static skill => skill.Find("img_level")!.Active));
    }

    /// <summary>
    /// The best recruit of a battle can stay with the player, once and at the level of all who join him so, however many such troops he has. If it
    /// cannot stay, he pays nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(-1, 0, false)]
    [InlineData(0, 1, true)]
    public void The_best_recruit_of_a_battle_can_stay(int moreThanPrice, int troops, bool joins)
    {
        var (unit, roster) = (battle.Board.mDicBoard[Guard].getTopPieces()!, SpecialTroopManager.Instance);
        foreach (var guide in FirstGuide.All) PlayerData.addTeachPoint(guide.End);
        // A new player pays for nobody before he has got his first recruit as a gift.
        Assert.Empty(battle.Board.BestRecruits());
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 2);
        for (; troops > 0; troops--) roster.addSpecialTroop(unit.PiecesIdx);
        (unit.mPiecesData.m_killNum, unit.Exp) = (3, PiecesLogic.expByJunJieLevel(2) + 1);
        var (before, money) = (roster.GetTroopDataCount(), PlayerData.Medal = unit.ConfigData.ConscriptionPrice + moreThanPrice);
        Assert.Equal(unit, battle.Board.BestRecruits()[0]);
        battle.Screen.keyConscript(0);
        Assert.Equal(joins, !battle.Board.BestRecruits().Contains(unit));
        Assert.Equal((joins ? before + 1 : before, joins ? 0 : money), (roster.GetTroopDataCount(), PlayerData.Medal));
        if (joins) Assert.Equal((unit.PiecesIdx, 1, BattleEnd.LearntBefore), (roster.getTroopData(before)!.PiecesId, roster.getTroopData(before)!.getLevel(), roster.getTroopData(before)!.getExp()));
    }

    [Theory]
    [InlineData(20, 20, "20")]
    [InlineData(17, 20, "20 <color=#F11634>-3</color>")]
    [InlineData(23.5f, 20, "20 <color=#A9CF7C>+3.5</color>")]
    public void A_value_stands_beside_that_of_its_kind(float value, float ofKind, string shown)
    {
        var text = battle.Game.World.New("text").Add<Text>();
        GameUI.SetTroopInfoValue(text, value, ofKind);
        Assert.Equal(shown, text.Content);
    }

    /// <summary>A town shelters the unit that stands in it. So the box about the ground tells of the town, and not of the grass below.</summary>
    [Fact]
    public void The_ground_of_a_unit_in_a_town_is_the_town()
    {
        var town = battle.Board.mDicBoard.Values.First(tile => tile.getTopPieces() is { } top && top.canProductAble() && !top.IsAi());
        battle.Board.BuildPieces(1001, 1, battle.Board.getUserPlayerId(), town, -1);
        battle.Board.setCurSelectTile(town, false);
        battle.Game.Run(0.1f);
        Assert.Equal(town.mPiecesLogic[^1].ConfigData.mName, battle.Screen.Object.Get<Text>("Canvas/Panel/chosen/terrain_buf/UI_map/Text").Content);
        Assert.True(battle.Screen.Object.Find("Canvas/Panel/chosen/terrain_buf/row_0")!.Active);
    }

    /// <summary>A village in the fog looks the same whoever has captured it. When the player sees it again, he sees its owner.</summary>
    [Fact]
    public void The_fog_hides_who_takes_a_village()
    {
        var tile = battle.Board.mDicBoard.Values.First(static tile => tile.isInFog() && tile.getTopPieces()?.CanBeCaptured() == true);
        var village = tile.getTopPieces()!;
        var looks = village.Get<ThingView>()!;
        var before = looks.Side;
        village.occupied(PieceManager.mInstance!.getEnemy(battle.Board.getUserPlayerId()).First(static unit => unit.getMoveDistance() > 0));
        Assert.Equal(before, looks.Side);
        tile.MiWuCount = 1;
        Assert.NotEqual(before, looks.Side);
    }

    SceneObject Sheet => battle.Screen.Object.Find("Canvas/Panel/infoturnpanel/bg")!;

    string Words(string text) => Sheet.Get<Text>(text).Content;
}
