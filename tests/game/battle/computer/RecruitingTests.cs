using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Computer;

/// <summary>How the computer recruits, in a town of the user's ally that does so every third round.</summary>
[Collection(Worlds.Name)]
public sealed class RecruitingTests : IDisposable
{
    readonly Battlefield field = new(12, 12);
    readonly PiecesLogic town;

    public RecruitingTests()
    {
        var plan = new ProductConfig { mProductCd = 3 };
        plan.productList.Add(pieces_type.pieces_type_town, [Sword]);
        plan.productLevel.Add(pieces_type.pieces_type_town, 2);
        GameConfigData.mProductConfig.Clear();
        GameConfigData.mProductConfig.Add(1, plan);
        field.Board.mBoardData.getPlayerById(Ally)!.m_productId = 1;
        town = field.Place(Town, Ally, 5005);
        town.Object.Add<ProductAI>();
    }

    public void Dispose() => field.Dispose();

    [Fact]
    public void It_recruits_when_its_time_has_come_and_there_is_room()
    {
        var spent = field.Place(Sword, Ally, 5005);
        spent.IsMoved = true;
        Assert.Equal([1, 1, 1], Recruit(3));
        spent.piecesDie(null);
        Assert.Equal([1, 1, 1, 1], Recruit(4));
        var recruit = field[5005].getTopPieces()!;
        Assert.Equal((Sword, Ally, 2, true), (recruit.PiecesIdx, recruit.PlayerId, recruit.Rank, recruit.IsMoved));
    }

    /// <summary>Recruits guard the town until two of them can leave together.</summary>
    [Fact]
    public void Recruits_leave_in_pairs()
    {
        field.Board.mBoardData.m_trunData.m_RoundCount = 3;
        Recruit(3);
        var first = field[5005].getTopPieces()!;
        Assert.Equal((ai_mode.ai_mode_def, 5005), (first.mPiecesData.mCurAiMode, first.mPiecesData.mDefendTileId));
        (first.IsMoved, first.IsAttacked) = (false, false);
        Recruit(4);
        Assert.Equal([ai_mode.ai_mode_atk, ai_mode.ai_mode_atk], PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(Ally).Select(static unit => unit.mPiecesData.mCurAiMode));
    }

    /// <summary>
    /// A town acts before the unit that guards it. Otherwise a guard that has had its turn could not make room, and a continued battle
    /// would get no recruits any more.
    /// </summary>
    [Fact]
    public void A_town_acts_before_its_guard()
    {
        field.Place(Sword, Ally, 5005);
        PieceManager.mInstance!.Arrange();
        Assert.Equal([Town, Sword], PieceManager.mInstance.getPiecesByPlayerId(Ally).Select(static unit => unit.PiecesIdx));
    }

    /// <summary>
    /// The computer begins its list of units anew when the unit that acted last has fallen. The town must not recruit sooner by that.
    /// </summary>
    [Fact]
    public void A_loss_in_its_own_turn_does_not_hurry_the_town()
    {
        var soldier = field.Place(Sword, Ally, 4004);
        field.Turn(Ally);
        AILogic.Instance!.aiStart(Ally);
        field.World.Frame(0.1f);
        field.World.Frame(0.1f);
        soldier.piecesDie(null);
        field.World.Frame(0.1f);
        Assert.Equal(1, town.Get<ProductAI>()!.roundCount);
    }

    [Fact]
    public void A_comrade_who_makes_room_takes_his_sight_along()
    {
        var comrade = field.Place(Sword, Ally, 5005);
        foreach (var tile in field.Board.mDicBoard.Values) tile.MiWuCount = 0;
        field.Board.AddSight(field[5005], comrade);
        Recruit(3);
        Assert.Equal((2, 3), (field[5005].PiecesCount, PieceManager.mInstance!.getPiecesByPlayerId(Ally).Count));
        Assert.Equal(1, field.Board.getDistanceByTile(comrade.mBoardTileLogic!.mTile, field[5005].mTile));
        foreach (var tile in field.Board.mDicBoard.Values)
            Assert.Equal(Sees(comrade, tile) + Sees(field[5005].getTopPieces()!, tile), tile.MiWuCount);
    }

    int Sees(PiecesLogic unit, BoardTileLogic tile) => field.Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, tile.mTile) <= unit.getShiyeVal() ? 1 : 0;

    /// <summary>How many units stand on the town's tile after each round, without the town itself.</summary>
    int[] Recruit(int rounds) => [.. Enumerable.Range(0, rounds).Select(_ =>
    {
        town.Get<ProductAI>()!.excuteProduct();
        return field[5005].PiecesCount - 1;
    })];
}
