/// <summary>
/// Whom an aim wants beaten or reached, and where the player saw him last. In the mist a sign stays there, which never follows him: it goes when he is seen
/// again, when he falls, or when the player finds the place empty.
/// </summary>
sealed class LastSeen(BoardLogic board)
{
    const string Mark = "Prefabs/last_seen";

    readonly List<SceneObject> marks = [];

    List<Sighting> Known => board.mBoardData.mSightings;

    /// <summary>Somebody fell, came or moved, or the mist did.</summary>
    public void Look()
    {
        var before = Whom();
        foreach (var unit in Sought())
            if (unit.isShow() && unit.mBoardTileLogic is { } tile) Note(unit, tile);
        Known.RemoveAll(sighting => UnitOf(sighting) is not { } unit || board.IsOurs(unit) || !unit.isShow() && TileOf(sighting)?.isInFog() != true);
        ShowMarks();
        TellIfOthersThan(before);
    }

    /// <summary>A story shows who stands there, whoever watches it.</summary>
    public void Show(IReadOnlyCollection<BoardTileLogic> tiles)
    {
        var before = Whom();
        foreach (var unit in Sought())
            if (unit.mBoardTileLogic is { } tile && tiles.Contains(tile)) Note(unit, tile);
        TellIfOthersThan(before);
    }

    /// <summary>He sets out. If he goes into the mist, the player sees where.</summary>
    /// <param name="way">From his goal back to where he stands.</param>
    public void Follow(PiecesLogic unit, List<BoardTileLogic> way)
    {
        if (board.IsOurs(unit) || way.FindIndex(static tile => !tile.isInFog()) is not (> 0 and var lastInSight) || !Sought().Contains(unit)) return;
        Note(unit, way[lastInSight - 1]);
    }

    /// <summary>Where the player would look for him; none if he has never seen him.</summary>
    public BoardTileLogic? PlaceOf(PiecesLogic unit) => Known.Find(sighting => sighting.Unit == unit.m_guid) is { Round: > 0 } known ? TileOf(known) : null;

    /// <summary>Who was seen there last and is in the mist now, with the round in which that was.</summary>
    public IEnumerable<(PiecesLogic Unit, int Round)> On(BoardTileLogic tile) =>
        Hidden().Where(hidden => hidden.Sighting.Tile == tile.mTile.mIdx).Select(static hidden => (hidden.Unit, hidden.Sighting.Round));

    /// <summary>In which parts of the field those of an aim are whom the player has never seen.</summary>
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

    /// <summary>Beside the aim stands an eye or a point of the compass, by whether the player knows where to look.</summary>
    void TellIfOthersThan(HashSet<int> before)
    {
        if (!before.SetEquals(Whom())) board.mGameUI?.updateTaskPanel();
    }

    void Note(PiecesLogic unit, BoardTileLogic tile)
    {
        Known.RemoveAll(sighting => sighting.Unit == unit.m_guid);
        Known.Add(new(unit.m_guid, tile.mTile.mIdx, Math.Max(board.RoundCount, 1)));
    }

    /// <summary>The mist has come back.</summary>
    public void ShowMarks()
    {
        if (board.mGameUI == null) return;
        foreach (var mark in marks) mark.Destroy();
        marks.Clear();
        foreach (var tile in Hidden().Select(static hidden => hidden.Sighting.Tile).Distinct())
            if (board.getTileDataByIdx(tile) is { } place && World.Current.Create(Mark, place.Object) is { } mark) marks.Add(mark);
    }

    /// <summary>The very last enemies are shown where they are.</summary>
    IEnumerable<(PiecesLogic Unit, Sighting Sighting)> Hidden()
    {
        if (Known.Count == 0) return [];
        var last = LastEnemies.ToBeat(board);
        return Known.Select(sighting => (Unit: UnitOf(sighting)!, sighting)).Where(known => known.Unit is { } unit && !unit.isShow() && !last.Contains(unit));
    }

    IEnumerable<PiecesLogic> Sought() => board.Tasks().Where(static task => task is not BranchTaskData { iscomplete: true }).SelectMany(NamedBy).Distinct();

    /// <summary>Soldiers and ships of others. Buildings stay where they are, and a whole army would fill the mist with signs.</summary>
    IEnumerable<PiecesLogic> NamedBy(TaskTargets aim) =>
        aim.m_objList.Length > ObjectiveSigns.LastOnes ? [] : aim.m_objList.OfType<PiecesLogic>().Where(unit => unit.Lives() && !unit.isBuildPiece() && !board.IsOurs(unit));

    static PiecesLogic? UnitOf(Sighting sighting) => PieceManager.mInstance!.getPieceLogicByGuid(sighting.Unit) is { } unit && unit.Lives() ? unit : null;

    BoardTileLogic? TileOf(Sighting sighting) => board.getTileDataByIdx(sighting.Tile);
}
