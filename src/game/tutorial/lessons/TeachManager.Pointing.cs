/// <summary>Points at what the present step is about, whenever the player can act.</summary>
public sealed partial class TeachManager
{
    GuidView? overlay;
    Aim? aim;
    (SceneObject? Thing, SceneObject? Bright, string Words) shown;

    /// <summary>Seconds for which the control or unit of this step has been missing.</summary>
    float missing;

    readonly List<SceneObject> mTileTipObject = [];

    /// <summary>Points at what the present step is about. The board calls it in every frame.</summary>
    internal static void Work() => mInstance?.Follow();

    void Follow()
    {
        if (Current is not { } step)
        {
            if (!owesCommands || !IsCalm(null)) return;
            owesCommands = false;
            MianCamera.Main?.GoHome();
            if (mBoardLogic.CurSelectedTile is { PiecesCount: > 0 }) mBoardLogic.reselectCurrentTile();
            return;
        }
        if (mBoardLogic.IsDecided)
        {
            HideOverlay();
            return;
        }
        var passed = World.Current.Clock.FrameSeconds;
        if ((pause -= passed) > 0) return;
        if (!isShown)
        {
            if (!IsCalm(null)) return;
            hasBegun = isShown = true;
            handleTeach(step);
            return;
        }
        if (aim is not { } wanted) return;
        var thing = wanted.Thing();
        // The step may have noticed that it is over.
        if (aim != wanted) return;
        if (!IsCalm(thing.At))
        {
            HideOverlay();
            // If the step needs a chosen unit it begins anew, because the unit may not be chosen any more.
            if (wanted.BeginsAgain) isShown = false;
            return;
        }
        if (thing.At is { ActiveInScene: true } at)
        {
            // Wherever the player has left the map, he sees a tile before the lesson points at it. What is only read is also about the tiles around it.
            if (at.Box != null || !mBoardLogic.View.Show(at, around: wanted.Read != null)) Point(at, thing.Bright ?? at, step, thing.Words, wanted.Read);
        }
        else if ((missing += passed) > Patience) PassOver("what it points at is missing");
    }

    /// <summary>True when nothing moves on the board and no panel or dialog covers the thing that the step points at.</summary>
    bool IsCalm(SceneObject? thing)
    {
        if (IsBoardBusy || mGameView.IsOnTour || MianCamera.Main is { IsFlying: true } || mGameView.HasBanner || World.Current.Clock.Time < mBoardLogic.NumbersFade) return false;
        var upper = UIManager.getCurActiveDialog()?.Object ?? mGameView.OpenPanel;
        if (upper == null) return true;
        for (var at = thing; at != null; at = at.Parent)
            if (at == upper) return true;
        return false;
    }

    /// <summary>True when the player cannot act: a script runs, the computer has its turn, or clicks on the board are switched off.</summary>
    bool IsBoardBusy => GameEventManager.isEventActive() || !mBoardLogic.isTouchEnable || mBoardLogic.IsComputersTurn;

    void Point(SceneObject at, SceneObject bright, TeachData step, int words, Action? read)
    {
        missing = 0;
        var key = step.mTips.Split('|').ElementAtOrDefault(words) ?? "";
        if (overlay.Alive() && shown == (at, bright, key)) return;
        shown = (at, bright, key);
        HideOverlay();
        overlay = GuidView.Over(CanvasOf(at));
        if (overlay == null) return;
        overlay.Clicked = read;
        overlay.ClickedBeside = mBoardLogic.ChooseAfterWords;
        overlay.ShowHand(read == null);
        overlay.setExitClickedCallback(AskToEnd);
        overlay.ShowsSurroundings = step.mStep is teach_step.teach_moveToTarget or teach_step.teach_attackTarget || step.mStrVal == LessonStep.AtTile;
        if (at == overlay.Object.Parent) overlay.setTargetObject(null, null);
        else overlay.setTargetObject(at, bright, mayUseAll: step.mStep == teach_step.teach_selectCMD);
        if (read != null) overlay.blockTouch();
        else overlay.resumeTouchFromBlock();
        overlay.setDescrib(key.Length > 0 ? TextNumbers.Fill(Msg.getMsgByKey(key)) : "");
    }

    /// <summary>The canvas on which the pointing hand is drawn: that of the control's own screen. For a thing on the board it is the canvas of the battle.</summary>
    SceneObject CanvasOf(SceneObject thing)
    {
        Canvas? outer = null;
        for (var canvas = thing.GetUpwards<Canvas>(); canvas != null; canvas = canvas.Outer) outer = canvas;
        return outer?.Object ?? mGameView.getCanvas()!.Object;
    }

    /// <summary>True while a lesson points at something. Escape then asks whether to end the lesson, whatever panel is open.</summary>
    public static bool HasKeys => mInstance?.overlay.Alive() == true;

    void HideOverlay()
    {
        if (overlay.Alive()) overlay.Object.Destroy();
        overlay = null;
    }

    /// <summary>Removes everything that a step has shown.</summary>
    void PutAway()
    {
        HideOverlay();
        (aim, mTargetTile) = (null, null);
        foreach (var mark in mTileTipObject)
            if (mark.Alive()) mark.Destroy();
        mTileTipObject.Clear();
    }

    /// <summary>Skips a step that is not possible, and goes on with the lesson.</summary>
    void PassOver(string reason)
    {
        World.Current.Log.Warning($"step {mTeachIndex} of lesson {mCurGameTeachIndex}, {Current?.mStep}, is passed over: {reason}");
        nextTeach();
    }

    /// <summary>Marks the tiles around a tile with a template, the nearest first.</summary>
    void showTileTips(BoardTileLogic centre, string template, int range)
    {
        const float opening = 0.35f, delay = 0.05f;
        if (range < 0 || !template.StartsWith("Prefabs/", StringComparison.Ordinal)) return;
        var tiles = new List<BoardTileLogic>();
        mBoardLogic.getSurroundTileIdxs(tiles, centre.mTile, range);
        if (!tiles.Contains(centre)) tiles.Add(centre);
        foreach (var tile in tiles)
        {
            if (World.Current.Create(template, tile.Object) is not { } mark) return;
            var size = mark.Place.LocalScale;
            mark.Place.LocalScale = Vector3.Zero;
            mark.Tween(opening, Ease.Linear).Delay(Math.Max(0, mBoardLogic.getDistanceByTile(tile.mTile, centre.mTile) - 1) * delay).Scale(size);
            mTileTipObject.Add(mark);
        }
    }

    /// <summary>What a step points at, and how it goes on.</summary>
    /// <param name="Thing">
    /// Finds the thing to point at, the area that stays bright, and the number of the text. Asked in every frame, because units walk and buttons open panels.
    /// </param>
    /// <param name="Read">What a click anywhere does in a step that is only read; null if the player must do something.</param>
    /// <param name="BeginsAgain">True when the step must choose its unit anew after an interruption.</param>
    sealed record Aim(Func<(SceneObject? At, SceneObject? Bright, int Words)> Thing, Action? Read = null, bool BeginsAgain = false);
}
