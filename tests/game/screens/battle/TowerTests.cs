namespace Game.Tests.Screens;

/// <summary>What the player's towers can do, also while somebody stands in them.</summary>
[Collection(Worlds.Name)]
public sealed class TowerTests
{
    const int Tower = 802, Guard = 5008;

    /// <summary>The first tap means who stands there, the second the tower below him.</summary>
    [Fact]
    public void A_second_tap_chooses_the_tower_below_a_unit()
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Enter);
        var tile = battle.Board.mDicBoard[Guard];
        var unit = tile.getTopPieces()!;
        var tower = battle.Board.BuildPieces(Tower, unit.CountryIdx, unit.PlayerId, tile, -1)!;
        tile.mPiecesLogic.Reverse();
        battle.Tap(tile);
        Assert.Equal(unit.ShownName, Name());
        battle.Tap(tile);
        Assert.Equal((tower.ShownName, pieces_state.selected), (Name(), tower.State));
        battle.Tap(tile);
        Assert.Equal(unit.ShownName, Name());

        string Name() => battle.Screen.Object.Get<Text>("Canvas/Panel/chosen/unitCard/txt_type").Content;
    }
}
