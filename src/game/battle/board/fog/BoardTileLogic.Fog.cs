/// <summary>Whether the user sees the tile. In the fog the figures of others are hidden.</summary>
public sealed partial class BoardTileLogic
{
    /// <summary>Who stands here is shown. The mist may still be fading then.</summary>
    bool isClear;

    /// <summary>How many units of the user's side see the tile. Setting it also shows or hides those who stand here.</summary>
    public int MiWuCount
    {
        get => mTile.MiWuCount;
        set
        {
            mTile.MiWuCount = value;
            reflushMiWu();
        }
    }

    public bool isInFog() => mTile.MiWuCount <= 0;

    public void reflushMiWu()
    {
        if (isInFog()) openMiWu();
        else closeMiWu(false);
    }

    /// <summary>Covers the tile.</summary>
    public void openMiWu()
    {
        ShowMist(true);
        if (!isClear) return;
        isClear = false;
        HideUnits();
    }

    /// <param name="openStealth">Also shows those who hide; for scripts that lift the curtain for a moment.</param>
    public void closeMiWu(bool openStealth)
    {
        ShowMist(false);
        if (isClear) return;
        isClear = true;
        ShowUnits(openStealth);
    }

    /// <summary>Sets the count; a tile that comes into sight is clear for the rules at once, and for the eye after so many seconds.</summary>
    /// <returns>Whether the tile came into sight.</returns>
    public bool setMiwuCountWithAction(int count, float seconds)
    {
        var wasInFog = isInFog();
        mTile.MiWuCount = count;
        if (isInFog())
        {
            openMiWu();
            return false;
        }
        if (!wasInFog) return false;
        isClear = true;
        ShowUnits(openStealth: false);
        if (seconds <= 0) ShowMist(false);
        // Whether the tile is clear then is asked then: fog may have come back in the meantime.
        else After(seconds, () => ShowMist(isInFog()));
        return true;
    }

    internal void ShowMist(bool shown) => mBoardLogic.Mist?.Hide(mTile.Column, mTile.Row, shown);

    void HideUnits()
    {
        foreach (var unit in mPiecesLogic.ToArray())
        {
            if (IsHidden(unit)) unit.hide();
            else if (unit.isBuildPiece()) unit.flushHpState();
            unit.ShowOwner();
        }
    }

    void ShowUnits(bool openStealth)
    {
        foreach (var unit in mPiecesLogic.ToArray())
        {
            if (IsHidden(unit) || unit.hasFunction(Pfunction.Pfunction_noAction))
            {
                if (unit.mPiecesData.mInStealth && !openStealth) unit.checkSelfStealth();
                else unit.show();
            }
            else if (unit.isBuildPiece()) unit.flushHpState();
            unit.ShowOwner();
        }
    }

    /// <summary>What neither fights nor moves is known to everybody. Who only cannot do so for a few turns hides like the others.</summary>
    bool IsHidden(PiecesLogic unit) => unit.PieceCampId != mBoardLogic.getUserCamp()
        && (unit.IsReadyToFight() || unit.getMoveDistance() > 0 || unit.mPiecesData is { mLimitMoveTurn: > 0 } or { mLimitAtkTurn: > 0 });
}
