using static vorn.Common.pieces_state;

/// <summary>What a tap means while this tile is selected, and the way back.</summary>
public sealed partial class BoardTileLogic
{
    /// <summary>The user's units show what they can do; those of his allies do not.</summary>
    public void tileSelected(bool isSelected)
    {
        if (getTopPieces() is { IsPlayerAi: false } top && (top.isMapData() || top.PieceCampId == mBoardLogic.getUserCamp())) top.selected(this, isSelected);
    }

    public void tileUnSelected() => getTopPieces()?.unSelected(this);

    /// <summary>Offers the tap on another tile to the unit here: as the goal of a move, a target, a place to build.</summary>
    /// <returns>Whether the other tile is to be selected instead.</returns>
    public bool nextSelectPassable(BoardTileLogic tapped)
    {
        if (getTopPieces() is not { } unit) return true;
        switch (unit.State)
        {
            case selected:
                if (unit.supportMoveTo(tapped)) Aim(unit, tapped);
                else if (unit.attackAble(tapped, true))
                {
                    PlayVoice(unit.ConfigData.mAtkVoice);
                    unit.triggerAttack(tapped);
                }
                else if (unit.isCanBuild(tapped)) Build(unit, tapped);
                else return true;
                return false;
            case decisionMove:
                if (tapped == unit.mDecisionMoveTarget)
                {
                    PlayVoice(unit.ConfigData.mMoveVoice);
                    unit.moveToTarget();
                }
                else if (unit.supportMoveTo(tapped)) Aim(unit, tapped);
                else if (unit.attackAble(tapped, false))
                {
                    PlayVoice(unit.ConfigData.mAtkVoice);
                    MoveAndAttack(unit, tapped);
                }
                else return true;
                return false;
            case attacking:
                return false;
            case readyBuild:
                if (unit.isCanBuild(tapped)) Build(unit, tapped);
                return false;
            case help_build:
                if (tapped != this && tapped.getTopPieces() is { } site && unit.getHelpBuildTiles().Contains(tapped)) unit.excuteBuildHelp(site);
                return false;
            case flag_choose:
                if (tapped != this && unit.flagListContainsTile(tapped)) unit.flagTileSelected(tapped);
                return false;
            default:
                return true;
        }
    }

    /// <summary>One step back.</summary>
    /// <returns>The unit's state then; 0 when nobody is here.</returns>
    public pieces_state cmdBack()
    {
        if (getTopPieces() is not { } unit) return free;
        switch (unit.State)
        {
            case selected or decisionMove:
                tileUnSelected();
                break;
            case readyBuild:
                unit.clearBuildAbleList();
                unit.selected(this, false);
                break;
            case help_build or landing or flag_choose:
                unit.selected(this, false);
                break;
        }
        return unit.State;
    }

    static void Aim(PiecesLogic unit, BoardTileLogic goal)
    {
        unit.findAndShowAlonePath(goal);
        unit.getAttackAbleListAtOtherTile(goal, true);
    }

    static void MoveAndAttack(PiecesLogic unit, BoardTileLogic target)
    {
        unit.addMoveEndCallback(Arrived);
        unit.moveToTarget();

        void Arrived(PiecesLogic moved)
        {
            moved.removeMoveEndCallback(Arrived);
            if (moved.mBoardTileLogic != null) moved.triggerAttack(target);
        }
    }

    void Build(PiecesLogic unit, BoardTileLogic place)
    {
        unit.buildDuilding(place);
        mBoardLogic.reselectCurrentTile();
    }

    static void PlayVoice(IReadOnlyList<string>? voices)
    {
        if (voices is { Count: > 0 }) AudioManager.playAudio(PiecesConfig.getRandomVoice(voices));
    }
}
