/// <summary>The display around the unit, with its strength and flag. It exists only while the unit is visible and in the camera's view.</summary>
public sealed partial class PiecesLogic : ISeen
{
    /// <summary>The unit's bars and signs; null while nobody sees the unit.</summary>
    internal PieceState? Display { get; private set; }
    Gestures? gestures;

    internal Gestures Gestures => gestures ??= new(this);
    internal Curtains Curtains => field ??= new(this);

    /// <summary>Updates the flag of the unit and the colour of its bar.</summary>
    public void updateFlag()
    {
        Display?.updateFlag();
        Display?.updataHPColor();
    }

    public void flushFlagState() => Display?.updateFlag();
    public void updateLegionFlag() => Display?.updateLegionFlag();
    /// <summary>Updates the bar of the unit's strength. For a building also its flag, which depends on the fog and on the unit inside.</summary>
    public void flushHpState()
    {
        Display?.updateHpPecent();
        if (isBuildPiece()) Display?.updateFlag();
    }
    internal void ShowObjectiveSign() => Display?.ShowObjectiveSign();
    public void flushBanState() => Display?.flushBanState();
    public void showGeneralHead(GeneralData general) => Display?.updateGeneralFlag(general);

    /// <summary>Updates everything in the display, and the ring of units that can act.</summary>
    public void flushPieceState()
    {
        if (Display == null) return;
        Display.flush();
        UpdateMoveFlag();
    }

    public void removePiecesState()
    {
        Display?.recovery();
        Display = null;
    }

    /// <summary>Uses a display that the unit's object already has, or creates one.</summary>
    [Outside] public void refreshPiecesEditor() => Display = Object.GetBelow<PieceState>() ?? PieceState.getState(this);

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
        if (Display != null) Display.flush();
        else Display = PieceState.getState(this);
    }
}
