/// <summary>What scripts show to the player, such as dialogues. In a battle that nobody watches, all of it is left out without waiting.</summary>
public sealed partial class GameEventManager
{
    /// <summary>The first part of the name of an object that holds a tile's lasting effects. The tile's id follows.</summary>
    const string Holder = "TmpEffect";

    BoardLogic Board => mBoardLogic;
    BoardTileLogic? TileOf(GameEventData action, string name = "targetTileId") => Board.getTileDataByIdx(action.getValue(name, -1));

    /// <summary>The dialogue that is open, or was open last in these scripts; null if nobody has spoken.</summary>
    CinemaView? speaking;

    internal void Say(GameEventData action)
    {
        var cinema = action.getValue("cinemaIdx", -1);
        if (!GameConfigData.mCiname.ContainsKey(cinema))
        {
            Log.Warning($"a script wants to say {cinema}, which nobody has written");
            return;
        }
        if (!CanSay(cinema)) return;
        mBlackEdgeOpened = true;
        isHurried = false;
        Board.OnSpoken();
        Board.mGameUI?.openBlackEdge(null);
        // No time limit: the player may read as long as he likes. If the dialogue is closed in any other way, the script goes on too.
        if ((speaking = CinemaView.showDialog(cinema)) is not { } view) return;
        view.ClickedBeside = Board.ChooseAfterWords;
        WaitFor(() => !view.Alive(), float.PositiveInfinity);
    }

    bool CanSay(int cinema) => IsWatched && GameConfigData.mCiname.ContainsKey(cinema) && Board.mBoardData.CanTell(cinema);

    /// <summary>True when the camera may move now. Whoever hurries sees only what words speak of: the picture flies there while they are already to be read.</summary>
    bool MayShow => IsWatched && (!isHurried || mCurrentEventPool.Skip(1).Any(next => next.m_eventType == GameEvent.GameEventType.GameEventType_Cinema && CanSay(next.getValue(Scene, -1))));

    /// <summary>The unit that set off the latest script, such as a rider who has reached a marsh. Null if no unit did.</summary>
    PiecesLogic? cause;

    /// <summary>The tiles of the units that an action means. The unit that set off the script comes first, because the story speaks of it.</summary>
    IEnumerable<BoardTileLogic> PlacesOf(GameEventData action) =>
        Chosen(action).OrderByDescending(unit => unit == cause).Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>();

    /// <summary>Moves the camera to a tile, or to the first unit of the action that is not hidden by fog.</summary>
    internal void LookAt(GameEventData action)
    {
        var goal = TileOf(action) ?? PlacesOf(action).FirstOrDefault(static tile => !tile.isInFog());
        if (!MayShow || goal == null || MianCamera.Main?.Visit(goal.Object) is not { } move) return;
        WaitFor(() => !move.Running, canBeCut: true);
    }

    internal void OpenBars()
    {
        if (!IsWatched || Board.mGameUI is not { } screen) return;
        mBlackEdgeOpened = true;
        var isOpen = false;
        screen.openBlackEdge(() => isOpen = true);
        WaitFor(() => isOpen);
    }

    internal void CloseBars()
    {
        mBlackEdgeOpened = false;
        if (!IsWatched || Board.mGameUI is not { } screen) return;
        var isClosed = false;
        screen.closeBlackEdge(() => isClosed = true);
        WaitFor(() => isClosed);
    }

    /// <summary>Clears the fog around a tile or unit for the action's time, and longer while a dialogue follows. The camera moves to the unit.</summary>
    internal void Reveal(GameEventData action)
    {
        var shown = PlacesOf(action).FirstOrDefault();
        if ((TileOf(action) ?? shown) is not { } middle) return;
        var tiles = Board.getShiyeList(middle, Math.Max(action.getValue("range", -1), 0));
        Board.LastSeen.Show(tiles);
        if (!IsWatched) return;
        if (shown != null && MayShow) MianCamera.Main?.Visit(shown.Object);
        foreach (var tile in tiles) tile.closeMiWu(openStealth: true);
        Board.ObjectiveSigns.MarkHidden();
        Board.ProcessWork(Return());

        IEnumerator<Wait> Return()
        {
            yield return Wait.Seconds(action.m_waitTime);
            yield return Wait.Until(() => !speaking.Alive() && mCurrentEventPool is not [{ m_eventType: GameEvent.GameEventType.GameEventType_Cinema }, ..]);
            foreach (var tile in tiles) tile.reflushMiWu();
            Board.LastSeen.ShowMarks();
            Board.ObjectiveSigns.MarkHidden();
        }
    }

