/// <summary>Enemies that the unit can go to and strike in one turn. They are marked as soon as it is selected, and one tap does both.</summary>
public sealed partial class PiecesLogic
{
    readonly List<SceneObject> mStrikeFlag = [];

    /// <summary>The tile of its range from which the blow pays best; of equal ones the nearest. None when no tile serves.</summary>
    public BoardTileLogic? PlaceToStrike(BoardTileLogic enemy)
    {
        if (IsMoved || IsAttacked || mBoardTileLogic == null || !canBattleAble() || !canAttackAfterMove() || enemy.SeenTop == null || enemy.getAttackAblePieces(this) is not { } target) return null;
        var (best, most, steps) = ((BoardTileLogic?)null, float.MinValue, int.MaxValue);
        foreach (var tile in moveAblePath)
        {
            if (!CanStrikeFrom(tile, enemy)) continue;
            var blow = previewAttack(target, tile);
            var (worth, way) = (Math.Min(blow.Damage, target.getCurHp()) - blow.Answer, mBoardLogic.getDistanceByTile(mBoardTileLogic.mTile, tile.mTile));
            if (worth > most || worth == most && way < steps) (best, most, steps) = (tile, worth, way);
        }
        return best;
    }

    bool CanStrikeFrom(BoardTileLogic tile, BoardTileLogic enemy) =>
        mBoardLogic.getDistanceByTile(tile.mTile, enemy.mTile) is var distance && distance >= ConfigData.m_minAtkDis && distance <= getAttackDistance()
        && !PiecesExtendSeaLandChange.IsWillSeaLandChange(this, tile);

    void MarkStrikes()
    {
        if (IsAi() || IsMoved || IsAttacked || !canBattleAble() || !canAttackAfterMove()) return;
        foreach (var enemy in mBoardLogic.mDicBoard.Values)
            if (enemy.SeenTop is { } top && !top.isMapData() && top.PieceCampId != PieceCampId && !attackAbleTile.Contains(enemy)
                && enemy.getAttackAblePieces(this) != null && moveAblePath.Exists(tile => CanStrikeFrom(tile, enemy)))
                Markers.Show(ConstantData.m_attackFlag, enemy, mStrikeFlag);
    }

    internal void TakeBackStrikes() => Markers.TakeBack(ConstantData.m_attackFlag, mStrikeFlag);
}
