/// <summary>Begins each kind of step. If something makes a step impossible, it is written to the log and the step is skipped.</summary>
public sealed partial class TeachManager
{
    const float TerrainSeconds = 3;

    /// <summary>The unit that the last step made the player choose. It is chosen again when a script or another step has cleared the selection.</summary>
    PiecesLogic? chosen;

    void handleTeach(TeachData step)
    {
        var obstacle = LessonStep.Of(step.mStep) is { } kind ? kind.Begin(this, step) : "no such step is known";
        if (obstacle != null) PassOver(obstacle);
        else if (mTargetTile != null) showTileTips(mTargetTile, step.mTileTipsPrefab, step.mTileTipsRange);
    }

    // Steps that are only read.

    internal string? Tell(TeachData step)
    {
        if (step.mTips.Length == 0)
        {
            nextTeach();
            return null;
        }
        if (step.mStrVal.Length == 0)
        {
            // A step without a control shows its text in the middle of the screen.
            aim = new(() => (mGameView.getCanvas()?.Object, null, 0), nextTeach);
            return null;
        }
        if (ThingOf(step) is not { } find) return "it names nothing that is there";
        aim = new(() => (find(), null, 0), nextTeach);
        return null;
    }

    Func<SceneObject?>? ThingOf(TeachData step)
    {
        switch (step.mStrVal)
        {
            case LessonStep.AtTile: return mBoardLogic.getTileDataByIdx(step.mIntVa) is { } tile ? () => tile.Object : null;
            case LessonStep.AtUnit: return UnitOf(step.mIntVa) is { } unit ? () => Seen(unit) : null;
            case LessonStep.AtKind: return OwnUnitOf(step.mIntVa) is { } first ? () => Seen(first) : null;
            case var control: return mGameView.hasExposeFun(control) ? () => mGameView.invokExposeFun<SceneObject>(control) : null;
        }

        static SceneObject? Seen(PiecesLogic unit) => unit.Alive() ? unit.mBoardTileLogic?.Object : null;
    }

    /// <summary>The player's living unit of a kind that is nearest to the middle of the picture.</summary>
    PiecesLogic? OwnUnitOf(int kind) => PieceManager.mInstance!.getPiecesByPlayerId(mBoardLogic.getUserPlayerId())
        .Where(unit => unit.ConfigData.mIdx == kind && unit.State != pieces_state.die).MinBy(static unit => MianCamera.Main?.FromMiddle(unit.Place.Position));

    static PiecesLogic? UnitOf(int guid) => PieceManager.mInstance?.getPieceLogicByGuid(guid) is { } unit && unit.Lives() && unit.mBoardTileLogic != null ? unit : null;

    internal string? TellOfGround(TeachData step)
    {
        ChooseAgain();
        var end = World.Current.Clock.Time + TerrainSeconds;
        aim = new(() =>
        {
            // A step without a text shows the ground for a few seconds and then ends.
            if (step.mTips.Length == 0 && World.Current.Clock.Time >= end) nextTeach();
            return (mGameView.GroundOfChosen, null, 0);
        }, step.mTips.Length > 0 ? nextTeach : null);
        return null;
    }

    internal string? ShowPages(TeachData step) => ui_teachInstruction.showDialog(step.mStrVal) == null ? "there is no screen for pages" : null;

    // Steps that the player carries out on the board.

    internal string? Choose(TeachData step)
    {
        if (mBoardLogic.getTileDataByIdx(step.mIntVa) is not { } tile) return "the board has no such tile";
        if (tile.SeenTop is not { } unit || unit.isMapData()) return "nobody stands there";
        // A town cannot recruit while a unit stands in it. The lesson about it begins as soon as the town is free.
        if (mTeachIndex == 0 && tile.BuildingBelow != null)
        {
            PutOff();
            return null;
        }
        var next = Steps.ElementAtOrDefault(mTeachIndex + 1);
        var command = next?.mStep == teach_step.teach_selectCMD ? next.mStrVal : null;
        if (command != null && mBoardLogic.getPiecesCmdList(tile)?.Contains(command) != true) return "whoever stands there has no such command";
        // A unit that is still selected could take the click as its own order to move or attack.
        mBoardLogic.clearSelected();
        PointAtTile(tile);
        return null;
    }

    internal string? Go(TeachData step)
    {
        if (mBoardLogic.getTileDataByIdx(step.mIntVa) is not { } tile) return "the board has no such tile";
        return PointAtDeed(tile, TapDeed.Aim, TapDeed.Go);
    }

