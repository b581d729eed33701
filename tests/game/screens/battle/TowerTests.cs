namespace Game.Tests.Screens;

/// <summary>What the player's towers and towns can do while a unit stands in them.</summary>
[Collection(Worlds.Name)]
public sealed class TowerTests
{
    const int Tower = 802, Guard = 5008;

    /// <summary>The first tap on a tile chooses the unit that stands there, the second one the tower below it.</summary>
    [Fact]
    public void A_second_tap_chooses_the_tower_below_a_unit()
    {
        using var battle = new OpenBattle();
        var tile = battle.Board.mDicBoard[Guard];
        var unit = tile.getTopPieces()!;
        var tower = battle.Board.BuildPieces(Tower, unit.CountryIdx, unit.PlayerId, tile, -1)!;
        tile.mPiecesLogic.Reverse();
        battle.Tap(tile);
        battle.Game.Click(battle.OnScreen(tile), isHasty: true);
        Assert.Equal(unit.ShownName, Name());
        battle.Tap(tile);
        Assert.Equal((tower.ShownName, pieces_state.selected), (Name(), tower.State));
        battle.Tap(tile);
        Assert.Equal(unit.ShownName, Name());

        string Name() => battle.Screen.Object.Get<Text>("Canvas/Panel/chosen/unitCard/txt_type").Content;
    }

    /// <summary>
    /// The key for the next unit leads to the tower, and not to the soldier in it, who has no enemy in reach, even if a double click has just chosen him, or his skill
    /// waits for a place.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_unit_can_be_the_tower_below_another(bool waitsForPlace)
    {
        const int bridge = 5009;
        using var battle = new OpenBattle();
        var tile = battle.Board.mDicBoard[Guard];
        var soldier = tile.getTopPieces()!;
        var tower = battle.Board.BuildPieces(Tower, soldier.CountryIdx, soldier.PlayerId, tile, -1)!;
        tile.mPiecesLogic.Reverse();
        battle.Board.BuildPieces(1021, 2, 2, battle.Board.mDicBoard[bridge], -1);
        foreach (var unit in battle.Mine) battle.Board.removeFromUnUsedPieces(unit);
        (soldier.IsMoved, soldier.IsAttacked, tower.IsAttacked) = (true, true, false);
        battle.Board.addUnUsedPieces(tower);
        battle.Tap(tile);
        battle.Game.Click(battle.OnScreen(tile), isHasty: true);
        Assert.Equal(soldier, tile.Chosen);
        if (waitsForPlace) soldier.showFlagsTiles([battle.Board.mDicBoard[bridge]], ConstantData.m_moveFlag, static (_, _) => { });
        for (var presses = 0; presses < 2; presses++)
        {
            battle.Press(Key.Tab);
            Assert.Equal((tower, pieces_state.selected), (tile.Chosen, tower.State));
        }
    }

    [Fact]
    public void A_town_in_which_somebody_stands_shows_its_recruits_and_takes_none()
    {
        const int town = 601, romanUnits = 11;
        using var battle = new OpenBattle();
        var tile = battle.Board.mDicBoard[Guard];
        var unit = tile.getTopPieces()!;
        battle.Board.mBoardData.getPlayerById(unit.PlayerId)!.m_productId = romanUnits;
        battle.Board.addMaterial(500, 500, 500);
        battle.Board.BuildPieces(town, unit.CountryIdx, unit.PlayerId, tile, -1);
        tile.mPiecesLogic.Reverse();
        battle.Tap(tile);
        battle.Tap(tile);
        battle.Click("Panel/UI_UnderPart/PRODUCT/Button");
        battle.Game.Run(0.3f);
        var recruits = battle.Screen.Object.Find("Canvas/Panel/builePanel")!;
        Assert.Equal((true, false, true), (recruits.Find("bg/List/Content")!.ChildCount > 0, recruits.Find("bg/btn_recuit")!.Active, recruits.Find("bg/taken")!.Active));
        recruits.Get<BuildView>()!.keyBuild();
        Assert.Equal(2, tile.PiecesCount);
    }
}
