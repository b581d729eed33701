/// <summary>Members of the board that only call the object that does the work.</summary>
public sealed partial class BoardLogic
{
    /// <inheritdoc cref="Ambush.IsUnderWay"/>
    [Outside] public bool InZaoyuzhan => Ambush.IsUnderWay;

    /// <inheritdoc cref="Ambush.PlacesOn"/>
    public List<BoardTileLogic> checkAmbrushList(PiecesLogic unit, List<BoardTileLogic> path) => Ambush.PlacesOn(unit, path);

    /// <inheritdoc cref="Ambush.CanFallUpon"/>
    [Outside] public bool canAmbush(PiecesLogic unit, PiecesLogic enemy) => Ambush.CanFallUpon(unit, enemy);

    /// <inheritdoc cref="MoveRange.Find"/>
    public void getMoveAbleTile(List<BoardTileLogic>? canMove, List<BoardTileLogic> reachable, PiecesLogic unit, BoardTile tile, int movePoints) =>
        moveRange.Find(canMove, reachable, unit, tile, movePoints);

    /// <inheritdoc cref="IdleReminder.Reset"/>
    public void resetSelectTipTime() => reminder.Reset();

    /// <inheritdoc cref="Casualties.LostInTurn"/>
    [Outside] public Dictionary<int, LostGeneralTroopInfo> mLostInfoDic => Casualties.LostInTurn;

    /// <inheritdoc cref="Casualties.BeatenInTurn"/>
    [Outside] public int mKillNumInTurn => Casualties.BeatenInTurn;

    [Outside] public int GetKillBubingNum => Casualties.BeatenFoot;
    [Outside] public int GetKillZhanCheNum => Casualties.BeatenHorse;
    [Outside] public int GetKillHuoPaoNum => Casualties.BeatenMissiles;
}
