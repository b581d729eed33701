/// <summary>
/// Remembers where the player last saw the enemies that an objective names. A sign in the fog marks the tile. It does not follow the enemy, and goes
/// when he is seen again or beaten, or when the player finds the tile empty.
/// </summary>
sealed class LastSeen(BoardLogic board)
{
    const string Mark = "Prefabs/last_seen";

    readonly List<SceneObject> marks = [];

    List<Sighting> Known => board.mBoardData.mSightings;

    /// <summary>Updates the sightings after a unit or the fog has changed.</summary>
    public void Look()
    {
        var before = Whom();
        foreach (var unit in Sought())
            if (unit.isShow() && unit.mBoardTileLogic is { } tile) Note(unit, tile);
        Known.RemoveAll(sighting => UnitOf(sighting) is not { } unit || board.IsOurs(unit) || !unit.isShow() && TileOf(sighting)?.isInFog() != true);
        ShowMarks();
        TellIfOthersThan(before);
    }

    /// <summary>Notes all wanted enemies on these tiles. A story shows them to the player even if there is fog.</summary>
    public void Show(IReadOnlyCollection<BoardTileLogic> tiles)
    {
        var before = Whom();
        foreach (var unit in Sought())
            if (unit.mBoardTileLogic is { } tile && tiles.Contains(tile)) Note(unit, tile);
        TellIfOthersThan(before);
    }

    /// <summary>Notes where an enemy that moves into the fog was last seen.</summary>
    /// <param name="way">The enemy's way in reverse: from its end back to the tile where he stands.</param>
    public void Follow(PiecesLogic unit, List<BoardTileLogic> way)
    {
        if (board.IsOurs(unit) || way.FindIndex(static tile => !tile.isInFog()) is not (> 0 and var lastInSight) || !Sought().Contains(unit)) return;
        Note(unit, way[lastInSight - 1]);
    }

    /// <summary>The tile where the player last saw this unit; null if he never saw it.</summary>
    public BoardTileLogic? PlaceOf(PiecesLogic unit) => Known.Find(sighting => sighting.Unit == unit.m_guid) is { Round: > 0 } known ? TileOf(known) : null;

    /// <summary>The units that were last seen on this tile and are hidden now, with the round in which they were seen.</summary>
    public IEnumerable<(PiecesLogic Unit, int Round)> On(BoardTileLogic tile) =>
        Hidden().Where(hidden => hidden.Sighting.Tile == tile.mTile.mIdx).Select(static hidden => (hidden.Unit, hidden.Sighting.Round));

    /// <summary>The parts of the map (such as "in the north") where an objective's enemies are that the player has never seen.</summary>
    public IEnumerable<string> PartsOfField(TaskTargets aim) => NamedBy(aim).Where(unit => !unit.isShow() && PlaceOf(unit) == null).Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()
        .Select(tile => Msg.getMsgByKey(parts[Third(tile.mTile.Row, board.mBoardData.m_tileNum_H) * 3 + Third(tile.mTile.Column, board.mBoardData.m_tileNum_W)]).Replace(' ', '\u00A0'));

    static readonly string[] parts =
    [
        "key_inNorthWest", "key_inNorth", "key_inNorthEast",
        "key_inWest", "key_inMiddle", "key_inEast",
        "key_inSouthWest", "key_inSouth", "key_inSouthEast",
    ];

    static int Third(int place, int size) => Math.Clamp(place * 3 / size, 0, 2);

    HashSet<int> Whom() => [.. Known.Select(static sighting => sighting.Unit)];

    /// <summary>
    /// Updates the list of objectives if other enemies are known than before. The list shows an eye for a known place, and a direction for an unknown
    /// one.
    /// </summary>
    void TellIfOthersThan(HashSet<int> before)
    {
        if (!before.SetEquals(Whom())) board.mGameUI?.updateTaskPanel();
    }

    void Note(PiecesLogic unit, BoardTileLogic tile)
    {
        Known.RemoveAll(sighting => sighting.Unit == unit.m_guid);
        Known.Add(new(unit.m_guid, tile.mTile.mIdx, Math.Max(board.RoundCount, 1)));
    }

    /// <summary>Places the signs of the last sightings anew, after the sightings or the fog have changed.</summary>
    public void ShowMarks()
    {
        if (board.mGameUI == null) return;
        foreach (var mark in marks) mark.Destroy();
        marks.Clear();
        foreach (var tile in Hidden().Select(static hidden => hidden.Sighting.Tile).Distinct())
            if (board.getTileDataByIdx(tile) is { } place && World.Current.Create(Mark, place.Object) is { } mark) marks.Add(mark);
    }

    /// <summary>The enemies that were seen and are hidden now. The last enemies are left out, because their real places are marked.</summary>
    IEnumerable<(PiecesLogic Unit, Sighting Sighting)> Hidden()
    {
        if (Known.Count == 0) return [];
        var last = LastEnemies.ToBeat(board);
        return Known.Select(sighting => (Unit: UnitOf(sighting)!, sighting)).Where(known => known.Unit is { } unit && !unit.isShow() && !last.Contains(unit));
    }

    IEnumerable<PiecesLogic> Sought() => board.Tasks().Where(static task => task is not BranchTaskData { iscomplete: true }).SelectMany(NamedBy).Distinct();

    /// <summary>The enemy soldiers and ships that an objective names. Buildings do not move, and a whole army would fill the fog with signs.</summary>
    IEnumerable<PiecesLogic> NamedBy(TaskTargets aim) =>
        aim.m_objList.Length > ObjectiveSigns.LastOnes ? [] : aim.m_objList.OfType<PiecesLogic>().Where(unit => unit.Lives() && !unit.isBuildPiece() && !board.IsOurs(unit));

    static PiecesLogic? UnitOf(Sighting sighting) => PieceManager.mInstance!.getPieceLogicByGuid(sighting.Unit) is { } unit && unit.Lives() ? unit : null;

    BoardTileLogic? TileOf(Sighting sighting) => board.getTileDataByIdx(sighting.Tile);
}
