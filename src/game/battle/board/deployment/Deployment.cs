/// <summary>
/// Before the first turn the player sets up the troops that he brought, on the places that the level marks for them. Nothing is seen from there
/// until he is done.
/// </summary>
public sealed class Deployment
{
    readonly BoardLogic board;
    readonly List<SpecialTroop> waiting = [];
    readonly List<PiecesLogic> placed = [];

    /// <summary>The water beside places on the beach: a ship that has such a place lies there, not on the road.</summary>
    readonly Dictionary<BoardTileLogic, BoardTileLogic> berths = [];

    internal Deployment(BoardLogic board)
    {
        this.board = board;
        board.setGameState(gameState.gameState_deploy);
        foreach (var id in board.Start.Troops.Distinct())
        {
            if (waiting.Count == BoardData.TroopSlots || SpecialTroopManager.Instance.getTroopData(id) is not { } troop) continue;
            waiting.Add(troop);
            board.troopTmpDic[id] = new(id, troop.getLevel(), troop.getExp(), troop.getHpPercent());
            if (board.Start.Mode == GameMode.GAME_MODE_CHALLENGE) PlayerData.AddChallengeModeUseTroopId(id);
        }
        foreach (var place in waiting.Exists(IsShip) ? Marked : [])
            if (BerthBeside(place) is { } berth) berths.Add(place, berth);
    }

    /// <summary>Those who have no place yet.</summary>
    public IReadOnlyList<SpecialTroop> Waiting => waiting;

    /// <summary>In the order in which they were set up.</summary>
    public IReadOnlyList<PiecesLogic> Placed => placed;

    /// <summary>Those that the level marks, then berths for ships.</summary>
    public IEnumerable<BoardTileLogic> Places => Marked.Concat(berths.Values);

    IEnumerable<BoardTileLogic> Marked => board.mPlayerDeployTile.Select(board.getTileDataByIdx).OfType<BoardTileLogic>();

    public BoardTileLogic? FreePlace => HasRoom ? Places.FirstOrDefault(IsFree) : null;

    /// <summary>Berths are no room for more troops than the level wants.</summary>
    bool HasRoom => PlacesLeft > 0;

    public int PlacesLeft => board.mPlayerDeployTile.Count - placed.Count;

    /// <summary>Everybody has his place, or there is none left for those who wait.</summary>
    public bool CanBegin => waiting.TrueForAll(troop => FreePlaceFor(troop) == null);

    public BoardTileLogic? FreePlaceFor(SpecialTroop troop) => HasRoom ? Places.FirstOrDefault(tile => IsFree(tile) && Suits(troop, tile)) : null;

    public bool IsPlace(BoardTileLogic tile) => Places.Contains(tile);

