/// <summary>How far the unit sees beyond its kind, and from where the fog counts that.</summary>
sealed class Sight(PiecesLogic unit)
{
    /// <summary>No sight bonus was counted yet.</summary>
    const int NotCounted = 9999;

    int counted = NotCounted;

    /// <summary>Where it stood before a move that the fog does not know of yet.</summary>
    BoardTileLogic? leftTile;

    /// <summary>The tile from which the fog counts its sight. It may fall, or become a ship, before the fog has followed its move.</summary>
    public BoardTileLogic? From => leftTile ?? unit.mBoardTileLogic;

    public void HasLeft(BoardTileLogic tile) => leftTile = tile;

    public void HasFollowed() => leftTile = null;

    /// <summary>The fog counts its sight no more: it has fallen, gone over, or become another. Whatever changes about it now concerns nobody.</summary>
    bool isBlind;

    public void IsCounted(bool counts) => (isBlind, leftTile) = (!counts, null);

    /// <summary>A skill or buff came or went. Who has not looked round yet will count it then.</summary>
    public void MayHaveChanged()
    {
        if (counted != NotCounted) Bonus();
    }

    /// <summary>Works out the sight bonus. When that of a unit of the user's side changed, the fog follows.</summary>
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
