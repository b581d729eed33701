/// <summary>The display around the unit, with its strength and flag. It exists only while the unit is visible and in the camera's view.</summary>
public sealed partial class PiecesLogic : ISeen
{
    PieceState? mPiecesState;
    Gestures? gestures;

    internal Gestures Gestures => gestures ??= new(this);
    internal Curtains Curtains => field ??= new(this);

    /// <summary>Updates the flag of the unit and the colour of its bar.</summary>
    public void updateFlag()
    {
        mPiecesState?.updateFlag();
        mPiecesState?.updataHPColor();
    }

    public void flushFlagState() => mPiecesState?.updateFlag();
    public void updateLegionFlag() => mPiecesState?.updateLegionFlag();
    /// <summary>Updates the bar of the unit's strength. For a building also its flag, which depends on the fog and on the unit inside.</summary>
    public void flushHpState()
    {
        mPiecesState?.updateHpPecent();
        if (isBuildPiece()) mPiecesState?.updateFlag();
    }
    internal void ShowObjectiveSign() => mPiecesState?.ShowObjectiveSign();
    public void flushBanState() => mPiecesState?.flushBanState();
    public void disAddHpFlag() => mPiecesState?.setAddHpFlagVisiable(false);
    public void showGeneralHead(GeneralData general) => mPiecesState?.updateGeneralFlag(general);

    /// <summary>Updates everything in the display, and the ring of units that can act.</summary>
    public void flushPieceState()
    {
        if (mPiecesState == null) return;
        mPiecesState.flush();
        UpdateMoveFlag();
    }

    public void removePiecesState()
    {
        mPiecesState?.recovery();
        mPiecesState = null;
    }

    /// <summary>Uses a display that the unit's object already has, or creates one.</summary>
    [Outside] public void refreshPiecesEditor() => mPiecesState = Object.GetBelow<PieceState>() ?? PieceState.getState(this);

    void ISeen.LeftView()
    {
        if (!On) return;
        is_cameraShow = false;
        showSpinePiecesEx(is_show);
        removePiecesState();
    }

    void ISeen.CameIntoView()
    {
        is_cameraShow = true;
        if (mPiecesData.m_ishide)
        {
            removePiecesState();
            return;
        }
        showSpinePiecesEx(is_show);
        ShowDisplay();
    }

    void ShowDisplay()
    {
        if (mBoardLogic.Ending.IsCleared) return;
        if (mPiecesState != null) mPiecesState.flush();
        else mPiecesState = PieceState.getState(this);
    }
}
