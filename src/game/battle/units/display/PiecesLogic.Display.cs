/// <summary>The display above the unit: there while the unit is shown and in the camera's view.</summary>
public sealed partial class PiecesLogic : ISeen
{
    PieceState? mPiecesState;
    Gestures? gestures;

    internal Gestures Gestures => gestures ??= new(this);
    internal Curtains Curtains => field ??= new(this);

    /// <summary>Flag and colour of its side.</summary>
    public void updateFlag()
    {
        mPiecesState?.updateFlag();
        mPiecesState?.updataHPColor();
    }

    public void flushFlagState() => mPiecesState?.updateFlag();
    public void updateLegionFlag() => mPiecesState?.updateLegionFlag();
    /// <summary>The bar of its strength; with a building's, its flag, which comes and goes with the fog and with whoever stands in it.</summary>
    public void flushHpState()
    {
        mPiecesState?.updateHpPecent();
        if (isBuildPiece()) mPiecesState?.updateFlag();
    }
    internal void ShowObjectiveSign() => mPiecesState?.ShowObjectiveSign();
    public void flushBanState() => mPiecesState?.flushBanState();
    public void disAddHpFlag() => mPiecesState?.setAddHpFlagVisiable(false);
    public void showGeneralHead(GeneralData general) => mPiecesState?.updateGeneralFlag(general);

    /// <summary>Everything in the display, and the mark of units that can act.</summary>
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

    /// <summary>Takes over a display that its object has already.</summary>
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
