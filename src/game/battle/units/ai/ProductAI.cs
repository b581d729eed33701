/// <summary>Lets a building recruit: by the table for a computer, and as an offer to the user.</summary>
public sealed partial class ProductAI : Component
{
    /// <summary>Recruits go in pairs, since more of them would come too late. Where a war drags on, pairs were not enough.</summary>
    const int Pair = 2, RoundsForOneMore = 25;

    public ProductSet[]? mProudctSet;

    PiecesLogic m_pl = null!;

    [Outside] public PiecesLogic PLogic => m_pl;

    /// <summary>Rounds since the last unit was recruited. Whoever takes the battle up again gains no time by it.</summary>
    public int roundCount { get => m_pl.mPiecesData.mRoundsWithoutRecruit; set => m_pl.mPiecesData.mRoundsWithoutRecruit = value; }

    BoardLogic Board => m_pl.mBoardLogic;

    protected override void WakeStep() => m_pl = Get<PiecesLogic>()!;

    public void excuteProduct()
    {
        // Where the user recruits nobody, the computer that plays for him does not either.
        if (Plan() is not { } plan || !Board.Start.IsOfCampaign && m_pl.PlayerId == Board.getUserPlayerId()) return;
        SendRecruits();
        roundCount++;
        if (Board.RoundCount < plan.mStartTurn || roundCount < plan.mProductCd) return;
        if (plan.productList.GetValueOrDefault(m_pl.getPieceType()) is not { Count: > 0 } offer || !MakeRoom()) return;
        // The last entry comes a little more rarely than the others.
        var choice = offer[World.Current.Dice.Within(0, 100 * offer.Count - 2) / 100];
        if (ProductPieces(choice, plan.productLevel[m_pl.getPieceType()]) is not { } recruit) return;
        roundCount = 0;
        recruit.setDefendTileId(m_pl.mBoardTileLogic!.mTile.mIdx);
    }

    /// <summary>Whoever walks off alone falls alone: recruits guard their building until a few are there, and go together.</summary>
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

    /// <summary>What the building offers to its owner.</summary>
    public IReadOnlyList<int>? getProductListByPlayerId(int playerId) => Plan()?.productList.GetValueOrDefault(m_pl.getPieceType());

    /// <summary>The building's own plan for its owner, else that of the player.</summary>
    ProductConfig? Plan()
    {
        if (m_pl.PlayerId < 0) return null;
        var id = Array.Find(mProudctSet ?? [], set => set.mPlayerId == m_pl.PlayerId)?.mProductId ?? -1;
        if (id == -1) id = Board.mBoardData.getPlayerById(m_pl.PlayerId)?.m_productId ?? -1;
        return id == -1 ? null : GameConfigData.GetProductConfigDic(Board.Start.Mode)[id];
    }

    /// <summary>A comrade who stands on the building steps aside, if he still can.</summary>
    bool MakeRoom()
    {
        if (m_pl.mBoardTileLogic is not { } tile || tile.getTopPieces() is not { } top) return false;
        if (top == m_pl) return true;
        if (top.PieceCampId != m_pl.PieceCampId || top.IsMoved || top.IsAttacked) return false;
        var reached = new List<BoardTileLogic>();
        Board.getMoveAbleTile([], reached, top, tile.mTile, top.getMoveDistance());
        // Nobody steps into the water for that.
        if (Board.getSurroundTiles(tile.mTile).Find(next => reached.Contains(next) && !PiecesExtendSeaLandChange.IsWillSeaLandChange(top, next)) is not { } aside) return false;
        tile.MoveTopTo(aside);
        aside.flushRender();
        tile.flushRender();
        Board.updateMiWu(aside, tile);
        return true;
    }
}