    internal string? Strike(TeachData step) =>
        UnitOf(step.mIntVa)?.mBoardTileLogic is not { } tile ? "the enemy is gone" : PointAtDeed(tile, TapDeed.Attack, TapDeed.GoAndAttack);

    internal string? Build(TeachData step, TapDeed deed) =>
        mBoardLogic.getTileDataByIdx(step.mIntVa) is not { } tile ? "the board has no such tile" : PointAtDeed(tile, deed);

    /// <summary>Points at a tile if a click there does what the step asks for. Otherwise returns the reason why not.</summary>
    string? PointAtDeed(BoardTileLogic tile, params TapDeed[] deeds)
    {
        ChooseAgain();
        if (mBoardLogic.CurSelectedTile is not { } from) return "nobody is chosen";
        if (!deeds.Contains(from.DeedOf(tile))) return "it is out of reach";
        PointAtTile(tile);
        return null;
    }

    void PointAtTile(BoardTileLogic tile)
    {
        mTargetTile = tile;
        aim = new(() => (tile.Object, null, 0), BeginsAgain: true);
    }

    void ChooseAgain()
    {
        if (!chosen.Alive() || chosen.mBoardTileLogic is not { } tile || mBoardLogic.CurSelectedTile == tile) return;
        mBoardLogic.clearSelected();
        mBoardLogic.setCurSelectTile(tile, false);
    }

    // Steps that the player carries out with a button.

    internal string? Command(TeachData step)
    {
        ChooseAgain();
        mBoardLogic.reselectCurrentTile();
        var wasOpen = false;
        aim = new(() =>
        {
            // The command has opened a panel, so the step now points at what the player must press there.
            var opened = mGameView.OpenedByCommand;
            if (opened.Thing == null && wasOpen && !mBoardLogic.Start.IsLesson) nextTeach();
            wasOpen |= opened.Thing != null;
            // The light also covers the name below the button.
            var command = mGameView.getCmdObj(step.mStrVal);
            return opened.Thing != null ? (opened.Thing, opened.Whole, 1) : (command?.Find("Button"), command, 0);
        });
        return mGameView.getCmdObj(step.mStrVal) == null ? "the chosen unit has no such command" : null;
    }

    internal string? UseSkill(TeachData step)
    {
        ChooseAgain();
        if (mGameView.SkillButton(step.mIntVa) == null) return "nobody who is chosen has this skill";
        aim = new(() => mGameView.SkillButton(step.mIntVa) is { } button ? (button, button.Parent, 0) : (null, null, 0), BeginsAgain: true);
        return null;
    }

    internal string? UseLegionSkill()
    {
        if (mGameView.getLegionSkillBtnObj() is not { ActiveInScene: true }) return "no legion has a skill here";
        aim = new(() => mGameView.OpenPanel is { } cards ? (cards.Find("bg"), null, 0) : (mGameView.getLegionSkillBtnObj(), null, 0));
        return null;
    }

    internal string? ShowObjectives()
    {
        // The tour of the objectives moves the map, so moving it must be allowed.
        FingerContral.mEnable = true;
        aim = new(() => (mGameView.WayToObjectives.Thing, mGameView.WayToObjectives.Whole, 0));
        return null;
    }

    internal string? EndTurn()
    {
        aim = new(() => (mGameView.getChangeTurnObj(), null, 0));
        return null;
    }

    // Steps that the player only watches.

    internal string? LookAt(TeachData step)
    {
        if (mBoardLogic.getTileDataByIdx(step.mIntVa) is not { } tile || MianCamera.Main is not { } camera) return "the board has no such tile";
        mTargetTile = tile;
        var flight = camera.Visit(tile.Object);
        // With a text the step ends when the player has read it. Without one it ends when the camera has arrived.
        if (step.mTips.Length > 0) aim = new(() => (tile.Object, null, 0), nextTeach);
        else if (flight != null) flight.Then(nextTeach);
        else nextTeach();
        return null;
    }

    internal string? Say(TeachData step)
    {
        if (!GameConfigData.mCiname.ContainsKey(step.mIntVa) || CinemaView.showDialog(step.mIntVa) is not { } view) return "nobody has written this dialogue";
        view.mEndCallBack += _ => nextTeach();
        return null;
    }

    internal string? Bars(bool isOpen)
    {
        if (isOpen) mGameView.openBlackEdge(nextTeach);
        else mGameView.closeBlackEdge(nextTeach);
        return null;
    }

    internal string? EndBattle(TeachData step)
    {
        mBoardLogic.GameOver(step.mIntVa == 1);
        return null;
    }
}
