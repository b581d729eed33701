/// <summary>The units and tiles that an objective names. Files hold their ids; the battle looks up the objects when its units are on the board.</summary>
public abstract class TaskTargets
{
    /// <summary>The units of the objective. An entry is null while its unit is not on the board.</summary>
    public PiecesLogic?[] m_objList = [];
    public BoardTileLogic?[] m_tileList = [];

    /// <summary>The ids as they were read from the file; -1 if the unit is gone.</summary>
    int[] mPiecesGuids = [], mTileIds = [];
    bool isFound;

    /// <summary>The ids of the objective's units; -1 for a unit that was gone when the battle was saved.</summary>
    internal IReadOnlyList<int> Guids => mPiecesGuids;

    /// <summary>The ids of all units that were there when the battle was opened, including those that have fallen since.</summary>
    internal IEnumerable<int> Meant => m_objList.OfType<PiecesLogic>().Select(static unit => unit.m_guid);

    public int PiecesNum => mPiecesGuids.Length;
    public int tileListNum => mTileIds.Length;
    public int getPiecesGuid(int index) => At(mPiecesGuids, index);
    public int getTileIdByIndex(int index) => At(mTileIds, index);

    /// <summary>Sets the targets by their ids, before the battle has its units and tiles.</summary>
    public void Name(int[] units, int[] tiles)
    {
        (mPiecesGuids, mTileIds) = (units, tiles);
        (m_objList, m_tileList) = (new PiecesLogic?[units.Length], new BoardTileLogic?[tiles.Length]);
    }

    public void Find(Func<int, PiecesLogic?> unitOf, Func<int, BoardTileLogic?> tileOf)
    {
        for (var i = 0; i < mPiecesGuids.Length; i++) m_objList[i] = mPiecesGuids[i] < 0 ? null : unitOf(mPiecesGuids[i]);
        for (var i = 0; i < mTileIds.Length; i++) m_tileList[i] = tileOf(mTileIds[i]);
        isFound = true;
    }

    /// <summary>Puts a new unit in place of the old one, as when soldiers board a ship.</summary>
    public void Replace(PiecesLogic now, PiecesLogic before) => PiecesExtendMethod.replacePiecesObjInArray(m_objList, now, before);

    /// <summary>
    /// Reads or writes the ids of the targets. Units that have fallen are written as -1. Before the units were looked up, the ids are written as they
    /// were read.
    /// </summary>
    protected void WalkTargets(BattleFileWalk file)
    {
        var units = isFound ? [.. m_objList.Select(static unit => unit.Lives() ? unit.m_guid : -1)] : mPiecesGuids;
        var tiles = isFound ? [.. m_tileList.Select(static tile => tile?.mTile.mIdx ?? -1)] : mTileIds;
        file.Value(ref units);
        file.Value(ref tiles);
        if (file.Sets) Name([.. units.Select(static unit => Math.Max(unit, -1))], tiles);
    }

    static int At(int[] numbers, int index) => index >= 0 && index < numbers.Length ? numbers[index] : -1;
}
