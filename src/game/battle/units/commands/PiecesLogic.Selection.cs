/// <summary>
/// Selects the unit, which finds and marks everything that it can do from its tile, and removes the marks afterwards. During a computer's turn the
/// same lists are made, but nothing is shown.
/// </summary>
public sealed partial class PiecesLogic
{
    readonly List<SceneObject> mAloneMoveFlag = [];

    RangeMarks rangeMarks => field ??= new(this);

    [Outside] public IReadOnlyList<SceneObject> MoveFlag => rangeMarks.Places;

    /// <param name="isSelected">Makes no difference. Callers outside tell here whether the unit was selected already.</param>
    public void selected(BoardTileLogic tile, bool isSelected)
    {
        if (getMoveDistance() <= 0)
        {
            IsMoved = true;
        }
        else if (!IsMoved)
        {
            this.clearCanmoveTile();
            clearMoveAbleList();
            SearchRange(tile);
        }
        getAttackAbleList(tile);
        showMoveAblePath();
        showAttackAblePath();
        MarkStrikes();
        if (!mBoardLogic.IsComputersTurn) ShowThatItCanAct();
        if (!IsAi() && this.hasFunction(Pfunction.Pfunction_build) && !isNavy()) BuildPlaces.Show();
        if (mState is not (pieces_state.attacking or pieces_state.attackback or pieces_state.attack_locked or pieces_state.die)) mState = pieces_state.selected;
    }

    public void unSelected(BoardTileLogic? tile)
    {
        mDecisionMoveTarget = null;
        mFlagTileSelectCallback = null;
        disMoveAblePath();
        this.clearCanmoveTile();
        if (m_moveflag.Alive() && !CanStillAct) ShowActionFlag(false);
        clearBuildAbleList();
        clearFlagList();
        clearAttackAbleList();
        if (mState != pieces_state.die) mState = pieces_state.free;
    }

    /// <inheritdoc cref="RangeMarks.Show"/>
    public void showMoveAblePath()
    {
        TakeBackRangeMarks();
        rangeMarks.Show();
    }

    /// <summary>
    /// True when the unit would capture a building by moving to this tile, also by landing there, as far as the player knows. A hidden unit in the
    /// building makes no difference, so that he does not learn of it.
    /// </summary>
    public bool WouldCapture(BoardTileLogic tile) =>
        (tile.IsSea() ? CanCapture() : TakesPlaces) && tile.mPiecesLogic.Find(static unit => unit.isShow()) is { } there && there.PieceCampId != PieceCampId && there.CanBeCaptured();

    /// <summary>Marks where the unit can still move after an attack. Only units of the user show this.</summary>
    internal void ShowRangeAgain()
    {
        if (IsAi() || mBoardLogic.IsComputersTurn || mBoardTileLogic is not { } tile) return;
        this.clearCanmoveTile();
        clearMoveAbleList();
        SearchRange(tile);
        showMoveAblePath();
    }

    public void disMoveAblePath()
    {
        clearMoveAbleList();
        disAloneMoveAblePath();
        TakeBackRangeMarks();
    }

    /// <summary>Marks the chosen path.</summary>
    public void showMoveAlonePath()
    {
        if (mBoardLogic.IsComputersTurn) return;
        disAloneMoveAblePath();
        Markers.ShowWay(m_aloneMovePath, mAloneMoveFlag);
    }

    public void disAloneMoveAblePath() => Markers.TakeBack(ConstantData.m_AloneMoveFlag, mAloneMoveFlag);

    void TakeBackRangeMarks()
    {
        TakeBackStrikes();
        rangeMarks.TakeBack();
    }
}