    internal static bool IsShip(SpecialTroop troop) => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, troop.Row);

    /// <summary>Whether the level has a place for it at all.</summary>
    public bool IsOfUse(SpecialTroop troop) => Places.Any(tile => Suits(troop, tile));

    /// <summary>Ships want water. Only where others lie on all of it a beach will do.</summary>
    public bool Suits(SpecialTroop? troop, BoardTileLogic tile) => troop == null
        || (IsShip(troop) ? tile.IsSea() || board.mBoardData.CanShipsLie(tile.mTile) && !berths.ContainsKey(tile) : !berths.ContainsValue(tile));

    /// <summary>Where most of the water is.</summary>
    BoardTileLogic? BerthBeside(BoardTileLogic place)
    {
        if (place.IsSea()) return null;
        var free = place.Around.OfType<BoardTileLogic>().Where(beside => beside.IsSea() && IsFree(beside) && !Places.Contains(beside));
        return free.MaxBy(WaterAround);
    }

    /// <summary>How many tiles beside this one are water.</summary>
    internal static int WaterAround(BoardTileLogic tile) => tile.Around.Count(static beside => beside?.IsSea() == true);

    static bool IsFree(BoardTileLogic tile) => tile.getTopPieces() is not { } top || top.isMapData();

    /// <summary>The troop that was set up on a tile.</summary>
    public PiecesLogic? At(BoardTileLogic tile) => tile.getTopPieces() is { } top && placed.Contains(top) ? top : null;

    /// <summary>Sets a troop up with its general; whoever stood there waits again. At sea it comes as a ship.</summary>
    public bool Place(SpecialTroop troop, BoardTileLogic tile)
    {
        var user = board.mBoardData.getPlayerById(board.getUserPlayerId())!;
        if (!waiting.Contains(troop) || !IsPlace(tile) || !Suits(troop, tile)) return false;
        if (At(tile) is { } other) TakeBack(other);
        if (!HasRoom || !IsFree(tile)) return false;
        if (board.BuildPieces(troop.PiecesId, user.m_countryId, user.m_id, tile, troop.m_idx) is not { } unit) return false;
        var legions = LegionManager.Instance;
        (unit.mTroop, unit.LegionId) = (troop, legions.TroopIsInLegion(troop.m_idx));
        if (legions.GetGeneralIdByTroopId(troop.m_idx) is >= 0 and var general && LentGenerals.Release(board, general))
        {
            board.mBoardData.BringGeneral(general);
            unit.addGeneral(general);
        }
        waiting.Remove(troop);
        placed.Add(unit);
        Settle(unit);
        return true;
    }

    /// <summary>Everybody who is left gets the place that a good officer would give him.</summary>
    public void PlaceAll()
    {
        var ground = SetupGround.Of(board.mBoardData, Marked.Where(IsFree).Select(static tile => tile.mTile));
        var posts = ground.Fill(waiting, board.Start.StrengthOf).Take(PlacesLeft).ToList();
        foreach (var (troop, tile) in new Formation(board, [.. Places.Where(IsFree)]).For(waiting, posts)) Place(troop, tile);
    }

    /// <summary>A troop goes to another place; whoever stands there takes its own.</summary>
    public bool Move(PiecesLogic unit, BoardTileLogic to)
    {
        if (!placed.Contains(unit) || unit.mBoardTileLogic is not { } from || from == to || !IsPlace(to)) return false;
        var other = At(to);
        if (other == null && !IsFree(to) || !Suits(unit.mTroop, to) || !Suits(other?.mTroop, from)) return false;
        if (other != null) to.removePieces(other);
        from.MoveTopTo(to);
        if (other != null)
        {
            from.addTopPieces(other);
            other.CurBoardTileLogic = from;
        }
        from.flushPieces();
        to.flushPieces();
        Settle(unit);
        if (other != null) Settle(other);
        return true;
    }

    /// <summary>A troop waits again.</summary>
    public bool TakeBack(PiecesLogic unit)
    {
        if (SpecialTroopManager.Instance.getTroopData(unit.TroopId) is not { } troop || !placed.Remove(unit)) return false;
        waiting.Add(troop);
        unit.mBoardTileLogic?.removePieces(unit);
        PieceManager.mInstance?.removePiece(unit, 0);
        return true;
    }

    /// <summary>The battle begins. Who found no place stays at home.</summary>
    public void Begin()
    {
        foreach (var left in waiting)
        {
            board.troopTmpDic.Remove(left.m_idx);
            if (Array.IndexOf(board.mBoardData.m_troopIdxInGame, left.m_idx) is >= 0 and var slot) board.mBoardData.addSpecialTroop(slot, Global.invalid);
        }
        foreach (var unit in placed)
        {
            board.AddSight(unit.mBoardTileLogic!, unit);
            Global.OnEventTDU("tro_use", "id," + unit.mPiecesData.mPiecesIdx);
            Global.OnEventTDU("gen_use", "id," + unit.GeneralIdx);
            DailyTaskManager.Instance.collectWillSaveDeployGeneralCount();
        }
        if (board.Start is { Chapter: game_ChapterState.game_ChapterOne, Level: >= 3 and <= 5 and var level }) Global.OnEventTDU($"legion_use_1v{level + 1}", "param,1");
        board.deployEnd();
    }

    /// <summary>Faces the way the level wants, and becomes what its ground asks for.</summary>
    void Settle(PiecesLogic unit)
    {
        unit.setDirection(unit.mInitDirection);
        if (PiecesExtendSeaLandChange.changeToNavyOrLand(unit) is not { } changed) return;
        placed[placed.IndexOf(unit)] = changed;
        changed.mTroop = unit.mTroop;
        changed.ShowActionFlag(false);
        changed.setDirection(changed.mInitDirection);
        changed.show();
    }
}
