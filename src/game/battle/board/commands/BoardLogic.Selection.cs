/// <summary>The selected tile.</summary>
public sealed partial class BoardLogic
{
    public BoardTileLogic? mCurSelectedTile { get; private set; }

    internal DeadlyBlow DeadlyBlow { get; } = new();

    public BoardTileLogic? CurSelectedTile => mCurSelectedTile;

    /// <summary>Selects a tile, unless the selected one has a use for the tap itself: the goal of a move, a target.</summary>
    public void setCurSelectTile(BoardTileLogic? tile, bool isSelected)
    {
        if (tile == null) return;
        mGameUI?.closeMissionPanel();
        resetSelectTipTime();
        var isAgain = tile == mCurSelectedTile;
        if (mCurSelectedTile is { } before)
        {
            if (!before.nextSelectPassable(tile)) return;
            DeadlyBlow.Forget();
            before.tileUnSelected();
            if (!isAgain) before.ChooseBuilding(false);
            mGameUI?.unselectMainSkill();
        }
        if (isAgain) tile.ChooseBuilding(true);
        mCurSelectedTile = tile;
        tile.tileSelected(isSelected);
        MarkSelected(tile);
        ShowSelection(tile);
        TeachManager.onTileSelected(tile);
    }

    /// <summary>The mark of the selection. It goes ahead of a unit that walks to another tile.</summary>
    internal void MarkSelected(BoardTileLogic tile)
    {
        if (mSelectedFlag == null) return;
        mSelectedFlag.Active = true;
        mSelectedFlag.Place.Position = tile.Place.Position;
        Markers.LayOn(tile, mSelectedFlag);
    }

    /// <summary>It has done something and is still chosen, free to do what is left.</summary>
    internal void ShowCommandsAgain(PiecesLogic unit)
    {
        if (!IsComputersTurn && unit is { State: pieces_state.selected, mBoardTileLogic: { } tile } && tile == mCurSelectedTile) ShowSelection(tile);
    }

    void ShowSelection(BoardTileLogic tile)
    {
        if (mGameUI == null) return;
        var unit = tile.Chosen is { } chosen && chosen.isShow() ? chosen : null;
        mGameUI.showCmd(unit == null ? [] : SkillManager.getMainSkillList(unit), unit == null ? [] : SkillManager.getMainSkillLevelList(unit), getPiecesCmdList(tile)?.ToArray());
        mGameUI.setBackBtnVisiable(true);
        mGameUI.flushTerrainBuffInfo(tile);
    }

    /// <summary>Selects the tile anew, so that its commands are those of now.</summary>
    public void reselectCurrentTile()
    {
        if (mCurSelectedTile is not { } tile) return;
        tile.tileUnSelected();
        mCurSelectedTile = null;
        setCurSelectTile(tile, false);
    }

    public void unSelectedCurrentTile(string lastCommand)
    {
        mCurSelectedTile?.tileUnSelected();
        mCurSelectedTile?.ChooseBuilding(false);
        mCurSelectedTile = null;
        DeadlyBlow.Forget();
    }

    public void clearSelected()
    {
        if (mCurSelectedTile == null) return;
        unSelectedCurrentTile("");
        // A forced march that was chosen and not begun waits for nobody.
        SkillManager.MainSkillUnSelect();
        ShowNoSelection();
    }

    /// <summary>One step back: from building to the unit's commands, from whatever is selected to nothing.</summary>
    public void cmdBack()
    {
        if (mCurSelectedTile is not { } tile) return;
        if (tile.cmdBack() == pieces_state.selected) reselectCurrentTile();
        else clearSelected();
    }

    void ShowNoSelection()
    {
        if (mSelectedFlag != null) mSelectedFlag.Active = false;
        mGameUI?.showCmd(null, null, []);
        mGameUI?.setBackBtnVisiable(false);
    }

    public void playSelectedVoice(BoardTileLogic tile)
    {
        if (tile.getTopPieces() is { State: pieces_state.selected } unit) BoardTileLogic.PlayVoice(unit.ConfigData.mSelectedVoice);
    }
}
