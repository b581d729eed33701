/// <summary>Units and tiles that an objective names. Files hold their numbers; the battle finds who they are once its units stand.</summary>
public abstract class TaskTargets
{
    /// <summary>An entry is empty while its unit or tile is not there.</summary>
    public PiecesLogic?[] m_objList = [];
    public BoardTileLogic?[] m_tileList = [];

    /// <summary>As they were read; -1 is nobody.</summary>
    int[] mPiecesGuids = [], mTileIds = [];
    bool isFound;

    /// <summary>The numbers of its units, as far as anybody is left.</summary>
    internal IReadOnlyList<int> Guids => mPiecesGuids;

    /// <summary>Everybody whom it meant when the battle was opened, also who has fallen since.</summary>
    internal IEnumerable<int> Meant => m_objList.OfType<PiecesLogic>().Select(static unit => unit.m_guid);

    public int PiecesNum => mPiecesGuids.Length;
    public int tileListNum => mTileIds.Length;
    public int getPiecesGuid(int index) => At(mPiecesGuids, index);
    public int getTileIdByIndex(int index) => At(mTileIds, index);

    /// <summary>Names the targets before there are any, as a file does.</summary>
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

    /// <summary>A unit has become another, as when it goes to sea.</summary>
    public void Replace(PiecesLogic now, PiecesLogic before) => PiecesExtendMethod.replacePiecesObjInArray(m_objList, now, before);

    /// <summary>Written is who is there now; whoever is still falling is not. Before the battle has looked for them, the numbers that were read.</summary>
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
