/// <summary>Who hides in the fog, and how far the unit sees.</summary>
public sealed partial class PiecesLogic
{
    const float StealthAlpha = 0.65f;

    /// <summary>No sight bonus was counted yet.</summary>
    const int NotCounted = 9999;

    int preShiyeAddVal = NotCounted;

    /// <summary>Where it stood before a move that the fog does not know of yet.</summary>
    BoardTileLogic? leftTile;

    /// <summary>The tile from which the fog counts its sight. It may fall, or become a ship, before the fog has followed its move.</summary>
    internal BoardTileLogic? SeesFrom => leftTile ?? mBoardTileLogic;

    internal void HasLeft(BoardTileLogic tile) => leftTile = tile;

    internal void SightHasFollowed() => leftTile = null;

    /// <summary>The fog counts its sight no more: it has fallen, gone over, or become another. Whatever changes about it now concerns nobody.</summary>
    bool isBlind;

    internal void SightIsCounted(bool counted) => (isBlind, leftTile) = (!counted, null);

    /// <summary>Hidden by the fog over its tile.</summary>
    public bool isInMiwu() => mPiecesData.m_ishide && mBoardTileLogic is { MiWuCount: <= 0 };

    /// <summary>Only enemies that the fog hides stay in stealth.</summary>
    public void checkSelfStealth()
    {
        if (mBoardTileLogic == null) return;
        if (IsAi() && !IsPlayerAi && isInMiwu()) toStealth();
        else existStealth();
    }

    public void existStealth()
    {
        mPiecesData.mInStealth = false;
        show();
        setPiecesAlpha(1);
    }

    public void toStealth()
    {
        mPiecesData.mInStealth = true;
        if (IsAi() && !IsPlayerAi) hide();
        else stealthDetected();
    }

    public void stealthDetected()
    {
        show();
        setPiecesAlpha(StealthAlpha);
    }

    /// <summary>How many tiles far it sees.</summary>
    public int getShiyeVal() => ConfigData.mShiye + flushShiyeAddVal();

    /// <summary>A skill or buff came or went. Who has not looked round yet will count it then.</summary>
    internal void SightMayHaveChanged()
    {
        if (preShiyeAddVal != NotCounted) flushShiyeAddVal();
    }

    /// <summary>Works out the sight bonus. When that of a unit of the user's side changed, the fog follows.</summary>
    public int flushShiyeAddVal()
    {
        var bonus = Global.Whole(getFormulaChainValue(FormulaType.Formula_Shiye, null, Fight.None));
        var before = preShiyeAddVal;
        preShiyeAddVal = bonus;
        if (before != NotCounted && before != bonus && !isBlind && PieceCampId == mBoardLogic.getUserCamp() && SeesFrom is { } tile)
        {
            var sight = ConfigData.mShiye;
            mBoardLogic.updateZhuangzaiMiwu(tile, this, sight + before);
            mBoardLogic.updateXieXiaMiwu(tile, this, sight + bonus);
        }
        return bonus;
    }
}