    /// <summary>Shows the sign of a change above a unit: at once, or after a dialogue that follows and would hide it.</summary>
    void ShowOver(PiecesLogic unit, GameEventData action, Action sign)
    {
        if (!IsWatched) return;
        if (action.m_waitTime > 0 || !mCurrentEventPool.Exists(static next => next.m_eventType == GameEvent.GameEventType.GameEventType_Cinema)) sign();
        else Board.AfterScripts(() =>
        {
            if (unit.Alive()) unit.After(BlackBars.BarSeconds, sign);
        });
    }

    internal void Mark(GameEventData action)
    {
        if (!IsWatched) return;
        foreach (var id in action.getValue<int[]?>("tileIdxs", null) ?? [])
            if (Board.getTileDataByIdx(id) is { } tile) showTileTips(tile, action.getValue("tip_prefab", ""));
    }

    void showTileTips(BoardTileLogic tile, string template)
    {
        if (World.Current.Create(template, tile.Object) is { } mark) mTileTipObject.Add(mark);
    }

    internal void ShowOnTile(GameEventData action)
    {
        if (!IsWatched || TileOf(action) is not { } tile) return;
        if (Effect(action, null) is { } effect)
        {
            effect.Place.Position = tile.Place.Position;
            if (action.getValue("notDestroy", false)) effect.SetParent(HolderOf(tile.mTile.mIdx));
        }
        Play(action);
    }

    internal void ClearTile(GameEventData action) => Board.TmpTurnEffect.Find(Holder + action.getValue("targetTileId", -1))?.Destroy();

    internal void ShowOnUnits(GameEventData action)
    {
        if (!IsWatched) return;
        foreach (var unit in Named(action))
        {
            if (Effect(action, unit.Object) is { } effect) effect.Name = ConstantData.m_missiontarget;
            Play(action);
        }
    }

    internal void ClearUnits(GameEventData action)
    {
        foreach (var unit in Named(action)) unit.Object.Find(ConstantData.m_missiontarget)?.Destroy();
    }

    static IEnumerable<PiecesLogic> Named(GameEventData action) => (action.getValue<int[]?>(Targets, null) ?? []).Select(Units.getPieceLogicByGuid).OfType<PiecesLogic>();

    internal void Play(GameEventData action)
    {
        if (IsWatched && before != null && action.getValue("audioName", "") is { Length: > 0 } sound) AudioManager.playAudio(sound);
    }

    /// <summary>
    /// Shows the lasting effects of earlier scripts again when a saved battle is continued, without sound. It is not saved which one of a group ran, so a group counts
    /// only if it is one script with several beginnings.
    /// </summary>
    internal void ShowWhatStays()
    {
        foreach (var action in mEventList.Where(HasSurelyRun).SelectMany(static scripted => scripted.m_eventData))
            if (action.getValue("notDestroy", false) || TakesEffectsAway(action)) handlerEvent(action);
    }

    /// <summary>True for a script that has run; of several beginnings, for the first one. They all have the id of their script.</summary>
    bool HasSurelyRun(GameEvent scripted)
    {
        if (!scripted.m_isTrigger || scripted.m_groupIdx < 0) return scripted.m_isTrigger;
        var group = Array.FindAll(mEventList, other => other.m_groupIdx == scripted.m_groupIdx);
        return group[0] == scripted && Array.TrueForAll(group, other => other.mIdx == scripted.mIdx);
    }

    static bool TakesEffectsAway(GameEventData action) =>
        action.m_eventType is GameEvent.GameEventType.GameEventType_remove_effect or GameEvent.GameEventType.GameEventType_RemovePiecesAnimation;

    /// <summary>Creates an effect from a template. It either vanishes after its time, or stays and repeats.</summary>
    static SceneObject? Effect(GameEventData action, SceneObject? parent)
    {
        if (World.Current.Create(action.getValue("animaPrefab", ""), parent) is not { } effect) return null;
        var stays = action.getValue("notDestroy", false);
        var seconds = 1f;
        if (effect.Get<AutoRecyleWithSpine>() is { } passing)
        {
            // The effect was not taken from the pool, so it must not be given back to it.
            seconds = passing.mSeconds;
            passing.Enabled = false;
        }
        if (!stays) effect.Destroy(seconds);
        else if (effect.GetBelow<ThingSteps>() is { } steps) steps.m_loop = true;
        return effect;
    }

    SceneObject HolderOf(int tile) => Board.TmpTurnEffect.Find(Holder + tile) ?? World.Current.New(Holder + tile, Board.TmpTurnEffect);

    internal void End(GameEventData action) => Board.GameOver(action.getValue("iswin", false));
}
