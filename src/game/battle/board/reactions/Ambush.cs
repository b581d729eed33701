/// <summary>
/// Lets hidden enemies attack a unit that ends its move beside them, one after the other. Whatever happens, no attack is left over, and the
/// computer's turn continues.
/// </summary>
sealed class Ambush(BoardLogic board)
{
    /// <summary>The tiles of hidden enemies that still have to attack; the top one is next.</summary>
    readonly Stack<BoardTileLogic> attackers = new();

    /// <summary>True while units in ambush attack. The attacked unit cannot strike back.</summary>
    public bool IsUnderWay => attackers.Count > 0;

    /// <summary>The unit that has moved into an ambush which is still going on. Its arrival is reported afterwards, if it survives.</summary>
    public PiecesLogic? Arriving { get; set; }

    /// <summary>Finds the hidden enemies around a unit that will attack it.</summary>
    public void Notice(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is not { } tile || unit.State == pieces_state.die) return;
        foreach (var from in AmbushersAround(unit, tile)) attackers.Push(from);
        if (!IsUnderWay || !unit.IsWatched) return;
        AudioManager.playAudio("unit_ambushed");
        unit.showAmbushed();
        board.mGameUI?.Words.BeginWith(Msg.getMsgByKey("help.ambush.2"), BoardWords.ReadingRule);
    }

    public void Begin(PiecesLogic unit)
    {
        if (!IsUnderWay || unit.mBoardTileLogic == null) return;
        unit.clearAllMoveEndCallback();
        StrikeNext(unit);
    }

    /// <summary>Lets the next hidden enemy attack. After the last one, or if the unit falls, the ambush ends.</summary>
    void StrikeNext(PiecesLogic ambushed)
    {
        while (attackers.TryPeek(out var from))
        {
            if (ambushed.State == pieces_state.die || ambushed.getCurHp() <= 0) break;
            if (from.getTopPieces() is { } attacker && CanStrike(attacker, ambushed))
            {
                ambushed.IsMoved = ambushed.IsAttacked = true;
                ambushed.ShowActionFlag(false);
                ambushed.disAttackAblePath();
                attacker.triggerAttack(ambushed, Struck);
                if (!board.IsFighting) board.followUps.GoOn(null);
                return;
            }
            attackers.Pop();
        }
        attackers.Clear();
        if (Arriving == ambushed) board.Arrive(ambushed);
        if (board.IsComputersTurn) AILogic.Instance?.toNextAi();

        void Struck()
        {
            attackers.TryPop(out _);
            // The next attack has to wait until all effects of this one are carried out.
            board.followUps.Add(() =>
            {
                StrikeNext(ambushed);
                return IsUnderWay;
            });
        }
    }

    static bool CanStrike(PiecesLogic attacker, PiecesLogic ambushed) =>
        !attacker.hasFunction(Pfunction.Pfunction_noAction) && attacker.canBattleAble() && attacker.ConfigData.m_minAtkDis <= 1
        && ambushed.mBoardTileLogic?.getAttackAblePieces(attacker) == ambushed;

    /// <summary>The tiles of a path beside which an enemy lies in ambush, in the order in which the unit reaches them.</summary>
    public static List<BoardTileLogic> PlacesOn(PiecesLogic unit, List<BoardTileLogic> path)
    {
        var found = new List<BoardTileLogic>();
        for (var i = path.Count - 1; i >= 0; i--)
            if ((path[i] == unit.mBoardTileLogic || path[i].targetStandAble(unit)) && AmbushersAround(unit, path[i]).Any()) found.Add(path[i]);
        return found;
    }

    static IEnumerable<BoardTileLogic> AmbushersAround(PiecesLogic unit, BoardTileLogic tile)
    {
        foreach (var next in tile.Around)
            if (next?.getTopPieces() is { } other && CanFallUpon(unit, other)) yield return next;
    }

    /// <summary>True when an enemy can attack this unit from an ambush, because the unit does not see it.</summary>
    public static bool CanFallUpon(PiecesLogic unit, PiecesLogic enemy)
    {
        if (enemy.mBoardTileLogic is not { } tile || unit.mBoardTileLogic == null || unit.PieceCampId == enemy.PieceCampId) return false;
        if (!enemy.hasFunction(Pfunction.Pfunction_Ambush) || unit.hasFunction(Pfunction.Pfunction_cannotAmbush)) return false;
        var isHidden = tile.isInFog() && !unit.IsAi() || enemy.mPiecesData.mInStealth && !enemy.isShow();
        return isHidden && enemy.hasFunction(unit.isNavy() ? Pfunction.Pfunction_atkNavy : Pfunction.Pfunction_atkLand);
    }
}
