/// <summary>The fog on one tile: whether the user's side sees it. Units of other sides are hidden in the fog.</summary>
public sealed partial class BoardTileLogic
{
    /// <summary>True when the units on this tile are shown. The picture of the fog may still be fading at that moment.</summary>
    bool isClear;

    /// <summary>How many units of the user's side see the tile. Setting it also shows or hides the units on the tile.</summary>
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

    /// <summary>Covers the tile with fog and hides the enemies there.</summary>
    public void openMiWu()
    {
        ShowMist(true);
        if (!isClear) return;
        isClear = false;
        HideUnits();
    }

    /// <param name="openStealth">True to show also units that are hiding. Scripts use it to show them for a moment.</param>
    public void closeMiWu(bool openStealth)
    {
        ShowMist(false);
        if (isClear) return;
        isClear = true;
        ShowUnits(openStealth);
    }

    /// <summary>
    /// Sets how many units see the tile. If it comes into sight, the rules treat it as clear at once, but the fog on the screen clears only after
    /// some seconds.
    /// </summary>
    /// <returns>True when the tile has just come into sight.</returns>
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
        // This checks again when the time has passed, because the fog may have come back in the meantime.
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

    /// <summary>
    /// True when fog hides this unit: it belongs to another side and can fight or move. A unit that cannot do so for a few turns is hidden, too.
    /// </summary>
    bool IsHidden(PiecesLogic unit) => unit.PieceCampId != mBoardLogic.getUserCamp()
        && (unit.IsReadyToFight() || unit.getMoveDistance() > 0 || unit.IsHeld);
}
