/// <summary>Selects tiles and the units on them.</summary>
public sealed partial class BoardLogic
{
    public BoardTileLogic? mCurSelectedTile { get; private set; }

    internal RashBlow RashBlow { get; } = new();

    public BoardTileLogic? CurSelectedTile => mCurSelectedTile;

    /// <summary>The unit or building that the selection mark is about, also while it moves; null for bare ground. Its bars have the same edge as its tile.</summary>
    internal PiecesLogic? Marked
    {
        get;
        private set
        {
            var before = field;
            field = value;
            before?.Display?.ShowEdge();
            value?.Display?.ShowEdge();
        }
    }

    /// <summary>Selects a tile. If the unit that is selected already can use the tap, as the end of its move or as a target, it does so instead.</summary>
    /// <param name="givesOrder">False when the tile is only to be selected.</param>
    public void setCurSelectTile(BoardTileLogic? tile, bool isSelected, bool givesOrder = true)
    {
        if (tile == null) return;
        mGameUI?.closeMissionPanel();
        resetSelectTipTime();
        var isAgain = tile == mCurSelectedTile;
        if (mCurSelectedTile is { } before)
        {
            if (givesOrder && !before.nextSelectPassable(tile)) return;
            RashBlow.Forget();
            before.tileUnSelected();
            if (!isAgain) before.ChooseBuilding(false);
            mGameUI?.unselectMainSkill();
        }
        if (isAgain) tile.ChooseBuilding(true);
        mCurSelectedTile = tile;
        tile.tileSelected(isSelected);
        Marked = tile.Seen == null ? null : tile.Chosen;
        MarkSelected(tile);
        ShowSelection(tile);
        TeachManager.onTileSelected(tile);
    }

    /// <summary>Moves the selection mark to a tile; null hides it. While a unit moves, the mark is already on the tile where it will arrive.</summary>
    internal void MarkSelected(BoardTileLogic? tile)
    {
        if (mSelectedFlag == null) return;
        mSelectedFlag.Active = tile != null;
        if (tile == null) return;
        mSelectedFlag.Place.Position = tile.Place.Position;
        mSelectedFlag.Get<ThingView>()!.Thing = Marked == null ? "markers/selected-ground" : "markers/selected";
    }

    /// <summary>Updates the command bar after the selected unit has done something.</summary>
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

    /// <summary>Selects the same tile again, so that its commands are up to date.</summary>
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
        RashBlow.Forget();
    }

    public void clearSelected()
    {
        if (mCurSelectedTile == null) return;
        unSelectedCurrentTile("");
        // A forced march that was chosen but not begun is cancelled.
        SkillManager.MainSkillUnSelect();
        ShowNoSelection();
    }

    /// <summary>Goes one step back: from building to the unit's commands, or from a selection to none. No move is taken back.</summary>
    public void cmdBack()
    {
        if (mCurSelectedTile is not { } tile) return;
        RashBlow.Forget();
        if (tile.cmdBack() == pieces_state.selected) reselectCurrentTile();
        else clearSelected();
    }

    void ShowNoSelection()
    {
        Marked = null;
        MarkSelected(null);
        mGameUI?.showCmd(null, null, []);
        mGameUI?.setBackBtnVisiable(false);
    }

    public void playSelectedVoice(BoardTileLogic tile)
    {
        if (tile.getTopPieces() is { State: pieces_state.selected } unit) BoardTileLogic.PlayVoice(unit.ConfigData.mSelectedVoice);
    }
}
