/// <summary>Leaves the last march of a siege to the player: when the last enemies surrender, the town before which he stands only opens its gates, and he goes in himself.</summary>
public sealed partial class GameEventManager
{
    PiecesLogic? gate;

    /// <summary>The last place that an objective names, while it stands open for the player; null otherwise. At the end of his turn it becomes his all the same, so no save holds it.</summary>
    internal PiecesLogic? OpenGate => gate.Lives() && !IsOurs(gate) ? gate : null;

    /// <summary>Who goes through the open gate after a click on it: the chosen unit, or else the nearest one; null if nobody can march there any more.</summary>
    PiecesLogic? Entrant => OpenGate is { } place ? WhoCanEnter(place).Where(static unit => !unit.IsMoved).MaxBy(unit => unit == Board.CurSelectedTile?.Chosen) : null;

    /// <summary>True for a place that is taken by entering it. A camp falls before anybody could.</summary>
    static bool IsEntered(PiecesLogic place) => place.IsTown || !place.CanBeAttacked();

    /// <summary>The place that the player can enter in a whole turn as soon as its gates open, the nearest one; null if there is none.</summary>
    PiecesLogic? FindGate() => IsBeforeSave ? null : StillTheirs.Where(place => IsEntered(place) && WhoCanEnter(place).Count > 0)
        .MinBy(place => Way(WhoCanEnter(place)[0], place));

    /// <summary>The player's units that can march into a place in a whole turn if its gates are open, and capture it, the nearest first.</summary>
    List<PiecesLogic> WhoCanEnter(PiecesLogic place)
    {
        var (tile, strength) = (place.mBoardTileLogic!, place.mPiecesData.m_curHp);
        place.mPiecesData.m_curHp = 0;
        var able = Units.getPiecesByPlayerId(Board.getUserPlayerId()).FindAll(unit => unit.Lives() && unit.WouldCapture(tile) && unit.PlacesOfWholeTurn.Contains(tile));
        place.mPiecesData.m_curHp = strength;
        return [.. able.OrderBy(unit => Way(unit, place))];
    }

    int Way(PiecesLogic unit, PiecesLogic place) => Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, place.mBoardTileLogic!.mTile);

    /// <summary>Opens the gates of a place, and lets whoever can enter it march once more. None of them may strike, since a blow could still win or cost something.</summary>
    void Open(PiecesLogic place)
    {
        gate = place;
        WhoCanEnter(place).ForEach(unit => LetAct(unit, mayStrike: false));
        // Nobody has stormed it, so it does not burn.
        place.mPiecesData.m_curHp = 0;
    }

    /// <summary>Chooses who is nearest to the open gate, and shows both. The player's turn goes on, even if he has just ended it.</summary>
    internal void LeadToGate()
    {
        if (!IsWatched || Entrant is not { } first) return;
        AILogic.Instance?.ChooseSkip(false);
        Board.mGameUI!.setTurnBtnVisiable(true);
        Board.mGameUI.Words.BeginWith("");
        Board.ChooseNext(first);
        MianCamera.Main?.Fly(() => Board.View.LookAtMost([gate!.mBoardTileLogic!, first.mBoardTileLogic!]));
    }

    /// <summary>Sends a unit through the open gate after a single click.</summary>
    /// <returns>False if there is no open gate on this tile, or if nobody can march there any more.</returns>
    internal bool Enter(BoardTileLogic tile)
    {
        if (OpenGate?.mBoardTileLogic != tile || Entrant is not { } unit) return false;
        Board.Choose(unit);
        // Whatever else the unit was about to do is over, but not its forced march.
        Board.reselectCurrentTile();
        unit.findAndShowAlonePath(tile);
        unit.moveToTarget();
        return true;
    }
}
