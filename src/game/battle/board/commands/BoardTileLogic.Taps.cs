using static vorn.Common.pieces_state;

/// <summary>Decides what a tap on another tile means while this tile is selected.</summary>
public sealed partial class BoardTileLogic
{
    /// <summary>Lets the unit here show its moves and targets. Allied units that the computer commands show none.</summary>
    public void tileSelected(bool isSelected)
    {
        if (Chosen is { IsComputerAlly: false } top && (top.isMapData() || top.PieceCampId == mBoardLogic.getUserCamp())) top.selected(this, isSelected);
    }

    public void tileUnSelected() => Chosen?.unSelected(this);

    /// <summary>What a tap on another tile would do while this one is selected.</summary>
    public TapDeed DeedOf(BoardTileLogic tapped)
    {
        if (Chosen is not { } unit) return TapDeed.Select;
        return unit.State switch
        {
            decisionMove when tapped == unit.mDecisionMoveTarget => TapDeed.Go,
            selected or decisionMove when unit.supportMoveTo(tapped) => TapDeed.Aim,
            selected when unit.isCanBuild(tapped) => TapDeed.Build,
            selected or decisionMove => StrikeAt(unit, tapped),
            readyBuild => unit.isCanBuild(tapped) ? TapDeed.Build : TapDeed.Nothing,
            help_build => tapped != this && unit.getHelpBuildTiles().Contains(tapped) ? TapDeed.HelpBuild : TapDeed.Nothing,
            flag_choose when tapped == this || !unit.flagListContainsTile(tapped) => TapDeed.Nothing,
            flag_choose => unit.CommandedBlow == null ? TapDeed.ChooseFlag : TapDeed.Attack,
            attacking => TapDeed.Nothing,
            _ => TapDeed.Select,
        };
    }

    /// <summary>
    /// What a tap on an enemy does: the unit attacks from here, or moves first to a tile from which it can. If it cannot attack him, he is selected.
    /// </summary>
    TapDeed StrikeAt(PiecesLogic unit, BoardTileLogic tapped)
    {
        if (mBoardLogic.PlaceToStrike(unit, tapped) is not { } place) return TapDeed.Select;
        return place == this ? TapDeed.Attack : TapDeed.GoAndAttack;
    }

    /// <summary>Offers a tap on another tile to the unit here: as the end of a move, a target or a building site.</summary>
    /// <returns>True when the other tile should be selected, because the unit has no use for the tap.</returns>
    public bool nextSelectPassable(BoardTileLogic tapped)
    {
        var deed = DeedOf(tapped);
        if (deed == TapDeed.Select) return true;
        var unit = Chosen!;
        var place = deed == TapDeed.GoAndAttack ? mBoardLogic.PlaceToStrike(unit, tapped) : this;
        if (deed is not (TapDeed.Attack or TapDeed.GoAndAttack)) mBoardLogic.RashBlow.Forget();
        else if (mBoardLogic.RashBlow.Asks(unit, tapped, place)) return false;
        switch (deed)
        {
            case TapDeed.Aim:
                AudioManager.playAudio("click_select");
                Aim(unit, tapped);
                break;
            // A double click meant the enemy who is still falling there, not his place.
            case TapDeed.Go when World.Current.Input.IsAgain && World.Current.Clock.Time < tapped.FallEnds: break;
            case TapDeed.Go:
                PlayVoice(unit.ConfigData.mMoveVoice);
                unit.moveToTarget();
                break;
            case TapDeed.ChooseFlag:
            case TapDeed.Attack when unit.State == flag_choose:
                unit.flagTileSelected(tapped);
                break;
            case TapDeed.Attack:
                PlayVoice(unit.ConfigData.mAtkVoice);
                unit.triggerAttack(tapped);
                break;
            case TapDeed.GoAndAttack:
                PlayVoice(unit.ConfigData.mAtkVoice);
                if (place != null && (unit.State == selected || place != unit.mDecisionMoveTarget)) Aim(unit, place);
                MoveAndAttack(unit, tapped);
                break;
            case TapDeed.Build:
                Build(unit, tapped);
                break;
            case TapDeed.HelpBuild when tapped.getTopPieces() is { } site:
                unit.excuteBuildHelp(site);
                break;
        }
        return false;
    }

    /// <summary>Goes one step back in what the unit is doing, for example from building to its commands.</summary>
    /// <returns>The state of the unit afterwards; 0 if there is no unit.</returns>
    public pieces_state cmdBack()
    {
        if (Chosen is not { } unit) return free;
        switch (unit.State)
        {
            case selected or decisionMove when unit.IsOnForcedMarch:
                SkillManager.MainSkillUnSelect();
                unit.selected(this, false);
                break;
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
        unit.TakeBackStrikes();
        unit.findAndShowAlonePath(goal);
        unit.getAttackAbleListAtOtherTile(goal, true);
        unit.MarkStrikes();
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

    internal static void PlayVoice(IReadOnlyList<string>? voices)
    {
        if (voices is { Count: > 0 }) AudioManager.playAudio(PiecesConfig.getRandomVoice(voices));
    }
}
