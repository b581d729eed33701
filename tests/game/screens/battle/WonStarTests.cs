namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class WonStarTests
{
    /// <summary>A star is given for capturing a place or beating it down. The player is told as soon as nothing moves on the board any more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_star_is_told_as_soon_as_the_board_is_at_rest(bool isBeatenDown)
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_205");
        game.UntilYourTurn();
        var (board, user) = (game.World.Find<BoardLogic>()!, game.World.Find<BoardLogic>()!.getUserPlayerId());
        var line = board.mGameUI!.Object.Find("Canvas/Panel/starNews")!;
        var (place, taker) = (board.mBoardData.mBranchTask[0].m_objList[0]!, PieceManager.mInstance!.getPiecesByPlayerId(user).First(static unit => unit.getMoveDistance() > 0));
        if (isBeatenDown) place.piecesDie(taker);
        else place.occupied(taker);
        board.setTouchFuntion(false);
        game.Run(0.2f);
        Assert.False(line.Active);
        board.setTouchFuntion(true);
        game.Run(0.1f);
        Assert.True(line.Active);
        Assert.Equal(GameConfigData.mLevelTasks[Battles.Chosen.Row!.mTaskIds[2]].mDescrib, line.Get<Text>("words/title").Content);
        game.Run(3);
        Assert.False(line.Active);
    }
}
