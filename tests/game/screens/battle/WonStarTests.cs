namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class WonStarTests
{
    /// <summary>A star is given for capturing a place or beating it down. The player is told at once, after the message that he is reading.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_star_is_told_as_soon_as_it_is_won(bool isBeatenDown)
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_205");
        game.UntilYourTurn();
        game.Run(0.2f);
        var (board, user) = (game.World.Find<BoardLogic>()!, game.World.Find<BoardLogic>()!.getUserPlayerId());
        var line = board.mGameUI!.Object.Get<RoundLine>("Canvas/Panel/roundLine");
        Assert.True(line.IsShown);
        var (place, taker) = (board.mBoardData.mBranchTask[0].m_objList[0]!, PieceManager.mInstance!.getPiecesByPlayerId(user).First(static unit => unit.getMoveDistance() > 0));
        if (isBeatenDown) place.piecesDie(taker);
        else place.occupied(taker);
        line.PutAway();
        Assert.False(line.IsShown);
        Assert.Equal(GameConfigData.mLevelTasks[Battles.Chosen.Row!.mTaskIds[2]].mDescrib, line.Object.Get<Text>("words/title").Content);
        game.Run(3);
        Assert.False(line.Object.Active);
    }
}
