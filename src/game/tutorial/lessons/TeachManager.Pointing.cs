/// <summary>Shows what the present step is about, as soon as and as long as the player can act.</summary>
public sealed partial class TeachManager
{
    GuidView? overlay;
    Aim? aim;
    (SceneObject? Thing, SceneObject? Bright, string Words) shown;

    /// <summary>How long the thing has been missing.</summary>
    float missing;

    readonly List<SceneObject> mTileTipObject = [];

    /// <summary>Called by the board in every frame.</summary>
    internal static void Work() => mInstance?.Follow();

    void Follow()
    {
        if (Current is not { } step)
        {
            if (!owesCommands || !IsCalm(null)) return;
            owesCommands = false;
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
        if (!IsCalm(thing.At))
        {
            HideOverlay();
            // Whom the step needs is chosen again afterwards.
            if (wanted.BeginsAgain) isShown = false;
            return;
        }
        if (thing.At is { ActiveInScene: true } at) Point(at, thing.Bright ?? at, step, thing.Words, wanted.Read);
        else if ((missing += passed) > Patience) PassOver("what it points at is missing");
    }

    /// <summary>Nothing is under way, and nothing lies over what is to be shown.</summary>
    bool IsCalm(SceneObject? thing)
    {
        if (IsBoardBusy || IsViewMoving || mGameView.HasBanner) return false;
        var upper = UIManager.getCurActiveDialog()?.Object ?? mGameView.OpenPanel;
        if (upper == null) return true;
        for (var at = thing; at != null; at = at.Parent)
            if (at == upper) return true;
        return false;
    }

    /// <summary>A script runs, the computer has its turn, or the player may not touch the board for another reason.</summary>
    bool IsBoardBusy => GameEventManager.isEventActive() || !mBoardLogic.isTouchEnable || mBoardLogic.IsComputersTurn;

    bool IsViewMoving => mGameView.IsOnTour || MianCamera.Main is { } camera && camera.Object.IsTweened();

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
        overlay.ShowHand(read == null);
        overlay.setExitClickedCallback(AskToEnd);
        overlay.KeepsClearOf = WhoIsSeen(step);
        overlay.ShowsSurroundings = step.mStep is teach_step.teach_moveToTarget or teach_step.teach_attackTarget;
        if (at == overlay.Object.Parent) overlay.setTargetObject(null, null);
        else overlay.setTargetObject(at, bright, mayUseAll: step.mStep == teach_step.teach_selectCMD);
        if (read != null) overlay.blockTouch();
        else overlay.resumeTouchFromBlock();
        overlay.setDescrib(key.Length > 0 ? TextNumbers.Fill(Msg.getMsgByKey(key)) : "");
    }

    /// <summary>Whom the player has chosen, and his values; before a blow both sides, with what it will cost them.</summary>
    Func<IEnumerable<ScreenArea>> WhoIsSeen(TeachData step)
    {
        var target = step.mStep == teach_step.teach_attackTarget ? mTargetTile : null;
        var stand = target != null && mBoardLogic.CurSelectedTile is { Chosen: { } unit } from && from.DeedOf(target) == TapDeed.GoAndAttack ? unit.PlaceToStrike(target) : null;
        return () =>
        [
            .. from tile in (BoardTileLogic?[])[mBoardLogic.CurSelectedTile, target, stand] where tile != null select ScreenArea.OfUnit(tile.Object, hasNumbers: target != null),
            .. from card in (SceneObject?[])[mGameView.CardOfChosen] where card is { ActiveInScene: true } select ScreenArea.Of(card),
        ];
    }

    /// <summary>That of its screen; for whatever stands on the board, that of the battle's.</summary>
    SceneObject CanvasOf(SceneObject thing)
    {
        Canvas? outer = null;
        for (var canvas = thing.GetUpwards<Canvas>(); canvas != null; canvas = canvas.Outer) outer = canvas;
        return outer?.Object ?? mGameView.getCanvas()!.Object;
    }

    /// <summary>While something is pointed at, Escape asks whether to end the lesson, whatever the player has opened.</summary>
    public static bool HasKeys => mInstance?.overlay.Alive() == true;

    void HideOverlay()
    {
        if (overlay.Alive()) overlay.Object.Destroy();
        overlay = null;
    }

    /// <summary>What a step has shown goes with it.</summary>
    void PutAway()
    {
        HideOverlay();
        (aim, mTargetTile) = (null, null);
        foreach (var mark in mTileTipObject)
            if (mark.Alive()) mark.Destroy();
        mTileTipObject.Clear();
    }

    /// <summary>It cannot be done any more, or never could. The lesson goes on.</summary>
    void PassOver(string reason)
    {
        World.Current.Log.Warning($"step {mTeachIndex} of lesson {mCurGameTeachIndex}, {Current?.mStep}, is passed over: {reason}");
        nextTeach();
    }

    /// <summary>Marks the tiles around one, the nearest first.</summary>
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

    /// <summary>What a step points at.</summary>
    /// <param name="Thing">Asked in every frame: a button leads to a panel, a unit walks.</param>
    /// <param name="Read">A step that is only read is over with a click anywhere.</param>
    /// <param name="BeginsAgain">After an interruption it chooses its unit anew.</param>
    sealed record Aim(Func<(SceneObject? At, SceneObject? Bright, int Words)> Thing, Action? Read = null, bool BeginsAgain = false);
}
