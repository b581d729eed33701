/// <summary>
/// Hidden enemies fall upon a unit that ends its move beside them, one after the other. However that goes, the stack is empty
/// afterwards and the computer's turn goes on.
/// </summary>
sealed class Ambush(BoardLogic board)
{
    /// <summary>Tiles of ambushers who have yet to strike; the top one is next.</summary>
    readonly Stack<BoardTileLogic> attackers = new();

    /// <summary>Ambushers strike; nobody strikes back.</summary>
    public bool IsUnderWay => attackers.Count > 0;

    /// <summary>It has come into an ambush that is still being fought.</summary>
    public PiecesLogic? Arriving { get; set; }

    /// <summary>Notes who lies in wait around the unit.</summary>
    public void Notice(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is not { } tile || unit.State == pieces_state.die) return;
        foreach (var from in AmbushersAround(unit, tile)) attackers.Push(from);
        if (!IsUnderWay || !unit.IsWatched) return;
        AudioManager.playAudio("unit_ambushed");
        unit.showAmbushed();
    }

    public void Begin(PiecesLogic unit)
    {
        if (!IsUnderWay || unit.mBoardTileLogic == null) return;
        unit.clearAllMoveEndCallback();
        StrikeNext(unit);
    }

    /// <summary>The next ambusher who can strike does so; with the last one, or the unit's death, it is over.</summary>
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
            // The next one strikes when everybody has heard that this fight has ended.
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

    /// <summary>The tiles of a path on which somebody lies in wait for the unit, in the order in which it comes to them.</summary>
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

    /// <summary>Whether an enemy can fall upon the unit: the unit does not see it.</summary>
    public static bool CanFallUpon(PiecesLogic unit, PiecesLogic enemy)
    {
        if (enemy.mBoardTileLogic is not { } tile || unit.mBoardTileLogic == null || unit.PieceCampId == enemy.PieceCampId) return false;
        if (!enemy.hasFunction(Pfunction.Pfunction_Ambush) || unit.hasFunction(Pfunction.Pfunction_cannotAmbush)) return false;
        var isHidden = tile.isInFog() && !unit.IsAi() || enemy.mPiecesData.mInStealth && !enemy.isShow();
        return isHidden && enemy.hasFunction(unit.isNavy() ? Pfunction.Pfunction_atkNavy : Pfunction.Pfunction_atkLand);
    }
}
