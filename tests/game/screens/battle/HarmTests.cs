namespace Game.Tests.Screens;

/// <summary>A player who skips the moves of the others, or looked elsewhere, can read who hit his units.</summary>
[Collection(Worlds.Name)]
public sealed class HarmTests : IDisposable
{
    const int Camp = 803, Village = 602;

    readonly OpenBattle battle = new();

    public HarmTests() => battle.Press(Key.Enter);

    public void Dispose() => battle.Dispose();

    BoardLogic Board => battle.Board;

    /// <summary>
    /// Fallen units and lost buildings stand first in the list, then the heaviest damage. The fallen stand there even if a report has named
    /// them. A click leads to the place, and nothing has to be closed.
    /// </summary>
    [Fact]
    public void A_new_round_tells_who_was_hit_and_what_was_lost_and_to_whom()
    {
        var (mine, enemy) = (battle.Mine, battle.Enemy);
        enemy.show();
        var (village, camp) = (Build(Village), Build(Camp));
        mine[0].excuteDamage(10, enemy, false);
        mine[1].excuteDamage(30, null, false, culprit: enemy);
        mine[2].excuteDamage(5, enemy, false);
        mine[2].piecesDie(enemy);
        village.occupied(enemy);
        camp.piecesDie(enemy);
        battle.Screen.showTurnPanel([0, 0, 0, 0], 0, 0, []);
        battle.Game.Run(0.3f);

        var cards = battle.Screen.Object.Find("Canvas/Panel/harms")!;
        Assert.True(cards.Active && Board.isTouchEnable);
        Assert.Equal([(mine[2].ShownName, ""), (camp.ShownName, ""), (village.ShownName, ""), (mine[1].ShownName, "-30"), (mine[0].ShownName, "-10")],
            cards.Children.Select(static card => (card.Get<Text>("name").Content, card.Get<Text>("lost").Content)));
        Assert.All(cards.Children, card => Assert.Contains(enemy.ShownName, card.Get<Text>("by").Content));

        battle.Game.Click(cards.Child(3));
        battle.Game.Run(1);
        Assert.Same(mine[1].mBoardTileLogic, Board.TileAt(new(640, 382)));
        battle.Press(Key.Tab);
        Assert.False(cards.Active);
    }

    [Fact]
    public void What_was_told_in_one_round_is_not_told_in_the_next()
    {
        battle.Mine[0].excuteDamage(10, battle.Enemy, false);
        PlayerData.mIsAutoSkip = true;
        Board.setNextPlayerTurn();
        Assert.Null(Board.Harms.Of(battle.Mine[0]));
    }

    PiecesLogic Build(int kind) =>
        Board.BuildPieces(kind, battle.Mine[0].CountryIdx, Board.getUserPlayerId(), Board.mDicBoard.Values.First(static tile => tile.PiecesCount == 0 && !tile.IsSea()), -1)!;
}
