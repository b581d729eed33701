/// <summary>The extra distance that the unit sees because of skills and buffs. Keeps it in step with the fog.</summary>
sealed class Sight(PiecesLogic unit)
{
    /// <summary>The value before the extra distance was computed for the first time.</summary>
    const int NotCounted = 9999;

    int counted = NotCounted;

    /// <summary>The tile that the unit has left while the fog still counts its sight from there; null otherwise.</summary>
    BoardTileLogic? leftTile;

    /// <summary>
    /// The tile from which the fog counts the unit's sight. After a move this can still be the old tile, and the unit may fall or board a ship before
    /// the fog is updated.
    /// </summary>
    public BoardTileLogic? From => leftTile ?? unit.mBoardTileLogic;

    public void HasLeft(BoardTileLogic tile) => leftTile = tile;

    public void HasFollowed() => leftTile = null;

    /// <summary>
    /// True when the fog no longer counts this unit's sight, because it has fallen, changed sides or become another unit. Later changes must not
    /// affect the fog.
    /// </summary>
    bool isBlind;

    public void IsCounted(bool counts) => (isBlind, leftTile) = (!counts, null);

    /// <summary>Updates the unit's sight after a skill or buff has changed. If it was never computed, that happens later anyway.</summary>
    public void MayHaveChanged()
    {
        if (counted != NotCounted) Bonus();
    }

    /// <summary>
    /// Computes how many tiles farther the unit sees than its kind. If the value has changed for a unit of the user's side, the fog is updated.
    /// </summary>
    public int Bonus()
    {
        var bonus = Global.Whole(unit.getFormulaChainValue(FormulaType.Formula_Shiye, null, Fight.None));
        var before = counted;
        counted = bonus;
        if (before != NotCounted && before != bonus && !isBlind && unit.PieceCampId == unit.mBoardLogic.getUserCamp() && From is { } tile)
        {
            var sight = unit.ConfigData.mShiye;
            unit.mBoardLogic.RemoveSight(tile, unit, sight + before);
            unit.mBoardLogic.AddSight(tile, unit, sight + bonus);
        }
        return bonus;
    }
}
