namespace Game.Tests.Battle;

/// <summary>Units and buildings that an objective is about have a sign on the board.</summary>
[Collection(Worlds.Name)]
public sealed class ObjectiveSignTests
{
    const int Hastati = 1001;

    [Theory]
    [InlineData("Level_106", "standard", ObjectiveSign.Keep)]
    [InlineData("Level_105", "citadel", ObjectiveSign.Beat)]
    [InlineData("Level_401", "chief", ObjectiveSign.Beat)]
    [InlineData("Level_107", "climber", ObjectiveSign.None)]
    [InlineData("Level_104", "salt", ObjectiveSign.Beat)] // must be held, but first be captured
    [InlineData("Level_805", "pike", ObjectiveSign.Beat)] // nine of sixteen units are enough
    [InlineData("Level_808", "ring", ObjectiveSign.Keep)]
    [InlineData("Level_1101", "pirates", ObjectiveSign.None)] // all fourteen ships of the enemy; the others are soldiers
    [InlineData("Level_1102", "castle", ObjectiveSign.Beat)] // twelve of more ships
    public void It_wears_a_sign(string level, string tag, object sign)
    {
        using var game = new Headless();
        var board = Open(game, BattleStart.On(level));
        var bearers = PieceManager.mInstance!.Pieces.SelectMany(static side => side.Value).Where(unit => unit.PiecesTag == tag).ToArray();
        Assert.NotEmpty(bearers);
        Assert.All(bearers, unit => Assert.Equal(sign, board.ObjectiveSigns.Of(unit)));
    }

    /// <summary>
    /// A town has a sign while it can recruit, and a click on the sign chooses it. In the endless war the player cannot recruit, so the screen does not mention
    /// money.
    /// </summary>
    [Fact]
    public void Money_is_told_of_where_it_buys_something()
    {
        using var game = new Headless();
        GameLoader.initData();
        var challenge = Open(game, BattleStart.OfChallengeOn("Level_20004", 1)!);
        var town = PieceManager.mInstance!.getPiecesByPlayerId(challenge.getUserPlayerId()).First(static unit => unit.canProductAble());
        Assert.Equal((ObjectiveSign.Recruit, true, true), (challenge.ObjectiveSigns.Of(town), challenge.IsMoneyOfUse, challenge.IsRoomOfUse));
        var place = town.mBoardTileLogic!;
        var unit = challenge.BuildPieces(Hastati, 1, challenge.getUserPlayerId(), place.Around.First(static tile => tile is { PiecesCount: 0 } && !tile.IsSea())!, -1)!;
        unit.IsMoved = unit.IsAttacked = false;
        challenge.setCurSelectTile(unit.mBoardTileLogic, false);
        var foot = game.World.MainCamera!.ToScreen(town.Display!.mAimFlag!.Place.Position);
        var sign = new System.Numerics.Vector2(foot.X, foot.Y + 6);
        game.Point(sign);
        Assert.Equal(TapDeed.Aim, unit.mBoardTileLogic!.DeedOf(place));
        // A hasty hand has left the sign before it lets go.
        game.Drag(sign, sign - new System.Numerics.Vector2(0, 12), frames: 1);
        game.Run(0.2f);
        Assert.Equal((place, pieces_state.free), (challenge.CurSelectedTile, unit.State));
        challenge.Pay(new() { mCoastMoney = challenge.getMaterialNum(materials.materials_qian) });
        Assert.Equal(ObjectiveSign.None, challenge.ObjectiveSigns.Of(town));

        Assert.False(Open(game, BattleStart.OfEndless(GameConfigData.mEndLessLevelDataConfig.Values[0].mId)).IsMoneyOfUse);

        // Legionaries can build a barricade for money, but they need no room for new units.
        var field = Open(game, BattleStart.On("Level_503"));
        Assert.False(field.IsMoneyOfUse);
        field.BuildPieces(GameConfigData.mPiecesConfig.First(static row => row.Value is { mMoveDistance: > 0, m_productedIdx.Count: > 0 }).Key,
            1, field.getUserPlayerId(), field.mDicBoard.Values.First(static tile => tile.PiecesCount == 0), -1);
        Assert.Equal((true, false), (field.IsMoneyOfUse, field.IsRoomOfUse));
    }

    /// <summary>A sign in the fog marks where each of the last enemies hides. Whom a story shows wears his own sign, and needs no second one.</summary>
    [Fact]
    public void Whom_a_story_shows_has_one_sign()
    {
        using var game = new Headless();
        var board = Open(game, BattleStart.On("Level_402"));
        var enemies = PieceManager.mInstance!.getEnemy(board.getUserPlayerId());
        var hired = enemies.FindAll(static unit => unit.PiecesTag == "hired");
        foreach (var rider in enemies.FindAll(static unit => unit.PiecesTag == "satraps")) rider.piecesDie(null);
        game.RunUntil(() => game.World.Find<CinemaView>() != null);
        Assert.All(hired, static unit => Assert.Equal((true, false), (unit.isShow(), IsMarked(unit))));

        game.UntilYourTurn();
        Assert.All(hired, static unit => Assert.Equal((false, true), (unit.isShow(), IsMarked(unit))));

        static bool IsMarked(PiecesLogic unit) => unit.mBoardTileLogic!.Object.Children.Any(static mark => mark.Name.Contains("hidden_aim"));
    }

    static BoardLogic Open(Headless game, BattleStart start)
    {
        Battles.Open(game.World, start);
        game.UntilYourTurn();
        return game.World.Find<BoardLogic>()!;
    }
}
