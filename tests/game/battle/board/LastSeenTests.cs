using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>An enemy whom an objective names leaves a sign in the fog where the player saw him last.</summary>
[Collection(Worlds.Name)]
public sealed class LastSeenTests
{
    const int Scout = 6001, Chief = 6004;

    /// <summary>The enemy walks on in the fog. The sign stays where it is until the player finds the tile empty.</summary>
    [Fact]
    public void The_sign_never_follows_him_through_the_mist()
    {
        using var field = new Battlefield();
        var (board, chief) = (field.Board, field.Place(Sword, Enemy, Chief));
        board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_objList = [chief] }];
        var tile = board.mDicBoard[Chief];
        See(tile, true);
        Assert.Equal(tile, board.LastSeen.PlaceOf(chief));

        See(tile, false);
        Assert.Equal(chief, Assert.Single(board.LastSeen.On(tile)).Unit);
        Assert.Equal(tile, Tour.TileOf(chief));
        tile.MoveTopTo(board.mDicBoard[Chief + 2]);
        board.LastSeen.Look();
        Assert.Equal(tile, board.LastSeen.PlaceOf(chief));

        See(tile, true);
        Assert.Null(board.LastSeen.PlaceOf(chief));

        void See(BoardTileLogic seen, bool isSeen)
        {
            foreach (var other in board.mDicBoard.Values) other.MiWuCount = isSeen && other == seen ? 1 : 0;
            board.LastSeen.Look();
        }
    }

    /// <summary>
    /// The beginning of the battle shows the Great King, and the player need not remember where. The eye button beside the objective leads
    /// there.
    /// </summary>
    [Fact]
    public void Whom_the_opening_showed_is_not_lost()
    {
        using var game = new Headless();
        Battles.Open(game.World, BattleStart.On("Level_404"));
        game.ListenUntil(() => game.World.Find<BoardLogic>() is { RoundCount: 1, isTouchEnable: true } && !GameEventManager.isEventActive());
        var board = game.World.Find<BoardLogic>()!;
        var darius = Assert.Single(board.mBoardData.m_GameTask[0].m_objList)!;
        Assert.False(darius.isShow());
        Assert.Equal([darius.mBoardTileLogic!], board.PlacesOfMainTasks());
        Assert.Contains(darius.mBoardTileLogic!.Object.Children, static mark => mark.Name.Contains("last_seen"));
        Assert.Equal("", board.CountOfGoal());
        Assert.True(board.mGameUI!.Object.Find("Canvas/Panel/dock/aims/frame/look")!.Active);

        // The sign is saved, so that it is there when the battle is continued.
        var saved = BoardData.Read(board.mBoardData.ToSavedBattle(), game.World.New("saved"));
        Assert.Equal(board.mBoardData.mSightings, saved.mSightings);
    }
}
