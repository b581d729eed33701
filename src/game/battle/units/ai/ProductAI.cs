/// <summary>Lets a building recruit units. For a computer player it follows a table; to the user it only offers the choice.</summary>
public sealed partial class ProductAI : Component
{
    /// <summary>
    /// How many recruits wait for each other before they attack together, and after how many rounds one more is needed. More from the beginning would
    /// come too late, but in long battles two were too few.
    /// </summary>
    const int Pair = 2, RoundsForOneMore = 25;

    /// <summary>For each player, the plan by which this building recruits. It is saved with the battle, because scripts change it.</summary>
    public ProductSet[]? mProudctSet { get => m_pl.mPiecesData.mProducts; set => m_pl.mPiecesData.mProducts = value; }

    PiecesLogic m_pl = null!;

    [Outside] public PiecesLogic PLogic => m_pl;

    /// <summary>The number of rounds since the building recruited its last unit. It is saved with the battle, so that loading changes nothing.</summary>
    public int roundCount { get => m_pl.mPiecesData.mRoundsWithoutRecruit; set => m_pl.mPiecesData.mRoundsWithoutRecruit = value; }

    BoardLogic Board => m_pl.mBoardLogic;

    protected override void WakeStep() => m_pl = Get<PiecesLogic>()!;

    public void excuteProduct()
    {
        // In battles where the user cannot recruit, the computer does not recruit for him either.
        if (Plan() is not { } plan || !Board.Start.IsOfCampaign && m_pl.PlayerId == Board.getUserPlayerId()) return;
        SendRecruits();
        roundCount++;
        if (Board.RoundCount < plan.mStartTurn || roundCount < plan.mProductCd) return;
        if (plan.productList.GetValueOrDefault(m_pl.getPieceType()) is not { Count: > 0 } offer || !MakeRoom()) return;
        // The last entry of the list is chosen slightly less often than the others.
        var choice = offer[World.Current.Dice.Within(0, 100 * offer.Count - 2) / 100];
        if (ProductPieces(choice, plan.productLevel[m_pl.getPieceType()]) is not { } recruit) return;
        roundCount = 0;
        recruit.setDefendTileId(m_pl.mBoardTileLogic!.mTile.mIdx);
    }

    /// <summary>Sends recruits to attack in a group, because single ones would fall. Until then they defend their building.</summary>
    void SendRecruits()
    {
        var waiting = PieceManager.mInstance!.getPiecesByPlayerId(m_pl.PlayerId).FindAll(unit =>
            unit.mPiecesData is { mCurAiMode: ai_mode.ai_mode_def, m_CreateTurn: > 0 } record && record.mDefendTileId == m_pl.mBoardTileLogic?.mTile.mIdx);
        if (waiting.Count < Pair + Board.RoundCount / RoundsForOneMore) return;
        foreach (var recruit in waiting) recruit.changeAiMode(ai_mode.ai_mode_atk);
    }

    public PiecesLogic? ProductPieces(int piecesId, int level)
    {
        var made = Board.BuildPieces(piecesId, m_pl.CountryIdx, m_pl.PlayerId, m_pl.mBoardTileLogic!, Global.invalid);
        made?.setRank(level);
        return made;
    }

    /// <summary>The kinds of units that the building can recruit; null for none. The plan is always that of its present owner, whatever id is passed.</summary>
    public IReadOnlyList<int>? getProductListByPlayerId(int playerId) => Plan()?.productList.GetValueOrDefault(m_pl.getPieceType());

    /// <summary>The building's own plan for recruiting, or else that of its owner; null if neither has one.</summary>
    ProductConfig? Plan() => PlanOf(Board.mBoardData, m_pl.PlayerId, mProudctSet, Board.Start.Mode);

    /// <inheritdoc cref="Plan"/>
    /// <param name="own">The building's own plans, each for one player; null if it has none.</param>
    internal static ProductConfig? PlanOf(BoardData battle, int player, ProductSet[]? own, GameMode mode)
    {
        if (player < 0) return null;
        var id = Array.Find(own ?? [], set => set.mPlayerId == player)?.mProductId ?? -1;
        if (id == -1) id = battle.getPlayerById(player)?.m_productId ?? -1;
        return id == -1 ? null : GameConfigData.GetProductConfigDic(mode)[id];
    }

    /// <summary>Moves a friendly unit off the building, so that a recruit has room. False if that is impossible.</summary>
    bool MakeRoom()
    {
        if (m_pl.mBoardTileLogic is not { } tile || tile.getTopPieces() is not { } top) return false;
        if (top == m_pl) return true;
        if (top.PieceCampId != m_pl.PieceCampId || top.IsMoved || top.IsAttacked) return false;
        var reached = new List<BoardTileLogic>();
        Board.getMoveAbleTile([], reached, top, tile.mTile, top.getMoveDistance());
        // The unit is not moved into the water for this.
        if (Board.getSurroundTiles(tile.mTile).Find(next => reached.Contains(next) && !PiecesExtendSeaLandChange.IsWillSeaLandChange(top, next)) is not { } aside) return false;
        tile.MoveTopTo(aside);
        aside.flushRender();
        tile.flushRender();
        Board.updateMiWu(aside, tile);
        return true;
    }
}
