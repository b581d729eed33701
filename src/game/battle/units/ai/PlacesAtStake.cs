/// <summary>
/// Finds the tiles that the computer must defend because the user could win the battle by capturing them in his next move. The units' own plans
/// ignore this: a unit that leaves such a tile would give the battle away.
/// </summary>
static class PlacesAtStake
{
    /// <summary>The tile where an enemy of the user has to stand at the end of this turn; null if the unit is free to follow its plan.</summary>
    public static BoardTileLogic? PostFor(PiecesLogic unit)
    {
        var board = unit.mBoardLogic;
        if (board.IsOurs(unit) || unit.mBoardTileLogic is not { } own || LastOf(board) is not { Length: > 0 } places) return null;
        if (places.Contains(own)) return own;
        // Each empty place gets the strongest unit that can still reach it in this turn. Units that an objective names do not move for this.
        var men = PieceManager.mInstance!.getPiecesByPlayerId(unit.PlayerId)
            .FindAll(man => CanMarch(man) && !places.Contains(man.mBoardTileLogic) && !LastEnemies.IsNamed(board, man, man.mBoardTileLogic));
        if (!men.Contains(unit)) return null;
        foreach (var place in places.Where(static place => place.getTopPieces()?.isBuildPiece() == true))
        {
            var strongest = men.Where(man => GetsTo(man, place)).MaxBy(LostCause.WorthOf);
            if (strongest == unit) return place;
            if (strongest != null) men.Remove(strongest);
        }
        return null;

        static bool CanMarch(PiecesLogic man) => man is { IsMoved: false, State: not pieces_state.die } && !man.isBuildPiece();
    }

    /// <summary>
    /// The buildings that the user still has to capture, if nothing else is needed for his victory and he can reach each of them in one move.
    /// Otherwise empty.
    /// </summary>
    static BoardTileLogic[] LastOf(BoardLogic board)
    {
        var aims = board.mBoardData.m_GameTask.Where(static aim => !aim.m_isFailCondition).ToLookup(static aim => aim.m_operateType == OperateType.type_or);
        // Of the objectives in the first group one is enough for the victory. In the second group all are needed.
        return [.. aims[true].Select(static aim => new[] { aim }).Append([.. aims[false]]).SelectMany(needed => LeftOf(board, needed)).Distinct()];
    }

    static List<BoardTileLogic> LeftOf(BoardLogic board, GameTaskData[] aims)
    {
        var left = new List<BoardTileLogic>();
        foreach (var aim in aims)
        {
            if (board.checkMainTaskState(aim) == BoardLogic.Won) continue;
            if (MainObjective.Of(aim.m_taskType)?.StillTheirs is not { } theirs) return [];
            foreach (var place in theirs(board, aim))
            {
                if (!place.CanBeCaptured() || place.CanBeAttacked() || place.mBoardTileLogic is not { } tile || !IsOneMarchAway(board, tile)) return [];
                left.Add(tile);
            }
        }
        return left;
    }

    static bool IsOneMarchAway(BoardLogic board, BoardTileLogic place) =>
        PieceManager.mInstance!.Pieces.Values.Any(side => side.Exists(unit => unit.State != pieces_state.die && board.IsOurs(unit) && unit.CanCapture() && board.Ways.IsOneMarch(unit, place)));

    static bool GetsTo(PiecesLogic man, BoardTileLogic place)
    {
        var reached = new List<BoardTileLogic>();
        man.mBoardLogic.getMoveAbleTile(null, reached, man, man.mBoardTileLogic!.mTile, man.getMoveDistance());
        return reached.Contains(place);
    }
}
